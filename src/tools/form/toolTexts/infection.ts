export const INFECTION_TEXTS = {
  denver_hiv: {
    '<22 or >60 (0)': '<22 岁或 >60 岁（0）',
    '22–25 or 55–60 (+4)': '22–25 岁或 55–60 岁（+4）',
    '26–32 or 47–54 (+10)': '26–32 岁或 47–54 岁（+10）',
    'Race/ethnicity (optional — published weights)': '种族 / 族裔（已发表权重，可选择不计）',
    'Omit / White / other not scored (0)': '不计 / 白人 / 其他不计分者（0）',
    'Black (+9)': '黑人（+9）',
    'Hispanic (+3)': '西班牙语裔（+3）',
    'Sex with a male': '与男性有性行为',
    'Receptive anal intercourse': '被动肛交',
    'Vaginal intercourse': '阴道性交',
    'Injection drug use': '注射吸毒',
    'Past HIV test': '既往做过 HIV 检测',
  },
  alt70: {
    'Asymmetry (unilateral involvement)': '不对称（单侧受累）',
    'Leukocytosis (WBC ≥ 10 × 10⁹/L)': '白细胞增多（≥10×10⁹/L）',
    'Tachycardia (HR ≥ 90 bpm)': '心动过速（心率 ≥90 次/分）',
    'Age ≥ 70 years': '年龄 ≥70 岁',
  },
  atlas_cdiff: {
    'Treatment with systemic antibiotics during CDI therapy': '治疗艰难梭菌感染期间并用全身抗生素',
  },
};
