/*
 * Supplies the website texts of the chest and breast imaging tools. Each entry pairs a full
 * Chinese text with a shorter English one and a single list of sources for both; landingText()
 * later chooses between them and adds the references. Chinese entries need a method, an
 * interpretation and caveats, which the English type has no place for. The tests expect four key
 * points on each Chinese page, and they expect the English properties in the order lead, use,
 * formula, keypoints. Coefficients and limits are repeated here as text, so they have to be kept
 * in step with the calculations.
 */
import { type Landing, paper } from './landing';

/**
 * Brock's size term is zero at 4 mm, as (4/10)^−0.5 = 1.58113883. A woman of 62 with 4 nodules,
 * this one solid, 10 mm and without other risk factors, has x = −6.7892 + 0.6011 + 3.1297 =
 * −3.058, or 4.5%. Herder takes the Mayo probability as a fraction: 0.2 with moderate uptake gives
 * x = 0.616, or 65%. A volume growing from 100 to 150 in 90 days doubles in 154 days; without
 * growth the logarithm is zero or negative, so there is no VDT. Rounding starts from the unrounded
 * mean, because 5.46 gives 5, but 5.5 would give 6.
 */
export const CHEST_LANDINGS = {
  lung_nodule_risk: {
    zh: {
      lead: '一次算出肺结节的 Brock（PanCan）、Mayo 与 Herder 恶性概率，并给出 BTS 2015 的下一步。',
      use: 'CT 发现肺结节后，用于在 CT 随访、PET-CT、活检与切除之间作出选择。',
      formula:
        '概率 = 1 / (1 + e^−x)。Brock：x = −6.7892 + 0.0287×(年龄−62) + 0.6011×女性 + 0.2961×家族史 + 0.2953×肺气肿 − 5.3854×((径线/10)^−0.5 − 1.58113883) + 类型（部分实性 0.377，纯磨玻璃 −0.1276）+ 0.6581×上叶 − 0.0824×(结节数−4) + 0.7729×毛刺。Mayo：x = −6.8272 + 0.0391×年龄 + 0.7917×吸烟 + 1.3388×胸外肿瘤史 + 0.1274×径线 + 1.0407×毛刺 + 0.7838×上叶。Herder：x = −4.739 + 3.691×Mayo 概率 + 摄取（轻度 2.322，中度 4.617，明显 4.771）。',
      method:
        '在肺窗上测最大径（mm），计数 CT 上的全部结节；吸烟史含现吸与既往，肿瘤史指 ≥5 年前的胸外恶性肿瘤。FDG 摄取分为无（≤背景）、轻度（≤纵隔血池）、中度（>纵隔血池）与明显（远高于纵隔血池）。',
      interpret:
        '实性结节：<5 mm 无需随访，5–8 mm 行 CT 随访；≥8 mm 者 Brock <10% 行 CT 随访，≥10% 行 PET-CT；Herder <10% 随访，10–70% 考虑活检，>70% 切除。亚实性结节 ≥5 mm 者先于 3 个月复查薄层 CT，PET 阴性不能排除腺癌。',
      caveats: [
        '不适用于已知肺癌、35 岁以下或免疫抑制者。',
        '模型来自欧美人群，在结核与肉芽肿高发地区可能失准。',
        'PET 仅适用于 ≥8 mm 的结节。',
      ],
      keypoints: [
        'Brock 来自筛查队列，Mayo 来自偶发结节。',
        'Brock 10% 是实性结节行 PET-CT 的界值。',
        '实性结节 PET 之后以 Herder 为准。',
        'Herder 的界值为 10% 与 70%。',
      ],
    },
    en: {
      lead: 'The Brock (PanCan), Mayo and Herder probabilities of a lung nodule at once, with the BTS 2015 next step.',
      use: 'For choosing between CT surveillance, PET-CT, biopsy and excision of a nodule found on CT.',
      formula:
        'P = 1 / (1 + e^−x). Brock: x = −6.7892 + 0.0287×(age−62) + 0.6011×female + 0.2961×family history + 0.2953×emphysema − 5.3854×((size/10)^−0.5 − 1.58113883) + type (part-solid 0.377, ground-glass −0.1276) + 0.6581×upper lobe − 0.0824×(count−4) + 0.7729×spiculation. Mayo: x = −6.8272 + 0.0391×age + 0.7917×smoking + 1.3388×extrathoracic cancer + 0.1274×size + 1.0407×spiculation + 0.7838×upper lobe. Herder: x = −4.739 + 3.691×Mayo probability + uptake (faint 2.322, moderate 4.617, intense 4.771).',
      keypoints: [
        'Brock comes from screening, Mayo from incidental nodules.',
        'Brock 10% is the threshold for PET-CT of a solid nodule.',
        'After PET, Herder decides for a solid nodule.',
        'The Herder limits are 10% and 70%.',
      ],
    },
    sources: [
      paper(
        'McWilliams A, et al',
        'Probability of cancer in pulmonary nodules detected on first screening CT',
        'N Engl J Med 2013;369:910–919',
        24004118,
      ),
      paper(
        'Swensen SJ, et al',
        'The probability of malignancy in solitary pulmonary nodules',
        'Arch Intern Med 1997;157:849–855',
      ),
      paper(
        'Herder GJ, et al',
        'Clinical prediction model to characterize pulmonary nodules',
        'Chest 2005;128:2490–2496',
      ),
      paper(
        'Callister MEJ, et al',
        'British Thoracic Society guidelines for the investigation and management of pulmonary nodules',
        'Thorax 2015;70(Suppl 2):ii1–ii54',
        26082159,
      ),
    ],
  },
  nodule_vdt: {
    zh: {
      lead: '由两次 CT 的结节体积或径线算出体积变化与倍增时间，并按 NELSON / BTS 判读。',
      use: '用于肺结节随访时判断是否真正生长以及生长快慢。',
      formula: '椭球体积 V = π/6×a×b×c；体积变化 = (V2 − V1) / V1；VDT = Δt × ln2 / ln(V2/V1)。',
      method: '两次检查宜用同一软件的半自动体积；没有体积时测长径、短径与头尾径，两次均按径线推算。',
      interpret: '体积增加 ≥25% 才算生长。实性结节 VDT <400 天高度可疑，400–600 天不确定，>600 天倾向良性或惰性。',
      caveats: [
        '径线推算的体积误差较大。',
        '层厚、重建算法与吸气深度不同会改变体积。',
        '亚实性结节的长 VDT 不能排除腺癌。',
      ],
      keypoints: [
        '生长阈值为体积增加 25%。',
        'VDT 界值为 400 与 600 天。',
        '体积未增大时没有 VDT。',
        '软件体积与径线体积不可混用。',
      ],
    },
    en: {
      lead: 'Volume change and doubling time from the volumes or diameters of two CT scans, read by NELSON / BTS.',
      use: 'For telling whether, and how fast, a lung nodule under surveillance grows.',
      formula: 'V = π/6×a×b×c; change = (V2 − V1) / V1; VDT = Δt × ln2 / ln(V2/V1).',
      keypoints: [
        'Growth is a volume increase of 25%.',
        'The VDT limits are 400 and 600 days.',
        'A volume that has not grown has no VDT.',
        'Never mix software volumes with those from diameters.',
      ],
    },
    sources: [
      paper(
        'van Klaveren RJ, et al',
        'Management of lung nodules detected by volume CT scanning',
        'N Engl J Med 2009;361:2221–2229',
        19955524,
      ),
      paper(
        'Callister MEJ, et al',
        'British Thoracic Society guidelines for the investigation and management of pulmonary nodules',
        'Thorax 2015;70(Suppl 2):ii1–ii54',
      ),
    ],
  },
  lesion_followup_compare: {
    zh: {
      lead: '对比最多 3 个病灶的基线、最低点与本次径线，给出变化量、倍增时间与 RECIST 1.1 靶病灶反应。',
      use: '用于肿瘤治疗后复查及不定性病灶的随访报告。',
      formula:
        '变化率 = (本次 − 基线) / 基线；PR 为径线和较基线缩小 ≥30%，PD 为较最低点增大 ≥20% 且 ≥5 mm；倍增时间 = Δt × ln2 / (3 × ln(D2/D1))。',
      method: '病灶测长径，淋巴结测短径；最低点为治疗期间径线和最小的那次检查，须为每个病灶都填写；最多录入 3 个病灶。',
      interpret: '靶病灶全部消失为 CR；既未达 PR 也未达 PD 为 SD。总体疗效还须结合非靶病灶与新病灶。',
      caveats: ['本工具只评靶病灶。', 'CR 还要求所有淋巴结短径 <10 mm。', '倍增时间假设球形生长，仅为近似。'],
      keypoints: ['PR 与基线比较。', 'PD 与最低点比较。', 'PD 还须绝对增加 ≥5 mm。', '淋巴结按短径录入。'],
    },
    en: {
      lead: 'Baseline, nadir and current diameters of up to 3 lesions give their change, doubling time and the RECIST 1.1 target response.',
      use: 'For reporting follow-up scans after cancer treatment or of indeterminate lesions.',
      formula:
        'Change = (current − baseline) / baseline; PR is a fall of the sum by ≥30% from baseline, PD a rise by ≥20% and ≥5 mm from the nadir; doubling time = Δt × ln2 / (3 × ln(D2/D1)).',
      keypoints: [
        'PR is judged against the baseline.',
        'PD is judged against the nadir.',
        'PD also needs 5 mm in absolute terms.',
        'Nodes are entered by their short axis.',
      ],
    },
    sources: [
      paper(
        'Eisenhauer EA, et al',
        'New response evaluation criteria in solid tumours: revised RECIST guideline (version 1.1)',
        'Eur J Cancer 2009;45:228–247',
        19097774,
      ),
    ],
  },
  lung_nodule_report: {
    zh: {
      lead: '点选征象即可生成肺结节的所见、印象与随访建议，偶发结节按 Fleischner 2017，筛查按 Lung-RADS v2022。',
      use: '用于书写胸部 CT 与低剂量筛查 CT 的肺结节报告。',
      formula: '平均径 = (长径 + 短径) / 2；Fleischner 取整到毫米，Lung-RADS 保留 1 位小数，均由未修约的平均值得出。',
      method: '在薄层肺窗上取结节最大的层面，测长径及同层垂直短径；部分实性结节另测实性成分最大径。',
      interpret:
        'Lung-RADS 2 类 12 个月、3 类 6 个月、4A 类 3 个月复查，4B 类进一步诊断；Fleischner 按密度、数目、风险及 6 mm、8 mm 界值安排随访。',
      caveats: [
        'Fleischner 不适用于 35 岁以下、已知肿瘤、免疫抑制者及筛查。',
        'Lung-RADS 对新发或增大的实性、部分实性结节界值更低，须选对与既往的对比。',
        '报告段须经审核后使用。',
      ],
      keypoints: [
        '先选偶发或筛查场景。',
        '两套系统的修约方法不同。',
        '良性钙化或含脂者无需随访。',
        '多发结节描述最可疑者。',
      ],
    },
    en: {
      lead: 'Pick the features of a lung nodule and get findings, impression and follow-up, by Fleischner 2017 if incidental and by Lung-RADS v2022 at screening.',
      use: 'For reporting nodules on chest CT and low-dose screening CT.',
      formula:
        'Mean diameter = (long + short axis) / 2, rounded to whole millimetres for Fleischner and to one decimal for Lung-RADS, each from the unrounded mean.',
      keypoints: [
        'Choose the setting first.',
        'The two systems round differently.',
        'Benign calcification or fat needs no follow-up.',
        'Of several nodules, describe the most suspicious.',
      ],
    },
    sources: [
      paper(
        'MacMahon H, et al',
        'Guidelines for management of incidental pulmonary nodules detected on CT images: from the Fleischner Society 2017',
        'Radiology 2017;284:228–243',
        28240562,
      ),
      {
        authors: 'American College of Radiology',
        published: 'Lung-RADS v2022',
        url: 'https://www.acr.org/Clinical-Resources/Reporting-and-Data-Systems/Lung-Rads',
      },
    ],
  },
  breast_multimodal_birads: {
    zh: {
      lead: '把钼靶、超声、MRI、CEM 与超声造影各自的 BI-RADS 类别合成一个总体评估，并提示模态间不一致。',
      use: '用于同一乳腺病灶做了多种检查后出具合并报告。',
      formula: '总体类别取最异常者，层级为 1<2<3<6<0<4A<4B<4C<5；CEUS 仅供参考，单独录入时才决定总体类别。',
      method: '先按各模态自己的词典分别评估同一病灶，再录入类别；未做的检查留空。',
      interpret: '恶性可能性：1、2 类 0%，3 类 ≤2%，4A 类 >2–≤10%，4B 类 >10–≤50%，4C 类 >50–<95%，5 类 ≥95%。',
      caveats: ['CEUS 不是 ACR 的正式模态，据其降级须谨慎。', '不同病灶应分别评估，总体类别不能代替各病灶的处理。'],
      keypoints: ['总体评估取最异常者。', '0 类高于 6 类。', '4 类与 5 类需要活检。', '仅增强检查可疑时先做靶向超声。'],
    },
    en: {
      lead: 'Joins the BI-RADS categories of mammography, ultrasound, MRI, CEM and CEUS into one assessment, and flags discordance.',
      use: 'For the combined report of one breast finding seen on several modalities.',
      formula:
        'The most abnormal category counts, by the hierarchy 1<2<3<6<0<4A<4B<4C<5; CEUS is advisory and decides only when it stands alone.',
      keypoints: [
        'The most abnormal category counts.',
        'Category 0 outranks 6.',
        'Categories 4 and 5 need a biopsy.',
        'Suspicion on enhanced imaging alone calls for a targeted ultrasound.',
      ],
    },
    sources: [
      { authors: 'American College of Radiology', published: 'ACR BI-RADS Atlas, 5th ed., 2013' },
      { authors: 'American College of Radiology', published: 'ACR BI-RADS CEM Supplement, 2022' },
    ],
  },
} satisfies Record<string, Landing>;
