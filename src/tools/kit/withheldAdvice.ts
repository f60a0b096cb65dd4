/** Ends the interpretation of a tool whose unverified thresholds and advice are not shown. */
export const WITHHELD_ADVICE =
  '【待更新】本页部分与现行指南不一致或未经核实的阈值、分级与处理建议已暂时隐藏，待按指南原文核对后更新。';
