/** Takes personal data out of clinical free text before it leaves the phone. */

export const PHI_MASK = '〔已隐去〕';

/** Longest first: a longer label must win over the shorter one it holds. */
const LABELS = [
  '身份证号码',
  '患者姓名',
  '病人姓名',
  '申请单号',
  '医保卡号',
  '社保卡号',
  '就诊卡号',
  '身份证号',
  '联系电话',
  '手机号码',
  '家庭住址',
  '受检者',
  '住院号',
  '门诊号',
  '急诊号',
  '病历号',
  '病案号',
  '就诊号',
  '登记号',
  '检查号',
  '影像号',
  '放射号',
  '超声号',
  '条码号',
  '流水号',
  'ID号',
  '医保号',
  '身份证',
  '手机号',
  '现住址',
  '姓名',
  '患者',
  '病人',
  'ID',
  '床号',
  '床位',
  '卡号',
  '手机',
  '电话',
  '住址',
  '地址',
];

const PERSONS = ['患者', '病人', '患儿', '产妇', '孕妇', '伤者', '家属', '姓名为', '名叫', '叫做'];

const SURNAMES =
  '王李张刘陈杨黄赵吴周徐孙马朱胡郭何高林罗郑梁谢宋唐许韩冯邓曹彭曾肖田董袁潘于蒋蔡余杜叶程苏魏吕丁任沈姚卢姜崔钟谭陆汪范金石廖贾夏韦付方白邹孟熊秦邱江尹薛闫段雷侯龙史陶黎贺顾毛郝龚邵万钱严覃武戴莫孔向汤常温康施文牛樊葛邢安齐易乔伍庞颜倪庄聂章鲁岳翟殷詹申欧耿关兰焦俞左柳甘祝包宁尚符舒阮柯纪梅童凌毕单季裴霍涂成苗谷盛曲翁冉骆蓝路游辛靳管柴蒙鲍华喻祁蒲房滕屈饶解牟艾尤阳时穆农司卓古吉缪简车项连芦麦褚娄窦戚岑景党宫费卜冷晏席卫米柏宗瞿桂全佟应臧闵苟邬边卞姬师和仇栾隋商刁沙荣巫寇桑郎甄丛仲虞敖巩明佘池查麻苑迟邝';

/** A "given name" with one of these is clinical wording: "患者高热，", "患者向前，". */
const CLINICAL =
  '男女性岁月天周例名位某氏者患病孕产儿婴童龄往述诉因于在有无为以经入出院前后术中血压糖脂热痛咳喘肿瘤炎癌症率度量型级期次常烧吐泻晕昏迷疸肝肾心肺脑胃肠骨皮尿便汗急慢重轻高低多少昨今日时便胸腹头颈背腰';

const HONORIFICS = ['先生', '女士', '小姐', '阿姨', '大爷', '大妈', '奶奶', '爷爷', '老人', '师傅'];
const BIRTH_LABELS = ['出生日期', '出生年月', '生日', '出生于', '生于'];

const STOP = '\\s，,。；;:：';
const HAN = '\\u4e00-\\u9fa5';
const either = (words: readonly string[]) => `(?:${words.join('|')})`;

type Rule = readonly [find: RegExp, put: (match: string, first: string, second: string) => string];
const mask = () => PHI_MASK;
const keepLabel = (_match: string, label: string) => label + PHI_MASK;

const clinical = new RegExp(`[${CLINICAL}]`);

const LABELLED: readonly Rule[] = [
  // After "患者：" may stand a sex or an age, and a masked value stays as it is.
  [
    new RegExp(`(${either(LABELS)}\\s*[:：]\\s*)(?![〔男女]|\\d{1,3}(?:岁|个月|月龄|天))[^${STOP}]{1,40}`, 'g'),
    keepLabel,
  ],
  // Identity card, mobile phone.
  [/(?<![0-9A-Za-z])\d{17}[\dXx](?![0-9A-Za-z])/g, mask],
  [/(?<![0-9A-Za-z])1[3-9]\d{9}(?![0-9A-Za-z])/g, mask],
];

const UNLABELLED: readonly Rule[] = [
  [
    new RegExp(`(${either(PERSONS)})\\s*[${SURNAMES}]([${HAN}]{1,2})(?=[\\s，,。；;、（(男女\\d]|$)`, 'g'),
    (match, person, given) => (clinical.test(given) ? match : person + PHI_MASK),
  ],
  [new RegExp(`(?<![${HAN}])[${SURNAMES}](?=${either(HONORIFICS)})`, 'g'), () => '某'],
  [/[A-Za-z0-9._%+-]+@[A-Za-z0-9-]+(?:\.[A-Za-z0-9-]+)+/g, mask],
  // Bank and insurance cards.
  [/(?<![0-9A-Za-z.])\d{16,19}(?![0-9A-Za-z.])/g, mask],
  [
    new RegExp(
      `(${either(BIRTH_LABELS)}\\s*[:：]?\\s*)\\d{2,4}\\s*[-./年]\\s*\\d{1,2}(?:\\s*[-./月]\\s*\\d{1,2}\\s*日?)?`,
      'g',
    ),
    keepLabel,
  ],
  // A bed's number, but not "3床旁" or "2床位".
  [/(?<![\d.])\d{1,3}\s*(?=床(?![旁边位头尾单]))/g, () => '某'],
];

export type Scrubbed = { text: string; count: number };

function apply(rules: readonly Rule[], input: string | null | undefined): Scrubbed {
  let count = 0;
  let text = input ?? '';
  for (const [find, put] of rules) {
    text = text.replace(find, (match, first, second) => {
      const result = put(match, first, second);
      if (result !== match) count++;
      return result;
    });
  }
  return { text, count };
}

/** Masks labelled values, identity-card numbers and mobile numbers. */
export function redactPhi(text: string | null | undefined): Scrubbed {
  return apply(LABELLED, text);
}

/** Masks also names, addresses, card numbers, birth dates and bed numbers that stand without a label. */
export function scrubPhi(text: string | null | undefined): Scrubbed {
  return apply([...LABELLED, ...UNLABELLED], text);
}

export function scrub(text: string | null | undefined): string {
  return scrubPhi(text).text;
}
