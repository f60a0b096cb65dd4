/*
 * Supplies the Chinese and English page texts, with literature references, for three quantitative
 * MRI calculators: diffusion, relaxometry and fetal lung volume. Nothing is calculated here: the
 * formulas, limits and units are plain sentences, so a change to a calculator's coefficient or
 * threshold doesn't reach them and has to be repeated by hand, in both languages. The same limits
 * often occur several times within one entry, for example in the interpretation and in the key
 * points. Each entry keeps its references once, beside the two languages, so both share them. The
 * `paper` helper turns each citation into a source, and its last argument may be left out.
 */
import { type Landing, paper } from './landing';

/**
 * The keys name the entries, and `satisfies` checks every entry against `Landing` while keeping
 * the exact keys in the type, so a misspelt lookup fails to compile. Numbers to test the formulas
 * with: signals of 600 at b 0 and 300 at b 1000 give ln(2) / 1000 = 0.000693 mm²/s, which is 693
 * µm²/s and below the prostate limit. A T2* of 5 ms gives R2* 200 and LIC 0.0254 × 200 + 0.202 =
 * 5.28 mg/g, which is mild. At 30 weeks the expected lung volume is about 55.3 mL, so 16.6 mL
 * observed is 30%, which is moderate.
 */
export const QUANTITATIVE_MRI_LANDINGS = {
  adc_calc: {
    zh: {
      lead: '由两个 b 值的信号算出 ADC 与 rADC，并对照前列腺、乳腺与缺血核心的文献阈值。',
      use: '用于没有 ADC 图时手算 ADC，或核对病灶 ADC 所处的区间。',
      formula: 'ADC = ln(S低 / S高) / (b高 − b低)；rADC = 病灶 ADC / 参照组织 ADC。',
      method: '在两个 b 值图像的同一位置放置 ROI，取病灶弥散受限最明显的实性部分，避开坏死、出血与伪影。',
      interpret:
        '前列腺低于 750–900 µm²/s 与临床显著癌相关；乳腺 <1.30×10⁻³ mm²/s 时恶性可能增高；脑 <620 µm²/s 符合缺血核心。',
      caveats: [
        'ADC 随 b 值、场强与设备而变，阈值须在本院验证。',
        '两点法不能剔除灌注效应与噪声。',
        'PI-RADS 评分仍以目测为准。',
      ],
      keypoints: [
        '1×10⁻³ mm²/s 即 1000 µm²/s。',
        '直接填写的 ADC 优先。',
        'rADC 可减小设备间差异。',
        '阈值因器官而异。',
      ],
    },
    en: {
      lead: 'ADC and rADC from the signal at two b-values, against published thresholds for prostate, breast and ischemic core.',
      use: 'For computing an ADC without a map, or checking where a lesion’s ADC lies.',
      formula: 'ADC = ln(S low / S high) / (b high − b low); rADC = lesion ADC / reference ADC.',
      keypoints: [
        '1×10⁻³ mm²/s is 1000 µm²/s.',
        'An entered ADC takes precedence.',
        'rADC lessens differences between scanners.',
        'Thresholds differ by organ.',
      ],
    },
    sources: [
      paper('Turkbey B, et al', 'Prostate Imaging Reporting and Data System version 2.1', 'Eur Urol 2019;76:340–351'),
      paper(
        'Baltzer P, et al',
        'Diffusion-weighted imaging of the breast: a consensus and mission statement from the EUSOBI International Breast Diffusion-Weighted Imaging working group',
        'Eur Radiol 2020;30:1436–1450',
        31786616,
      ),
      paper(
        'Lansberg MG, et al',
        'MRI profile and response to endovascular reperfusion after stroke (DEFUSE 2)',
        'Lancet Neurol 2012;11:860–867',
      ),
    ],
  },
  t2_relaxometry: {
    zh: {
      lead: '由两个回波的信号算出 T2 或 T2* 与 R2*，并换算肝铁浓度、判读心肌铁沉积。',
      use: '用于地中海贫血、血色病及长期输血者铁负荷结果的快速核对。',
      formula: 'T2 = (TE2 − TE1) / ln(S1/S2)；R2* = 1000 / T2*；LIC（mg/g 干重）= 0.0254 × R2* + 0.202（1.5T）。',
      method: '肝脏 ROI 避开血管与胆管，心肌 ROI 放在短轴位中段室间隔；两个回波取同一位置。',
      interpret: 'LIC <1.8 正常，1.8–7 轻度，7–15 中度，>15 重度；心肌 T2* >20 ms 正常，10–20 ms 轻中度，<10 ms 重度。',
      caveats: [
        '多回波拟合比两点法更准确。',
        '3T 按 R2* 减半换算，仅为近似。',
        '脂肪及重度铁沉积时的噪声会使结果失真。',
      ],
      keypoints: [
        'T2* 越短，铁越多。',
        '标定基于 1.5T。',
        '心肌 T2* <10 ms 心衰风险高。',
        'T2 mapping 须用本院参考范围。',
      ],
    },
    en: {
      lead: 'T2 or T2* and R2* from two echoes, with the liver iron concentration and the myocardial iron grade.',
      use: 'For a quick check of iron load in thalassemia, hemochromatosis and chronic transfusion.',
      formula: 'T2 = (TE2 − TE1) / ln(S1/S2); R2* = 1000 / T2*; LIC (mg/g dry weight) = 0.0254 × R2* + 0.202 at 1.5 T.',
      keypoints: [
        'The shorter the T2*, the more iron.',
        'The calibration is for 1.5 T.',
        'A myocardial T2* <10 ms carries a high risk of heart failure.',
        'T2 mapping needs local reference ranges.',
      ],
    },
    sources: [
      paper(
        'Wood JC, et al',
        'MRI R2 and R2* mapping accurately estimates hepatic iron concentration in transfusion-dependent thalassemia and sickle cell disease patients',
        'Blood 2005;106:1460–1465',
        15860670,
      ),
      paper(
        'Anderson LJ, et al',
        'Cardiovascular T2-star (T2*) magnetic resonance for the early diagnosis of myocardial iron overload',
        'Eur Heart J 2001;22:2171–2179',
      ),
      paper(
        'Schulz-Menger J, et al',
        'Standardized image interpretation and post-processing in cardiovascular magnetic resonance: 2020 update',
        'J Cardiovasc Magn Reson 2020;22:19',
      ),
    ],
  },
  fetal_mri_lung: {
    zh: {
      lead: '由胎儿 MRI 的双肺总体积与孕周算出观察 / 期望比，为肺发育不良分层。',
      use: '用于先天性膈疝的产前评估与咨询。',
      formula: '期望双肺体积（mL）= 0.0033 × GA^2.86；o/e TFLV = 实测体积 / 期望体积 × 100%。',
      method: '在无运动伪影的 T2WI 上逐层勾画双肺，剔除肺门与纵隔，面积之和乘以层间距即为体积。',
      interpret: 'o/e TFLV <25% 为重度，25–35% 为中度，≥35% 为轻度或无明显发育不良。',
      caveats: [
        '界值来自膈疝队列，仅用于产前咨询。',
        '右侧膈疝的证据较少。',
        '须结合 o/e 肺头比、肝脏位置与合并畸形。',
      ],
      keypoints: [
        '孕周须在 18–42 周之间。',
        '界值为 25% 与 35%。',
        '比值越低，存活率越低。',
        '肝疝入是独立的不良因素。',
      ],
    },
    en: {
      lead: 'The observed / expected total fetal lung volume from MRI and the gestational age, to grade lung hypoplasia.',
      use: 'For prenatal assessment and counselling in congenital diaphragmatic hernia.',
      formula: 'Expected volume (mL) = 0.0033 × GA^2.86; o/e TFLV = observed / expected × 100%.',
      keypoints: [
        'The gestational age must be 18–42 weeks.',
        'The limits are 25% and 35%.',
        'A lower ratio means lower survival.',
        'Liver herniation is an independent adverse factor.',
      ],
    },
    sources: [
      paper(
        'Rypens F, et al',
        'Fetal lung volume: estimation at MR imaging, initial results',
        'Radiology 2001;219:236–241',
        11274563,
      ),
      paper(
        'Victoria T, et al',
        'Use of magnetic resonance imaging in prenatal prognosis of the fetus with isolated left congenital diaphragmatic hernia',
        'Prenat Diagn 2012;32:715–723',
      ),
    ],
  },
} satisfies Record<string, Landing>;
