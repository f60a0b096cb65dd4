/** Tells a person's name from clinical wording. The patterns are source text and capture nothing, unless they say so. */

import { BLANK, COLON, either, IDEOGRAPH, label } from './patterns';

const SURNAMES =
  '王李张刘陈杨黄赵吴周徐孙马朱胡郭何高林罗郑梁谢宋唐许韩冯邓曹彭曾肖田董袁潘于蒋蔡余杜叶程苏魏吕丁任沈姚卢姜崔钟谭陆汪范金石廖贾夏韦付方白邹孟熊秦邱江尹薛闫段雷侯龙史陶黎贺顾毛郝龚邵万钱严覃武戴莫孔向汤常温康施文牛樊葛邢安齐易乔伍庞颜倪庄聂章鲁岳翟殷詹申欧耿关兰焦俞左柳甘祝包宁尚符舒阮柯纪梅童凌毕单季裴霍涂成苗谷盛曲翁冉骆蓝路游辛靳管柴蒙鲍华喻祁蒲房滕屈饶解牟艾尤阳时穆农司卓古吉缪简车项连芦麦褚娄窦戚岑景党宫费卜冷晏席卫米柏宗瞿桂全佟应臧闵苟邬边卞姬师和仇栾隋商刁沙荣巫寇桑郎甄丛仲虞敖巩明佘池查麻苑迟邝';

const DOUBLE_SURNAMES = ['欧阳', '司马', '上官', '诸葛'];

/** Surnames that mostly begin a word: "患者应禁用", "患者白蛋白", "产妇宫口". */
const WORD_STARTS = '应于曾常易查向和全时管康甘万华房白左安单成连麻焦项包解符关明阳边尚严谷迟凌宫窦';

/** A "given name" with one of these is more likely clinical wording: "患者高热，", "患者黄染，". */
const CLINICAL =
  '男女性岁月天周例名位某氏者患病孕产儿婴童龄往述诉因于在有无为以经入出院前后术中血压糖脂热痛咳喘肿瘤炎癌症率度量型级期次常烧吐泻晕昏迷疸肝肾心肺脑胃肠骨皮尿便汗急慢重轻高低多少昨今日时便胸腹头颈背腰年人染危钾';

/** With one of these it is wording even before a sex or an age: "患者房颤，男", "患者高血压，70岁". */
const IN_NO_NAME = '某年龄颤血热痛病症癌瘤疸钾钠钙磷镁氯酸液毒醒';

/** After a surname that begins words, these lead to the sex or the age: "患者常见于男性", "患者应在 50 岁". */
const PREPOSITIONS = '于在为';

/** After an age, these make it a limit or a time: "患者包括 65 岁以上者". */
const AFTER_AN_AGE = ['以上', '以下', '以后', '以前', '及以', '时'];

const PATIENT_LABELS = ['患者', '病人', '受检者'];

export const HONORIFICS = ['先生', '女士', '小姐', '阿姨', '大爷', '大妈', '奶奶', '爷爷', '老人', '师傅'];

export const SURNAME = either(...DOUBLE_SURNAMES, `[${SURNAMES}]`);

const SEX = '(?:[青中老]年)?[男女]性?';
const AGE = `\\d{1,3}(?:\\.\\d)?\\s*岁(?!${either(...AFTER_AN_AGE)})`;
const BETWEEN = '[\\s，,、（(/|]*';

/** "王建国因胸闷入院", but not "任何原因" or "文化因素". */
const BECAUSE = '(?<!原)主?因(?![素子])';

/** "〔" begins the mask of a number that stood right after the name. */
const END = `(?=[\\s，,。；;、（(/|〔\\d]|${BECAUSE}|[男女]性?(?!${IDEOGRAPH})|$)`;

const without = (characters: string) => `(?:(?![${characters}])${IDEOGRAPH})`;
const withSurname = (character: string, end = END) => `${SURNAME}${character}{1,2}?${end}`;
const plain = (end: string) => `(?![${WORD_STARTS}])${withSurname(without(CLINICAL + IN_NO_NAME), end)}`;
const withDots = (character: string) => `${character}{1,8}(?:·${character}{1,8}?){1,3}${END}`;

/** "阿依古丽·买买提". */
export const DOTTED_NAME = withDots(without('某'));

/** Reads as no clinical word. */
export const PLAIN_NAME = either(withDots(without(CLINICAL)), plain(END));

/** A name only if what follows it says so. */
const POSSIBLE_NAME = either(
  DOTTED_NAME,
  `(?![${WORD_STARTS}]${IDEOGRAPH}?[${PREPOSITIONS}]${END})${withSurname(without(IN_NO_NAME))}`,
);

const CONFIRMED_NAME = `${POSSIBLE_NAME}(?=${BETWEEN}${either(`${SEX}(?!${IDEOGRAPH})`, AGE)})`;

/** What counts as a name after a word for a person. */
export const NAME = either(DOTTED_NAME, PLAIN_NAME, CONFIRMED_NAME);

export const SEX_AND_AGE = BETWEEN + either(SEX + BETWEEN + AGE, AGE + BETWEEN + SEX);

const PATIENT = label(PATIENT_LABELS);
const NEXT_FIELD = `\\s+${IDEOGRAPH}{2,4}[:：]`;

/** A field also ends at a closing mark or an honorific, or at the next one without a blank: "患者：王建国性别：男". */
const FIELD_END = `(?=[）)】\\]”」*.-]|${either(...HONORIFICS)}|(?:性别|年龄|科室)[:：])`;

/** Where the label ends a longer word, as in "老年患者：", advice follows far more often than a name. */
const AFTER_BARE_LABEL = `(?<=(?<!${IDEOGRAPH})${PATIENT}${COLON})`;

const FIELD_NAME = either(
  NAME,
  plain(FIELD_END),
  `${POSSIBLE_NAME}(?=${NEXT_FIELD})`,
  // A form sets two characters as wide as three: "王　芳".
  `(?![${WORD_STARTS}])${SURNAME}${BLANK}+${without(CLINICAL + IN_NO_NAME)}(?!${IDEOGRAPH})`,
);

/** The label "患者" with a name after its colon; captures the label and the colon. */
export const PATIENT_FIELD = `(${PATIENT})(${COLON})${either(
  CONFIRMED_NAME,
  `(?=${IDEOGRAPH})${AFTER_BARE_LABEL}${FIELD_NAME}`,
)}`;
