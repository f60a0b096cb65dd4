/*
 * Supplies the radiotherapy agent's static entry, from its display texts to one sample question
 * for each treatment direction.
 */
import type { RoleSpec } from '#/agents/registry/types';

/**
 * The key 'physics' is used twice, as the department 放射物理 and as the direction 放疗物理与技术. Changing
 * one of them doesn't change the other.
 */
export const radonc: RoleSpec = {
  id: 'radonc',
  name: '放射治疗科',
  group: '医技与支持',
  depts: '放疗科 · 肿瘤放疗',
  audience: '放射治疗科医生',
  icon: 'radio-outline',
  tagline: '脑、头颈、胸部、乳腺、消化、泌尿妇科与姑息放疗，带着分期和剂量问靶区与限量',
  host: 'imaging',
  bedside: false,
  deptsOpt: [
    ['radonc', '放射治疗科'],
    ['physics', '放射物理'],
  ],
  subs: [
    ['cns', '中枢神经肿瘤放疗', '脑转移 4 个、最大 2 cm，SRS 还是全脑放疗？'],
    ['hn', '头颈部肿瘤放疗', '鼻咽癌 IMRT，脑干和视交叉限量多少？'],
    ['thorax', '胸部肿瘤放疗', '周围型早期肺癌 3 cm，SBRT 分割怎么选？'],
    ['breast', '乳腺癌放疗', '保乳术后 T1N0，大分割 40 Gy/15 次适合吗？'],
    ['gi', '消化道肿瘤放疗', '直肠癌 T3N1，短程 5×5 Gy 还是长程同步放化疗？'],
    ['gu', '泌尿生殖与妇科肿瘤放疗', '前列腺癌术后 PSA 0.3，挽救放疗什么时候开始？'],
    ['palliative', '姑息放疗与转移瘤', '脊髓压迫双下肢无力 24 小时，8 Gy 单次够吗？'],
    ['physics', '放疗物理与技术', '食管癌计划脊髓最大剂量 46 Gy，能不能接受？'],
  ],
  placeholder: '例如：肺癌放疗 60 Gy，双肺 V20 38%，MLD 21 Gy，计划要不要改？',
};
