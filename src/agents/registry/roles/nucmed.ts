/*
 * Describes the nuclear medicine role as data, covering imaging and radionuclide treatment through
 * department pairs and focus area triples.
 */
import type { RoleSpec } from '#/agents/registry/types';

/**
 * host is 'imaging', shared with the pathology role. 'therapy' is a key in both lists under
 * different labels, and 'thyroid' also names a focus area in general surgery, so keep the role id
 * with any stored key.
 */
export const nucmed: RoleSpec = {
  id: 'nucmed',
  name: '核医学科',
  group: '医技与支持',
  depts: '核医学科 · PET 中心',
  audience: '核医学科医生',
  icon: 'nuclear-outline',
  tagline: '肿瘤 PET/CT、心脏与神经显像、骨显像、甲状腺与核素治疗，带着 SUV 和病史问判读',
  host: 'imaging',
  bedside: false,
  deptsOpt: [
    ['nm', '核医学科'],
    ['pet', 'PET 中心'],
    ['therapy', '核素治疗'],
  ],
  subs: [
    ['pet_onc', '肿瘤 PET/CT', '淋巴瘤化疗 2 周期后 Deauville 4 分，怎么解读？'],
    ['cardiac_nm', '心脏核医学', '心肌灌注显像缺血面积 12%，要不要建议造影？'],
    ['neuro_nm', '神经核医学', 'DAT 显像双侧壳核摄取降低，能确诊帕金森病吗？'],
    ['bone', '骨显像与常规 SPECT', '前列腺癌骨显像单发肋骨浓聚，怎么鉴别转移？'],
    ['thyroid', '甲状腺核医学', '甲亢患者 24 小时摄碘率 65%，碘-131 剂量怎么算？'],
    ['therapy', '核素与放射性配体治疗', '镥-177 PSMA 治疗前血小板 90，能不能做？'],
    ['safety', '放射性药物与辐射防护', '哺乳期做 FDG PET/CT，要停哺乳多久？'],
  ],
  placeholder: '例如：肺结节 14 mm，SUVmax 3.2，注射前血糖 11，能判断良恶性吗？',
};
