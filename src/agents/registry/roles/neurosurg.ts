/*
 * Describes the neurosurgery role as data, with three departments and focus areas that pair a
 * label with a sample question.
 */
import type { RoleSpec } from '#/agents/registry/types';

/**
 * host is 'neuro', as in the geriatrics role, but bedside is true here and false there, so bedside
 * does not follow from the host. 神经重症 is 'nccu' as a department and 'neurocrit' as a focus area.
 */
export const neurosurg: RoleSpec = {
  id: 'neurosurg',
  name: '神经外科',
  group: '外科',
  depts: '神经外科 · 神经重症',
  audience: '神经外科医生',
  icon: 'flash-outline',
  tagline: '颅脑创伤、脑血管病、肿瘤、脊柱、脑积水与神经重症，带着 GCS 和影像问手术指征',
  host: 'neuro',
  bedside: true,
  deptsOpt: [
    ['neurosurg', '神经外科'],
    ['nccu', '神经重症'],
    ['neurointervention', '神经介入'],
  ],
  subs: [
    ['tbi', '神经创伤', '重型颅脑损伤 ICP 26 mmHg，阶梯降颅压怎么做？'],
    ['cvs', '脑血管病外科', '动脉瘤性蛛网膜下腔出血 Hunt-Hess 3 级，夹闭还是栓塞？'],
    ['tumor', '神经肿瘤', '额叶高级别胶质瘤，术后多久开始放化疗？'],
    ['spine', '脊柱脊髓外科', '颈髓损伤 ASIA B 级，24 小时内减压有好处吗？'],
    ['functional', '功能神经外科', '帕金森病左旋多巴有效但波动大，能做 DBS 吗？'],
    ['hydro', '小儿神经外科与脑积水', '婴儿头围增长过快、前囟饱满，分流还是造瘘？'],
    ['neurocrit', '神经重症', '蛛网膜下腔出血第 6 天意识下降，血管痉挛怎么处理？'],
  ],
  placeholder: '例如：车祸后 GCS 7，硬膜下血肿厚 12 mm，中线移位 6 mm，要手术吗？',
};
