import { GUIDELINE_TOOL, number, select } from '#/tools/kit/fields';
import { num } from '#/tools/kit/read';
import { line } from '#/tools/kit/result';
import { round } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';
import { LUNG_RADS, type LungRadsCategory, lungRadsCategory, NODULE_WORDS, noduleType } from './lungNoduleRules';

const MANAGEMENT: Record<LungRadsCategory, string> = {
  '2': '良性表现/行为：12 个月 LDCT 继续年度筛查',
  '3': '可能良性：6 个月 LDCT 复查',
  '4A': '可疑：3 个月 LDCT 复查；实性成分≥8 mm 可加 PET/CT',
  '4B': '非常可疑：胸部 CT（±增强）/PET/CT/组织取样，多学科评估',
};

const lungRads: ClinicalTool = {
  key: 'lung_rads',
  name: '肺结节 Lung-RADS v2022 分类',
  short: 'Lung-RADS',
  icon: '🫁',
  ...GUIDELINE_TOOL,
  desc: '按结节类型与大小（基线筛查）计算 Lung-RADS 2/3/4A/4B 并给出随访处理。',
  inputs: [
    select('type', '结节类型', [
      ['solid', '实性'],
      ['partsolid', '部分实性'],
      ['ggn', '纯磨玻璃'],
    ]),
    number('size', '平均径 =（长径 + 短径）/ 2', {
      unit: 'mm',
      unitCheck: 'nodule',
      placeholder: '如 5.5（保留一位小数）',
    }),
    number('solid_size', '实性成分径（部分实性时）', { unit: 'mm', unitCheck: 'thinPart', placeholder: '如 5' }),
  ],
  compute(v) {
    const type = noduleType(v.type);
    if (!type) return { error: '请选择结节类型' };
    const mean = num(v.size);
    if (!(mean >= 0)) return { error: '请填写结节大小（mm）' };
    const solid = num(v.solid_size);
    const hasSolidSize = solid >= 0;
    // Below 6 mm the category doesn't depend on the solid part, so its size is not needed.
    if (type === 'partsolid' && !hasSolidSize && lungRadsCategory({ type, mean }) !== '2')
      return { error: '部分实性请填实性成分径（mm）' };
    if (type === 'partsolid' && solid > mean) return { error: '实性成分径不应大于平均径' };

    const category = lungRadsCategory({ type, mean, solid });
    const { risk, level } = LUNG_RADS[category];
    const solidPart = type === 'partsolid' && hasSolidSize ? `（实性成分 ${v.solid_size} mm）` : '';
    return {
      primary: { label: '分类', value: `Lung-RADS ${category}`, unit: '' },
      level,
      lines: [
        line('分类', `Lung-RADS ${category}（恶性可能 ${risk}）`),
        line('处理', MANAGEMENT[category]),
        line('判读', `类型：${NODULE_WORDS[type]}${solidPart}，平均径 ${round(mean, 1)} mm（按基线筛查阈值）`),
        line(
          '升级/附加',
          '伴附加可疑征象（毛刺、内部空泡、淋巴结肿大等）→4X；新发或增长结节阈值更低（增长以 ≥1.5 mm 计）；疑感染/炎症可短期随访复查（0 类 1–3 月）',
        ),
        line('依据', 'ACR Lung-RADS v2022（低剂量 CT 肺癌筛查）'),
      ],
      interpret:
        'Lung-RADS v2022 用于低剂量 CT 肺癌筛查。基线实性结节：<6 mm 为 2 类（年度筛查），6–<8 mm 为 3 类（6 个月复查），8–<15 mm 为 4A（3 个月复查），≥15 mm 为 4B；部分实性结节 <6 mm 为 2 类，更大者按实性成分：<6 mm 为 3 类，6–<8 mm 为 4A，≥8 mm 为 4B；纯磨玻璃结节：<30 mm 为 2 类，≥30 mm 为 3 类。伴附加可疑征象升为 4X；新发或增长结节的阈值更低。本工具按基线给方向，供执业医师参考。',
    };
  },
  note: '依据 ACR Lung-RADS v2022；按基线筛查阈值分类，供执业医师参考。',
};

export const LUNG_SCREENING: readonly ClinicalTool[] = [lungRads];
