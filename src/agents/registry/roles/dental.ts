/*
 * Describes the dentistry role as data: texts for display, department pairs and focus areas with
 * one sample question each.
 */
import type { RoleSpec } from '#/agents/registry/types';

/**
 * The sub key 'endo' stands for 牙体牙髓病 here, but for 消化内镜 in the gi role and for the endocrine
 * decision trees as an id, so sub keys need their role beside them.
 */
export const dental: RoleSpec = {
  id: 'dental',
  name: '口腔科',
  group: '五官与皮肤',
  depts: '口腔内科 · 口腔颌面外科 · 正畸 · 修复',
  audience: '口腔科医生',
  icon: 'happy-outline',
  tagline: '牙体牙髓、牙周、种植修复、正畸、颌面外科与黏膜病，带着影像和用药问诊疗安排',
  host: 'emergency',
  bedside: false,
  deptsOpt: [
    ['oral_med', '口腔内科'],
    ['omfs', '口腔颌面外科'],
    ['ortho_dent', '正畸'],
    ['prostho', '修复与种植'],
  ],
  subs: [
    ['endo', '牙体牙髓病', '夜间自发痛伴冷热刺激痛，盖髓还是根管治疗？'],
    ['perio', '牙周病', '牙周袋 7 mm、HbA1c 9%，治疗顺序怎么安排？'],
    ['implant', '口腔修复与种植', '口服双膦酸盐 4 年，能不能做种植？'],
    ['ortho_dent', '口腔正畸', '8 岁前牙反咬合，现在矫治还是等换牙？'],
    ['omfs', '口腔颌面外科', '口底肿胀伴吞咽困难，怎么判断有没有气道风险？'],
    ['mucosa', '口腔黏膜病', '口腔白斑活检中度异常增生，切除还是随访？'],
    ['peds_dent', '儿童口腔', '9 岁恒前牙全脱位 30 分钟，怎么保存和再植？'],
  ],
  placeholder: '例如：下颌智齿周围肿痛 3 天，张口 1.5 cm，体温 38.6℃，今天能拔吗？',
};
