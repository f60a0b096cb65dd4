import { drugsIn } from '#/content/drugs/drugsIn';
import { CLASSES, OTHER_DRUGS } from '#/content/drugs/register';

/** What is measured or was swallowed stands before its figures as a drug does before its doses. */
const MEASURED = '[尿流压活]量 小便 血容量 [出采]血量 失[血水]量? 残余量 摄入量? 吃下 吃了 吃多';
export const IS_MEASURED = new RegExp(`${MEASURED.replaceAll(' ', '|')}|误服`);

const REGISTERED = Object.values({ ...CLASSES, ...OTHER_DRUGS }).flatMap(line => line.split(/[ =]/));

/** What the register leaves out, and what else is given by weight. */
const OTHERS =
  '肾上腺素 维生素(?:\\s?[A-Z]\\d*)? 磷酸[钾钠] 克拉维酸 巴坦 比妥 硫卓 韦 安定 TMP 干扰素 凝血因子 球蛋白 丙球 血小板 红细胞 冻血浆 冷沉淀 PCC FFP G-CSF VZIG NAC ' +
  '晶体液 胶体液 平衡盐溶?液? 盐水 林格氏?液? 补液盐 补液 淀粉 GS NS 乳剂 鼠药 退热药 (?![用给服投停换选备该本此血])[一-龥]药(?!物|后|量|者) [一-龥䓬]类(?!型|似)';

/** How the cut of a text finds names. */
export const NAMES = [
  // "两性霉素 B" is no 两性霉素.
  ...REGISTERED.filter(name => !/[?+]/.test(name) && !REGISTERED.includes(`${name}B`)).map(name =>
    name.replace('…', '').replace(/(?<=[一-龥])(?=[A-Z])/, '\\s?'),
  ),
  ...[MEASURED, OTHERS],
].join(' ');

/** The drugs that a name means, as the register calls them: "布洛芬混悬液", "阿莫西林/克拉维酸". */
export const drugsOf = (name: string) => [
  ...new Set(drugsIn(name.replaceAll('/', ''), true).flatMap(({ drugs }) => drugs)),
];

/** "布洛芬（美林）" and "美林" */
export function isSameDrug(name: string, other: string): boolean {
  const drugs = drugsOf(name).join();
  return name === other || (drugs !== '' && drugs === drugsOf(other).join());
}

/** How the names end that no rule has. One character would do for "病情稳定", "激素" and "乳酸", too. */
const ENDINGS =
  '[霉菌腺岛孢宫压糖胺]素 促红素 维生素(?:\\s?[A-Z]\\d*)? [碘洛帕他沙立胺喹]酮 他林 [西福地氮]平 [胺露啶丁]醇 [咪琥]酯 ' +
  '[环叶膦维咯]酸 半胱氨酸 [咪芦乐他磷]定 [奎拉]宁 [米尼的]松 [西替]尼 曲肽 芬净 [茶胆黄菪]碱(?!能) [普妥氢化磺酸]钠 [酸化][钙钾镁] [卡啡]因 ' +
  '泊酚 托品 [塞帕]米(?!松) 力农 孟旦 洛尔 非班 莫司 格雷 地兰 硫䓬 嘌呤 的明 替丁 氯醛 普酶 尿激酶 胰高血糖素 干扰素 凝血因子 蛋白原 [球精]蛋白 单抗 葡萄?糖 IVIG ' +
  '[唑嗪啶韦汀苷芬仑铵喹肼泮龙琼坦] 胺(?<![酚组单]胺) 拉明 拉地尔 硝酸甘油 脂肪乳 亚甲蓝 冻血浆 冷沉淀 原复合物 活性炭 丹曲林';

/** The ends of all names, and the fluids. */
export const NAME_ENDS =
  `${ENDINGS} ${MEASURED} 免疫球蛋白 可的松 可乐定 妥英 两性霉素\\s?B 黏菌素\\s?B 万星 奈德 西林 酚酯 内酯 癸钠 头孢 培南 沙星 环素 肝素 洛芬 匹林 氨基酚 扑热息痛 昔康 昔布 芬酸 美辛 普生 沙班 加群 法林 他汀 普利 沙坦 高辛 双胍 ` +
  '蝶呤 戊酸 比妥 吗啡 可待因 曲马多 太尼 冬丁 安定 磺胺 甲[噁恶]唑 新诺明 TMP SMX SMZ 他啶 克林 舒巴坦 唑巴坦 克拉维酸 甘油 茶碱 白蛋白 丙球 血浆 血小板 红细胞 ' +
  '晶体液 胶体液 平衡盐溶?液? 生理盐水 高渗盐水 盐水 林格氏?液? 补液盐 补液 淀粉 氯化钠 乳剂 激素 鼠药 退热药 (?![用给服投停换选备该本此血])[一-龥]药(?!物|后|量|者) GS NS PCC FFP NAC G-CSF VZIG DOAC NSAIDs? ACEI ARB [一-龥䓬]类(?!型|似)';
