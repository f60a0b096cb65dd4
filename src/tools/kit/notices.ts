// Sentences that many tools share.

export const NOTICE_THRESHOLDS_HIDDEN =
  '【待更新】本页部分与现行指南不一致或未经核实的阈值、分级与处理建议已暂时隐藏，待按指南原文核对后更新。';
export const NOTICE_DOSES_HIDDEN = '【待更新】本页无出处的具体剂量/方案已暂时隐藏，待按所引指南原文逐条核对后更新。';
export const NOTICE_REGIMENS_UNVERIFIED =
  '【待更新】本页药物方案与剂量待逐条核对所引指南原文（版本、表号、推荐等级）。';
export const NOTICE_NO_DISPOSITION = '处置按现行指南与本院规程执行；本页不给出处置建议。';
export const NOTICE_DOSES_BY_PROTOCOL = '无出处的具体剂量已隐藏，按现行指南与本院规程执行。';
export const NOTICE_TREATMENT_NOT_LISTED = '具体治疗与剂量按现行指南与本院规程执行；本页不列出。';
export const NOTICE_REFERENCE_ONLY = '本工具供执业医师参考。';
export const NOTICE_DIRECTION_REFERENCE = '本工具给方向，供执业医师参考。';
export const NOTICE_DIRECTION_NOT_JUDGEMENT = '本工具给方向，不替代临床判断。';
export const NOTICE_NOT_JUDGEMENT = '本工具不替代临床判断。';

/** `sources` names the guidelines that are newer than the page, or the page's own guideline if it is too old. */
export const NOTICE_GUIDELINE_OUTDATED = (sources: string): string =>
  `【待更新】本页所引指南已有更新版本或超过 5 年（${sources}），内容待按新版核对。`;

/** The notice in place of a dose that is hidden because no source confirms it. */
export const NOTICE_DOSING_PAIR = `${NOTICE_DOSES_BY_PROTOCOL} ${NOTICE_DOSES_HIDDEN}`;

// Sentences that end a tool's note.
export const FOR_PHYSICIANS = '供执业医师参考。';
export const FOR_PHYSICIANS_NOT_JUDGEMENT = '供执业医师参考，不替代临床判断。';
export const ONLY_PHYSICIANS = '仅供执业医师使用。';
export const ONLY_PHYSICIANS_NOT_JUDGEMENT = '仅供执业医师参考，不能替代临床判断。';
export const ONLY_CLINICIANS_NOT_JUDGEMENT = '仅供专业临床人员；不能替代临床判断。';
export const NOT_NUCLEAR_MEDICINE_RULES = '供执业医师参考，不替代本院核医学科规程/辐射防护与法规。';
