export const CHEMO_NO_ADVICE = '供执业医师参考。本工具不给出给药、处置或用药建议；以方案、说明书与本院规程为准。';

export const CHEMO_PROTOCOL_FIRST =
  '供执业医师参考；方案/说明书/本院规程优先。不构成处方。卡铂 Calvert 1989；止吐为 ASCO/MASCC 教学级骨架；粒缺阈值与 MTX 解救阈值为示教常用值，非普适。';
