/*
 * Holds the website texts of the abdominal imaging tools, in full in Chinese and shortened in
 * English. imagingLandings() merges this object with those of the other regions, looks up each
 * tool key in it and passes the entry to landingText(), which picks the language and formats the
 * sources. The property names must therefore equal the tool keys, or the page silently disappears
 * from the result. Nothing here calculates: the formulas and limits are plain text, so a change to
 * a tool's calculation has to be repeated here by hand, in both languages.
 */
import { type Landing, paper } from './landing';

/**
 * Numbers for checking the formulas: 30 HU unenhanced, a peak of 130 and a last phase of 80 give a
 * net enhancement of 100 HU, an absolute washout of 50 / 100 = 50% and a relative one of 50 / 130
 * = 38%. A spleen of 10 × 6 × 4 cm gives 30 + 0.58 × 240 = 169 mL. At 170 cm and 70 kg, BSA is
 * 1.82 and sTLV about 1510 mL, so a remnant of 450 mL is 30%: enough for a normal liver (20%), too
 * little in cirrhosis (40%).
 */
export const ABDOMEN_LANDINGS = {
  enhancement_washout: {
    zh: {
      lead: '由平扫与各增强期的 CT 值算出净强化、峰值期、廓清率与强化模式。',
      use: '用于多期增强 CT 上描述肝、肾等部位病灶的强化，尤其是判断肾肿块有无强化。',
      formula:
        '净强化 = 增强后 HU − 平扫 HU；绝对廓清 = (峰值 − 最后一期) / (峰值 − 平扫) × 100%；相对廓清 = (峰值 − 最后一期) / 峰值 × 100%。',
      method: '各期在病灶同一实性部分放置同样大小的 ROI，避开坏死与钙化。',
      interpret: '肾肿块净强化 ≥20 HU 为强化，10–19 HU 为可疑，<10 HU 为无强化。',
      caveats: [
        '10–19 HU 可能是假性强化，宜加做 MRI 或超声造影。',
        '肾上腺结节须按专用方案与界值判读。',
        '扫描时相与管电压不同会改变 CT 值。',
      ],
      keypoints: ['必须有平扫值。', '各期 ROI 位置一致。', '肾肿块的界值为 20 HU。', '峰值之后还有一期才能算廓清。'],
    },
    en: {
      lead: 'Net enhancement, peak phase, washout and pattern from unenhanced and contrast-phase attenuation.',
      use: 'For describing lesions on multiphase CT, above all whether a renal mass enhances.',
      formula:
        'Net = post-contrast − unenhanced HU; absolute washout = (peak − last) / (peak − unenhanced) × 100%; relative washout = (peak − last) / peak × 100%.',
      keypoints: [
        'The unenhanced value is required.',
        'Keep the ROI the same in every phase.',
        'A renal mass enhances from 20 HU.',
        'Washout needs a phase after the peak.',
      ],
    },
    sources: [
      paper(
        'Silverman SG, et al',
        'Bosniak classification of cystic renal masses, version 2019',
        'Radiology 2019;292:475–488',
        31210616,
      ),
    ],
  },
  liver_spleen_ct: {
    zh: {
      lead: '由平扫肝、脾 CT 值判读脂肪肝，并由脾的三径估算脾体积。',
      use: '用于腹部平扫 CT 报告、活体供肝初筛与脾大随访。',
      formula: 'L−S = 肝 HU − 脾 HU；L/S = 肝 HU / 脾 HU；脾体积（mL）= 30 + 0.58 × 长 × 宽 × 厚（cm）。',
      method: '在肝实质放置多个 ROI 取平均，避开血管与病灶，并测脾 CT 值；脾长取头尾径，宽取横断面最大径，厚取脾门处。',
      interpret: '肝 <40 HU 或 L−S <−10 HU 提示中重度脂肪变，L/S <1.0 提示脂肪肝；脾长径 >13 cm 提示脾大。',
      caveats: ['仅适用于平扫。', '铁沉积、胺碘酮与糖原贮积可掩盖脂肪。', 'CT 对轻度脂肪变不敏感，定量首选 MRI-PDFF。'],
      keypoints: ['肝的界值为 40 HU。', '肝脾差值的界值为 −10 HU。', '肝脾比值的界值为 1.0。', '脾体积需要三条径线。'],
    },
    en: {
      lead: 'Steatosis from unenhanced liver and spleen attenuation, and the spleen volume from three diameters.',
      use: 'For unenhanced abdominal CT, the first screening of liver donors and the follow-up of splenomegaly.',
      formula:
        'L−S = liver − spleen HU; L/S = liver / spleen HU; spleen volume (mL) = 30 + 0.58 × length × width × thickness (cm).',
      keypoints: [
        'The liver limit is 40 HU.',
        'The limit of the difference is −10 HU.',
        'The limit of the ratio is 1.0.',
        'The spleen volume needs all three diameters.',
      ],
    },
    sources: [
      paper(
        'Park SH, et al',
        'Macrovesicular hepatic steatosis in living liver donors: use of CT for quantitative and qualitative assessment',
        'Radiology 2006;239:105–112',
        16484355,
      ),
      paper(
        'Kodama Y, et al',
        'Comparison of CT methods for determining the fat content of the liver',
        'AJR 2007;188:1307–1312',
      ),
      paper(
        'Prassopoulos P, et al',
        'Determination of normal splenic volume on computed tomography in relation to age, gender and body habitus',
        'Eur Radiol 1997;7:246–248',
      ),
    ],
  },
  flr_ratio: {
    zh: {
      lead: '由未来残肝体积与身高体重算出标准化残肝比例，并与肝脏背景的安全阈值比较。',
      use: '用于大范围肝切除的术前评估及门静脉栓塞后的复测。',
      formula: 'BSA = √(身高 × 体重 / 3600)；sTLV（mL）= −794.41 + 1267.28 × BSA；sFLR = FLR / sTLV。',
      method: '在门脉期 CT 上沿预定切面逐层勾画将保留的肝实质，剔除肿瘤与大血管。',
      interpret:
        '常用安全阈值：正常肝 ≥20%，广泛化疗后或脂肪肝 ≥30%，肝硬化 ≥40%；低于阈值可考虑门静脉栓塞或分期手术。',
      caveats: ['体积不等于功能，需结合 ICG 清除率与 Child-Pugh 分级。', '公式来自西方成人，不适用于儿童。'],
      keypoints: [
        '分母用标准肝体积，不受肿瘤干扰。',
        '正常肝的阈值为 20%。',
        '化疗后的阈值为 30%。',
        '肝硬化的阈值为 40%。',
      ],
    },
    en: {
      lead: 'The standardized future liver remnant from its volume, height and weight, against the threshold of the liver background.',
      use: 'Before a major hepatectomy and after portal vein embolization.',
      formula: 'BSA = √(height × weight / 3600); sTLV (mL) = −794.41 + 1267.28 × BSA; sFLR = FLR / sTLV.',
      keypoints: [
        'The standard volume is not distorted by tumor.',
        'A normal liver needs 20%.',
        'After chemotherapy 30% is needed.',
        'Cirrhosis needs 40%.',
      ],
    },
    sources: [
      paper(
        'Vauthey JN, et al',
        'Body surface area and body weight predict total liver volume in Western adults',
        'Liver Transpl 2002;8:233–240',
        11910568,
      ),
      paper(
        'Abdalla EK, et al',
        'Improving resectability of hepatic colorectal metastases: expert consensus statement',
        'Ann Surg Oncol 2006;13:1271–1280',
      ),
    ],
  },
  aast_kidney: {
    zh: {
      lead: '逐项点选 CT 所见，得出 AAST 2018 肾损伤 I–V 级与报告句。',
      use: '用于腹部外伤增强 CT 的肾损伤报告与分诊。',
      formula: '各项所见取最高级；双侧损伤升一级，至多 III 级。',
      method: '需动脉期与门脉期以识别血管损伤和活动性出血；疑有集合系统损伤时加扫排泄期。',
      interpret:
        'I 级为挫伤或包膜下血肿；II 级为肾周血肿或 ≤1 cm 裂伤；III 级为 >1 cm 裂伤、血管损伤或局限于 Gerota 筋膜内的出血；IV 级为尿外渗、肾段血管损伤、梗死或出血超出筋膜；V 级为肾碎裂、肾蒂损伤或失血供伴出血。',
      caveats: ['没有排泄期会漏诊尿外渗而低估分级。', '处理首先取决于血流动力学，而不只是分级。'],
      keypoints: [
        '多处损伤取最高级。',
        '血管损伤至少为 III 级。',
        '尿外渗为 IV 级。',
        '稳定的低、中级别损伤多可非手术治疗。',
      ],
    },
    en: {
      lead: 'Pick the CT findings and get the AAST 2018 kidney grade I–V with a report sentence.',
      use: 'For reporting and triaging kidney injury on trauma CT.',
      formula: 'The highest finding sets the grade; bilateral injury advances one grade, up to III.',
      keypoints: [
        'Several injuries take the highest grade.',
        'Vascular injury is at least grade III.',
        'Urinary extravasation is grade IV.',
        'Stable low and intermediate grades rarely need surgery.',
      ],
    },
    sources: [
      paper(
        'Kozar RA, et al',
        'Organ injury scaling 2018 update: spleen, liver, and kidney',
        'J Trauma Acute Care Surg 2018;85:1119–1122',
        30462622,
      ),
    ],
  },
} satisfies Record<string, Landing>;
