/*
 * Lists eleven poisoning and withdrawal trees for emergency use, each reduced to a single question
 * with two answers. The question separates patients who need an antidote, intensive care or
 * removal of the poison from those who can be supported and watched, and the answer's `to` leads
 * straight to a final node. First aid that cannot wait for the answer, such as oxygen or limb
 * immobilisation, is placed in the start node's `note`. Final nodes are red or amber, never green,
 * and the amber ones for watched patients usually state which change calls for the stronger
 * treatment.
 */
import type { Pathway } from '#/content/pathways/types';

/**
 * Three entries, `methemoglobinemia`, `amatoxin` and `cyanide_tox`, set `evidenceClass` to
 * `'teaching'`. Their `updated` text and `refs` say the same thing in words: teaching material, no
 * society guideline cited. Change the three fields together if a guideline is added, or the entry
 * will contradict itself. The other eight entries leave `evidenceClass` out, so reading it gives
 * `undefined`, not a default class. Node ids need to be unique only inside one `nodes` object; a
 * lookup has to start from the chosen pathway, as short ids such as `cy0` or plain words such as
 * `type` say nothing about their owner.
 */
export const POISONS_PATHWAYS: readonly Pathway[] = [
  {
    key: 'co_poison',
    title: '一氧化碳中毒处理路径',
    specialty: '急诊 / 中毒 / 高压氧',
    summary: '煤气中毒：疑似一氧化碳中毒先吸纯氧，再决定是否做高压氧。',
    updated: 'Weaver NEJM · HBO 适应证',
    refs: [
      { cite: 'Weaver LK. Carbon monoxide poisoning. N Engl J Med 2009' },
      { cite: 'Undersea and Hyperbaric Medical Society. Hyperbaric Oxygen Therapy Indications' },
    ],
    start: 'hbo',
    nodes: {
      hbo: {
        title: '高压氧指征',
        q: '有高压氧指征吗？',
        note: '凡疑似者立即高流量吸常压 100% 氧；昏迷者气管插管。靠碳氧血红蛋白（COHb）诊断，脉氧仪读数不可信。',
        options: [
          { label: '有：昏迷过、神经或心脏受累、重度酸中毒、COHb >25%（孕妇 >20% 或胎儿窘迫）', to: 'hyperbaric' },
          { label: '没有', to: 'normobaric' },
        ],
      },
      hyperbaric: {
        title: '尽早高压氧',
        end: true,
        level: 'red',
        rec: '继续吸 100% 氧，尽早送高压氧。指征（任一项）：意识丧失；神经功能缺损或意识改变；COHb >25%（孕妇 >20% 或胎儿窘迫）；心脏受累；重度代谢性酸中毒。火场救出者乳酸 ≥8 mmol/L 或循环不稳：同时治氰化物中毒。',
      },
      normobaric: {
        title: '常压纯氧',
        end: true,
        level: 'amber',
        rec: '吸常压 100% 氧，直到症状消失且 COHb 正常（约 <3–5%）。持续监测。寻找其他同时暴露者。随访迟发性神经精神后遗症。',
      },
    },
  },
  {
    key: 'organophosphate',
    title: '有机磷农药中毒处理路径',
    specialty: '急诊 / 中毒 / 重症',
    summary: '有机磷中毒（敌敌畏、乐果等）：识别胆碱能危象，立即洗消、阿托品化并用复能剂。',
    updated: 'WHO / 中毒诊疗',
    refs: [
      { cite: 'WHO. Clinical Management of Acute Pesticide Intoxication: Prevention of Suicidal Behaviours (2008)' },
    ],
    start: 'crisis',
    nodes: {
      crisis: {
        title: '胆碱能危象',
        q: '有胆碱能危象，或明确的中毒暴露吗？',
        note: '毒蕈碱样（DUMBELS）：腹泻、尿失禁、瞳孔缩小、支气管分泌物多和痉挛、呕吐、流泪、流涎；气道分泌物和支气管痉挛是主要死因。烟碱样：肌颤、无力、麻痹。中枢：抽搐、昏迷。',
        options: [
          { label: '有危象，或明确的中毒暴露', to: 'antidote' },
          { label: '仅接触，无症状', to: 'decontaminate' },
        ],
      },
      antidote: {
        title: '阿托品 + 复能剂',
        end: true,
        level: 'red',
        rec: '边洗消边给药，医护先做好防护。成人阿托品 1–3 mg 静注起，每 3–5 分钟加倍；儿童阿托品 0.02 mg/kg 起，每 5 分钟加倍，不设 0.5 mg 上限。加到分泌物干、肺部清；终点看干燥，不看瞳孔和心率；随后持续泵入。尽早用氯解磷定：约 30 mg/kg 静脉负荷，再持续泵入。抽搐用苯二氮䓬。保护气道，收入 ICU。警惕中间综合征和迟发性神经病。',
      },
      decontaminate: {
        title: '洗消并观察',
        end: true,
        level: 'amber',
        rec: '脱去衣物，肥皂水清洗全身。留观，监测胆碱酯酶。一出现症状，立即按危象处理。',
      },
    },
  },
  {
    key: 'paraquat',
    title: '百草枯中毒处理路径',
    specialty: '急诊 / 中毒 / 重症',
    summary: '百草枯中毒先控制给氧，再尽早清除毒物。',
    updated: '中毒综述 / 血液净化共识',
    refs: [
      { cite: 'Gawarammana IB, Buckley NA. Medical management of paraquat ingestion. Br J Clin Pharmacol 2011' },
      { cite: '血液净化急诊临床应用专家共识（2017）' },
    ],
    start: 'oxygen',
    nodes: {
      oxygen: {
        title: '氧合',
        q: 'SpO₂ 是多少？',
        note: '百草枯无解毒剂；高浓度给氧会加重毒性。先看氧合，再定是否给氧。',
        options: [
          { label: 'SpO₂ ≥85%（目标 85–88%）', to: 'no_oxygen' },
          { label: 'SpO₂ <85%（重度低氧）', to: 'min_oxygen' },
        ],
      },
      no_oxygen: {
        title: '不给氧，清除毒物',
        end: true,
        level: 'red',
        rec: 'SpO₂ <85% 才给氧，目标 85–88%，>88% 即减量停氧。尽早口服活性炭或漂白土，不洗胃。尽早活性炭血液灌流；中重度者每日数小时，持续 2–3 周。免疫抑制治疗证据弱，仅作备选。按服毒量和血、尿浓度判断预后。联系中毒中心。',
      },
      min_oxygen: {
        title: '最低限度给氧，清除毒物',
        end: true,
        level: 'red',
        rec: '用最低浓度的氧维持 SpO₂ 约 85–88%，>88% 即减量停氧。其余同样处理：尽早口服活性炭或漂白土，不洗胃；尽早活性炭血液灌流，中重度者每日数小时，持续 2–3 周；免疫抑制仅作备选；按服毒量和血、尿浓度判断预后；联系中毒中心。',
      },
    },
  },
  {
    key: 'alcohol_tox',
    title: '急性酒精及毒醇中毒路径',
    specialty: '急诊 / 中毒',
    summary: '醉酒、酒精中毒：区分单纯乙醇与甲醇、乙二醇中毒，决定支持治疗还是解毒加透析。',
    updated: 'EXTRIP',
    refs: [
      {
        cite: 'Roberts DM, et al. Recommendations for the role of extracorporeal treatments in the management of acute methanol poisoning: a systematic review and consensus statement. Crit Care Med 2015',
      },
      {
        cite: 'Ghannoum M, et al. Extracorporeal treatment for ethylene glycol poisoning: systematic review and recommendations from the EXTRIP workgroup. Crit Care 2023',
      },
    ],
    start: 'type',
    nodes: {
      type: {
        title: '乙醇还是毒醇',
        q: '只是乙醇，还是疑似毒醇（甲醇或乙二醇）？',
        note: '毒醇线索：代谢性酸中毒伴阴离子间隙升高，渗透压间隙 >10–25；视力障碍（甲醇）；肾损伤或草酸盐结晶（乙二醇）。',
        options: [
          { label: '急性乙醇中毒', to: 'ethanol' },
          { label: '疑似毒醇：高阴离子间隙酸中毒，渗透压间隙 >10–25', to: 'toxic' },
        ],
      },
      ethanol: {
        title: '急性乙醇中毒',
        end: true,
        level: 'amber',
        rec: '保护气道，防误吸，补液。纠正低血糖；长期饮酒者先给硫胺素，再给葡萄糖，但低血糖者不等硫胺素。观察至清醒，留意外伤和戒断。',
      },
      toxic: {
        title: '毒醇中毒',
        end: true,
        level: 'red',
        rec: '立即用甲吡唑，没有则用乙醇。重度酸中毒用碳酸氢钠。按 EXTRIP 标准血液透析：重度高阴离子间隙酸中毒、视力或肾损害、浓度高、难治性酸中毒。甲醇加叶酸；乙二醇加硫胺素和吡哆醇。联系中毒专家。',
      },
    },
  },
  {
    key: 'snakebite',
    title: '毒蛇咬伤处理路径',
    specialty: '急诊 / 中毒',
    summary: '蛇咬伤：急救后按局部进展和全身中毒表现决定是否用抗蛇毒血清。',
    updated: 'WHO / AFP',
    refs: [{ cite: 'WHO. Guidelines for the management of snakebites, 2nd edition (2016)' }],
    start: 'envenoming',
    nodes: {
      envenoming: {
        title: '是否需要抗蛇毒血清',
        q: '急救后，局部进展或有全身中毒吗？',
        note: '细胞毒和血液毒：局部坏死、消耗性凝血障碍、血小板减少、肾损伤、休克。神经毒：进行性麻痹、呼吸衰竭。急救：患肢制动，与心脏同高，尽快转运；不扎动脉止血带，不切开，不吸吮，不冰敷，不用 NSAID；仅神经毒蛇种用加压制动绷带。',
        options: [
          { label: '有：局部进展或全身中毒', to: 'antivenom' },
          { label: '仅有牙痕，无中毒表现', to: 'observe' },
        ],
      },
      antivenom: {
        title: '尽早抗蛇毒血清',
        end: true,
        level: 'red',
        rec: '尽早用对应的抗蛇毒血清，按反应重复；备好过敏抢救。麻痹者机械通气；支持休克和肾损伤；凝血障碍伴出血，先用血清再输血浆。预防破伤风。用血清后监测 ≥24 小时。',
      },
      observe: {
        title: '可能干咬，留观',
        end: true,
        level: 'amber',
        rec: '观察数小时至 24 小时；银环蛇等神经毒蛇咬伤可无红肿，须满 24 小时，反复看眼睑下垂和呼吸。反复查凝血、血小板、CK 和肾功能；标出肿胀边缘和时间。预防破伤风；镇痛不用 NSAID。一有进展，立即用抗蛇毒血清。',
      },
    },
  },
  {
    key: 'etoh_withdrawal',
    title: '酒精戒断 / 震颤谵妄处理路径',
    specialty: '急诊 / 重症 / 成瘾',
    summary: '用 CIWA-Ar 分轻重；苯二氮䓬类为主，先硫胺素后葡萄糖，震颤谵妄或抽搐收 ICU。',
    updated: 'ASAM',
    refs: [
      { cite: 'The ASAM Clinical Practice Guideline on Alcohol Withdrawal Management (2020)' },
      {
        cite: 'Sullivan JT, et al. Assessment of alcohol withdrawal: the revised clinical institute withdrawal assessment for alcohol scale (CIWA-Ar). Br J Addict. 1989;84(11):1353-1357.',
      },
    ],
    start: 'ew0',
    nodes: {
      ew0: {
        title: '戒断严重度',
        q: '按 CIWA-Ar 属哪一级，有无震颤谵妄？',
        note: '时间线：末次饮酒后 6–8 小时起病，24–72 小时达峰；抽搐在 12–48 小时，震颤谵妄在 48–96 小时。**先给硫胺素，再给葡萄糖**（低血糖者不等硫胺素）。',
        options: [
          { label: '重度、震颤谵妄或抽搐', to: 'ew_severe' },
          { label: '轻–中度（可用 CIWA-Ar 评估）', to: 'ew_mild' },
        ],
      },
      ew_severe: {
        title: '收 ICU，积极镇静',
        end: true,
        level: 'red',
        rec: '收 ICU，**积极静脉给苯二氮䓬类**（肝病用劳拉西泮）；需升级加苯巴比妥，右美托咪定或丙泊酚只作辅助。先硫胺素后葡萄糖（低血糖者立即补糖，不等硫胺素），补镁、钾、磷。',
      },
      ew_mild: {
        title: '按症状给苯二氮䓬类',
        end: true,
        level: 'amber',
        rec: '按症状触发给苯二氮䓬类：CIWA-Ar ≥8–10 分给一剂，每小时复评；评估不可靠改固定时间给药。肝病用劳拉西泮或奥沙西泮。补硫胺素和液体。',
      },
    },
  },
  {
    key: 'toxic_alcohol',
    title: '甲醇 / 乙二醇中毒处理路径',
    specialty: '急诊 / 中毒 / 重症',
    summary: '假酒、甲醇中毒：高阴离子间隙酸中毒疑甲醇或乙二醇中毒，尽早甲吡唑（或乙醇）解毒，重者血液透析。',
    updated: 'EXTRIP',
    refs: [
      {
        cite: 'Roberts DM, et al. Recommendations for the role of extracorporeal treatments in the management of acute methanol poisoning: a systematic review and consensus statement. Crit Care Med. 2015;43(2):461-472.',
      },
      {
        cite: 'Ghannoum M, et al. Extracorporeal treatment for ethylene glycol poisoning: systematic review and recommendations from the EXTRIP workgroup. Crit Care. 2023;27:56.',
      },
    ],
    start: 'ta0',
    nodes: {
      ta0: {
        title: '是否启用解毒剂',
        q: '高阴离子间隙代谢性酸中毒，疑甲醇或乙二醇中毒：现在就给解毒剂吗？',
        note: '**渗透压间隙正常不能排除中毒**。阴离子间隙每 2–4 小时复查。',
        options: [
          { label: '确诊或高度怀疑（渗透压间隙升高，或不明原因高间隙酸中毒）', to: 'ta_antidote' },
          { label: '可疑，暂无化验支持', to: 'ta_watch' },
        ],
      },
      ta_antidote: {
        title: '立即解毒，评估透析',
        end: true,
        level: 'red',
        rec: '**甲吡唑 15 mg/kg，之后 10 mg/kg 每 12 小时（透析期间每 4 小时）**，用到血中毒物浓度 <20–30 mg/dL（200–300 mg/L）、酸中毒纠正且症状消失；没有甲吡唑用乙醇（血乙醇目标约 100–150 mg/dL）。pH <7.3 给碳酸氢钠。甲醇加叶酸；乙二醇加硫胺素和吡哆醇。**pH <7.25–7.3、终末器官损害、浓度极高或病情恶化：血液透析**。',
      },
      ta_watch: {
        title: '密切复查，随时给解毒剂',
        end: true,
        level: 'amber',
        rec: '每 2–4 小时查阴离子间隙，连续随访渗透压间隙、血气、肾功能、视力和毒物浓度。一出现高间隙酸中毒或渗透压间隙升高，立即给解毒剂。',
      },
    },
  },
  {
    evidenceClass: 'teaching',
    key: 'methemoglobinemia',
    title: '高铁血红蛋白血症处理路径',
    specialty: '急诊 / 中毒 / 重症',
    summary: '吸氧无效的发绀、饱和度差、巧克力色血；亚甲蓝解毒，G6PD 缺乏禁用。',
    updated: '教学路径 / 证据不足',
    refs: [{ cite: '教学资料：WikEM、StatPearls 高铁血红蛋白血症条目；未引用学会指南' }],
    start: 'mt0',
    nodes: {
      mt0: {
        title: '是否需解毒',
        q: '发绀伴饱和度差，需要解毒剂吗？',
        note: '氧化性药物：苯佐卡因、丙胺卡因、氨苯砜、亚硝酸盐、磺胺类。**三征：吸氧不缓解的发绀、巧克力色血、脉氧与 PaO₂ 推算的饱和度相差 >5%**。**确诊靠 CO-血氧测定**，普通脉氧和血气都会误导。严重度看 MetHb 总量，贫血者同样比例更危险。',
        options: [
          { label: '症状性 / MetHb>20–30%', to: 'mt_mb' },
          { label: '轻、无症状', to: 'mt_mild' },
        ],
      },
      mt_mild: {
        title: '轻、无症状 · 停药支持',
        end: true,
        level: 'amber',
        rec: '停用并清除氧化性药物或毒物，吸氧，持续监护，复查 MetHb。出现气促、胸痛、意识改变等症状，或 MetHb 升高，立即按症状性给解毒剂；事先问清有无 G6PD 缺乏。',
      },
      mt_mb: {
        title: '症状性 → 亚甲蓝',
        end: true,
        level: 'red',
        rec: '**亚甲蓝 1–2 mg/kg 静注，至少推 5 分钟，可重复**。**G6PD 缺乏禁用，改维生素 C 或换血；合用 5-羟色胺能药、妊娠者慎用**。**剂量 >5–7 mg/kg 反而有害**。停氧化剂，吸纯氧，持续监护。',
      },
    },
  },
  {
    evidenceClass: 'teaching',
    key: 'amatoxin',
    title: '毒蕈（鹅膏毒素）中毒处理路径',
    specialty: '急诊 / 中毒 / 肝病',
    summary: '毒蘑菇中毒：吃野菌后迟发吐泻要想到鹅膏毒素；补液，水飞蓟宾或 NAC，尽早转肝移植中心。',
    updated: '教学路径 / 证据不足',
    refs: [
      {
        cite: '教学资料：AMBOSS 毒蕈中毒条目；国内野生菌情况不同，未附具名国内指南；未引用学会指南',
      },
    ],
    start: 'am0',
    nodes: {
      am0: {
        title: 'GI 症状起病时间',
        q: '吃野生蘑菇后多久出现胃肠症状？',
        note: '鹅膏毒素是我国毒蕈致死的重要原因，抑制 RNA 聚合酶，使肝细胞坏死。四期：潜伏期（6–12 小时）、胃肠期、假愈期、肝衰竭期。**关键线索是起病延迟：进食 6 小时以后才吐泻**。假愈期症状减轻，肝损伤仍在进展。留样送检，同食者一并召回。',
        options: [
          { label: '进食后>6h 才起 GI 症状（疑鹅膏毒素）', to: 'am_amatox' },
          { label: '进食后<6h 起 GI 症状（多为良性型）', to: 'am_early' },
        ],
      },
      am_early: {
        title: '<6h 起病 · 多良性',
        end: true,
        level: 'amber',
        rec: '多为良性早发型：补液、止吐，留院观察，复查肝肾功能和 CK（亚稀褶红菇可致横纹肌溶解）。可能混食多种蘑菇，别凭起病早就放行；出现第二波吐泻或转氨酶升高，按鹅膏毒素处理。',
      },
      am_amatox: {
        title: '>6h 起病 → 鹅膏毒素处理',
        end: true,
        level: 'red',
        rec: "联系中毒中心。**积极补液，尿量维持 100–200 mL/h**；反复给活性炭。静脉水飞蓟宾、NAC、大剂量青霉素 G（证据有限）；可行体外清除。**出现急性肝衰竭，尽早转肝移植中心（King's College 标准）**。",
      },
    },
  },
  {
    key: 'caustic',
    title: '腐蚀剂（强酸/强碱）吞服路径',
    specialty: '急诊 / 中毒 / 消化',
    summary: '不催吐、不洗胃、不中和、不给活性炭；气道第一，12–24 小时内做内镜。',
    updated: 'WSES',
    refs: [
      { cite: 'Esophageal emergencies: WSES guidelines (2019)，腐蚀剂吞服部分' },
      { cite: '背景阅读：MSD 诊疗手册（专业版）、StatPearls 腐蚀剂吞服条目' },
    ],
    start: 'cu0',
    nodes: {
      cu0: {
        title: '气道与症状',
        q: '吞服腐蚀剂后，气道和症状如何？',
        note: '酸致凝固性坏死，碱致液化性坏死、穿透更深；两者处理相同。**四禁：不催吐、不洗胃、不中和、不给活性炭（合并全身性毒物时活性炭除外）**。先看声嘶、喘鸣、流涎、吞咽痛、胸腹痛；口腔没有灼伤，不能排除食管损伤。问清品种、浓度和吞服量。',
        options: [
          { label: '气道受累/有症状/有意吞服', to: 'cu_severe' },
          { label: '无症状、误服少量', to: 'cu_mild' },
        ],
      },
      cu_mild: {
        title: '无症状 · 观察',
        end: true,
        level: 'amber',
        rec: '守四禁：不催吐、不洗胃、不中和、不给活性炭。禁食观察一夜；能饮水且无症状，不做内镜。出现流涎、吞咽痛、呕吐或腹痛，或不能正常饮水，做内镜。',
      },
      cu_severe: {
        title: '气道受累/有意吞服 → 气道+早期内镜',
        end: true,
        level: 'red',
        rec: '**气道第一**：纤支镜引导插管，必要时外科气道；支持循环。**不催吐、不洗胃、不中和、不给活性炭**。**早期内镜分级：12–24 小时内，最迟 48 小时**。疑穿孔做 CT；高级别损伤请外科手术。',
      },
    },
  },
  {
    evidenceClass: 'teaching',
    key: 'cyanide_tox',
    title: '氰化物中毒处理路径',
    specialty: '急诊 / 中毒 / 重症',
    summary: '火场烟雾或工业接触，乳酸高、阴离子间隙大；经验性羟钴胺，吸入烟雾者不用亚硝酸盐。',
    updated: '教学路径 / 证据不足',
    refs: [{ cite: '教学资料：WikEM、StatPearls 氰化物中毒条目；未引用学会指南' }],
    start: 'cy0',
    nodes: {
      cy0: {
        title: '是否需解毒',
        q: '火场或工业接触伴乳酸酸中毒，需解毒吗？',
        note: '细胞呼吸受阻，乳酸高、阴离子间隙大。最常见来源是密闭空间火灾。**乳酸 ≥8–10 mmol/L 提示明显中毒，<8 不支持**。火场救出者意识混乱或循环不稳，先按氰化物中毒处理，不等毒物化验。',
        options: [
          { label: '重症/高乳酸/意识改变/不稳定', to: 'cy_anti' },
          { label: '轻、无症状暴露', to: 'cy_obs' },
        ],
      },
      cy_obs: {
        title: '轻暴露 · 吸氧观察',
        end: true,
        level: 'amber',
        rec: '撤离毒源，脱去污染衣物，吸 100% 氧。持续监护，查乳酸和血气并复查。出现头痛、意识改变、循环不稳等症状，或乳酸升高，立即按重症处理，给羟钴胺。',
      },
      cy_anti: {
        title: '重症 → 羟钴胺',
        end: true,
        level: 'red',
        rec: '**高流量 100% 氧**，保气道，支持循环。**经验性羟钴胺，成人 5 g 静滴，可重复至 10 g**；儿童羟钴胺 70 mg/kg（最多 5 g）。**吸入烟雾者不用亚硝酸盐类解毒剂**，以免加重缺氧。没有羟钴胺：吸入烟雾者单用硫代硫酸钠，其余先用亚硝酸钠，再用硫代硫酸钠。纠正酸中毒，收 ICU，同时查一氧化碳中毒。',
      },
    },
  },
];
