import { ADULT_AGE } from '#/bedside/critical/person';
import type { Span } from './description';

/**
 * By which words a question says whom it is about, in small letters and half width. The first row that fits counts, so that
 * what only looks like a person is a word in the first one. The ward's beds and names come behind the second.
 */

const each = (words: string, build: (word: string) => string) => words.split(' ').map(build).join(' ');

const COUNT = '[\\d一二两三四五六七八九十零][\\d.一二两三四五六七八九十零百点]{0,7}';
const KG = '(?:kg|公斤|千克|市?斤)';
const SPAN = '(?:个?[半多]?月|天|周(?!岁)|小时)';
const WEEKS = `${COUNT}(?:\\s*周?\\s*\\+\\s*\\d)?\\s*(?:周|w)`;
/** Else a bare figure counts something, or is part of a range. */
const NO_UNIT =
  '(?![\\d.]|\\s*(?:[-~–+±:/%μ余多型级度导片瓶楼层米胎斤天日周分次床号到至降岁→]|年(?!龄)|支(?![气原])|粒(?!细)|[kcm]?[gml](?![a-z])|w(?![a-z])|公斤|千克|市斤|个?月|小时))';

const RELATIVES =
  '爸爸 爸 父亲 爷爷 奶奶 外公 外婆 姥姥 姥爷 公公 婆婆 岳父 岳母 丈夫 老公 妻子 老婆 爱人 老伴 夫人 配偶 男友 女友 男朋友 女朋友 哥哥 弟弟 姐姐 妹妹 表哥 表弟 表姐 表妹 祖父 祖母 叔叔 姑姑 姑妈 姨妈 舅舅 家属 家人 父母 孙子 孙女 外孙 侄子 侄女 女婿 儿媳 同事 同学 朋友 邻居 亲戚 护士长 护士(?=自己|[^,。;他她]{0,8}(?:[晕摔扎]|被咬)) 护工 保姆 陪护 实习生';

const CHILD = '(?:新生儿|[婴幼]儿|宝宝|患儿|孩子|小孩|娃|[男女][孩婴宝童])';
export const WHO_WORDS = {
  nothing: `小儿麻痹 小儿子 小儿科 新生儿科 幼儿园 儿科 男科 妇科 产科 男方 女方 老公公 老婆婆 男医生 女医生 男护士 女护士
    男激素 女激素 男性激素 女性激素 子女 儿女 甥女 中青年 成人t 婴儿车 老年科 老年斑 老年痴呆 试管婴儿 儿童医院 儿童期 发生 花生
    ${each('对 影响 喂 抱 有 生 生过 要 传染 传给 准备 预防 两个 三个', word => `${word}${CHILD}`)} 备孕 避孕 未孕 孕母 孕激素 孕酮 没孕 没怀孕 没有怀孕 有没有怀孕
    其他 他汀 他克 他莫 他啶 他唑 他达 他尼 他韦 他滨 他定 他赛 他沙 他胺 他美 他们 她们 孩子们 下个月 下一个月 感冒药 退烧药 退热药 止[痛疼咳吐泻] 一天(?![\\s,。了大]) 一公斤体重 前列腺素
    甲硝唑 甲亢 甲减 甲功 甲流 甲肝 甲型 甲状 甲氧 甲泼 甲强 甲胺 甲基 甲沟 甲胎 乙肝 乙型 乙脑 乙酰 乙醇 丙肝 丙泊 丙球 丙戊 丙型 丁苯 丁型 b超 b型 a型 c反应 c肽 d二聚
    ${COUNT}\\s*[-~–—至到]\\s*${COUNT}\\s*(?:岁|${KG}|${SPAN})
    ${COUNT}\\s*(?:岁|${KG}|${SPAN}大?)(?=\\s*[及或]?以[上下内前后来]|\\s*[/·者]|之?[前后内]|[来没未不时起就余]|了?[还又]|那年|开始|确诊|[发患]病|一?个?疗程|一次|激素|复[查诊发]|随访|瘦了|[^,。;、\\s男女\\d]{1,3}过(?![敏程量多高低度]))
    ${COUNT}\\s*床(?=[旁边位]|头(?:\\s*(?:[抬摇高低柜灯拍备吸监]|胸片|心电|b?超))|单[元位]|.{0,2}转[来入]) ${each('由 从 自', from => `${from}[^\\d,。]{0,4}${COUNT}\\s*床`)}
    孕\\s*${WEEKS}[^,。;\\d拟待备明要能]{0,2}(?:[早顺]产|[生娩]|剖(?!宫产(?:术后|史)))
    ${each('剖宫产 剖腹产 分娩 顺产 引产 人流 清宫', birth => `${birth}(?<!(?:昨|今[晨早]|刚|已|[天日时]前)[^,。;要能不]{0,4}${birth})(?!术?后|了|第)`)}`,
  newcomer: '下一位 新病人 新患者',
  another: `上一位 隔壁 邻床 对面床 同病房的 同屋 旁边床 旁边那 旁边的病人 姓[一-龥]的 ${each('爸 妈 爷爷 奶奶 外公 外婆 老公 老婆 哥 姐 弟 妹 表哥 表姐 表弟 表妹 儿子 女儿 孩子 朋友 同事 同学 邻居 自己', who => `我${who}`)}
    ${each('帮 替', word => `${word}(?!我)[^,。]{1,4}问`)} ${each('同事 朋友 亲戚 邻居', who => `${who}家?的?[孩老妈爸父母]`)}`,
  /** Behind a bed or a name this child is asked about; else it is a relative. */
  offspring:
    '大的那个 小的那个 老大 老二 之大 之小 双胎之大 双胎之小 [之长次大小二]+[子女宝双](?![儿宫孩宝性]) 女儿 儿子 闺女 [长次大小二]女儿 [长次大小二]儿子 [大小二]闺女 二娃 bb',
  relative: `${RELATIVES} 他孩子 她孩子 他的孩子 她的孩子 头胎 一胎 前一个孩子 第一个孩子 ${each('他 她 孩子 宝宝 患儿', whose => `${whose}的?(?:${RELATIVES.replaceAll(' ', '|')}|妈妈?|母亲)`)}`,
  mother: '妈妈 母亲 宝妈',
  unborn: '胎儿 宝宝偏小 宝宝偏大 胎动 胎心 胎位 头位 臀位 横位 脐带绕 入盆 估重',
  nursing: '乳头 挤奶 哺乳(?!后) 羊水(?!吸入|污染)',
  /** Then a relative only speaks for the patient, or is there. */
  says: '说 诉 述 称 问 讲 陪 签 告 喂 带(?!状) 抱 送 要求 拒绝 同意 担心 放心 着急 探视 照顾 在外地 在场 在旁 买 想(?!吐|睡) 电话 打电话 给(?=[他她吃喝])',
  takes:
    '吃什么 用什么 喝什么 打什么 怎么吃 怎么治 怎么补 吃多少 加多少 吃几 打几 多少 能吃 能用 能喝 能打 能喂 可以吃 可以用 可以喝',

  /** These rows' names tell the years and the sex of whoever is called so. */
  '0-0.25': `新生儿 早产儿 足月儿 日龄 脐炎 蓝光 ${each('光疗 光照', light => `${light}(?<!(?:银屑|白癜|湿疹|痒|皮).{0,9})`)}
    ${each('出生 出生后 生后', since => `${since}\\s*第?(?=\\s*${COUNT}\\s*(?:天|小时|分钟))`)}`,
  '0-3': '婴',
  '0-10': '娃 宝宝 小家伙 幼儿 男宝 女宝',
  '0-18': '患儿 孩 小朋友 儿童 男童 女童 小儿',
  '6-30': '学生 高中生 初中生',
  '12-55F': '产妇',
  '14-45': '青年 年轻',
  '14-45M': '小伙',
  '35-65': '中年',
  '18-120': '成人 成年人 大人',
  '55-120': '老人 老年',
  '55-120M': '大爷 老爷 老头',
  '55-120F': '老太 老奶奶 老婆婆 大妈 大娘',
  F: '女 姑娘 阿姨 妇女',
  M: '男 先生',
  ofWomen: '月经 经期 痛经 卵巢 子宫 宫颈 宫腔 阴道 输卵管 白带',
  ofMen: '前列腺 睾丸 附睾 阴囊 精索 阴茎 包皮',
  same: '他 她',

  years: `半岁 ${COUNT}\\s*[多来几余]?\\s*(?:周?岁半?|y(?:o|rs?)?(?![a-z]))(?:\\s*零?\\s*${COUNT}\\s*个?月龄?)?
    年龄[:\\s]*\\d{1,3}${NO_UNIT} \\d{1,3}(?<=(?:[男女]性?|老人|太太|大爷)[\\s,/]{0,2}\\d{1,3})${NO_UNIT}
    \\d{1,3}(?=[\\s,/、]{0,2}[男女](?![方友科医护性]))(?<!(?:[a-z](?<!cu)|[酐压率钾钠糖氧高白板酸酶分素量<>于过])\\s?\\d{1,3})
    [mf]/\\d{1,3}(?!\\d) ^\\d\\d\\s?[mf](?=[\\s,]|$)(?!.{0,6}管) ^[mf]\\s?\\d\\d(?=[\\s,]|$)(?!.{0,6}管)`,
  weeks: `${each('孕 孕妇 妊娠 停经 宫内 宫内孕', word => `${word}[\\s,]*${WEEKS}`)}
    ${WEEKS}的?(?=\\s*(?:孕|妊娠|[初经]产|产妇|胎膜|破水|见红|宫缩|临产)) [234]\\d(?:\\s*\\+\\s*\\d)?周(?<=(?:^|,)\\s?[\\d\\s+]+周)(?=[\\s,])`,
  delivered: each('产后 产术后 产褥 产褥期', word => `${word}(?=\\s*第?\\s*[\\d一二两三四五六七八九十])`),
  justBorn: '刚生完 刚生了 刚剖完 刚剖了 生完 刚生完孩子 刚生完娃 刚生完宝宝 生完孩子 生完娃 生完宝宝',
  inLabour: '破水 见红',
  weight: `${COUNT}\\s*(?:kg|公斤|千克) [\\d一二两三四五六七八九十百][\\d.一二三四五六七八九十百]{1,6}\\s*市?斤 体重[是为约=:\\s]*\\d\\d?(?:\\.\\d+)?${NO_UNIT}`,

  /** The next figure is no age or weight of today. */
  limit: '< > ≤ ≥ ± 大于 小于 高于 低于 多于 少于 超过 不足 不到 不满 至少 既往 曾 曾经 去年 前年 骨龄 每 每公斤',
  /** The next one is no weight. */
  change: `降 减 增 加 多 少 轻 瘦 胖 涨 掉 增重 减重 下降 增加 超滤 脱水 握力 抬 搬 扛 举 提 喝 吃 硬拉 从 由 理想 校正 调整 预测 标准 目标 干
    ibw lbw pbw 出生 上次 上周 上个月 原来 平时 入院 入院时 出院时 产前 孕前 病前 以前 之前`,
  /** A creatinine that has changed tells nobody apart. */
  changed: `${each('升 降 涨 掉', verb => `${verb}[到至高低]`)} 复查 → -> 变成 变为 又 也`,
  filler: '了 起 约 是 为 时 在 : = 大概 大约 体重 体检',
  span: `${COUNT}\\s*(?:个?[半多]?月|天|小时)[大龄]* [\\d一二三四五六七八九]\\s*周[大龄]*`,
  ill: `血压高 血糖高 热 烧 痛 疼 胀 咳 吐 泻 拉肚子 痒 晕 喘 闷 疸 抽搐 出血 感冒 被感染 被传染 阳了 恶露 伤口 昏 叫不醒 呼吸暂停 误[吞服食] 摔 烫 针扎 扎到 扎伤 被咬 自己
    \\d[\\d./]{0,9}(?<=(?:血[压糖氧钾钠红小]|体温|心率|肌酐)[^\\d,。]{0,6}\\d[\\d./]{0,9})`,
  history: '有(?!点) 史 型 阳性 阴性 携带 患 身高 抱 孕 是(?!不是|否)',
  /** Somebody, by what stands around it. */
  one: '个 位 名 一个 一位 一名 两个 两位 三个 几个 的(?<=[新刚][^,。\\s]{0,5}[来收送转]的)(?<!出来的)',
  word: '[a-z]+',
  number: '\\d[\\d./]*',
  clause: ', 、',
  sentence: '[。;?!] \\.(?!\\d)',
} satisfies Record<string, string>;

type Said = { age?: Span; sex?: 'F' | 'M' };

export const SAID: Readonly<Record<string, Said | undefined>> = Object.fromEntries(
  Object.keys(WHO_WORDS).flatMap((row): [string, Said][] => {
    const [, from, to, sex] = /^(?:([\d.]+)-([\d.]+))?([FM])?$/.exec(row) ?? [];
    return from || sex ? [[row, { age: from ? [Number(from), Number(to)] : undefined, sex: sex as Said['sex'] }]] : [];
  }),
);

/** "宝宝", "患儿" */
export const isOfChild = (row: string): boolean => (SAID[row]?.age?.[1] ?? Infinity) <= ADULT_AGE;
