/*
 * Holds six gynaecological surgery decision trees as plain data, from adnexal mass and ovarian
 * torsion to endometriosis, hydrosalpinx, endometrioma and Bartholin cysts. Most are one step
 * deep: the start question leads straight to an ending with a rec. Only the adnexal mass pathway
 * asks a second question, at ax_low, once emergencies and higher-risk masses have been split off.
 * With so few questions, exceptions that no option asks about have to be written into the rec
 * itself. Red covers more than emergencies here, since ax_onc uses it for referral to
 * gynaecological oncology.
 */
import type { Pathway } from '#/content/pathways/types';

/**
 * A symptomless 8 cm simple cyst before menopause goes ax0, ax_low, ax_watch; at exactly 10 cm it
 * goes to ax_lap, as one option says <10 and the other ≥10. After menopause a raised CA125 leads
 * to ax_onc at the first question, but before menopause that value alone does not. RMI is a plain
 * product: U 3, M 3 and CA125 40 give 360. The Bartholin recs repeat the biopsy rule from age 40,
 * because a 45-year-old may also fit an earlier option. Node ids are local to a pathway:
 * hydrosalpinx_img in adnexalImaging.ts has its own hs0.
 */
export const ADNEXAL_AND_VULVAR_SURGERY_PATHWAYS: readonly Pathway[] = [
  {
    key: 'surg_adnexal_mass',
    title: '附件包块·随访 vs 手术 + 术式',
    specialty: '外科术式决策 / 妇科',
    summary:
      '附件包块（卵巢囊肿、卵巢肿物）按 IOTA、O-RADS 或 RMI 分层：扭转或破裂急诊手术，低风险随访或腹腔镜手术，中高风险转妇科肿瘤专科。',
    updated: 'ACOG / IOTA / O-RADS',
    refs: [{ cite: 'ACOG 实践公告第 174 号；IOTA ADNEX 模型与简单规则；ACR O-RADS US' }],
    start: 'ax0',
    nodes: {
      ax0: {
        title: '急症 + 风险分层 + 绝经状态',
        q: '有无急症？恶性风险如何？是否已绝经？',
        note: '风险评估用 IOTA 简单规则或 ADNEX 模型、ACR O-RADS US，或恶性风险指数 RMI = U × M × CA125（U 为超声评分，M 为绝经状态评分）。绝经前单项 CA125 升高也见于内异症、炎症和妊娠，不据此归入中高风险。',
        options: [
          { label: '扭转，或破裂出血（急腹症）', to: 'ax_emerg' },
          { label: '低风险（单纯囊肿、IOTA 良性、O-RADS 2–3）', to: 'ax_low' },
          { label: '中高风险（O-RADS 4–5、ADNEX 高风险、有实性成分、腹水，或绝经后 CA125 升高）', to: 'ax_onc' },
        ],
      },
      ax_emerg: {
        title: '扭转或破裂 → 急诊手术',
        end: true,
        level: 'red',
        rec: '急诊手术，首选腹腔镜，尽可能保留卵巢。同时查 hCG 排除异位妊娠；出血多者复苏、备血。黄体破裂而循环稳定、出血不多者，可先严密观察。',
      },
      ax_onc: {
        title: '中高风险 → 转妇科肿瘤',
        end: true,
        level: 'red',
        rec: '转妇科肿瘤专科。O-RADS 4 类先做 MRI 定性。需手术者完整切除包块，避免破裂和内容物外溢，冰冻病理证实恶性后行分期手术。不穿刺囊肿；年轻患者术前讨论保留生育功能。',
      },
      ax_low: {
        title: '低风险 · 随访或手术',
        q: '有无症状？囊肿是否增大或持续存在？',
        options: [
          {
            label: '无症状的单纯囊肿（<10 cm；绝经后还须 CA125 正常），或 <10 cm 的典型良性病变、O-RADS 3 类',
            to: 'ax_watch',
          },
          { label: '有症状、≥10 cm、增大、持续存在，或希望手术', to: 'ax_lap' },
        ],
      },
      ax_watch: {
        title: '无症状的低风险病变 → 随访',
        end: true,
        level: 'green',
        rec: '定期超声随访，O-RADS 3 类在 6 个月内复查，其中实性者做 MRI。增大、出现实性成分或症状时重新评估；突发腹痛须急诊排除扭转、破裂。',
      },
      ax_lap: {
        title: '有症状或增大 → 腹腔镜手术',
        end: true,
        level: 'amber',
        rec: '腹腔镜囊肿剔除；已绝经或囊肿较大者行附件切除，未绝经者尽量保留卵巢。标本装袋取出，术中可疑时送冰冻病理。',
      },
    },
  },
  {
    key: 'surg_ovarian_torsion',
    title: '卵巢扭转·保留 vs 切除',
    specialty: '外科术式决策 / 妇科 / 急诊',
    summary:
      '卵巢扭转（附件扭转、囊肿蒂扭转）是外科急症，即使卵巢外观紫黑也应复位保留，明确坏死、已绝经或疑恶性时才切除附件。',
    updated: 'ACOG / 急诊',
    refs: [{ cite: 'ACOG 附件扭转诊治指导：强调复位并保留卵巢' }],
    start: 'ot0',
    nodes: {
      ot0: {
        title: '术中：复位后活力 + 绝经状态 + 恶性可能',
        q: '急诊腹腔镜下复位后，卵巢有无活力？是否已绝经？是否怀疑恶性？',
        note: '突发盆腔痛伴附件包块应怀疑扭转；多普勒仍见血流不能排除。尽快手术，不要延误。',
        options: [
          { label: '复位后卵巢有活力（即使外观紫黑），未绝经', to: 'ot_keep' },
          { label: '明确不可逆坏死，或已绝经，或怀疑恶性', to: 'ot_remove' },
        ],
      },
      ot_keep: {
        title: '有活力 → 复位并保留',
        end: true,
        level: 'green',
        rec: '急诊手术中复位并保留卵巢，不因外观紫黑而切除，多数可恢复功能。复发性扭转或仅有一侧卵巢者考虑卵巢固定术。术后复查超声。',
      },
      ot_remove: {
        title: '坏死、绝经或疑恶性 → 附件切除',
        end: true,
        level: 'amber',
        rec: '急诊手术中切除患侧附件并送病理；仅颜色紫黑不等于坏死。怀疑恶性时遵循无瘤原则：留取冲洗液，完整装袋取出，避免破裂。',
      },
    },
  },
  {
    key: 'surg_endometriosis',
    title: '子宫内膜异位症·药物 vs 腹腔镜',
    specialty: '外科术式决策 / 妇科',
    summary:
      '内异症疼痛先经验性用药，无效、需确诊或囊肿大时行腹腔镜，不孕者个体化选择手术或辅助生殖，难治且已完成生育者可切除子宫。',
    updated: 'ESHRE / ACOG',
    refs: [{ cite: 'ESHRE 子宫内膜异位症指南（2022）；ACOG 子宫内膜异位症诊治指导' }],
    start: 'em0',
    nodes: {
      em0: {
        title: '治疗目标 + 囊肿大小 + 药物疗效',
        q: '主要解决疼痛还是不孕？有无异位囊肿，多大？药物是否无效？',
        options: [
          { label: '盆腔痛，尚未确诊，可经验性治疗', to: 'em_drug' },
          { label: '药物无效或不耐受、需明确诊断，或异位囊肿较大', to: 'em_lap' },
          { label: '以不孕为主诉', to: 'em_fertility' },
          { label: '症状顽固，已完成生育，希望根治', to: 'em_hyst' },
        ],
      },
      em_drug: {
        title: '疼痛 → 经验性药物治疗',
        end: true,
        level: 'green',
        rec: '排除妊娠、感染和可疑包块后，一线经验性用药，不必先手术：NSAID 加复方激素避孕药，或孕激素。二线用 GnRH 类似物或芳香化酶抑制剂（绝经前须合用卵巢抑制药物）。有血栓风险、先兆偏头痛或 ≥35 岁吸烟者避免含雌激素药物；正在备孕者不用激素抑制。',
      },
      em_lap: {
        title: '药物无效或囊肿大 → 腹腔镜',
        end: true,
        level: 'amber',
        rec: '腹腔镜诊断并治疗：切除或消融病灶，剔除囊肿，注意保护卵巢储备。术后无近期生育计划者用激素维持治疗，减少复发。',
      },
      em_fertility: {
        title: '不孕 → 手术或辅助生殖',
        end: true,
        level: 'amber',
        rec: '结合卵巢储备（AMH）、年龄、输卵管和男方因素，个体化选择腹腔镜手术或辅助生殖。激素抑制治疗不能提高自然妊娠率。',
      },
      em_hyst: {
        title: '难治且已完成生育 → 子宫切除',
        end: true,
        level: 'amber',
        rec: '行子宫切除 ± 双侧附件切除，并切除可见病灶。告知疼痛仍可能持续，以及切除卵巢会提前绝经。',
      },
    },
  },
  {
    key: 'surg_hydrosalpinx',
    title: '输卵管积水/输卵管性不孕',
    specialty: '外科术式决策 / 妇科 / 生殖',
    summary: '输卵管积水拟行试管婴儿（IVF）者先切除或阻断输卵管，年轻且病变轻者可造口整形，双侧重度病变直接 IVF。',
    updated: 'ASRM / ESHRE',
    refs: [{ cite: 'ASRM、ESHRE 关于 IVF 前输卵管处理的指导' }],
    start: 'hs0',
    nodes: {
      hs0: {
        title: '积水程度 + 受孕方式 + 卵巢储备',
        q: '积水程度如何？希望自然受孕还是 IVF？卵巢储备如何？',
        options: [
          { label: '输卵管积水，拟行 IVF', to: 'hs_remove' },
          { label: '远端轻度病变，希望自然受孕，卵巢储备好，年轻', to: 'hs_repair' },
          { label: '双侧重度病变或严重盆腔粘连', to: 'hs_ivf' },
        ],
      },
      hs_remove: {
        title: '拟行 IVF → 先切除或阻断',
        end: true,
        level: 'amber',
        rec: '积水会降低胚胎着床率，IVF 前先行输卵管切除或近端阻断。术中保护卵巢血供；卵巢储备低者可先取卵、冻存胚胎。',
      },
      hs_repair: {
        title: '轻度 → 输卵管整形',
        end: true,
        level: 'amber',
        rec: '腹腔镜输卵管造口术或伞端成形术，失败则行 IVF。术后异位妊娠风险增高，怀孕后尽早超声定位。',
      },
      hs_ivf: {
        title: '重度 → 直接 IVF',
        end: true,
        level: 'amber',
        rec: '不做输卵管整形，直接行 IVF。有积水者在胚胎移植前仍应切除或近端阻断输卵管，以免降低着床率。',
      },
    },
  },
  {
    key: 'surg_endometrioma',
    title: '子宫内膜异位囊肿（巧克力囊肿）·剔除 vs 消融',
    specialty: '外科术式决策 / 妇科 / 生殖',
    summary:
      '卵巢巧克力囊肿（巧囊）有症状且卵巢储备好者剔除，储备低、双侧或复发者消融，无症状的小囊肿随访，IVF 前不常规手术。',
    updated: 'ESHRE 2022',
    refs: [{ cite: 'ESHRE 子宫内膜异位症指南（2022）：囊肿剔除与消融、卵巢储备' }],
    start: 'eo0',
    nodes: {
      eo0: {
        title: '症状与大小 + 卵巢储备 + 生育要求',
        q: '症状和大小如何？卵巢储备（AMH）如何，是否双侧？有无生育要求？是否已排除恶性？',
        note: '用超声按 O-RADS 排除恶性。每次手术都会损失部分卵巢储备，应就 AMH 充分告知。',
        options: [
          { label: '有症状或囊肿较大，储备尚好，单侧', to: 'eo_strip' },
          { label: '储备低、双侧、复发，或以生育、IVF 为先', to: 'eo_ablate' },
          { label: '无症状，囊肿小，影像呈良性', to: 'eo_watch' },
          { label: '拟行 IVF，无疼痛，囊肿不大，诊断明确', to: 'eo_ivf' },
        ],
      },
      eo_strip: {
        title: '储备尚好 → 囊肿剔除',
        end: true,
        level: 'amber',
        rec: '超声（O-RADS）排除恶性后剥除囊壁并送病理，复发少于消融。尽量少用电凝，术前告知 AMH 可能下降；无近期生育计划者术后用激素维持。',
      },
      eo_ablate: {
        title: '需保护储备 → 消融或联合术式',
        end: true,
        level: 'amber',
        rec: '确需手术时，用 CO₂ 激光或等离子能量消融，或部分剔除联合消融，以减少卵巢储备损失。术前排除恶性，术中取活检；可先讨论冻存卵子或胚胎。',
      },
      eo_watch: {
        title: '无症状小囊肿 → 随访',
        end: true,
        level: 'green',
        rec: '定期超声随访。增大较快、出现实性成分或症状时重新评估，绝经后尤须警惕恶变。',
      },
      eo_ivf: {
        title: '拟行 IVF → 不常规手术',
        end: true,
        level: 'amber',
        rec: 'IVF 前不常规手术：手术不提高活产率，还会损失卵巢储备。出现疼痛、妨碍取卵或怀疑恶性时再考虑手术。',
      },
    },
  },
  {
    key: 'surg_bartholin',
    title: '前庭大腺（Bartholin）囊肿/脓肿·处理',
    specialty: '外科术式决策 / 妇科',
    summary:
      '前庭大腺（巴氏腺）囊肿无症状者观察，有症状或初发脓肿置 Word 导管，复发者造口，反复复发或巨大者切除腺体，≥40 岁或肿块可疑者活检，抗生素仅用于蜂窝织炎、全身症状或高危者。',
    updated: 'AAFP',
    refs: [{ cite: 'AAFP 前庭大腺囊肿与脓肿综述：Word 导管与造口术；≥40 岁须排除腺癌' }],
    start: 'ba0',
    nodes: {
      ba0: {
        title: '症状或脓肿 + 复发 + 年龄与肿块性质',
        q: '有无症状或脓肿？是否复发？年龄多大，肿块性质如何？',
        options: [
          { label: '无症状的小囊肿', to: 'ba_watch' },
          { label: '有症状的囊肿或初发脓肿', to: 'ba_word' },
          { label: '复发性囊肿，不在脓肿期', to: 'ba_pouch' },
          { label: '反复复发、>5 cm，或需切除腺体', to: 'ba_excise' },
          { label: '≥40 岁，或肿块不规则、实性、结节状', to: 'ba_biopsy' },
        ],
      },
      ba_watch: {
        title: '无症状小囊肿 → 观察',
        end: true,
        level: 'green',
        rec: '观察，可温水坐浴。≥40 岁，或肿块不规则、实性、结节状者应活检排除腺癌。',
      },
      ba_word: {
        title: '有症状或脓肿 → 引流 + Word 导管',
        end: true,
        level: 'amber',
        rec: '切开引流并置 Word 导管，球囊注水 2–3 mL，留置约 4 周。仅在有蜂窝织炎、全身症状、免疫抑制或其他高危因素（如妊娠、糖尿病）时用抗生素。≥40 岁或肿块可疑者同时活检。',
      },
      ba_pouch: {
        title: '复发 → 造口术',
        end: true,
        level: 'amber',
        rec: '行造口术（袋形缝合），保留腺体功能。≥40 岁或肿块可疑者同时活检。',
      },
      ba_excise: {
        title: '反复复发或巨大 → 腺体切除',
        end: true,
        level: 'amber',
        rec: '择期切除腺体并送病理，注意出血和血肿。正处于脓肿期者先切开引流，炎症消退后再切除。',
      },
      ba_biopsy: {
        title: '年龄或肿块可疑 → 活检',
        end: true,
        level: 'amber',
        rec: '活检排除前庭大腺腺癌；有脓肿者同时引流。证实恶性则转妇科肿瘤。',
      },
    },
  },
];
