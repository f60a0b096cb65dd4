/*
 * Describes the ophthalmology role as data, with four departments and focus areas that each hold a
 * label and a sample question.
 */
import type { RoleSpec } from '#/agents/registry/types';

/**
 * 'retina' and 'glaucoma' are in both lists, but 'refractive' exists only as a department;
 * refractive surgery falls under the focus area 'cataract'. Code that assumes a focus area for
 * each department key would miss it.
 */
export const ophth: RoleSpec = {
  id: 'ophth',
  name: '眼科',
  group: '五官与皮肤',
  depts: '眼科 · 眼底 · 青光眼 · 屈光',
  audience: '眼科医生',
  icon: 'eye-outline',
  tagline: '眼底、青光眼、白内障、角膜、斜弱视、神经眼科与外伤，带着视力和眼压问急缓',
  host: 'emergency',
  bedside: false,
  deptsOpt: [
    ['ophth', '眼科'],
    ['retina', '眼底病'],
    ['glaucoma', '青光眼'],
    ['refractive', '屈光与视光'],
  ],
  subs: [
    ['retina', '眼底病与葡萄膜炎', '突发无痛视力丧失 2 小时，视网膜中央动脉阻塞怎么处理？'],
    ['glaucoma', '青光眼', '急性闭角型青光眼眼压 50 mmHg，降压顺序怎么排？'],
    ['cataract', '白内障与屈光手术', '白内障术后第 3 天眼痛、视力下降，怎么排除眼内炎？'],
    ['cornea', '角膜与眼表疾病', '戴隐形眼镜后角膜溃疡，经验性滴什么抗生素？'],
    ['peds_ophth', '小儿眼科与斜弱视', '5 岁弱视、视力 0.4，每天遮盖几小时？'],
    ['neuro_ophth', '神经眼科', '视神经炎视力 0.1，激素冲击怎么用，要查哪些抗体？'],
    ['oculoplastic', '眼整形与眼眶', '甲状腺眼病 CAS 4 分，甲泼尼龙静脉冲击怎么给？'],
    ['trauma', '眼外伤', '石灰溅入眼内，冲洗到 pH 多少才能停？'],
  ],
  placeholder: '例如：右眼胀痛伴头痛 6 小时，眼压 52 mmHg，瞳孔散大，先用什么药？',
};
