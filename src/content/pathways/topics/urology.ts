/*
 * Triage trees for acute urological presentations, written as static records that share one shape.
 * Each pathway asks a single question at its `start` node, and every option leads straight to a
 * closing node, so one answer yields the advice. The question's `note` supplies the scoring, risk
 * factors or warning signs needed to choose, which makes it part of the decision and not mere
 * background. Closing nodes here use `red` or `amber`, and every pathway has at least one `red`
 * outcome for the urgent branch. The records keep no state between steps, so whatever displays
 * them has to track the current node.
 */
import type { Pathway } from '#/content/pathways/types';

/**
 * The TWIST bands must cover every whole score from 0 to 7 once. Swelling 2, hardness 2 and an
 * absent reflex 1 make 5, which leads to `explore`; swelling 2 plus nausea 1 makes 3, which leads
 * to `doppler_urgent`. Strong clinical suspicion reaches `explore` whatever the score. Node ids
 * need to be unique just within their own `nodes` map, so `pr0` here can coexist with the `pr0` of
 * a pathway in another list, and a lookup by node id needs the pathway as well. Paired `**` marks
 * wrap key phrases in several `rec` and `note` strings; keep both halves when editing.
 */
export const UROLOGY_PATHWAYS: readonly Pathway[] = [
  {
    key: 'testicular_torsion',
    title: '睾丸扭转处理路径',
    specialty: '泌尿外科 / 急诊',
    summary: '按 TWIST 评分和临床怀疑程度决定立即探查还是先做超声。',
    updated: 'AUA/EAU / TWIST',
    refs: [
      { cite: 'EAU Guidelines on Paediatric Urology' },
      {
        cite: 'Barbosa JA, et al. Development and initial validation of a scoring system to diagnose testicular torsion in children. J Urol 2013',
      },
    ],
    start: 'twist',
    nodes: {
      twist: {
        title: 'TWIST 评分',
        q: '急性阴囊痛：TWIST 评分或临床怀疑程度如何？',
        note: '疼痛开始 6 小时内挽救率最高（时间窗 4–8 小时）。TWIST：睾丸肿胀 2 分；睾丸变硬 2 分；提睾反射消失 1 分；恶心或呕吐 1 分；睾丸位置高 1 分。',
        options: [
          { label: '高度怀疑，或 ≥5 分', to: 'explore' },
          { label: '中度怀疑：3–4 分', to: 'doppler_urgent' },
          { label: '低度怀疑：0–2 分', to: 'doppler' },
        ],
      },
      explore: {
        title: '立即探查',
        end: true,
        level: 'red',
        rec: '立即请泌尿外科手术探查：复位，双侧睾丸固定；坏死则切除。不等超声。离手术尚远时可先手法复位过渡。',
      },
      doppler_urgent: {
        title: '紧急超声',
        end: true,
        level: 'red',
        rec: '立即做彩色多普勒超声，不得耽误手术。阳性或仍怀疑：急诊探查。',
      },
      doppler: {
        title: '超声鉴别',
        end: true,
        level: 'amber',
        rec: '做彩色多普勒超声，看血流，找附睾睾丸炎或附件扭转。仍有疑问，请泌尿外科。',
      },
    },
  },
  {
    key: 'pyelonephritis',
    title: '急性肾盂肾炎处理路径',
    specialty: '感染 / 泌尿 / 急诊',
    summary: '上尿路感染先分非复杂与复杂：前者门诊口服，后者收院静脉抗生素，梗阻合并感染急诊引流。',
    updated: 'IDSA / AAFP',
    refs: [
      {
        cite: 'International Clinical Practice Guidelines for the Treatment of Acute Uncomplicated Cystitis and Pyelonephritis in Women: A 2010 Update by the IDSA and ESCMID；Acute Pyelonephritis in Adults: Rapid Evidence Review. Am Fam Physician. 2020;102(3):173-180.',
      },
    ],
    start: 'py0',
    nodes: {
      py0: {
        title: '复杂还是非复杂',
        q: '属非复杂性，且能门诊口服治疗吗？',
        note: '复杂因素：男性、妊娠、尿路异常或结石、留置导尿管、免疫抑制、糖尿病、肾损伤、脓毒症、梗阻。',
        options: [
          { label: '非复杂性，能口服，无脓毒症', to: 'py_oral' },
          { label: '复杂性、脓毒症、呕吐、妊娠或梗阻', to: 'py_admit' },
        ],
      },
      py_oral: {
        title: '门诊口服',
        end: true,
        level: 'amber',
        rec: '先留尿培养，按药敏调整。当地耐药率 <10%：门诊口服氟喹诺酮，环丙沙星 500 mg 每日两次共 7 天，或左氧氟沙星 750 mg 每日一次共 5 天。耐药率 >10% 或作为起始：先注射一剂长效药（头孢曲松 1 g 或氨基糖苷类），再口服。儿童、哺乳期妇女不用氟喹诺酮，改用头孢菌素。**绝不用呋喃妥因或磷霉素**。',
      },
      py_admit: {
        title: '收院静脉抗生素',
        end: true,
        level: 'red',
        rec: '收院静脉抗生素，总疗程 7–14 天。脓毒症、疑梗阻、肾损伤，或 48–72 小时无好转：做影像。**梗阻合并感染的肾脏急诊引流**。',
      },
    },
  },
  {
    key: 'renal_colic',
    title: '肾绞痛 / 输尿管结石路径',
    specialty: '泌尿外科 / 急诊',
    summary: '肾结石、尿路结石：首选 CT；NSAID 一线镇痛加排石；感染合并梗阻、AKI 或剧痛难控急诊减压。',
    updated: 'EAU 尿石症',
    refs: [{ cite: 'EAU Guidelines on Urolithiasis；背景阅读：StatPearls、MSD 诊疗手册（专业版）' }],
    start: 'rc0',
    nodes: {
      rc0: {
        title: '有无急诊指征',
        q: '有感染合并梗阻、AKI 或剧痛难控吗？',
        note: '平扫 CT 是金标准，妊娠首选超声。查尿常规、肾功能和感染指标。自行排出率看结石大小：<5 mm 约 75–90%，5–10 mm 约 50%，>10 mm 不足 25%。孤立肾或双侧梗阻同样危险。',
        options: [
          { label: '感染+梗阻 / AKI / 剧痛难控 / 发热', to: 'rc_decomp' },
          { label: '无并发症（可期待）', to: 'rc_conserv' },
        ],
      },
      rc_conserv: {
        title: '无并发症 · 镇痛+排石',
        end: true,
        level: 'amber',
        rec: '**NSAID 一线镇痛**。妊娠、肾功能不全、抗凝治疗或活动性消化性溃疡者不用 NSAID，改用对乙酰氨基酚或阿片类。**远端结石 5–10 mm 药物排石：坦索罗辛或赛洛多辛**。定期随访；结石 >10 mm，或 4–6 周未排出，取石。发热、少尿或疼痛失控，立即返诊。',
      },
      rc_decomp: {
        title: '急诊指征 → 减压',
        end: true,
        level: 'red',
        rec: '**急诊指征：感染合并梗阻、AKI、剧痛难控或发热**。立即请泌尿外科，**急诊减压：输尿管支架或经皮肾造瘘**。同时抗生素、液体复苏，留尿和血培养。取石留到感染控制以后。',
      },
    },
  },
  {
    key: 'priapism',
    title: '阴茎异常勃起处理路径',
    specialty: '泌尿外科 / 急诊',
    summary: '缺血型痛、硬、血气酸中毒，急诊抽吸加去氧肾上腺素；非缺血型不是急症。',
    updated: 'AUA / EAU',
    refs: [
      {
        cite: 'The Diagnosis and Management of Recurrent Ischemic Priapism, Priapism in Sickle Cell Patients, and Non-Ischemic Priapism: An AUA/SMSNA Guideline (2022)；EAU Guidelines on Sexual and Reproductive Health；MSD 诊疗手册（专业版）',
      },
    ],
    start: 'pr0',
    nodes: {
      pr0: {
        title: '缺血型还是非缺血型',
        q: '按海绵体血气和超声，是缺血型还是非缺血型？',
        note: '勃起持续 >4 小时即为异常勃起。**缺血型（低流量，占 98%）是真正的急症**，超过 24 小时多数丧失勃起功能。非缺血型（高流量）多在外伤后，不痛。抽海绵体血做血气，配合多普勒超声区分。',
        options: [
          { label: '缺血型（疼痛/硬，血气缺氧酸中毒）', to: 'pr_isch' },
          { label: '非缺血型（不痛，血气动脉性）', to: 'pr_nonisch' },
        ],
      },
      pr_nonisch: {
        title: '非缺血型 · 非急症',
        end: true,
        level: 'amber',
        rec: '**不是急症**，先观察，不抽吸，不注射去氧肾上腺素。多数可自行缓解；持续不退或患者要求治疗，做选择性动脉栓塞。约泌尿外科随访，一旦变痛、变硬立即返诊。',
      },
      pr_isch: {
        title: '缺血型 → 抽吸+去氧肾上腺素',
        end: true,
        level: 'red',
        rec: '阴茎神经阻滞后，**一线治疗：海绵体抽吸冲洗，加海绵体内去氧肾上腺素 100–500 µg，每 3–5 分钟一次**，全程心电监护。失败行分流术；超过 48–72 小时考虑早期假体植入。',
      },
    },
  },
  {
    key: 'fournier_gangrene',
    title: 'Fournier 坏疽处理路径',
    specialty: '泌尿外科 / 普外 / 重症',
    summary: '会阴和生殖器坏死性筋膜炎；早期彻底清创是核心，加广谱抗生素和脓毒症复苏。',
    updated: '泌尿外科指南',
    refs: [
      {
        cite: 'EAU Guidelines on Urological Infections（Fournier 坏疽）；WSES/SIS-E consensus conference: recommendations for the management of skin and soft-tissue infections (2018)',
      },
    ],
    start: 'fg0',
    nodes: {
      fg0: {
        title: '是否疑坏死性筋膜炎',
        q: '会阴或生殖器感染伴中毒症状或捻发感，疑坏死性筋膜炎吗？',
        note: '多种细菌混合感染，死亡率约 20–40%；糖尿病是首要危险因素。早期疼痛与体征不相称，随后出现捻发感、皮肤坏死和脓毒症。皮肤改变常远小于深部坏死范围，要仔细翻查会阴、阴囊和肛周，逐处按压。',
        options: [
          { label: '疑 Fournier/坏死性筋膜炎', to: 'fg_surg' },
          { label: '仅浅表蜂窝织炎、无坏死/毒性', to: 'fg_cellulitis' },
        ],
      },
      fg_cellulitis: {
        title: '浅表蜂窝织炎 · 抗生素+警惕',
        end: true,
        level: 'amber',
        rec: '经验性抗生素，标出红肿边界，密切复查。**保持高度警惕**：算 LRINEC，影像找气体；评分低也不能排除坏死。一出现坏死、捻发感或全身中毒表现，立即清创。',
      },
      fg_surg: {
        title: '疑 Fournier → 急诊清创',
        end: true,
        level: 'red',
        rec: '按脓毒症复苏。**广谱抗生素，覆盖革兰阳性菌含 MRSA、革兰阴性菌和厌氧菌**。**尽早彻底清创**，24–48 小时后再次探查。按需粪便或尿流改道。不因影像检查耽误手术，收 ICU。',
      },
    },
  },
  {
    key: 'acute_urinary_retention',
    title: '急性尿潴留处理路径',
    specialty: '泌尿外科 / 急诊',
    summary: '立即导尿减压并查因；BPH 加 α 阻滞剂后试撤管；导尿禁忌改耻骨上造瘘。',
    updated: 'EAU / AUA',
    refs: [
      {
        cite: 'EAU Guidelines on Management of Non-neurogenic Male Lower Urinary Tract Symptoms；Management of Lower Urinary Tract Symptoms Attributed to Benign Prostatic Hyperplasia: AUA Guideline',
      },
    ],
    start: 'ur0',
    nodes: {
      ur0: {
        title: '导尿是否可行',
        q: '能经尿道导尿吗？',
        note: '突发不能排尿、下腹胀痛，超声证实膀胱充盈。>50 岁男性多为 BPH；其他原因有尿道狭窄、血块、便秘、感染、药物（抗胆碱药、阿片类、减充血剂）和神经病变。伴下肢无力或鞍区麻木，急查脊髓和马尾。',
        options: [
          { label: '尿道导尿禁忌/反复失败（近期泌尿手术/狭窄/断裂）', to: 'ur_suprapubic' },
          { label: '可经尿道导尿减压', to: 'ur_cath' },
        ],
      },
      ur_cath: {
        title: '导尿减压 · α 阻滞剂+试撤管',
        end: true,
        level: 'amber',
        rec: '**立即置 16F Foley 导尿管减压**，记录残余尿量。**残余尿 >1 L，警惕梗阻后利尿**，监测尿量和电解质。**BPH 加 α 阻滞剂**，2–3 天后试撤管。查病因和肾功能，撤管失败转泌尿外科。伴下肢无力或鞍区麻木，急查脊髓和马尾。',
      },
      ur_suprapubic: {
        title: '导尿禁忌 → 耻骨上造瘘',
        end: true,
        level: 'red',
        rec: '**耻骨上膀胱造瘘**，尽量在超声引导下穿刺，避开肠管。立即请泌尿外科。不要再反复试插尿道，以免造成假道或加重尿道断裂；造瘘后同样记录残余尿和尿量，查肾功能。',
      },
    },
  },
];
