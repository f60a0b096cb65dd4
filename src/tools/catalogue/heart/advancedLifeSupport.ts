/*
 * Builds three reference cards for adult emergencies: pulseless shockable rhythms, slow rhythms,
 * and wide QRS tachycardia with a pulse. Nothing is calculated here. Each card asks one question,
 * and the code of the chosen topic selects a headline, an urgency level and rows of advice, which
 * topicCard turns into a tool. A blank choice gives the card's own prompt. The rows for a topic
 * end with the chart they rest on, while the summary and the note repeat the main doses for the
 * card as a whole.
 */
import { GUIDELINE_TOOL } from '#/tools/kit/fields';
import { NOTICE_REFERENCE_ONLY } from '#/tools/kit/notices';
import { topicCard } from '#/tools/kit/topicCard';
import type { ClinicalTool } from '#/tools/types';

/**
 * Shared as the closing row of the four arrest topics, so the citation changes in one place. `as
 * const` keeps it a fixed pair of label and text; a plain array literal would widen to string[]
 * and lose its length.
 */
const ARREST_CHART = ['依据', 'AHA 2025 成人心脏骤停算法图'] as const;

/**
 * The topics follow the course of an arrest: first shocks, failure of those shocks, the long QT
 * variant, then return of circulation. Only the last has level info, since the others call for
 * immediate action. Doses stand as plain text in several places: amiodarone 300 mg then 150 mg
 * appears in the refractory rows, in `interpret` and in `note`, so a change to one must be made in
 * all three. The `ages` entry comes after the spread and therefore wins if both set it.
 */
const vtVf = topicCard({
  key: 'vt_vf',
  name: '成人室颤/无脉性室速（ACLS）',
  short: 'VF/无脉 VT',
  icon: '⚡',
  ...GUIDELINE_TOOL,
  ages: 'from14',
  desc: '成人可电击心律 ACLS 处理：除颤能量、肾上腺素、抗心律失常药剂量（AHA 2025）。',
  ask: ['step', '当前情形'],
  missing: '请选择情形',
  primary: 'VF/无脉 VT',
  topics: [
    {
      code: 'shock',
      label: 'VF/无脉性 VT（复苏中）',
      headline: '电击+CPR+肾上腺素',
      level: 'high',
      rows: [
        [
          '立即除颤',
          '单次电击：双相波 120–200 J（按厂家推荐，不详则用最大能量），后续电击用相同能量，可考虑提高；单相波 360 J。电击后立即恢复高质量 CPR，不连续叠加电击',
        ],
        ['CPR', '按压 100–120 次/分，深度 5–6 cm【未核】，充分回弹，尽量减少中断；每 2 分钟一个周期后检查心律'],
        ['肾上腺素', '1 mg IV/IO，每 3–5 分钟一次；可电击心律在第 2 次电击后给予'],
        ['气道/病因', '考虑高级气道并监测二氧化碳波形；查找并处理可逆病因（5H5T）'],
        ARREST_CHART,
      ],
    },
    {
      code: 'refractory',
      label: '难治性（≥2–3 次电击+肾上腺素后仍 VF/pVT）',
      headline: '抗心律失常+持续复苏',
      level: 'high',
      rows: [
        ['胺碘酮', '首剂 300 mg IV/IO 推注；心律未转复再给 150 mg'],
        ['利多卡因（替代）', '首剂 1–1.5 mg/kg IV/IO，必要时追加 0.5–0.75 mg/kg；与胺碘酮等效，二选一，不合用【未核】'],
        [
          '继续',
          '持续高质量 CPR，肾上腺素每 3–5 min 一次，按周期电击；考虑双重序贯除颤，并针对可逆病因处理（急性冠脉闭塞行急诊 PCI、纠正电解质、ECPR）',
        ],
        [
          '可逆病因',
          '5H：缺氧、低血容量、氢离子（酸中毒）、低/高钾、低体温；5T：张力性气胸、心脏压塞、毒物、肺栓塞、冠脉血栓',
        ],
        ARREST_CHART,
      ],
    },
    {
      code: 'torsades',
      label: '尖端扭转/多形性 VT（长 QT）',
      headline: '硫酸镁',
      level: 'high',
      rows: [
        [
          '硫酸镁',
          '尖端扭转或伴长 QT 的多形性 VT：硫酸镁 IV/IO，骤停时稀释后推注。无脉或持续发作者仍须立即非同步除颤，不因给药而延误',
        ],
        ['其他', '纠正低钾、低镁，停用延长 QT 的药物；非骤停时必要时超速起搏或用异丙肾上腺素'],
        ARREST_CHART,
      ],
    },
    {
      code: 'rosc',
      label: '已 ROSC（恢复自主循环）',
      headline: '骤停后护理',
      level: 'info',
      rows: [
        [
          '转复后处理',
          '进入骤停后处理：调整氧合与通气（氧与二氧化碳均避免过高或过低），维持平均动脉压与灌注，做 12 导联心电图，急诊冠脉评估',
        ],
        ['体温管理', '昏迷者行体温控制 32–37.5°C（见“骤停后 TTM”）'],
        ['抗心律失常', '可考虑抗心律失常药维持；查找并纠正缺血、电解质紊乱等可逆病因'],
        ARREST_CHART,
      ],
    },
  ],
  interpret: `AHA 2025 成人可电击心律算法：立即单次电击（双相 120–200 J，单相 360 J）+ 高质量 CPR，肾上腺素 1 mg 每 3–5 min；难治者用胺碘酮 300→150 mg 或利多卡因 1–1.5 mg/kg；尖端扭转用镁剂；ROSC 后转入骤停后处理。${NOTICE_REFERENCE_ONLY}`,
  note: 'AHA 2025 算法图列出：除颤双相120–200J,肾上腺素1mg q3–5min,胺碘酮300→150mg/利多卡因1–1.5mg/kg。另：尖端扭转用镁。供执业医师参考。',
});

/**
 * Closing row of the three bradycardia topics, kept apart from the arrest citation because the
 * advice comes from a different chart.
 */
const BRADYCARDIA_CHART = ['依据', 'AHA 2025 成人心动过缓算法图'] as const;

/**
 * The split depends on whether atropine is likely to work. A symptomatic patient gets it first, at
 * 1 mg a dose up to 3 mg, so three doses reach the limit. High block gets pacing first, because
 * atropine seldom helps below the AV node, with dopamine or adrenaline as a bridge. The row on
 * calcium for suspected hyperkalaemia is written out in each topic, so an edit to it has to be
 * made three times. A row's optional third element, 'ban', marks it as a prohibition.
 */
const aclsBrady = topicCard({
  key: 'acls_brady',
  name: '成人心动过缓处理（ACLS）',
  short: 'ACLS 心动过缓',
  icon: '🐢',
  ...GUIDELINE_TOOL,
  ages: 'from14',
  desc: '成人症状性心动过缓 ACLS：阿托品、经皮起搏、多巴胺/肾上腺素输注（AHA 2025 成人心动过缓算法图）。',
  ask: ['sit', '情形'],
  missing: '请选择情形',
  primary: 'ACLS 心动过缓',
  topics: [
    {
      code: 'stable',
      label: '灌注良好/无严重症状',
      headline: '观察与监测',
      level: 'info',
      rows: [
        [
          '处理',
          '必要时维持气道、给氧；监护、建立静脉通路、做 12 导联心电图；查找并处理可逆病因（5H5T、药物、电解质、缺血）',
        ],
        ['随访', '无严重症状者无需立即用药；继续观察，必要时专科会诊'],
        ['高钾', '疑高钾（如肾衰、透析）先静脉钙剂'],
        BRADYCARDIA_CHART,
      ],
    },
    {
      code: 'symptomatic',
      label: '症状性（低血压/急性意识改变/休克/缺血性胸痛/失代偿心衰）',
      headline: '阿托品 → 起搏/输注',
      level: 'high',
      rows: [
        ['阿托品（一线）', '1 mg IV/IO，每 3–5 分钟重复，总量最多 3 mg'],
        [
          '无效时（二线，等效）',
          '经皮起搏（可立即实施）；或多巴胺 5–20 μg/kg/min 输注（缓慢减停）；或肾上腺素 2–10 μg/min 输注；均按临床反应滴定',
        ],
        [
          '进一步',
          '考虑经静脉起搏，请心内科/电生理会诊；纠正缺血、高钾、药物中毒等可逆病因（β 受体阻滞剂中毒用胰高血糖素，地高辛中毒用特异性抗体）',
        ],
        ['注意', '急性心梗时慎用阿托品（增加心肌耗氧）', 'ban'],
        ['高钾', '疑高钾（如肾衰、透析）先静脉钙剂'],
        BRADYCARDIA_CHART,
      ],
    },
    {
      code: 'highblock',
      label: 'Mobitz II 型 / 三度房室阻滞 / 新发宽 QRS 逸搏',
      headline: '首选起搏（阿托品多无效）',
      level: 'high',
      rows: [
        [
          '起搏优先',
          'Mobitz II 型、三度阻滞与新发宽 QRS 逸搏属房室结以下阻滞，阿托品多无效：尽快经皮起搏，并准备经静脉起搏',
        ],
        ['过渡用药', '起搏前或起搏无效时，用多巴胺 5–20 μg/kg/min（缓慢减停）或肾上腺素 2–10 μg/min 维持心率与灌注'],
        ['会诊', '尽早请心内科/电生理会诊，评估永久起搏器'],
        ['高钾', '疑高钾（如肾衰、透析）先静脉钙剂'],
        BRADYCARDIA_CHART,
      ],
    },
  ],
  interpret: `AHA 2025 成人症状性心动过缓算法：首选阿托品 1 mg 每 3–5 min（最多 3 mg）；无效或为高度阻滞（Mobitz II 型、三度阻滞、宽 QRS 逸搏）时，经皮起搏，或多巴胺 5–20 μg/kg/min（缓慢减停），或肾上腺素 2–10 μg/min；始终查找可逆病因。${NOTICE_REFERENCE_ONLY}`,
  note: 'AHA 2025 算法图列出——阿托品1mg q3–5min max3mg→经皮起搏/多巴胺5–20μg/kg/min（缓慢减停）/肾上腺素2–10μg/min,高度阻塞首选起搏,供执业医师参考。',
});

/**
 * Closing row of the four tachycardia topics.
 */
const TACHYCARDIA_CHART = ['依据', 'AHA 2025 成人心动过速算法图'] as const;

/**
 * Regularity and QT decide which drugs are allowed, so advice must not be moved between topics
 * unchecked. Adenosine is offered only for a regular, monomorphic rhythm; in pre-excited atrial
 * fibrillation, blocking the AV node can speed the ventricles into VF. Procainamide is an option
 * for regular rhythms but is to be avoided with long QT. Its ceiling of 17 mg/kg means 1190 mg at
 * 70 kg, about 24 minutes at 50 mg/min. The pulseless row of the unstable topic names the arrest
 * card by its `short` text, so renaming that card means editing this row too.
 */
const stableVt = topicCard({
  key: 'stable_vt',
  name: '稳定型宽 QRS 心动过速（ACLS）',
  short: '稳定宽QRS心动过速',
  icon: '📈',
  ...GUIDELINE_TOOL,
  ages: 'from14',
  desc: '稳定型宽 QRS（≥0.12s）心动过速处理：腺苷（仅规则单形）与抗心律失常输注（AHA 2025 成人心动过速算法图）。',
  ask: ['type', '情形'],
  missing: '请选择情形',
  primary: '稳定宽 QRS',
  topics: [
    {
      code: 'regular',
      label: '规则、单形（疑 VT 或 SVT 伴差传）',
      headline: '腺苷（可选）+ 抗心律失常',
      level: 'high',
      rows: [
        ['腺苷（仅规则+单形）', '6 mg 快速静推，无效再给 12 mg；可鉴别并终止 SVT 伴差传；不规则、多形性或预激者禁用'],
        ['胺碘酮', '150 mg 于 10 分钟内静注，必要时重复；随后 1 mg/min 维持 6 h'],
        [
          '普鲁卡因胺',
          '20–50 mg/min，直至转复、出现低血压、QRS 增宽 >50% 或总量达 17 mg/kg；随后 1–4 mg/min 维持；长 QT 与心衰者避免',
        ],
        ['无效', '抗心律失常药无效时，做好准备后尽快同步电复律；尽早专家会诊'],
        TACHYCARDIA_CHART,
      ],
    },
    {
      code: 'irregular',
      label: '不规则（疑 AF 伴预激/WPW 或多形 VT）',
      headline: '禁 AV 结阻滞药，专家会诊',
      level: 'high',
      rows: [
        [
          '关键警示',
          '不规则宽 QRS（如房颤伴预激）禁用腺苷、β 受体阻滞剂、钙拮抗剂与地高辛：阻滞房室结可使心室率加快而恶化为 VF；房颤伴预激者也勿静脉用胺碘酮',
        ],
        [
          '处理',
          '不稳定者首选同步电复律；药物可用普鲁卡因胺，或用伊布利特（预激伴房颤）；多形性 VT 持续发作者立即非同步除颤，其余按长 QT 情形处理；尽早专家会诊',
        ],
        TACHYCARDIA_CHART,
      ],
    },
    {
      code: 'longqt',
      label: '已知/疑长 QT',
      headline: '硫酸镁 + 纠因，避普鲁卡因胺/索他洛尔',
      level: 'high',
      rows: [
        [
          '尖端扭转（多形+长 QT）',
          '持续发作者立即非同步除颤；硫酸镁【待更新】；停用延长 QT 的药物，纠正低钾、低镁；非骤停时必要时超速起搏或用异丙肾上腺素',
        ],
        ['避免', '避免延长 QT 的抗心律失常药（普鲁卡因胺、索他洛尔）；胺碘酮慎用，尖端扭转者不用', 'ban'],
        TACHYCARDIA_CHART,
      ],
    },
    {
      code: 'unstable',
      label: '血流动力学不稳定',
      headline: '立即同步电复律',
      level: 'high',
      rows: [
        ['同步电复律', '有脉而不稳定的宽 QRS 心动过速：立即同步电复律，能量按设备推荐，不详则用最大能量；可行时先镇静'],
        ['多形/不规则不稳', '多形性 VT 按 VF 处理：非同步除颤'],
        ['无脉', '无脉性 VT 按室颤/无脉性室速流程处理（见“VF/无脉 VT”）'],
        TACHYCARDIA_CHART,
      ],
    },
  ],
  interpret: `AHA 2025 稳定型宽 QRS（≥0.12 s）心动过速算法：规则且单形者可试腺苷 6→12 mg 以助鉴别；抗心律失常用胺碘酮 150 mg 或普鲁卡因胺 20–50 mg/min；不规则者（房颤伴预激）禁用房室结阻滞药；不稳定者同步电复律（多形性则除颤）。${NOTICE_REFERENCE_ONLY}`,
  note: 'AHA 2025 算法图列出——规则单形可试腺苷,抗心律失常胺碘酮150mg/普鲁卡因胺;AF+WPW禁AV结阻滞药;不稳→同步电复律,供执业医师参考。',
});

/**
 * The three cards leave the module only through this list, so a new card must be added here to be
 * reachable.
 */
export const ADVANCED_LIFE_SUPPORT: readonly ClinicalTool[] = [vtVf, aclsBrady, stableVt];
