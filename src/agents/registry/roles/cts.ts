/*
 * Describes the cardiothoracic surgery role as data, with two departments and focus areas that
 * each carry a sample question.
 */
import type { RoleSpec } from '#/agents/registry/types';

/**
 * host is 'cardio', the same id the cardiology decision trees use, not 'emergency' as in many
 * other roles. Keep each subs tuple in the order key, label, question.
 */
export const cts: RoleSpec = {
  id: 'cts',
  name: '心胸外科',
  group: '外科',
  depts: '心脏外科 · 胸外科',
  audience: '心胸外科医生',
  icon: 'heart-half-outline',
  tagline: '冠脉、瓣膜、主动脉、先心、肺食管外科与机械循环，带着心功能和影像问手术与术后',
  host: 'cardio',
  bedside: true,
  deptsOpt: [
    ['cardiac', '心脏外科'],
    ['thoracic', '胸外科'],
  ],
  subs: [
    ['cabg', '冠心病外科', '三支病变合并糖尿病、SYNTAX 28 分，搭桥还是支架？'],
    ['valve', '瓣膜外科', '重度主动脉瓣狭窄，78 岁、STS 5%，TAVI 还是外科换瓣？'],
    ['aorta', '主动脉外科', 'A 型夹层血压 170/95，送手术室前怎么降压控心率？'],
    ['chd', '先天性心脏病外科', '室间隔缺损伴肺血管阻力升高，还能不能关闭？'],
    ['lung', '肺外科', '肺叶切除术后第 5 天持续漏气，怎么处理？'],
    ['eso', '食管与纵隔外科', '食管癌术后第 6 天发热、引流浑浊，怎么查吻合口瘘？'],
    ['ecmo', '心外重症与机械循环支持', 'VA-ECMO 期间左室不射血、肺水肿，怎么减压？'],
  ],
  placeholder: '例如：CABG 术后 4 小时，引流 300 mL/h，血压 82/50，要不要再开胸？',
};
