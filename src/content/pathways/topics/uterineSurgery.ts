/*
 * Supplies seven decision trees about treating uterine disease, from watching and drugs to the
 * choice of operation, plus one on menopausal hormone therapy that involves no surgery. A reader
 * starts at the node named by `start`, and each answer's `to` selects another entry of the same
 * `nodes` object until an entry with `end: true` gives the advice. The fibroid and abnormal
 * bleeding trees have a second question behind one of their answers; the other five give advice
 * after the first. The trees share no nodes, so a rule that matters in several of them is written
 * out in each.
 */
import type { Pathway } from '#/content/pathways/types';

/**
 * Keys, not positions, connect the nodes: `uf_hyst` stands before `uf_route` although both are
 * answers to `uf0`, and reordering entries leaves the paths unchanged. Pathway keys carry the
 * `surg_` prefix, which keeps `surg_adenomyosis` and `surg_asherman` apart from the imaging
 * entries `adenomyosis_img` and `asherman_img` on the same conditions. `level` does not tell
 * whether surgery is advised: `uf_hystero`, `uf_lap` and `hr_vaginal` are operations marked green,
 * while drug treatment in `uf_drug` is amber. The one red leaf in this list is `aub_emerg`, for
 * unstable acute bleeding.
 */
export const UTERINE_SURGERY_PATHWAYS: readonly Pathway[] = [
  {
    key: 'surg_uterine_fibroid',
    title: '子宫肌瘤·观察/药物 vs 手术 + 术式',
    specialty: '外科术式决策 / 妇科',
    summary: '子宫肌瘤无症状者观察，有症状者先药物或微创治疗，需手术时按生育要求和肌瘤位置选择肌瘤剔除或子宫切除。',
    updated: 'FIGO / ACOG',
    refs: [{ cite: 'FIGO 子宫肌瘤药物治疗建议；ACOG 良性子宫疾病诊治指导' }],
    start: 'uf0',
    nodes: {
      uf0: {
        title: '症状 + 生育要求 + 位置与大小',
        q: '有无症状？有无生育要求？肌瘤的位置和大小如何？',
        note: '按症状、FIGO 分型、肌瘤大小和数目以及生育要求个体化选择。',
        options: [
          { label: '无症状，且不是较大的黏膜下肌瘤', to: 'uf_watch' },
          { label: '有症状，先用药物或微创治疗', to: 'uf_drug' },
          { label: '有症状，需手术，希望保留子宫或生育功能', to: 'uf_route' },
          { label: '有症状，需手术，无生育要求或希望根治', to: 'uf_hyst' },
        ],
      },
      uf_watch: {
        title: '无症状 → 观察',
        end: true,
        level: 'green',
        rec: '观察，定期复查超声。出现症状、增长迅速或绝经后仍增大时重新评估，警惕肉瘤。',
      },
      uf_drug: {
        title: '有症状 → 药物或微创治疗',
        end: true,
        level: 'amber',
        rec: '控制出血用左炔诺孕酮宫内缓释系统（LNG-IUS，宫腔明显变形者不宜）、氨甲环酸或激素类药物；GnRH 类似物主要用于术前。也可选保留子宫的子宫动脉栓塞、高强度聚焦超声（HIFU）或射频消融，有生育要求者慎选。失败则手术。治疗前排除妊娠和恶性病变；有血栓病史者避免氨甲环酸和含雌激素药物。',
      },
      uf_hyst: {
        title: '要求根治 → 子宫切除',
        end: true,
        level: 'amber',
        rec: '行子宫切除，按子宫大小和术者经验选择经阴道、腹腔镜或开腹。术前排除宫颈和内膜恶性病变；疑肉瘤时完整取出，不做粉碎。',
      },
      uf_route: {
        title: '肌瘤剔除 · 入路',
        q: '肌瘤位于何处？',
        options: [
          { label: '黏膜下（FIGO 0–2 型），引起异常出血', to: 'uf_hystero' },
          { label: '肌壁间、浆膜下或带蒂', to: 'uf_lap' },
          { label: '巨大、多发或位置特殊', to: 'uf_open' },
        ],
      },
      uf_hystero: {
        title: '黏膜下 → 宫腔镜切除',
        end: true,
        level: 'green',
        rec: '宫腔镜下切除肌瘤，标本送病理。术中监测灌流液出入量，防止液体超负荷和子宫穿孔。',
      },
      uf_lap: {
        title: '肌壁间或浆膜下 → 腹腔镜剔除',
        end: true,
        level: 'green',
        rec: '腹腔镜肌瘤剔除，牢固缝合肌层。不做无保护的粉碎；疑肉瘤时不做剔除或粉碎。',
      },
      uf_open: {
        title: '巨大或多发 → 开腹剔除',
        end: true,
        level: 'amber',
        rec: '开腹肌瘤剔除。术前纠正贫血、备血，告知复发及日后妊娠子宫破裂的风险。',
      },
    },
  },
  {
    key: 'surg_adenomyosis',
    title: '子宫腺肌症·药物 vs 保宫 vs 子宫切除',
    specialty: '外科术式决策 / 妇科',
    summary:
      '子宫腺肌症（腺肌病）痛经或月经过多先药物治疗，要求保留子宫者行病灶切除、栓塞或 HIFU，无生育要求且希望根治者切除子宫。',
    updated: 'ACOG / ESHRE',
    refs: [{ cite: '子宫腺肌症的诊治：ACOG、ESHRE' }],
    start: 'am3_0',
    nodes: {
      am3_0: {
        title: '症状程度 + 保留子宫或生育',
        q: '症状有多重？是否要保留子宫或生育功能？',
        options: [
          { label: '有症状，先药物或保守治疗', to: 'am3_drug' },
          { label: '有症状，要求保留子宫或生育功能', to: 'am3_spare' },
          { label: '有症状，已完成生育或希望根治', to: 'am3_hyst' },
        ],
      },
      am3_drug: {
        title: '有症状 → 药物治疗',
        end: true,
        level: 'amber',
        rec: '首选左炔诺孕酮宫内缓释系统（LNG-IUS）；也可短期用 GnRH 激动剂，或用孕激素、复方口服避孕药，月经过多用氨甲环酸。失败则手术。用药前排除妊娠；有血栓病史者避免复方避孕药和氨甲环酸。',
      },
      am3_spare: {
        title: '保留子宫 → 病灶切除或介入',
        end: true,
        level: 'amber',
        rec: '行腺肌瘤切除、子宫动脉栓塞或高强度聚焦超声（HIFU）。有生育要求者慎选栓塞，并告知病灶切除后妊娠有子宫破裂风险；症状可能复发。',
      },
      am3_hyst: {
        title: '要求根治 → 子宫切除',
        end: true,
        level: 'amber',
        rec: '确认不再有生育要求后行子宫切除，这是根治性治疗。',
      },
    },
  },
  {
    key: 'surg_endometrial_hyperplasia',
    title: '子宫内膜增生·孕激素 vs 子宫切除',
    specialty: '外科术式决策 / 妇科',
    summary:
      '子宫内膜增生无不典型者用孕激素（LNG-IUS 缓解率 85–92%，口服 72%；每 6 个月活检），不典型增生或 EIN 行全子宫切除，要求生育或手术风险高者用大剂量孕激素并每 3 个月取样。',
    updated: 'ACOG 2023 / RCOG GTG-67',
    refs: [
      {
        cite: 'ACOG 2023 子宫内膜上皮内瘤变（EIN）与不典型增生临床共识；RCOG/BSGE Green-top 指南第 67 号（先排除并存的内膜癌）',
      },
    ],
    start: 'eh0',
    nodes: {
      eh0: {
        title: '不典型 + 生育要求 + 绝经状态',
        q: '有无不典型（EIN 或不典型增生）？是否要保留生育功能或子宫？是否已绝经？',
        note: '不典型增生约 35–40% 并存子宫内膜癌；保留生育功能前，先经宫腔镜定位活检排除。',
        options: [
          { label: '无不典型', to: 'eh_progestin' },
          { label: '不典型增生或 EIN，已完成生育或无生育要求', to: 'eh_hyst' },
          { label: '不典型增生或 EIN，有生育要求或手术风险高', to: 'eh_spare' },
        ],
      },
      eh_progestin: {
        title: '无不典型 → 孕激素',
        end: true,
        level: 'amber',
        rec: '用孕激素治疗，不首选子宫切除。首选左炔诺孕酮宫内缓释系统（LNG-IUS；缓解率 85–92%，口服为 72%），可放置至 5 年。每 6 个月内膜活检，直至连续两次阴性。进展为不典型、治疗 12 个月未逆转或复发时考虑子宫切除。有乳腺癌史者避免孕激素（包括 LNG-IUS），与肿瘤科共同决定。',
      },
      eh_hyst: {
        title: '不典型 → 全子宫切除',
        end: true,
        level: 'amber',
        rec: '微创全子宫切除，同时切除双侧输卵管，已绝经者一并切除卵巢。不做次全切除，不做内膜消融，也不粉碎子宫：约 35–40% 并存内膜癌。',
      },
      eh_spare: {
        title: '不典型且需保留子宫 → 大剂量孕激素',
        end: true,
        level: 'amber',
        rec: '先经宫腔镜定位活检排除内膜癌（约 35–40% 并存），再用大剂量孕激素，每 3 个月内膜取样。完成生育后切除子宫；病变进展或 9–12 个月仍未缓解时重新评估手术。有乳腺癌、血栓栓塞或卒中史、严重肝病者，避免大剂量口服孕激素。',
      },
    },
  },
  {
    key: 'surg_hysterectomy_route',
    title: '良性子宫切除·入路选择',
    specialty: '外科术式决策 / 妇科',
    summary: '良性疾病切除子宫依次优选经阴道、腹腔镜、开腹，疑有恶性肿瘤时不用电动粉碎器。',
    updated: 'ACOG CO 701 / AAGL',
    refs: [{ cite: 'ACOG 委员会意见第 701 号：良性疾病子宫切除的入路选择；AAGL 立场声明（经阴道优先）' }],
    start: 'hr0',
    nodes: {
      hr0: {
        title: '子宫条件 + 附件与粘连 + 恶性可能',
        q: '子宫大小、活动度和下降程度如何？有无附件病变、粘连或手术史？是否怀疑恶性？',
        note: '选择可行的创伤最小的入路。疑有恶性时不用电动粉碎器，以防隐匿性肉瘤播散。',
        options: [
          { label: '子宫不大，有一定下降或阴道条件好，无严重粘连', to: 'hr_vaginal' },
          { label: '经阴道不可行（子宫较大、需处理附件、有粘连或需探查）', to: 'hr_lap' },
          { label: '子宫巨大、严重粘连、恶性或需广泛探查', to: 'hr_open' },
        ],
      },
      hr_vaginal: {
        title: '条件合适 → 经阴道子宫切除',
        end: true,
        level: 'green',
        rec: '经阴道子宫切除是首选，创伤小、恢复快。术前排除恶性病变；疑有恶性时不碎取子宫。',
      },
      hr_lap: {
        title: '经阴道不可行 → 腹腔镜',
        end: true,
        level: 'amber',
        rec: '行腹腔镜或机器人子宫切除，优于开腹。疑有恶性时不用电动粉碎器，以防隐匿性肉瘤播散。',
      },
      hr_open: {
        title: '其他入路不安全 → 开腹',
        end: true,
        level: 'amber',
        rec: '仅在其他入路都不安全时开腹切除子宫。疑有恶性时完整取出子宫，不做粉碎，并请妇科肿瘤医师参与。',
      },
    },
  },
  {
    key: 'surg_aub_palmcoein',
    title: '异常子宫出血（AUB·PALM-COEIN）·分诊',
    specialty: '外科术式决策 / 妇科',
    summary:
      '异常子宫出血（月经过多、功血）急性期不稳定者复苏止血、稳定者药物止血，慢性者按 PALM-COEIN 分类对因治疗，≥45 岁、高危或持续出血者行内膜活检。',
    updated: 'FIGO PALM-COEIN / ACOG',
    refs: [{ cite: 'FIGO PALM-COEIN 分类系统；ACOG 异常子宫出血诊治指导' }],
    start: 'aub0',
    nodes: {
      aub0: {
        title: '急慢性 + 血流动力学',
        q: '是急性大量出血还是慢性出血？血流动力学是否稳定？',
        note: '所有育龄女性先排除妊娠。',
        options: [
          { label: '急性大量出血，血流动力学不稳定', to: 'aub_emerg' },
          { label: '急性出血，血流动力学稳定', to: 'aub_acute' },
          { label: '慢性出血（近 6 个月大部分时间异常）', to: 'aub_class' },
        ],
      },
      aub_emerg: {
        title: '急性且不稳定 → 复苏 + 止血',
        end: true,
        level: 'red',
        rec: '立即复苏、备血输血，同时查 hCG 排除妊娠相关出血，并查凝血功能。药物止血：静脉雌激素、大剂量孕激素或复方口服避孕药、氨甲环酸；有血栓病史或血栓高危者避免雌激素，慎用氨甲环酸。药物无效时行宫腔球囊压迫、急诊刮宫或子宫动脉栓塞；出血凶猛或复苏后仍不稳定者直接进行，不等药物起效。',
      },
      aub_acute: {
        title: '急性但稳定 → 药物止血',
        end: true,
        level: 'amber',
        rec: '排除妊娠后药物止血（大剂量孕激素、复方口服避孕药或氨甲环酸），同时查找病因：血常规、凝血功能、超声，≥45 岁或高危者内膜取样。有血栓病史或血栓高危者避免雌激素，慎用氨甲环酸。',
      },
      aub_class: {
        title: '慢性 · PALM-COEIN 分类 + 取样指征',
        q: '属于 PALM-COEIN 哪一类？有无内膜取样指征？',
        note: '结构性（PALM）：息肉、腺肌症、平滑肌瘤、恶变或不典型增生。非结构性（COEIN）：凝血障碍、排卵障碍、内膜局部异常、医源性、未分类。取样指征：≥45 岁；<45 岁但有无对抗雌激素暴露（肥胖、多囊卵巢综合征 PCOS、无排卵）、Lynch 综合征或使用他莫昔芬；持续出血或药物治疗失败。',
        options: [
          { label: '结构性（PALM）：息肉、腺肌症、肌瘤、恶变或不典型增生', to: 'aub_palm' },
          { label: '非结构性（COEIN）：凝血障碍、排卵障碍、内膜局部异常、医源性', to: 'aub_coein' },
          { label: '有取样指征（≥45 岁、高危或持续出血）', to: 'aub_biopsy' },
        ],
      },
      aub_palm: {
        title: '结构性 → 对因治疗',
        end: true,
        level: 'amber',
        rec: '排除妊娠后对因治疗：息肉行宫腔镜切除，腺肌症和肌瘤用药物或手术，恶变或不典型增生转妇科肿瘤。疑有恶性，或 ≥45 岁、有内膜癌高危因素、持续出血者，先行内膜取样。',
      },
      aub_coein: {
        title: '非结构性 → 对因 + 药物',
        end: true,
        level: 'amber',
        rec: '排除妊娠后对因治疗，常用一线为左炔诺孕酮宫内缓释系统（LNG-IUS）和氨甲环酸（有血栓病史者避免）。≥45 岁、有内膜癌高危因素、持续出血或药物无效者，先行内膜取样。',
      },
      aub_biopsy: {
        title: '有取样指征 → 内膜活检',
        end: true,
        level: 'amber',
        rec: '排除妊娠后，在门诊或宫腔镜下行内膜活检，排除增生和癌，再按病理治疗。盲取阴性或标本不足而仍出血者，行宫腔镜检查。',
      },
    },
  },
  {
    key: 'surg_asherman',
    title: '宫腔粘连（Asherman）·宫腔镜粘连分离',
    specialty: '外科术式决策 / 妇科 / 生殖',
    summary:
      '宫腔粘连有症状者行宫腔镜分离，并用宫内屏障、雌激素和二次宫腔镜防止再粘连，无症状的轻度粘连随访，重度者在引导下分次手术。',
    updated: 'AAGL / ESGE 共识',
    refs: [{ cite: 'AAGL/ESGE 宫腔粘连诊治共识' }],
    start: 'as0',
    nodes: {
      as0: {
        title: '症状 + 程度 + 生育要求',
        q: '有无症状？粘连程度如何？有无生育要求？',
        note: '按 AFS 或 ESGE 分类分级。致密粘连须在引导下操作以防穿孔，常需分次手术。',
        options: [
          { label: '有症状（月经过少或闭经、不孕、复发性流产、周期性盆腔痛）', to: 'as_lysis' },
          { label: '无症状，偶然发现的轻度粘连', to: 'as_watch' },
          { label: '重度、致密或广泛粘连', to: 'as_staged' },
        ],
      },
      as_lysis: {
        title: '有症状 → 宫腔镜粘连分离',
        end: true,
        level: 'amber',
        rec: '排除妊娠后行宫腔镜粘连分离；术后放置宫内屏障、使用雌激素（无血栓等禁忌时），并安排二次宫腔镜探查。粘连致密者在超声或腹腔镜引导下操作，以防穿孔。',
      },
      as_watch: {
        title: '无症状轻度 → 随访',
        end: true,
        level: 'green',
        rec: '不需治疗，随访即可。出现月经减少、周期性腹痛或生育问题时再评估。',
      },
      as_staged: {
        title: '重度 → 引导下分次分离',
        end: true,
        level: 'amber',
        rec: '在超声或腹腔镜引导下分次分离粘连，防止子宫穿孔；术后用宫内屏障和雌激素（无禁忌时）防止再粘连。事先告知预后较差，易复发，日后妊娠有胎盘植入风险。',
      },
    },
  },
  {
    key: 'surg_menopause_mht',
    title: '绝经激素治疗（MHT）·适应证与方案',
    specialty: '外科术式决策 / 妇科 / 内分泌',
    summary:
      '更年期激素治疗的获益窗口为 <60 岁或绝经 <10 年且无禁忌：有子宫者雌激素加孕激素，无子宫者单用雌激素，仅有泌尿生殖症状者阴道用药，其余用非激素药物。',
    updated: 'NAMS',
    refs: [{ cite: 'The 2022 hormone therapy position statement of The North American Menopause Society（NAMS）' }],
    start: 'mht0',
    nodes: {
      mht0: {
        title: '症状 + 时间窗 + 禁忌 + 子宫',
        q: '主诉是血管舒缩症状、泌尿生殖综合征还是骨量问题？年龄和绝经年限？有无禁忌证？有无子宫？',
        note: '禁忌证：乳腺癌或其他雌激素敏感性肿瘤、冠心病、既往血栓栓塞、卒中或心肌梗死、活动性肝病、原因不明的阴道出血。',
        options: [
          { label: '血管舒缩症状或预防骨丢失，<60 岁或绝经 <10 年，无禁忌，有子宫', to: 'mht_combined' },
          { label: '血管舒缩症状或预防骨丢失，<60 岁或绝经 <10 年，无禁忌，已切除子宫', to: 'mht_alone' },
          { label: '仅有泌尿生殖综合征（干涩、性交痛、反复尿路感染）', to: 'mht_local' },
          { label: '有禁忌证，或启动时已 >60 岁或绝经 >10 年', to: 'mht_other' },
        ],
      },
      mht_combined: {
        title: '有子宫 → 雌激素 + 孕激素',
        end: true,
        level: 'amber',
        rec: '全身用雌激素，并须加孕激素保护内膜。优选经皮、低剂量，以降低血栓栓塞和卒中风险；每年评估获益与风险。乳腺癌等雌激素敏感性肿瘤、冠心病、既往血栓栓塞、卒中或心肌梗死、活动性肝病、原因不明的阴道出血者禁用。',
      },
      mht_alone: {
        title: '无子宫 → 单用雌激素',
        end: true,
        level: 'amber',
        rec: '单用雌激素，一般不需加孕激素，优选经皮、低剂量；每年评估获益与风险。乳腺癌等雌激素敏感性肿瘤、冠心病、既往血栓栓塞、卒中或心肌梗死、活动性肝病、原因不明的阴道出血者禁用。',
      },
      mht_local: {
        title: '仅泌尿生殖症状 → 阴道雌激素',
        end: true,
        level: 'green',
        rec: '阴道局部用低剂量雌激素，不需加孕激素。绝经后出血须先查明原因；有乳腺癌等雌激素敏感性肿瘤史者先用非激素保湿剂、润滑剂，无效时与肿瘤科共同决定。',
      },
      mht_other: {
        title: '有禁忌或超出时间窗 → 非激素治疗',
        end: true,
        level: 'amber',
        rec: '血管舒缩症状（潮热、盗汗）用非激素药物：SSRI 或 SNRI、加巴喷丁、奥昔布宁或 NK3 受体拮抗剂。服他莫昔芬者避免帕罗西汀和氟西汀；老年人慎用奥昔布宁；NK3 受体拮抗剂须监测肝功能，活动性肝病者不用。原因不明的阴道出血先查明原因。',
      },
    },
  },
];
