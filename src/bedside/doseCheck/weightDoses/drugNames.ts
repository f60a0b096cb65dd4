import { KNOWN_DRUG } from '../barred';
import { NAME_LETTER } from '../drugs';
import { ADRENALINE_ADDED } from './adultLimits';
import { AMOUNT, amountOf, sizeOf } from './amounts';
import { withoutGroups } from './groups';
import { isItem } from './notesBelow';
import { withoutPeriods } from './periods';
import type { Sentence } from './sentences';
import { GIVING, SOLVENT } from './wayOfGiving';

const AMOUNTS = new RegExp(`${AMOUNT}(?: ?[/·] ?[A-Za-z]+)*`, 'g');
/** In a row, what stands before a colon is the column's name. */
const COLUMN = /[^|]*：/g;
const OTHER_CELLS = /.*\||[^|]*：/g;
/** "加入 5% 葡萄糖 200 mL" goes on with the drug before. */
const IN_SOLVENT = new RegExp(`(?:溶于|[加溶]入|[+＋](?!.*kg))[ \\d.%％]*${SOLVENT} ?\\d[^一-龥]*$`);
/** "抗生素、30 mL/kg 晶体液" */
const FLUID_BEHIND = /^ ?的?([晶胶]体液|平衡盐?溶?液|生理盐水|林格液|液体)/;
const NAME_REACH = 40;
/** How long something takes, or that a limit follows. */
const NAMES_NOTHING = /第? ?\d+ ?(?:分钟|小时|min|[天日周次剂])[内后]?|[，（]?不超过 ?$/g;

/** How the names end that no rule has. One character would do for "病情稳定", "激素" and "乳酸", too. */
const ENDINGS =
  '[霉菌腺岛孢宫压糖胺]素 促红素 维生素(?:\\s?[A-Z]\\d*)? [碘洛帕他沙立胺喹]酮 他林 [西福地氮]平 [胺露啶丁]醇 [咪琥]酯 ' +
  '[环叶膦维]酸 半胱氨酸 [咪芦乐他磷]定 [奎拉]宁 [米尼的]松 [西替]尼 曲肽 芬净 [茶胆黄菪]碱(?!能) [普妥氢化磺酸]钠 [酸化][钙钾镁] [卡啡]因 ' +
  '泊酚 托品 [塞帕]米(?!松) 力农 孟旦 洛尔 非班 莫司 格雷 地兰 硫䓬 嘌呤 的明 替丁 氯醛 普酶 尿激酶 [球精]蛋白 单抗 葡萄?糖 IVIG ' +
  '[唑嗪啶韦汀苷芬仑铵喹肼泮龙琼坦] (?<![酚组单])胺 拉明 拉地尔 硝酸甘油 脂肪乳 亚甲蓝 冻血浆 冷沉淀 原复合物 活性炭 丹曲林';
/** Stands behind a name, so that an occasion can be told from it: "胺碘酮室颤时". */
const NAME_END = '◆';
/** "停用二甲双胍后", "耐甲氧西林葡萄球菌". */
const NOT_GIVEN = `(?:[停用与耐]|对(?!乙酰)|避免) ?(?:${NAME_LETTER}{1,9}|[A-Z]+)`;
/** They are given for what stands behind them: "苯海拉明过敏时". */
const REMEDY = '苯海拉明|异丙嗪|肾上腺素|[松龙]|纳洛酮|氟马西尼|脂肪乳|亚甲蓝';
/**
 * "青霉素过敏者", "对乙酰氨基酚中毒", "肝素诱导的血小板减少", "地西泮两次无效时", "肝素给药后", but not "肾上腺素过敏性休克时" and
 * "胺碘酮除颤无效时".
 */
const NOT_THIS_ONE =
  `酶|类?(?:药物?)?(?:(?<!${REMEDY})(?:过敏(?!性)|中毒|过量|呼吸抑制)|` +
  '血?症|诱导[的性]|相关|所致|引起|耐药|不?敏感|不耐受|禁忌|皮试|抵抗|依赖|缺乏|戒断|[合联]用|' +
  `(?: ?(?:${GIVING}|治疗|疗效|效果|应?用|仍))* ?(?:无效|无反应|失败|不佳|(?:不能|无法)控制|(?<=[药用疗])后|后仍))`;
const KNOWN = `(?:${KNOWN_DRUG}|${ENDINGS.replaceAll(' ', '|')})[钠钾钙酯]?`;
const KNOWN_NAME = new RegExp(`(?=(${KNOWN}))\\1(?<!${NOT_GIVEN}|过敏)(${NOT_THIS_ONE})?`, 'g');
export const IS_KNOWN = new RegExp(`${KNOWN}$`);

/** When or what for: "热退后", "无效时", "肺炎". */
const OCCASION =
  '后(?!叶) 时 通路 骤停 者 则 无效 如需 无反应 热退 期(?!间) 状态 发作 镇静 镇痛 饱和量 血容量 炎 症 病 感染 休克 脱水 惊厥 出血 血糖 轻度 中度 重度 预防 治疗 处理 复苏 急救 调整 [如以]下';
const LEADING_UP =
  '按.{0,2}体重 年龄 最[大小多少高低] [不可]?超过 [增减加倍升降重复可直]+[至到]? 减半 代替 完全替代 目标 治疗量 预防量 ' +
  '门诊 住院 标准 直接 首次 继[以之] 接着 维持期? 负荷 \\b[LM]D 诱导期? 冲击 [起初]始 开始 逐渐 术前 [隔次]日 以上 于第 相当于 配[制法] 稀释[至到成]? 顺序 ' +
  '本例 监测 方案 用药 药物 首选 CrCl eGFR 肌酐清除率 mL/min pH [从再改换各也均先首约每按共与的及到至为仅不] [或和](?<=[注滴推服内脉腔肠].) 适用于';
/** The characters with the sign of illness stand together. */
const ILL =
  '[一-龥]{1,3}[疒-癵热喘咳寒毒核喉风肿衰颤梗塞感菌伤泻]|' +
  '[一-龥A-Za-z-]*(?:血栓|栓塞|梗死|颤动|卒中|中毒|综合征|过敏|[珠胞球杆]菌|感冒|呕吐|室上?速|心动过[速缓]|移植|[胞板]减少|伴发热|纤维化|初治|复发)';
/** "猩红热" and "深静脉血栓" */
const ILLNESS = `(?<![一-龥A-Za-z])(?:${ILL})`;
/**
 * What may stand between a drug and its dose, read from the dose back: "氯化钠（3%），缓慢 2 mL/kg". An occasion is only tried
 * from its clause's start, which saves a long clause most of its time.
 */
const BETWEEN = new RegExp(
  `(?:${ILLNESS}|[（(][^（()）]*[）)]|[）)%％]|(?<![A-Z\\d.])[\\d.]+ ?(?:[%％]|kg)?|(?<![^，。；（()）|：${NAME_END}])[^，。；（()）|：${NAME_END}]*(?:${OCCASION.replaceAll(' ', '|')})|` +
    `${LEADING_UP.replaceAll(' ', '|')}|${GIVING})$`,
);
const MARKS = /[^一-龥䓬A-Za-z\d）)%％]+$/;
const NAME = /(?:[一-龥A-Z]{1,12} (?=[A-Z][A-Za-z]{0,3}\d{0,2}$))?[一-龥䓬A-Za-z-]+(?:\/[一-龥䓬A-Za-z-]+)*\d{0,4}$/;
/** Words that a text without blanks runs into a name. The longer of two that begin alike comes first. */
const RUN_IN =
  /予以|予|应用|用量|用|按照|按|推注|泵入|输注|静推|静滴|静脉|口服|皮下|肌注|剂量|首剂|负荷量|维持量|起始|为|是|建议|体重|常规|或|给|再次?|[时者则]|改|先(?![锋天])|[之以随]?后(?!叶)|立即|快速|首选|联合|换|肌内|注射(?!液)|^加(?![替巴兰])/;

/**
 * The drug that a text leads up to; empty where it names none. "胺碘酮室颤时" is about its drug, but in "纳洛酮：吗啡呼吸抑制时"
 * the drug stands before the occasion.
 */
function nameAtEnd(text: string): string {
  const said = text.replace(NAMES_NOTHING, '，');
  const before = nameBefore(said);
  return IS_KNOWN.test(before)
    ? before
    : nameBefore(said.replace(KNOWN_NAME, (all, _, notThisOne) => (notThisOne ? all : all + NAME_END))) || before;
}

function nameBefore(text: string): string {
  let rest = text;
  for (let longer = ''; rest && longer !== rest; ) {
    longer = rest;
    rest = rest.replace(BETWEEN, '').replace(MARKS, '');
  }
  const pieces = (NAME.exec(rest.replaceAll(NAME_END, ''))?.[0] ?? '').split(RUN_IN);
  return pieces.findLast(piece => piece.trim().length > 1)?.trim() ?? '';
}

/** The drug of a title or of a row's first cell, which may be the dose. */
const drugOf = (label: string) => nameAtEnd(withoutGroups(label.replace(AMOUNTS, '')));

/** The drug that the nearest title names: "2. 肾上腺素" over "- 儿童：0.01 mg/kg". */
export const drugAbove = (titles: readonly string[]) => titles.map(drugOf).findLast(Boolean) ?? '';

/** The names that stand alone as titles: "### 2. 氨苄西林（首选）", but not "停用青霉素". */
export const namesAlone = (titles: readonly string[]) =>
  titles
    .map(title => title.replace(/^[^一-龥A-Za-z]+|[（(：:].*$/g, ''))
    .filter(title => title && drugOf(title) === title);

/**
 * The drug that an item or a row is about because its title alone names it: "纳洛酮" over "- 芬太尼术后呼吸抑制时 0.01 mg/kg". It is
 * no longer once the line before has turned to another.
 */
export function topicOf({ titles, opensLine, line, hasDrugColumn }: Sentence, before = ''): string {
  const drug = opensLine && !hasDrugColumn && isItem(line.text) ? drugAbove(titles) : '';
  const isOne = namesAlone(titles).includes(drug) && !/[/与和及]/.test(drug);
  return isOne && (!before || before === drug) ? drug : '';
}

/** "人群：儿童 | 布洛芬：10 mg/kg": a column's name counts only where it is a drug's. */
const withoutHeads = (row: string) =>
  row.replace(COLUMN, head => (namesAlone([head]).some(name => IS_KNOWN.test(name)) ? head : '，'));

/** By weight nobody gets more: "（加肾上腺素 7 mg/kg）" is the local anaesthetic's dose. */
const MOST_ADRENALINE_MG = 1;

/** The drug of each amount, by its place. Where none is named, it is the drug of the amount before. */
export function drugsIn({ text, subject, hasDrugColumn }: Sentence, earlier = '', topic = ''): Map<number, string> {
  const ofRow = hasDrugColumn ? subject : subject && drugOf(subject);
  let drug = earlier;
  let end = 0;
  return new Map(
    [...text.matchAll(AMOUNTS)].map(({ 0: amount, 1: low, 2: high, 3: unit, index }) => {
      const before = text.slice(Math.max(end, index - NAME_REACH), index);
      const mayBeAdrenaline = sizeOf(amountOf(low!, high, unit!)) <= MOST_ADRENALINE_MG;
      const named = mayBeAdrenaline ? before : before.replace(ADRENALINE_ADDED, '');
      const said =
        subject === undefined ? named : hasDrugColumn ? named.replace(OTHER_CELLS, '，') : withoutHeads(named);
      const lead = topic && end === 0 ? `${topic}：` : '';
      const fluid = FLUID_BEHIND.exec(text.slice(index + amount.length))?.[1];
      if (!IN_SOLVENT.test(before + amount))
        drug = fluid ?? (nameAtEnd(lead + withoutGroups(withoutPeriods(said))) || drug || ofRow || '');
      end = index + amount.length;
      return [index, drug];
    }),
  );
}
