/*
 * Contains the website texts of the prostate, rectal and adnexal imaging tools, with the sources
 * that several of them cite. Most entries are looked up by tool key through imagingLandings(), but
 * `o_rads` is read directly by oradsLanding(), so it gets a page whether or not a tool in the key
 * list has that name. In both cases landingText() selects the language and formats the references.
 * The texts state limits that the tools apply elsewhere, and the Chinese and English versions of
 * an entry repeat the same numbers, so a change to one limit usually touches several strings.
 */
import { type Landing, paper } from './landing';

/**
 * Shared by the PSA density page and the prostate report page, so both show the same citation. It
 * has to stay first in the sources of `psa_density`, because a test compares the first English
 * reference of that page with this paper and its link. Sharing the object is harmless, as
 * landingText() copies it before it clears the title.
 */
const PI_RADS = paper(
  'Turkbey B, et al',
  'Prostate Imaging Reporting and Data System version 2.1',
  'Eur Urol 2019;76:340–351',
  30898406,
);

/**
 * Cited by two pages, `o_rads_mri` and `o_rads`. A correction here reaches both, whereas sources
 * written inside an entry have to be changed in each place.
 */
const O_RADS_MRI_STUDY = paper(
  'Thomassin-Naggara I, et al',
  'O-RADS MRI score for risk stratification of sonographically indeterminate adnexal masses',
  'JAMA Netw Open 2020;3:e1919896',
  31977064,
);

/**
 * `satisfies` checks the entries but keeps their exact keys, so renaming `o_rads` breaks the build
 * where oradsLanding() reads it. Numbers for the prostate texts: 5 × 4 × 3 cm × 0.52 = 31.2 mL,
 * and a PSA of 6 gives a density of 0.19. With PI-RADS 3 that lies between 0.10 and 0.20, an
 * individual decision; without MRI it exceeds 0.15. In the rectal texts, a depth of 6 mm is T3c
 * and already a high-risk feature, while 4 mm is T3b. Three suspicious nodes are N1, four are N2.
 */
export const PELVIS_LANDINGS = {
  psa_density: {
    zh: {
      lead: '由前列腺三径算出体积与 PSA 密度，并结合 PI-RADS 给出活检倾向。',
      use: '用于 PSA 升高者在 MRI 或经直肠超声之后决定是否活检。',
      formula: '体积（mL）= 长 × 宽 × 高（cm）× 0.52；PSAD = PSA / 体积。',
      method: '在正中矢状位测头尾径与前后径，在轴位测最大横径；也可直接填软件勾画的体积。',
      interpret:
        'PI-RADS 4–5 均建议活检；3 分者 PSAD <0.10 可随访，0.10–0.20 个体化决定，≥0.20 倾向活检；1–2 分者 ≥0.20 可考虑系统活检。没有 MRI 时以 0.15 为界。',
      caveats: [
        '前列腺炎、尿潴留与近期操作可使 PSA 升高。',
        '5α 还原酶抑制剂可使 PSA 降低约一半。',
        '腺体形态不规则时椭球公式误差较大。',
      ],
      keypoints: [
        '椭球系数为 0.52。',
        '传统界值为 0.15。',
        '有 MRI 时用 0.10 与 0.20。',
        'PI-RADS 4–5 不论 PSAD 均建议活检。',
      ],
    },
    en: {
      lead: 'Prostate volume and PSA density from three diameters, with a biopsy cue by PI-RADS.',
      use: 'For deciding on a biopsy after MRI or transrectal ultrasound in men with a raised PSA.',
      formula: 'Volume (mL) = length × width × height (cm) × 0.52; PSAD = PSA / volume.',
      keypoints: [
        'The ellipsoid factor is 0.52.',
        'The traditional cut-off is 0.15.',
        'With MRI, 0.10 and 0.20 are used.',
        'PI-RADS 4–5 calls for a biopsy whatever the PSAD.',
      ],
    },
    sources: [
      PI_RADS,
      paper(
        'Schoots IG, Padhani AR',
        'Risk-adapted biopsy decision based on prostate magnetic resonance imaging and prostate-specific antigen density',
        'BJU Int 2021;127:175–178',
      ),
      { authors: 'European Association of Urology', published: 'Guidelines on Prostate Cancer', chineseOnly: true },
    ],
  },
  prostate_mri_report: {
    zh: {
      lead: '生成含体积、PSAD、主病灶、包膜外侵犯与转移情况的前列腺 mpMRI 报告段及活检建议。',
      use: '用于疑诊前列腺癌者的多参数 MRI 报告。',
      formula:
        '体积 = 长 × 宽 × 高 × 0.52；PSAD = PSA / 体积。EPE 0 级为无，1 级为包膜接触 ≥1.5 cm 或膨隆 / 不规则，2 级为两者兼有，3 级为明确包膜外侵犯。',
      method: '先用 PI-RADS v2.1 工具按主导序列为主病灶评分，再录入评分、位置、大小、ADC 及腺体外所见。',
      interpret:
        'PI-RADS 4–5 建议靶向加系统活检；3 分按 PSAD 0.10 与 0.20 分层；1–2 分而 PSAD ≥0.20 者可考虑系统活检。',
      caveats: [
        '本工具不代替 PI-RADS 评分本身。',
        '报告段只描述主病灶，其余病灶须另行补充。',
        '活检后出血与炎症会干扰判读。',
      ],
      keypoints: ['先评分，再写报告。', '体积与 PSAD 自动算出。', 'EPE 分为 0–3 级。', '报告段须经审核后使用。'],
    },
    en: {
      lead: 'A prostate mpMRI report block with volume, PSAD, index lesion, extension and spread, and a biopsy cue.',
      use: 'For reporting multiparametric MRI in suspected prostate cancer.',
      formula:
        'Volume = length × width × height × 0.52; PSAD = PSA / volume. EPE grade 0 is none, 1 capsular contact ≥1.5 cm or bulge / irregularity, 2 both, 3 frank extension.',
      keypoints: [
        'Score first, then report.',
        'Volume and PSAD are computed.',
        'EPE has the grades 0–3.',
        'Review the block before use.',
      ],
    },
    sources: [
      PI_RADS,
      paper(
        'Mehralivand S, et al',
        'A grading system for the assessment of risk of extraprostatic extension of prostate cancer at multiparametric MRI',
        'Radiology 2019;290:709–719',
      ),
    ],
  },
  rectal_mri_report: {
    zh: {
      lead: '点选征象即可生成直肠癌 MRI 分期报告段，并列出高危因素。',
      use: '用于直肠癌治疗前的 MRI 分期与 MDT 讨论。',
      formula:
        'T3 按外侵深度分为 a（<1 mm）、b（1–5 mm）、c（5–15 mm）、d（>15 mm）；距 MRF ≤1 mm 为阳性；可疑淋巴结 0 个为 N0，1–3 个为 N1，≥4 个为 N2；仅侧方淋巴结可疑记为 N+。',
      method: '在垂直于肿瘤长轴的高分辨 T2WI 上测外侵深度及至 MRF 的最短距离，在矢状位上测肿瘤下缘至肛缘的距离。',
      interpret:
        'MRF 受累、EMVI 阳性、T3c 及以上、N2、侧方淋巴结可疑、外括约肌或肛提肌受累以及黏液腺癌为高危因素，应讨论新辅助治疗。',
      caveats: ['MRI 难以区分 T1 与 T2。', '淋巴结判定的准确性有限。', '新辅助治疗后的再分期须另按相应标准。'],
      keypoints: ['T3 须写明外侵深度。', 'MRF 的界值为 1 mm。', 'EMVI 单独报告。', '有高危因素者提交 MDT。'],
    },
    en: {
      lead: 'Pick the findings and get a rectal cancer MRI staging report with its high-risk features.',
      use: 'For staging rectal cancer before treatment and for the multidisciplinary meeting.',
      formula:
        'T3 by extramural depth: a <1 mm, b 1–5 mm, c 5–15 mm, d >15 mm; the MRF is positive at ≤1 mm; no suspicious node is N0, 1–3 N1, ≥4 N2; suspicious lateral nodes alone are N+.',
      keypoints: [
        'T3 needs its extramural depth.',
        'The MRF limit is 1 mm.',
        'EMVI is reported on its own.',
        'High-risk features go to the multidisciplinary team.',
      ],
    },
    sources: [
      paper(
        'Beets-Tan RGH, et al',
        'Magnetic resonance imaging for clinical management of rectal cancer: updated recommendations from the 2016 ESGAR consensus meeting',
        'Eur Radiol 2018;28:1465–1475',
        29043428,
      ),
      paper(
        'Glynne-Jones R, et al',
        'Rectal cancer: ESMO Clinical Practice Guidelines',
        'Ann Oncol 2017;28(Suppl 4):iv22–iv40',
      ),
    ],
  },
  o_rads_mri: {
    zh: {
      lead: '按 ACR O-RADS MRI 词典点选征象，得出附件病灶的 1–5 分、恶性风险与报告句。',
      use: '用于超声不能定性的卵巢及附件病灶。',
      formula:
        '无病灶或生理性为 1 分；壁不强化的单房囊肿、单纯或内异样液体的单房囊肿、无实性组织的含脂病灶、T2 与 DWI 均低信号的实性组织为 2 分；其他液体且壁强化的单房囊肿、光滑多房囊肿、低风险曲线为 3 分；中风险曲线、非 DCE 强化 ≤肌层或含脂病灶伴大量实性组织为 4 分；高风险曲线、非 DCE 强化 >肌层或腹膜结节为 5 分。',
      method:
        '需 T2、T1 同反相或 Dixon、b 值 1000 的 DWI，以及时间分辨率 ≤15 s 的 DCE；没有 DCE 时在 30–40 s 与子宫外肌层比较。',
      interpret: '恶性的阳性预测值：2 分 <0.5%，3 分约 5%，4 分约 50%，5 分约 90%。',
      caveats: [
        '不强化的血块与碎屑不算实性组织。',
        '非 DCE 无法区分 3 分与 4 分，子宫缺如时难以区分 4 分与 5 分。',
        'ACR 未给出正式的 MRI 管理推荐。',
      ],
      keypoints: [
        '腹膜结节即为 5 分。',
        '实性组织必须有强化。',
        'T2 与 DWI 均低信号为 2 分。',
        '其余实性组织按强化曲线评分。',
      ],
    },
    en: {
      lead: 'Pick the features of an adnexal lesion by the ACR O-RADS MRI lexicon and get its score, risk and report sentence.',
      use: 'For ovarian and adnexal lesions that ultrasound leaves indeterminate.',
      formula:
        '1: none or physiologic. 2: unilocular cyst without wall enhancement or with simple or endometriotic fluid, lipid without solid tissue, solid tissue dark on T2 and DWI. 3: other unilocular or smooth multilocular cysts, low-risk curve. 4: intermediate curve, non-DCE ≤ myometrium, lipid with much solid tissue. 5: high-risk curve, non-DCE > myometrium, peritoneal nodules.',
      keypoints: [
        'Peritoneal nodules score 5.',
        'Solid tissue must enhance.',
        'Dark T2 and dark DWI score 2.',
        'Other solid tissue is scored by its curve.',
      ],
    },
    sources: [
      O_RADS_MRI_STUDY,
      paper(
        'Sadowski EA, et al',
        'O-RADS MRI risk stratification system: guide for assessing adnexal lesions from the ACR O-RADS committee',
        'Radiology 2022;303:35–47',
      ),
    ],
  },
  o_rads: {
    zh: {
      lead: '先选超声或 MRI，再点选词典征象，得出 O-RADS 分级、恶性风险、处理建议与报告句。',
      use: '用于一般风险、无急性症状者的卵巢、输卵管及卵巢旁病灶。',
      formula:
        '超声按病灶类型、大小（10 cm）、内壁、实性成分、彩色评分与声影分为 1–5 类，腹水或腹膜结节为 5 类；MRI 按液体、壁强化、脂质、实性组织的 T2 / DWI 信号与强化曲线分为 1–5 分，腹膜结节为 5 分。',
      method:
        '超声首选经阴道检查，测任意切面的最大径，隆起 ≥3 mm 为实性成分，彩色评分按整个病灶评定；MRI 需 T2、T1、DWI 与增强序列。',
      interpret:
        '超声：2 类 <1%，3 类 1–<10%，4 类 10–<50%，5 类 ≥50%。MRI：2 分 <0.5%，3 分约 5%，4 分约 50%，5 分约 90%。',
      caveats: [
        '多发或双侧病灶分别评分，按最高分管理。',
        '征象拿不准时取较高风险项。',
        '高危人群、有急性症状者的处理须另行调整。',
        '腹水须先排除肝硬化、心衰等原因。',
        'ACR 未给出正式的 MRI 管理推荐。',
      ],
      keypoints: [
        '超声依据 v2022。',
        '典型良性病变 <10 cm 为 2 类。',
        '绝经状态影响随访安排。',
        '超声不能定性时可行 MRI。',
      ],
    },
    en: {
      lead: 'Choose ultrasound or MRI, pick the lexicon features and get the O-RADS category, risk, management and report sentence.',
      use: 'For ovarian, tubal and paraovarian lesions in patients at average risk without acute symptoms.',
      formula:
        'Ultrasound grades 1–5 by lesion type, size (10 cm), inner wall, solid components, color score and shadowing; MRI by fluid, wall enhancement, lipid and the T2 / DWI signal and curve of solid tissue. Peritoneal disease is 5 in both.',
      keypoints: [
        'Ultrasound follows v2022.',
        'A classic benign lesion <10 cm is category 2.',
        'Menopausal status shapes the follow-up.',
        'MRI settles what ultrasound leaves open.',
      ],
    },
    sources: [
      paper(
        'Strachowski LM, et al',
        'O-RADS US v2022: an update from the American College of Radiology',
        'Radiology 2023;308:e230685',
        37698472,
      ),
      paper(
        'Andreotti RF, et al',
        'O-RADS US risk stratification and management system',
        'Radiology 2020;294:168–185',
        31687921,
      ),
      O_RADS_MRI_STUDY,
      paper(
        'Sadowski EA, et al',
        'O-RADS MRI risk stratification system: guide for assessing adnexal lesions from the ACR O-RADS committee',
        'Radiology 2022;303:35–47',
        35040672,
      ),
    ],
  },
} satisfies Record<string, Landing>;
