import { scored, select } from '#/tools/kit/fields';
import { ONLY_PHYSICIANS } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const reachB = pointScore({
  key: 'reach_b',
  name: 'REACH-B 肝癌风险评分',
  short: 'REACH-B',
  icon: '🧬',
  group: '肝病评估',
  desc: 'REACH-B 由性别、年龄、ALT、HBeAg、HBV DNA 计分（0–17），用于非肝硬化慢性乙肝的 HCC 风险分层。',
  inputs: [
    select('sex', '性别', scored('女（0）', '男（+2）')),
    select(
      'age',
      '年龄',
      scored('30–34 (0)', '35–39 (+1)', '40–44 (+2)', '45–49 (+3)', '50–54 (+4)', '55–59 (+5)', '60–65 (+6)'),
    ),
    select('alt', 'ALT (U/L)', scored('<15 (0)', '15–44 (+1)', '≥45 (+2)')),
    select('hbe', 'HBeAg', scored('阴性（0）', '阳性（+2）')),
    select('dna', 'HBV DNA（copies/mL）', scored('<10⁴ (0)', '10⁴–<10⁵ (+3)', '10⁵–<10⁶ (+5)', '≥10⁶ (+4)')),
  ],
  missing: '请完成全部 REACH-B 项目。',
  primary: 'REACH-B',
  value: String,
  unit: '/17',
  bands: [{ from: -Infinity, level: 'info' }],
  lines: () => [
    line('示例', '女（0）+ 45–49 岁（3）+ ALT 15–44（1）+ HBeAg 阴性（0）+ HBV DNA 10⁴–<10⁵（3）= 7 分。'),
    line('说明', '各分值对应的风险百分比待与原文核对，暂不显示。'),
  ],
  interpret:
    '计分：男性 2 分；年龄 30–65 岁每 5 岁一档，0–6 分；ALT <15、15–44、≥45 U/L 分别为 0、1、2 分；HBeAg 阳性 2 分；HBV DNA <10⁴、10⁴–<10⁵、10⁵–<10⁶、≥10⁶ copies/mL 分别为 0、3、5、4 分；总分 0–17。推导队列为未经治疗、无肝硬化的成人慢性乙肝患者。',
  note: 'Lancet Oncol 2011；HBV DNA 分值见 2016 年文献表 2。',
});

const pageB = pointScore({
  key: 'page_b',
  name: 'PAGE-B 肝癌风险（抗病毒治疗中）',
  short: 'PAGE-B',
  icon: '🧫',
  group: '肝病评估',
  desc: 'PAGE-B 由年龄、性别、血小板估算核苷（酸）类似物治疗中慢乙肝 5 年 HCC 风险。',
  inputs: [
    select('age', '年龄', scored('16–29 (0)', '30–39 (+2)', '40–49 (+4)', '50–59 (+6)', '60–69 (+8)', '≥70 (+10)')),
    select('sex', '性别', scored('女（0）', '男（+6）')),
    select('plt', '血小板（×10⁹/L）', scored('≥200 (0)', '100–199 (+6)', '<100 (+9)')),
  ],
  missing: '请完成年龄、性别与血小板分段。',
  primary: 'PAGE-B',
  value: String,
  unit: '/25',
  bands: [
    { from: 18, level: 'high', text: '≥18：5 年 HCC 高风险档' },
    { from: 10, level: 'warn', text: '10–17：中风险档' },
    { from: -Infinity, level: 'ok', text: '≤9：低风险档（白人 NA 治疗队列推导）' },
  ],
  lines: (_, { text }) => [line('提示', text)],
  interpret:
    'PAGE-B = 年龄分（0–10）+ 性别分（女 0、男 6）+ 血小板分（0、6 或 9）。切点来自接受核苷（酸）类似物治疗的白人慢性乙肝推导队列：5 年 HCC 风险 ≤9 分为低、10–17 分为中、≥18 分为高。亚洲队列有时采用改良 PAGE-B。',
  note: `J Hepatol 2016；分值见 Clin Mol Hepatol 2016 表 2。${ONLY_PHYSICIANS}`,
});

export const LIVER_CANCER_RISK: readonly ClinicalTool[] = [reachB, pageB];
