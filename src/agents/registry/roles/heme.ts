import type { RoleSpec } from '../types';

export const heme: RoleSpec = {
  id: 'heme',
  name: '血液科',
  group: '内科',
  depts: '血液内科 · 造血干细胞移植',
  audience: '血液科医生',
  icon: 'color-fill-outline',
  tagline: '',
  host: 'emergency',
  bedside: true,
  deptsOpt: [
    ['heme', '血液内科'],
    ['bmt', '造血干细胞移植'],
    ['thrombo', '血栓与止血'],
  ],
  subs: [
    ['anemia', '贫血与红细胞疾病', ''],
    ['coag', '血栓与止血', ''],
    ['leuk', '白血病', ''],
    ['lymph', '淋巴瘤', ''],
    ['mm', '浆细胞疾病', ''],
    ['mds', 'MDS 与骨髓增殖性肿瘤', ''],
    ['bmt', '造血干细胞移植与细胞治疗', ''],
  ],
  placeholder: '',
};
