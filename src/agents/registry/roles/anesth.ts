/*
 * Describes the anaesthesia role as data: labels, department choices as key and label, and focus
 * areas as key, label and sample question.
 */
import type { RoleSpec } from '#/agents/registry/types';

/**
 * The key 'pain' occurs in both deptsOpt and subs, once for the department and once for the focus
 * area, so a key identifies an entry only within its own list.
 */
export const anesth: RoleSpec = {
  id: 'anesth',
  name: '麻醉科',
  group: '急危重症与麻醉',
  depts: '麻醉科 · 疼痛科 · 手术室',
  audience: '麻醉科医生',
  icon: 'medkit-outline',
  tagline: '术前评估、气道、区域阻滞、心胸、小儿、产科麻醉与疼痛，带着 ASA 和用药问方案',
  host: 'emergency',
  bedside: true,
  deptsOpt: [
    ['anesth', '麻醉科'],
    ['pain', '疼痛科'],
    ['obstetric_anesth', '产科麻醉'],
  ],
  subs: [
    ['preop', '术前评估与围术期医学', '服用利伐沙班的患者要做腰麻，停药多久？'],
    ['airway', '气道管理', '插不进管也通不了气，SpO₂ 70%，下一步做什么？'],
    ['regional', '区域麻醉与超声', '神经阻滞后抽搐，20% 脂肪乳怎么给？'],
    ['cardiac_anesth', '心胸血管麻醉', '体外循环停机困难，米力农和去甲肾怎么配？'],
    ['peds_anesth', '小儿麻醉', '3 岁上感 1 周，择期手术要推迟多久？'],
    ['ob_anesth', '产科麻醉', '剖宫产腰麻后血压 80/45，去氧肾上腺素怎么用？'],
    ['pain', '疼痛医学', '带状疱疹后神经痛 VAS 7 分，加巴喷丁怎么加量？'],
    ['neuro_geri', '神经外科与老年麻醉', '80 岁髋部骨折，全麻还是腰麻，怎么预防谵妄？'],
  ],
  placeholder: '例如：BMI 38，张口 2.5 cm，饱胃急诊手术，诱导和插管怎么准备？',
};
