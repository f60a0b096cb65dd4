/** What doctors call a calculator where its own texts have another word; by its key, for the search. */
export const EVERYDAY_NAMES: Readonly<Record<string, string>> = {
  abc2: '脑出血量、多田公式',
  inflam_markers: '血沉',
  lft_pattern: '转氨酶',
  crcl: 'Ccr',
  cha2ds2vasc: 'CHADS',
  holliday_segar: '儿童补液',
  rass: '镇静评分',
  nrs2002: '营养筛查',
  caprini: '血栓评分',
  padua: '血栓评分',
  urine_interpret: '尿常规',
  bmi: '体重指数',
  infusion_rate: '微泵',
};
