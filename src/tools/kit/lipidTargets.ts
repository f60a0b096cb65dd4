/** LDL targets for patients with diabetes, in place of the general targets (Chinese lipid guideline of 2023). */
export const DIABETES_LDL_TARGETS =
  '糖尿病患者以下列目标为准：合并 ASCVD 者 <1.4 mmol/L；ASCVD 高危者（含 ≥40 岁）<1.8 mmol/L';
