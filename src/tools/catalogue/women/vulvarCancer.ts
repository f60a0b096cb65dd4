import { GUIDELINE_TOOL, select } from '#/tools/kit/fields';
import { NOTICE_REFERENCE_ONLY } from '#/tools/kit/notices';
import { lookUp } from '#/tools/kit/read';
import { line } from '#/tools/kit/result';
import type { ClinicalTool, ResultLevel, ToolValues } from '#/tools/types';

const STAGES = {
  IA: '≤2cm 且浸润≤1mm（淋巴结阴性）',
  IB: '>2cm 或浸润>1mm（淋巴结阴性）',
  II: '蔓延至下 1/3 尿道/阴道/肛门，淋巴结阴性',
  IIIA: '上 2/3 尿道/阴道、膀胱/直肠黏膜，或淋巴结转移≤5mm',
  IIIB: '淋巴结转移>5mm',
  IIIC: '淋巴结包膜外侵犯',
  IVA: '固定于骨盆，或固定/溃疡淋巴结',
  IVB: '远处转移',
};

const MICROINVASIVE = {
  level: 'warn',
  management: 'IA（浸润≤1mm）：广泛局部切除，一般不需腹股沟淋巴结评估（淋巴结转移风险极低）',
} as const;
const EARLY = {
  level: 'warn',
  management:
    '广泛局部切除/根治性外阴切除 + 腹股沟-股淋巴结评估（前哨淋巴结活检，符合条件者）；切缘/淋巴结阳性者辅助放疗',
} as const;
const ADVANCED = {
  level: 'high',
  management:
    '腹股沟淋巴结阳性或局部晚期：手术 + 腹股沟-盆腔放疗±同步化疗（顺铂）；不可切除者根治性放化疗；IVB 全身治疗±姑息',
} as const;

/** Returns the stage of the cancer, which depends on its farthest spread. */
function vulvarStage(v: ToolValues): string | undefined {
  return (
    lookUp({ IVB: 'IVB', bone: 'IVA' }, v.distant) ??
    lookUp({ fixed: 'IVA', extra: 'IIIC', gt5: 'IIIB', le5: 'IIIA' }, v.nodes) ??
    lookUp({ upper: 'IIIA', lower: 'II' }, v.ext) ??
    v.local
  );
}

const vulvarFigo: ClinicalTool = {
  key: 'vulvar_figo',
  name: '外阴癌 FIGO 2021 分期',
  short: '外阴癌 FIGO 分期',
  icon: '🎗️',
  ...GUIDELINE_TOOL,
  desc: '按肿瘤大小/浸润深度、局部蔓延、腹股沟淋巴结与固定/远处计算外阴癌 FIGO 2021 分期。',
  inputs: [
    select('local', '原发灶（局限外阴/会阴时）', [
      ['IA', 'IA — ≤2cm 且间质浸润≤1mm'],
      ['IB', 'IB — >2cm 或浸润>1mm'],
    ]),
    select('ext', '局部蔓延', [
      ['none', '无'],
      ['lower', '下 1/3 尿道/阴道/肛门（→II）'],
      ['upper', '上 2/3 尿道/阴道、膀胱/直肠黏膜（→IIIA）'],
    ]),
    select('nodes', '腹股沟-股淋巴结', [
      ['none', '无'],
      ['le5', '转移 ≤5mm（→IIIA）'],
      ['gt5', '转移 >5mm（→IIIB）'],
      ['extra', '包膜外侵犯（→IIIC）'],
      ['fixed', '固定或溃疡（→IVA）'],
    ]),
    select('distant', '固定/远处', [
      ['none', '无'],
      ['bone', '固定于骨盆（→IVA）'],
      ['IVB', '远处转移（→IVB）'],
    ]),
  ],
  compute(v) {
    const stage = v.local && vulvarStage(v);
    const description = lookUp(STAGES, stage);
    if (!description) return { error: '请选择原发灶情况' };
    const { level, management } =
      lookUp<{ level: ResultLevel; management: string }>({ IA: MICROINVASIVE, IB: EARLY, II: EARLY }, stage) ??
      ADVANCED;
    return {
      primary: { label: 'FIGO 分期', value: `${stage} 期`, unit: '' },
      level,
      lines: [
        line('FIGO 2021 分期', `${stage} 期（${description}）`),
        line('处理方向', management),
        line(
          '说明',
          '2021 分期的淋巴结定义与宫颈癌一致；III 期分 A/B/C（≤5mm、>5mm、包膜外侵犯）；IVA 包括固定于骨盆或固定/溃疡淋巴结；浸润深度的定义已更新',
        ),
        line('依据', 'FIGO 2021 外阴癌分期'),
      ],
      interpret: `FIGO 2021：${Object.entries(STAGES)
        .map(entry => entry.join(' 期 '))
        .join('；')}。早期以手术为主（IA 期不需淋巴结评估），晚期行手术联合放化疗。${NOTICE_REFERENCE_ONLY}`,
    };
  },
  note: '依据 FIGO 2021 外阴癌分期；用于分期与处理方向，供执业医师参考。',
};

export const VULVAR_CANCER: readonly ClinicalTool[] = [vulvarFigo];
