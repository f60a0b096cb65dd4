/** LDL targets for patients with diabetes, from the Chinese lipid guideline of 2023. They replace the general ones. */
export const DIABETES_LDL_TARGETS =
  '糖尿病患者以下列目标为准：合并 ASCVD 者 <1.4 mmol/L；ASCVD 高危者（含 ≥40 岁）<1.8 mmol/L';
