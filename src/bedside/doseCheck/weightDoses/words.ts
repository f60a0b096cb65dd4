import { createTokenizer } from '#/core/text/tokens';
import { AMOUNT, NUMBER, PER_KG, PERIOD_SUFFIX, type Period, RANGE_SIGN, UNIT } from './amounts';
import { NAMES } from './drugNames';
import { AS_ADULTS, SIGNS } from './people';

/** Words for the time that a dose is for: 每日 (daily), 首剂 (first dose, which counts as a single dose). */
export const PERIODS = {
  分钟: '每分钟 1\\s?分钟(?=不超|最)',
  小时: '每小时',
  日: '每日 每天 单日 全天 一日 1日 一天 日(?<![次隔第首当\\d]\\s?日)(?=[剂总]?量|最[大高]|上限|不超) 24\\s?(?:小时|h)(?=\\s?\\d) 24\\s?(?:小时|h)\\s?内?(?=\\s?(?:总量|最|不超))',
  周: '每周',
  次: '每次 单次 一次性 一次 首剂 首次 负荷量 负荷剂量 负荷 单剂',
} as const satisfies Readonly<Record<Period, string>>;

/** Words for each route. A vein and the bone marrow (骨髓腔) count as one route, because they have the same doses. */
export const ROUTES = {
  iv: '静脉(?![通血栓炎曲窦高压前]) 静注 静推 静滴 静点 泵入 泵注 骨髓腔 骨髓内 骨内 快推 慢推 IV(?<![A-Z]IV)(?:GTT|[PD])?(?![A-Z]|\\s?型) iv IO io',
  肌注: '肌注 肌内注射 肌肉注射 肌内 IM(?<![A-Z]IM)(?![A-Z]) im',
  皮下: '皮下注射 皮下 SC sc',
  气管内:
    '气管插管(?=内|给药|注入|滴入|：?\\s?\\d)内? 气管插管(?<=/kg\\s?气管插管)(?=$|[，。；）]) 气管导管内? 气管内(?!插) 经气管插?导?管? 气管给药 ET(?<![A-Z]ET)T?(?![A-Z])',
  鼻内: '鼻内 鼻喷 鼻腔给药 鼻腔(?!镜) 滴鼻',
  口服: '口服 顿服 鼻饲 嚼服 PO(?<![A-Z]PO)(?![A-Z]) po',
  口腔黏膜: '[口颊]腔?黏膜 舌下 含服',
  直肠: '直肠(?![癌炎]) 灌肠 塞肛 纳肛',
  吸入: '雾化吸?入? 吸入(?!性)',
} as const;

const COUNT = '[\\d一二两三四五六七八九十数–~～至或-]+';
const DOSE_PER_KG = `${NUMBER}(?:(?:\\s?${UNIT}\\s?${PER_KG})?${RANGE_SIGN}${NUMBER})?\\s?${UNIT}\\s?${PER_KG}`;
/** Excludes doses whose unit goes on after "/kg": "mg/kg/8h", "μg/kg min", "mg/kg 每分钟". */
const IF_UNIT_IS_WHOLE = `(?!\\s?(?:体重)?\\s?(?:[/／·•・∙⋅]|\\.\\d|(?:min|hr?|d|day|daily|per)(?![a-z])|每分钟|每小时|每[日天](?!\\s?${COUNT}\\s?[次剂]|最)))`;
/** Excludes bans that only forbid a way of giving the drug: "避免快速推注" (not too fast), "不宜突然停药" (don't stop suddenly). */
const IF_MORE_THAN_MANNER = '(?!(?:[静脉推滴注射输]*过?快|突然|与|合用|同时|空腹|饮酒)[^，。；\\d]*(?:[，。；]|$))';
/** A route or a frequency between a dose and the words that call this dose wrong: "20 mg/kg 口服 tid 超量" (too much). */
const ROUTE_OR_FREQUENCY =
  '(?:[，、]?\\s?(?:[qQ]\\d{1,2}h|[qQ][dnD]|[bBtTqQ][iI][dD]|prn|[每一](?:[日天]|\\s?\\d{1,2}\\s?小时)\\s?[\\d一二两三四]\\s?次|口服|静[推滴注]|肌注|皮下|iv|IV|im|IM|po|PO))?';
/** Words that call a dose wrong: 偏高 (too high), 超量 (too much), 不足 (too little), 错误 (wrong). */
const CALLED_WRONG =
  '(?:的?[剂用]量)?(?:明显|略|稍|已|[为是])?(?:[偏过太][高大低小]|[过超]量|不足(?=[，。；])|超[过出](?:推荐|常规|常用|说明书|指南|安全|范围)|[高低]于(?:推荐|说明书|指南)|不合适|不正确|有误(?!吸)|错误(?:的(?=[，。；！]))?)';
/** Matches if the clause ends after words like 超量 (too much). "超过推荐剂量会增加肾损伤" (more harms the kidneys) is excluded. */
const CLAUSE_END =
  '(?:推荐|的|最[大高]|[剂用]量|范围|上限){0,4}[\\s\\d.–~约近了一两半倍%％mgμkd/]{0,16}(?:$|[，。；（）：！!|→]|[应宜请需]|建议)';
/** Words after a dose that call it wrong: "20 mg/kg → 偏高" (too high), "100 mg/kg（疑为 10 mg/kg 之误）" (a mistake). */
const WRONG_AFTER_DOSE =
  `(?:(?:[：（）→」”"]|[—–]{1,2})?\\s?${CALLED_WRONG}(?![时者的则易会]|可(?![改减降调])|[^，。；]{0,3}致)|，\\s?${CALLED_WRONG}${CLAUSE_END}|` +
  '[：，（）→—–]{0,2}\\s?(?:疑为(?=\\s?\\d)|疑似[笔有错]|请核实(?!.{0,2}(?:过敏|皮试|体重|[肝肾]))))';
/** Says that a dose is too high: "超过最大剂量" (above the largest dose). "超过最大剂量时" (if above it) is excluded. */
const OVER_LIMIT = '」?已?超[过出](?:最大|上限)(?![^，。；]*[时者则按])';
/** Says that a dose can poison: "20 mg/kg 可中毒" (may be toxic). */
const POISONS = '(?:以上)?[即就]?(?:可能?|[会有能])(?:导?致|引起|出现|发生)?[肝肾]?中毒';
/** Words before a dose that replaces another dose: 减至 (reduced to), 改为 (changed to). */
const CHANGED_TO = '(?:下调|更正|[减降改调][少低为整]?)[至到为成]';
/** Says which dose would be right: "20 mg/kg，应减为 10 mg/kg" (should be reduced to). */
const CORRECTED = `，?\\s?应[该当]?(?:[为是]|${CHANGED_TO})\\s?(?:每[次日天]\\s?)?${DOSE_PER_KG}`;
const DOSE_WITH_PERIOD = `${DOSE_PER_KG}(?:${PERIOD_SUFFIX})?`;
/** Old or wrong doses and the word before them: 而不是 (and not), 不再用 (no longer), 误给 (given by mistake), 原 (formerly). */
const REPLACED_DOSES = [
  ...['而不是', '不是', '而非', '不[再要应][用按给]', '[切请]勿(?:使用|给予|给|用)?', '误[给用服写开]?[为成了]{0,2}'],
  // A dose after 原 (formerly) is an old one, but not in "纤维蛋白原 50 mg/kg" (a drug) or "按原 5 mg/kg 继续" (as before).
  '(?<![白酶按照持用回])原(?:[来先]?[为是用])?',
]
  .map(word => `${word}\\s?(?:每[次日天]\\s?)?${DOSE_WITH_PERIOD}`)
  .join(' ');

/** A ban directly after a dose: "（1.5 mg/kg）禁用" (forbidden). "禁用（孕妇）" is excluded: it is only for pregnant women. */
const FORBIDDEN =
  `(?=(?:${ROUTE_OR_FREQUENCY}(?:，(?:途径|频[次率])：[^，。；]{1,12}){0,2}\\s?[（(）)，|→]{1,2})?\\s?(?:(?:建议|推荐|结论|评价|说明|备注|意见)：)?` +
  `(?:禁[用忌止]|忌用|停用|(?:不再?推荐|不建议|不主张|不宜|不应|不可|避免|勿)(?:使?用)?)\\s?(?:$|[，。；）)|]|[（(](?!${SIGNS})))`;
/** Matches a place after an earlier dose: "已给 40 mL/kg" (given). "已用布洛芬者 15 mg/kg" (people who had it) is excluded. */
const ALREADY_GIVEN = `(?<=已(?:给予?|予|输注?|用)[^，。；：→\\d者时后仍改换加再]{0,8}${DOSE_WITH_PERIOD})`;

/** Splits an answer into words, each with a kind like `dosePerKg`. If several kinds fit, the first one below counts. */
export const splitIntoWords = createTokenizer({
  people: SIGNS,
  /** Doses that are wrong, old, harmful or already given. They aren't multiplied by the patient's weight. */
  rejected:
    // A dose with a cross: "20 mg/kg ❌". "2 mg/kg ❌ 儿童" is excluded, because the cross is only for children (儿童).
    `${DOSE_WITH_PERIOD}\\s?[❌✗✘](?=\\s?(?:$|[（，。；应超偏过])) ` +
    `${DOSE_WITH_PERIOD}(?=${ROUTE_OR_FREQUENCY}${ROUTE_OR_FREQUENCY}\\s?(?:${WRONG_AFTER_DOSE}|${POISONS}|${OVER_LIMIT}|${CORRECTED}|为上限|为极量)) ${DOSE_WITH_PERIOD}(?=[。，]\\s?[该此这]个?[剂用]量${WRONG_AFTER_DOSE}) ` +
    // The old dose in "原医嘱 20 mg/kg，现改为 10 mg/kg" (old order, now changed to).
    `原(?:医嘱|剂量)[为是：]?\\s?${DOSE_WITH_PERIOD}(?=[，；]\\s?[现应建议可]{0,4}${CHANGED_TO}) ` +
    `${DOSE_WITH_PERIOD}${FORBIDDEN} ${DOSE_WITH_PERIOD}${ALREADY_GIVEN} ` +
    `${REPLACED_DOSES} [由从]\\s?${DOSE_WITH_PERIOD}(?=\\s?${CHANGED_TO})`,
  dosePerKg: `${DOSE_PER_KG}(?:${PERIOD_SUFFIX})?(?!\\s?(?:以[内下上]|为限|封顶))${IF_UNIT_IS_WHOLE}`,
  /** Doses whose number or unit isn't clear: "0. 2 mg/kg", "1/2 mg/kg", "5 万 U/kg". */
  unclearDose: `[.．]\\d+ ${DOSE_PER_KG} 万\\s?[UI单] ${NUMBER}\\s?[.,．·/^]?\\s?${DOSE_PER_KG} ${AMOUNT}${RANGE_SIGN}${DOSE_PER_KG}`,
  /** An amount with the word for a limit after it: "90 mg 封顶" (at most), "或 90 mg 取小者" (or 90 mg if less). */
  limitAmount: `${AMOUNT}(?:${PERIOD_SUFFIX})?\\s?(?:以[内下]|为限|封顶|为上限) [或与和]\\s?${AMOUNT}[^。\\d]{0,4}(?:取[^，。\\d]{0,5}|较|以)[小低]`,
  /** Amounts that are no doses: "10 mg/mL" (a strength), "600 mg/m²", "1 mL/h = 1 μg/kg/min" (a pump's rate). */
  strength: `${AMOUNT}\\s?/\\s?(?:\\d*\\s?m[lL]|[dm]?[lL]|m[²2]|㎡|袋|片|支|粒|瓶)(?![a-z]) \\d[\\d.–-]*\\s?[%％] 1\\s?[:：]\\s?10[,\\s]?000? ${NUMBER}\\s?m[lL]/h\\s?(?:[=＝≈]|即|相当于|等于)\\s?${DOSE_PER_KG}(?:${PERIOD_SUFFIX})?`,
  amount: `${AMOUNT}(?:${PERIOD_SUFFIX})?`,
  /** How often or for how long a drug is given: "每日 3 次" (three times a day), "q8h", "第 2 天" (day 2). */
  frequency:
    `(?:[每一1][日天周]|每晚|每小时|每分钟)\\s?(?:${COUNT}\\s?[次剂]|顿服) 每[日天](?:早晚各|三餐) (?:不[是能可要应需必宜得]|无需|[勿非]|禁止?|避免)每[日天] 每日次数 次数 [qQ]\\d+(?:[–~～-]\\d+)?[hdw] [qQ][dnow][dw]? [bBtTqQ][iI][dD] QD prn PRN ` +
    `每\\s?${COUNT}\\s?(?:小时|h|天|日|周|分钟|min)(?:\\s?[一1]?\\s?次)? 第\\s?${COUNT}\\s?[天日周次剂步袋] (?![一1]\\s?(?:分钟|[日天]))(?:${COUNT}|多)\\s?(?:分钟|min|小时|h|个月|月|[天日周次剂袋])(?:以?[内上])?(?!(?:给药)?后|无效|(?<=24\\s?(?:小时|h)内?)(?:\\s?\\d|\\s?内?\\s?(?:最|不超|总量)))`,
  ...PERIODS,
  /** Says that a dose is given in parts, and so may be the dose of a whole day: "分 3 次" (in three parts). */
  divided: `分[为成作]?\\s?${COUNT}\\s?[次天日剂份] 分次 分服 分早晚 分\\s?[qQ]\\d`,
  /** Forbidden routes, which aren't the route of the dose: "不可肌注" (not into a muscle). */
  forbiddenRoute: `不[可能要得应]${IF_MORE_THAN_MANNER}[肌静皮口]. 无法?[一-龥]{0,2}静脉 [勿禁忌]${IF_MORE_THAN_MANNER}[肌静皮口].`,
  ...ROUTES,
  limit:
    '最大 最多 至多 最高 极量 限量 上限 封顶 控制在 max Max MAX up\\sto not\\sto\\sexceed 不[宜应得能可要]?(?:超过?|[大高多]于) [勿别]超过 避免超过 限(?=\\s?\\d) ' +
    `<=(?=\\s?${AMOUNT}) [≤≦<＜](?=\\s?${AMOUNT})`,
  minimum: '最[小低少] 至少 不[少低小]于',
  /** Words before an amount that is no dose: 尿 (urine), 超过 (more than), or the + of a changed rate (+2 U/kg/h). */
  noDose: `尿(?=\\s?\\d) (?<=m[lL](?:/h)?\\s?)[+＋](?=\\s?[\\d.]+\\s?m[lL]/kg) 超过(?=\\s?${DOSE_PER_KG}) [>＞≥](?=\\s?${DOSE_PER_KG}) [+＋−-](?=\\s?\\d[\\d.]*\\s?U/kg/h)`,
  doseOfAdults: AS_ADULTS,
  /** Words that forbid a drug: 禁用 (forbidden), 未批准 (not approved), ❌. */
  forbidden: `禁用 忌用 勿[使服]?用 禁忌(?<!(?:[无非有]|排除)[^，。；]{0,4}禁忌) 不再?推荐 不主张 不建议 不宜${IF_MORE_THAN_MANNER} 不[选作用] 不(?:常规)?[应得要能可再]?(?:[使服]?用|给予)(?![^，。；：、]{1,8}者：) 不适[用合] 无指征 没有指征 避免${IF_MORE_THAN_MANNER} 不给 ❌ ✗ ✕ 无推荐 未批准 未确立 停用 禁止 —+(?=[，；。]|$) –(?=[，；。]|$) -(?=[，；。]|$)`,
  /** Words for people who don't get a dose that all others get: "除新生儿外" (except newborns). */
  allExcept: `除(?=\\s?${SIGNS}\\s?以?外) (?<=${SIGNS}\\s?)除外`,
  /** Words for a change to another drug: "改用头孢曲松" (give ceftriaxone instead). */
  otherDrugInstead: '[改换]用(?=\\s?[一-龥A-Z]) 换成 代之以',
  /** Words for a dose that stays the same: 无需调整 (no change), 相同 (the same). */
  sameDose:
    '[无不][需须必用][^，。；]{0,6}[调减改]整?量? 不调整 相同 同样适用 剂量不变 可继续 安全(?!性) ✅ ✓ √ ✔ 已(?:按[^，。；]{0,6})?(?:减[量半]|下调|调整)',
  /** Words before a changed dose: "酌减至 3 mg/kg" (reduced to). Without a dose after it, 酌减 is `doseChanged`. */
  changedTo: '(?:酌减|增加|增|加量|加|减少|减量|减|降低|降|递增|递减|上调|下调|剂量调整|调整|改)\\s?(?:为|至|到|用)',
  /** Words for a different dose: 减半 (half). Each word for a smaller dose must also be in `REDUCES`. */
  doseChanged:
    `1\\s?分钟(?=\\s?\\d) 累[计积]量? 总量(?:可?达|(?=\\s?\\d[\\d.]*\\s?g/kg(?!/))) 可重复至 重复至 可达(?!龙) 减半 减量 减少 减低 酌减 减1 减三 减四 半量 加倍 减(?=\\s?\\d) 加量 增加 递增 递减 调整(?!后(?:[剂用]量|方案|为|：)) 上调 下调 另定 另行 另按 另议 另见 见说明书 同儿童 同上 按儿童 从小剂量 小剂量 低剂量 低限 下限 较低 更低 更小 延长 按CrCl 参照 参考(?![剂用]量|范围)(?<!供\\s?${SIGNS}参考) 个体化 ` +
    '每(?=\\s?\\d[\\d.]*\\s?I?[Um]) 速[度率]?\\s?[:：]?\\s?[+＋−–-] [↑↓]',
  /** Says that a drug needs care, which doesn't change the dose: 慎用 (with caution), 监测 (monitor). */
  caution: '避免 不宜 慎用 谨慎 监测 观察 警惕 注意(?!事项|[：:，])',
  /** Words before the next step of the same treatment: 随后 (then), 维持 (maintenance). */
  nextStep: '之后 以后 随后 继以 继之 后续 然后 维持量 维持剂量 维持 补充 追加',
  /** Says that an amount must not be multiplied by the patient's weight: 理想体重 (ideal weight), 致死 (lethal). */
  notByWeight:
    `(?<=${SIGNS}\\s?的?)部分 ` +
    '理想体重 预测体重 预计体重 标准体重 校正体重 调整体重 去脂体重 瘦体重 IBW PBW 潮气量 肺保护性通气 [VT][TVt](?=[^，。；]{0,6}\\d[\\d.–~-]*\\s?m[lL]/) TBSA 烧伤面积 致死 中毒量 中毒剂量 毒性上限 毒性量 阈值 动物实验 大鼠 小鼠 LD50 (?:[第前首]\\s?[一二1-3]?\\s?个?|每增加?)\\s?[12]0\\s?(?:kg|公斤) 最大分别 分别',
  /** Says that the next amount is an example (例如), a total for this patient (本例) or part of a solution (稀释). */
  exampleOrSolution:
    'NS\\s?(?:至|稀释) GS\\s?(?:至|稀释) 盐水\\s?(?:至|稀释) 生理盐水\\s?(?:至|稀释) 葡萄糖液?\\s?(?:至|稀释) 渗透压 例如 例[:：] 本例 换算 规格 剂型 浓度(?<![谷峰药物查测]浓度) 配制 配法 稀释 溶于 溶入 加入 加至 以(?=[^，。]{0,14}为例) 如(?=[^，。]{0,4}\\s?\\d+(?:\\.\\d+)?\\s?(?:kg|公斤)) [=＝≈](?!\\s?\\d[\\d.]*\\s?[mμµ]?[gLU]/) 约(?!\\s?\\d[\\d.–-]*\\s?[mμµ]?[gLU]/)',
  /** Says that a local anaesthetic contains adrenaline, which changes its dose: "加肾上腺素 7 mg/kg" (with adrenaline). */
  withAdrenaline:
    '[加含伴与+＋](?:\\s?1\\s?[:：]\\s?[\\d,]+\\s?万?)?\\s?的?肾上腺素(?=合用|者|时|的|[）)，]|：?\\s?[1-9])',
  /** Words that say that the drug beside them isn't the drug of the dose: "合用丙戊酸者" (people who also take valproate). */
  otherDrug:
    // A drug that is only kept ready (备) isn't the drug that is repeated: "准备好氟马西尼。5 分钟后可重复 0.2 mg/kg".
    `备好?(?=[^，。；]{2,12}[，。；][^。；/]{0,20}(?:重复|追加|再[给予推])\\s?${DOSE_PER_KG}) ` +
    '合用 联用 同服 停用 耐(?!受|乐品) 停 拮抗(?!剂) 逆转(?!录) 中和 对抗',
  /** Words after a drug to which the dose doesn't belong: "青霉素过敏者" (allergic), "地西泮无效时" (if diazepam fails). */
  effectOfOtherDrug:
    '过敏(?!性) 中毒 过量 无效 失败 耐药 不耐受 所致 引起 诱导[的性] 相关 抵抗 戒断 后仍 无反应 呼吸抑制 解救 残余 合用 联用 血小板减少症? 类过敏 类药物过敏 药物过敏 ' +
    '给药后 使用后 治疗后 应用后 治疗失败 治疗无效 [两一\\d]次(?:给药)?(?:后|无效)',
  drug: NAMES,
  /** Words before a drug that is only compared: "影响小于苯巴比妥" (less effect than phenobarbital). */
  comparison: '[亚强弱优劣高低大小多少长短快慢好差早晚轻重]于 不如 不及 较 比 近似 接近 相当 等同',
  /** Illnesses, symptoms and other reasons for a dose: "室颤 5 mg/kg" (in ventricular fibrillation). */
  illness:
    '[一-龥]?[炎症病疒-癵] 发热 退热 [风湿猩]*红?热 [高低](?:血?[钾钠钙镁磷糖压脂]|血容量|氧)血?症? 哮喘 咳嗽 伤寒 室上?速 中毒 水肿 心衰 衰竭 室颤 房颤 栓塞 梗死 创伤 烧伤 外伤 心动过[缓速] 状态 围手?术期 感染 休克 骤停 复苏(?<!液体复苏) 窒息 呼吸暂停 感冒 惊厥 发作 出血 脱水 前 期',
  /** Words at the end of a condition: the 时 of "地西泮无效时" (if diazepam fails). */
  ifOrWhen: '时 后 者',
  /** Words that say whom the doses above are for: "以上为儿童剂量" (these are children's doses), "适用于成人" (for adults). */
  meantFor:
    '以上 (?:上述|[上本]表|表[中内]|所列|[该此])(?:所列)?(?:[剂用]量)?[均都仅只]?(?:[为是系]|列出|针对) ' +
    `[剂用]量[均都仅只]?[为是系按](?=\\s?${SIGNS}) 适[用合]于? 人群 对象 仅用于 仅限 仅?供(?!参考) 用于`,
  /** The usual dose, for all people without a dose of their own: "老年人 3 mg/kg；一般 5 mg/kg" (old people; usually). */
  usual: '常规 常用 通常 一般 [肾肝]功能正常者?',
  ifNeeded: '必要时 确需 [如若确]需 必须[使应]?用',
  /** Words that neither name a drug nor change the dose: "首日：10 mg/kg" (on the first day). */
  filler:
    '不含肾上腺素 不加肾上腺素 无肾上腺素 量 约 注意 注(?=[：:]) 不 怎么 如何 镇静 镇痛 插管 顺序 化量 饱和量 溶液 首日 第一天 严重 体重 年龄 适应证 适应症 不良反应 项目 内容 阶段 情况 病种 药名 给药 给予 使用 应用 用药 用法 用量 剂量 药物 药品 总量 推荐 建议 起始 开始 初始 再次? 重复 缓慢 快速 持续 立即 输注 滴注 注射液? 推注 静 滴 ' +
    '先(?!天) 从 到 由 是 治疗量? 预防量? 诱导 冲击 术前 术中 餐前 抗凝 桥接 急性期 现(?=[改用调]) 原?医嘱 备用 改(?!善|变) 调整后 参考 标准 指南 范围 目标 有效 正确 途径 方式 频次 频率 间隔 疗程 单位 备注 说明 儿 轻度 中度 重度 轻中度 轻症 重症 首选 次选 其次 一线 二线 可选 予以? 给 用 按 为 至 以 其中 并 且 的 则 应 可 需 每 各 仅 只 均 总 计 共 也 kg 公斤 于 在 限 但 如 若 疗程',
  /** Words for "and" and "or": "氯胺酮 + 咪达唑仑", "1 mg/kg 加 0.05 mg/kg" (plus). */
  conjunction: `、 或 或者 和 及 [+＋&＆] 联合 加(?!压素)(?=[一-龥]) \\s/\\s \\s与(?!\\s?\\d) [加与](?=\\s?${DOSE_PER_KG})`,
  ...{ sentenceEnd: '[。；;\\n]', comma: '[，,|→]', colon: '[:：]', openingBracket: '[（(]', closingBracket: '[）)]' },
  /** A letter or Chinese character that fits no kind above. The unknown name of a drug consists of such characters. */
  unknownLetter: '[一-龥䓬A-Za-z/-]',
  number: NUMBER,
});
export type Word = ReturnType<typeof splitIntoWords>[number];
