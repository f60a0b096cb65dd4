import { interactivePage } from '#/tools/kit/interactivePage';
import type { ClinicalTool } from '#/tools/types';

const syndromeMatcher: ClinicalTool = {
  key: 'syndrome_matcher',
  name: '临床综合征智能查询',
  short: '综合征查询',
  icon: '🧬',
  group: '综合征鉴别',
  desc: '按 HPO 表型组合检索候选临床综合征，给出排名与相对排序分（非诊断概率）、已匹配表型及值得补问的常见未勾选表型，并附 ORPHA、OMIM 外部链接；匹配由独立服务完成。',
  ...interactivePage('/syndrome', '请使用下方交互式综合征查询工具'),
  note: '仅供执业医师作鉴别诊断的辅助，不构成诊断或治疗建议。匹配基于 HPO/HPOA 表型重合与加权排序（相对分，非诊断概率），结果区附固定的医学免责声明。泛指的「先天性心脏病」对应上位类「心脏形态异常」，有更细的术语时请优先选用。',
};

export const SYNDROME_FINDER: readonly ClinicalTool[] = [syndromeMatcher];
