/*
 * Grades breathing difficulty in newborns with two scores of five signs, each sign worth 0 to 2,
 * so both totals run from 0 to 10. pointScore adds the answers and picks the band, whose text and
 * advice then fill the lines. The first score relies on its total alone. The second also checks
 * single signs, because one grave sign can hide in a low total.
 */
import { GUIDELINE_TOOL, items, scoredAnswers, select } from '#/tools/kit/fields';
import { NOTICE_NO_DISPOSITION, NOTICE_REFERENCE_ONLY } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { adviceLine, cautionsAbove, line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

/**
 * Shared by the bands for 0 and for 1–3. They read the same and differ in level: ok for 0, info
 * from 1.
 */
const MILD_SILVERMAN = { text: '轻度', advice: '轻度：观察、保暖，按需吸氧维持目标 SpO₂，动态复评' };

/**
 * `above` excludes its number while `from` includes it, so 6 is still moderate and 7 is severe.
 * All five answers are required; a blank one gives the error message instead of a lower total.
 */
const silverman = pointScore({
  key: 'silverman',
  name: '新生儿呼吸窘迫 Silverman-Andersen 评分',
  short: 'Silverman 评分',
  icon: '👶',
  ...GUIDELINE_TOOL,
  desc: '5 项呼吸做功征象各 0–2，总分 0–10 评估新生儿（尤其早产）呼吸窘迫严重度。',
  inputs: [
    select('upper', '上胸廓运动', scoredAnswers('与腹部同步（0）', '吸气时滞后（1）', '跷跷板样矛盾运动（2）')),
    ...items(scoredAnswers('无（0）', '隐约可见（1）', '明显（2）'), {
      lower: '肋间隙凹陷（下胸廓）',
      xiphoid: '剑突下凹陷',
    }),
    select('nares', '鼻翼扇动', scoredAnswers('无（0）', '轻微（1）', '明显（2）')),
    select('grunt', '呼气性呻吟', scoredAnswers('无（0）', '听诊器可闻（1）', '不用听诊器可闻（2）')),
  ],
  missing: '请完成 5 项评估',
  primary: 'Silverman 评分',
  value: score => `${score} 分`,
  bands: [
    {
      above: 6,
      level: 'high',
      text: '重度',
      advice:
        '重度：积极呼吸支持（CPAP、无创或机械通气），查找病因（RDS、暂时性呼吸增快、感染、气胸、胎粪吸入等），必要时给予肺表面活性物质，监测血气与 SpO₂',
    },
    {
      from: 4,
      level: 'warn',
      text: '中度',
      advice: '中度：CPAP 或无创通气，密切监测、反复评估；加重或评分持续偏高时升级支持',
    },
    { from: 1, level: 'info', ...MILD_SILVERMAN },
    { from: -Infinity, level: 'ok', ...MILD_SILVERMAN },
  ],
  // The band text runs straight into the words for respiratory distress, so it has to stay a bare
  // grade. The advice is a plain line, since this tool has no cautions that could displace it.
  lines: (score, { text, advice }) => [
    line('总分', `${score} 分（满分 10）→ ${text}呼吸窘迫（0–3 轻、4–6 中、>6 重；越高越重，与 Apgar 相反）`),
    line('处理方向', advice),
    line(
      '说明',
      '5 项呼吸做功征象各 0–2：上胸廓运动（同步/滞后/跷跷板样）、肋间隙凹陷、剑突下凹陷、鼻翼扇动、呼气性呻吟。早产儿常用，足月儿可用 Downes 评分；须结合血气、SpO₂、FiO₂ 与胸片判断',
    ),
    line('依据', 'Silverman-Andersen 新生儿呼吸窘迫评分'),
  ],
  interpret: `上胸廓运动、肋间隙凹陷、剑突下凹陷、鼻翼扇动、呼气性呻吟 5 项，总分 0–10，越高越重（与 Apgar 相反）：0–3 轻度、4–6 中度、>6 重度。常用于早产儿，指导呼吸支持的升级。${NOTICE_REFERENCE_ONLY}`,
  note: '依据 Silverman-Andersen 评分；5 项各 0–2、总分 0–10 越高越重，早产儿常用，供执业医师参考。',
});

/**
 * Severe begins above 7 here, one point later than in the Silverman score, and 0 has a text of its
 * own. The same total can therefore differ between the two: 7 is severe there and moderate here.
 */
const downes = pointScore({
  key: 'downes',
  name: '新生儿呼吸窘迫 Downes 评分',
  short: 'Downes 评分',
  icon: '👶',
  ...GUIDELINE_TOOL,
  desc: '5 项（呼吸频率/发绀/空气入量/呻吟/凹陷）各 0–2，总分 0–10 评估新生儿（尤其足月）呼吸窘迫。',
  inputs: [
    select('rr', '呼吸频率', scoredAnswers('<60 次/分（0）', '60–80 次/分（1）', '>80 次/分 或 呼吸暂停（2）')),
    select('cyanosis', '发绀', scoredAnswers('无（0）', '吸空气时有（1）', '吸 40% 氧仍有（2）')),
    select('air', '空气入量（听诊）', scoredAnswers('正常/清晰（0）', '减弱/延迟（1）', '几乎听不到（2）')),
    select('grunt', '呼气性呻吟', scoredAnswers('无（0）', '听诊器可闻（1）', '不用听诊器可闻（2）')),
    select('retraction', '凹陷（肋间/肋下/胸骨上）', scoredAnswers('无（0）', '轻（1）', '重（2）')),
  ],
  missing: '请完成 5 项评估',
  primary: 'Downes 评分',
  value: score => `${score} 分`,
  bands: [
    {
      above: 7,
      level: 'high',
      text: '重度',
      advice: '重度/即将呼吸衰竭：积极呼吸支持（无创或机械通气），查血气，查找并治疗病因',
    },
    { from: 5, level: 'warn', text: '中度', advice: NOTICE_NO_DISPOSITION },
    { from: 1, level: 'info', text: '轻度', advice: '轻度：保暖、按需吸氧维持目标 SpO₂、密切监测' },
    { from: -Infinity, level: 'ok', text: '无窘迫', advice: '无呼吸窘迫：常规观察' },
  ],
  // The band's level is passed in so that the signs are weighed against what the total already
  // says. Cyanosis on 40 % oxygen alone scores 2, an info band, but must end as high; rr=2 alone
  // also scores 2 and must end as warn. With all signs at 1 but air at 2, the total 6 is warn and
  // the air sign lifts it to high.
  cautions: (_, { level }, v) =>
    cautionsAbove(
      level,
      {
        when: v.cyanosis === '2' || v.air === '2',
        level: 'high',
        text: '吸 40% 氧仍发绀或几乎无气流：立即呼吸支持，并排查先天性心脏病',
      },
      { when: v.rr === '2', text: '呼吸 >80 次/分或呼吸暂停：不按轻度处理，呼吸暂停者立即正压通气' },
    ),
  // Unlike the Silverman line, the band text stands alone here, because "no distress" could not be
  // joined to a noun. The advice is an adviceLine, so that a mild band's advice does not appear
  // beside a caution that contradicts it.
  lines: (score, { text, advice }) => [
    line('总分', `${score} 分（满分 10）→ ${text}（0 无、1–4 轻、5–7 中、>7 重/即将呼吸衰竭）`),
    adviceLine('处理方向', advice),
    line(
      '说明',
      '呼吸频率、发绀、空气入量、呻吟、凹陷 5 项各 0–2。足月儿常用，早产儿可用 Silverman 评分；>4 提示临床呼吸窘迫、应监测血气，>8 提示呼吸衰竭',
    ),
    line('依据', 'Downes 新生儿呼吸窘迫评分'),
  ],
  interpret: `呼吸频率、发绀、空气入量、呻吟、凹陷 5 项，总分 0–10：0 无窘迫、1–4 轻度、5–7 中度、>7 重度/即将呼吸衰竭；>4 应监测血气。常用于足月儿。${NOTICE_REFERENCE_ONLY} ${NOTICE_NO_DISPOSITION}`,
  note: '依据 Downes 评分；5 项各 0–2、总分 0–10，>4 监测血气、>7 重，足月儿常用，供执业医师参考。',
});

export const RESPIRATORY_DISTRESS: readonly ClinicalTool[] = [silverman, downes];
