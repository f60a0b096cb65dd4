import { pattern } from '#/qc/rules/wording';

// The order of words in a pattern matters: of two words that begin at the same place, the first in the pattern wins.

export const ORGANS: readonly (readonly [name: string, words: RegExp])[] = [
  ['肾上腺', /肾上腺/],
  ['肺门', /肺门/],
  ['胸膜', /胸膜腔|胸腔|胸膜(?!下)|肋膈角/],
  ['肺', /两肺|双肺|左肺|右肺|肺野|肺叶|肺纹|肺内|上叶|中叶|下叶|舌段|肺(?!门)|COPD/],
  ['纵隔', /纵隔/],
  ['心脏', /心影|心脏|心包|心腔|[左右]心?[房室]|室间隔|[二三]尖瓣|主动脉瓣|肺动脉瓣/],
  ['乳腺', /双乳|两乳|左乳|右乳|乳腺|乳房/],
  ['胆管', /胆管/],
  ['肝', /肝(?!内外胆管|内胆管|外胆管|胆期)|HCC/],
  ['胆囊', /胆囊/],
  ['脾', /脾/],
  ['胰腺', /胰/],
  ['肾', /肾(?!上腺)/],
  ['输尿管', /输尿管/],
  ['膀胱', /膀胱/],
  ['盆腔', /盆腔|盆壁|子宫直肠[窝陷]|直肠子宫陷凹/],
  ['子宫', /子宫|宫腔|宫颈|宫体|宫底|宫角|内膜(?!片)|肌层|穹隆|阴道/],
  ['附件', /卵巢|附件/],
  ['前列腺', /前列腺|精囊/],
  ['腹膜后', /腹膜后|腹腔|肠系膜|[肝脾]周(?=[^，]{0,8}液)|膈下(?=[^，]{0,8}游离气体)/],
  ['血管', /主动脉|动脉(?!期)|冠脉|静脉(?!期)|血管(?!瘤)/],
  ['脊柱', /椎体|椎间盘|椎管|椎弓|椎?小关节|黄韧带|颈椎|胸椎|腰椎|骶椎|[CTLS]\d{1,2}(?=椎|[-/～~][CTLS]?\d)/],
  ['骨', /肋骨|骨质|胸骨|锁骨|肩胛|髂骨|股骨|骨盆/],
  ['甲状腺', /甲状腺/],
  ['脑', /脑|颅|基底节|丘脑|额叶|顶叶|颞叶|枕叶|半卵圆|放射冠/],
  ['胃肠', /结肠|直肠|乙状|小肠|肠管|阑尾|回盲|胃/],
  ['耳', /中耳|内耳|乳突|鼓室|听小骨/],
  ['鼻窦', /上颌窦|筛窦|额窦|蝶窦|鼻窦/],
  ['垂体', /垂体/],
  ['淋巴结', /淋巴结/],
];

/** Parts of organs, one row per organ. A lesion lies in one part only. Words that fit two parts stand in both. */
export const EXCLUSIVE_PLACES: readonly (readonly RegExp[])[] = [
  [/上[中下、及]*[叶肺]|肺尖|舌/, /中[上下、及]*叶|(?<!膜)下肺|舌/, /(?<!膜)下[上中、及]*[叶肺]/],
  [/额/, /颞/, /顶/, /枕/, /基底节|丘脑|放射冠|半卵圆|脑室旁/, /小脑|脑干|脑桥/],
  [/胰头/, /胰[体尾]/],
  [/胃[窦体底壁]/, /阑尾|回盲|升结肠/, /降结肠|乙状|直肠/],
  [/宫颈/, /宫[底体]|肌层/],
];

/** A changed density or echo: "密度弥漫性减低". 增强扫描 (contrast scan) is excluded, because it is an examination. */
const CHANGED_DENSITY = '(?:密度|回声)[^，。；未无没]{0,8}?(?:减低|降低|增高|增强(?!扫描|检查|后|[CM]))';

/** A low density. The oedema around a haemorrhage is excluded, because it is no sign of an infarct. */
const LOW_DENSITY = '(?<!周[围边][^，。；]{0,6})低密度(?!水肿)';

/** Words that make a finding abnormal. */
export const SIGN_WORDS = new RegExp(
  [
    '结节|肿块|包块|团块|占位|肿物|软组织影|稍?[高低等]密度[影灶]?',
    CHANGED_DENSITY,
    '密度减|密度降|密度增|钙化|斑块|增粗|增厚|增大|肿大|饱满|扩[张大]|增宽|狭窄',
    '变窄|闭塞|积[液血脓气]|液性|阶梯状|网格|条索|纤维|斑片|片状影|磨玻璃|实变|渗出',
    '囊性|囊状|囊肿|囊样|纳囊|结石|移位|滑脱|滑移|骨折|术后|切除|缺如|强化灶',
    '异常强化|不均匀强化|早期强化|强化影|粘连|高信号|低信号|异常信号|膨出|突出|偏移',
    '疝|肌桥|憩室|突起|血栓|水肿|出血|梗死|萎缩|体积[^，。；不]{0,8}小|变薄',
    '骨质增生|骨赘|毛刺|分叶|空洞|气胸|迂曲|冗长|欠均匀|不均匀(?!致密)|欠规则',
    '不规则|境界不清|边界不清|模糊|强回声|无回声|低回声|夹层|栓塞|血肿|穿孔',
    '游离气体|脊髓压迫|密度影|密度灶|软组织密度|索条|粟粒|致密影|致密灶|团片',
    '骨质破坏|高回声|混合回声|充盈缺损|内膜片|真假两?腔|无肺纹理',
    '皮质(?:连续性)?中断|连续性中断|不连续|信号增高|毛糙|比例失调|透亮[线影]',
    '透亮度增|变扁|楔形变|椎体[^，。；]{0,4}压缩|破裂|骨片|不张|膨胀不全|积水',
    '(?:集合系统|肾盂|肾盏)分离|长T[12]|肋膈角[^，]{0,4}变钝',
    '(?<=头皮.{0,5})肿胀|反流|断裂',
  ].join('|'),
  'g',
);

/** Beginnings of a clause that only gives the place, size or density of the lesion before it: "左肺下叶约7mm". */
export const CONTINUATION =
  /^(?:位于|见于|[左右]肺(?![^伴]*(?:结节|[肿团]块|[影灶]))[^见]*\d|其中|大小|直径|长径|短径|范围|CT值|边界|边缘|内见|内部|呈|增强|密度|信号|约|骨质增生|骨质硬化)/;

/** Words that say which of several lesions is the largest, or where most of them lie: "右肺上叶者较大", "以左肺下叶为著". */
export const LARGEST =
  /^(?:其中)?(?:较大|最大|大者)|为[著甚重主多]|[者叶极段侧区限盏肺肾乳膝髋](?:[较最]大|(?:较[多重]|明显|显著)(?=$|[）)]))/;

export const MINOR_FINDING = /许莫|Schmorl|条索|索条|纤维|网格|钙化|术后|迂曲|冗长|纳囊/;

/** Minor findings that become important beside an aggravating word: "钙化斑块，管腔狭窄约80%" (plaque with a stenosis). */
export const MINOR_ONLY_ALONE = /钙化|纤维|网格/;
export const AGGRAVATING = /狭窄(?!不明显)|变窄|闭塞|扩张|增宽|瘤|实变|磨玻璃|蜂窝|破坏|突出|撕裂|断裂|簇|多形性|段样/g;

/** Signs that a report's conclusions must always mention. */
export const GRAVE_SIGN = /充盈缺损|内膜片|真假两?腔|气胸|游离气体|血肿|出血|夹层|栓塞|血栓/;

/** Words for a mass. A cyst (囊性团块) and a stone (强回声团块) are excluded. */
export const MASS_WORDS = /(?<!囊性|无回声|强回声)(?:肿块|肿物|团块|占位(?!效应))/g;

/** Words for a nodule. A calcified one is excluded, and so is Schmorl's node (许莫氏结节), a dent in a vertebra. */
export const NODULE_WORDS = /(?<!钙化|许莫氏?|Schmorl(?:'s)?\s*)结节(?!状钙化)/g;

/** Words for a tumour. "CA" and "MT" count only alone: RCA is an artery, IMT a thickness, and CA125 a blood test. */
export const TUMOUR_WORD = /肿块|肿物|团块|占位|瘤|癌|恶性|复发|HCC|(?<![A-Za-z])(?:MT|C[Aa])(?![A-Za-z]|-?\d\d)/;

/** Soft tissue of the head. A haematoma in this tissue doesn't explain blood inside the skull. */
export const OUTSIDE_SKULL = '(?:头皮|皮下|帽状腱膜|软组织)';

/** Diagnoses that may mean a mass, but may also mean another finding in the same organ. */
export const MASS_DIAGNOSIS = /病变|病灶|脓肿|血肿|出血|结核|转移/;

/** Words that are quoted from a finding to show why it supports a conclusion. */
export const DESCRIPTOR_WORDS =
  /积液|液性|迂曲冗长|境界不清|边界不清|异常信号|欠均匀|低密度|高密度|稍低密度|稍高密度|乏强化|无强化|不均匀强化|早期强化|水样|钙化|斑块|网格样|网格|条索|纤维|增粗|增厚|结节|突起|变窄|长T1|长T2|T2WI高信号|T2W高信号|囊状|斑点状|类圆形/g;

/** A diagnosis and the signs that support it. `hint` tells the doctor which signs the findings should describe. */
export type DiseaseSigns = { diagnosis: RegExp; signs: RegExp; hint: string };

export const CYST: DiseaseSigns = {
  diagnosis: /囊肿|囊性|纳囊/,
  signs: /囊|低密度|液性|水样|长T1|长T2|无强化|乏强化|无回声|T2WI高信号|T2W高信号/,
  hint: '低密度 / 水样密度、无强化',
};

export const DISEASE_SIGNS: readonly DiseaseSigns[] = [
  CYST,
  { diagnosis: /结石/, signs: /结石|高密度|致密|强回声|充盈缺损|低信号/, hint: '高密度影、强回声或充盈缺损' },
  {
    diagnosis: /动脉(?:粥样)?硬化|粥样硬化|钙化|斑块/,
    signs: /钙化|斑块|致密|高密度|中膜[^，]{0,4}增厚/,
    hint: '管壁钙化或斑块',
  },
  { diagnosis: /陈旧|纤维灶/, signs: /条索|索条|纤维|钙化|陈旧|致密/, hint: '条索、纤维或钙化灶' },
  { diagnosis: /放疗后/, signs: /网格|纤维|条索|实变|放疗/, hint: '照射野内网格样、条索或纤维化改变' },
  { diagnosis: /术后/, signs: /术后|切除|缺如|吻合/, hint: '术后改变的描述' },
  { diagnosis: /滑脱/, signs: /移位|滑脱|滑移/, hint: '椎体移位程度' },
  { diagnosis: /结节/, signs: /结节|低密度[影灶]|[低等高]回声|混合回声|囊实性/, hint: '结节的部位、大小、密度' },
  {
    diagnosis: /肿块|占位|肿瘤|癌|转移|恶性|HCC/,
    signs: /[肿包团]块|回声团|样突起|占位|结节|肿物|软组织|强化|破坏|低密度[灶影]|增[厚粗]/,
    hint: '病灶大小、边界、强化方式',
  },
  {
    diagnosis: /积液|胸水|腹水/,
    signs: /积液|液性|液体|脑脊液|无回声|变钝|外高内低|肋膈角消失|髌上囊/,
    hint: '液性密度 / 信号',
  },
  { diagnosis: /增粗/, signs: /增粗|增厚|结节/, hint: '形态增粗的描述' },
  { diagnosis: /增厚/, signs: /增厚/, hint: '增厚部位与厚度' },
  { diagnosis: /肿大|增大|脾大/, signs: /肿大|增大|饱满/, hint: '大小测量' },
  { diagnosis: /腺肌/, signs: /肌层增厚|增厚|异常信号/, hint: '肌层增厚、境界不清的异常信号' },
  { diagnosis: /息肉/, signs: /突起|结节|隆起|高回声/, hint: '突起或结节样病灶' },
  { diagnosis: /粘连/, signs: /变窄|粘连|牵拉/, hint: '腔隙变窄或牵拉' },
  { diagnosis: /肌瘤/, signs: /结节|肿块|低回声|低信号|等密度|稍低密度/, hint: '结节或肿块' },
  {
    diagnosis: /(?<!关节|牙周)炎|感染/,
    signs: /斑片|片状|渗出|实变|磨玻璃|模糊|增[厚大]|壁[^，]{0,2}厚|水肿|毛糙|弥漫|填充|索条|条索|脓|长T2/,
    hint: '渗出、实变等炎性征象',
  },
  { diagnosis: /气胸/, signs: /气胸|气体|无肺纹理|压缩/, hint: '胸膜腔积气、肺组织压缩' },
  { diagnosis: /骨折/, signs: /骨折|断裂|不连续|中断|透亮[线影]|变扁|楔形变|压缩|骨片/, hint: '骨皮质中断' },
  { diagnosis: /脂肪肝/, signs: pattern()`${CHANGED_DENSITY}|低于脾`, hint: '肝实质密度减低' },
  { diagnosis: /扩张|动脉瘤/, signs: /扩张|增宽|瘤/, hint: '管径测量' },
  { diagnosis: /曲张/, signs: /曲张|迂曲|扩张/, hint: '血管迂曲扩张' },
  { diagnosis: /积水/, signs: /积水|扩[张大]|分离/, hint: '集合系统扩张' },
  { diagnosis: /不张|膨胀不全/, signs: /不张|膨胀不全|体积缩小/, hint: '肺叶体积缩小' },
  {
    diagnosis: /(?<!非|肥厚[型性]?|心肌病.?|流出道)梗阻(?!性肥厚)/,
    signs: /梗阻|扩张|增宽|积气|阶梯状/,
    hint: '近端扩张',
  },
  {
    diagnosis: /肝硬化/,
    signs: /比例失调|萎缩|体积缩小|不规则|波浪|锯齿|增宽|[不欠]光滑/,
    hint: '肝叶比例失调、表面不光滑',
  },
  { diagnosis: /脑萎缩|老年性?脑/, signs: /萎缩|增宽|扩[张大]/, hint: '脑沟、脑室增宽' },
  { diagnosis: /(?<!脑)萎缩/, signs: /萎缩|体积|变薄/, hint: '体积缩小' },
  {
    diagnosis: /白质(?:疏松|变性)|脱髓鞘/,
    signs: pattern()`${CHANGED_DENSITY}|${LOW_DENSITY}|高信号|长T2`,
    hint: '白质密度减低或 T2WI 高信号',
  },
  { diagnosis: /撕裂|断裂/, signs: /撕裂|断裂|中断|高信号|信号增高/, hint: '连续性中断或信号增高' },
  {
    diagnosis: /挫伤|损伤|水肿/,
    signs: /挫伤|损伤|斑片|片状|渗出|模糊|增粗|水肿|高信号|信号增高|长T2/,
    hint: '斑片影或水肿信号',
  },
  { diagnosis: /异常信号/, signs: /信号|长T[12]/, hint: '信号改变' },
  {
    diagnosis: /退行|退变|骨性?关节[炎病]/,
    signs: /骨质增生|骨赘|变窄|突出|膨出|退变|变尖|钙化|增厚/,
    hint: '骨质增生、间隙变窄等',
  },
  { diagnosis: /突出|膨出/, signs: /突出|膨出/, hint: '椎间盘突出 / 膨出的节段与程度' },
  { diagnosis: /狭窄/, signs: /狭窄|变窄/, hint: '狭窄部位与程度' },
  {
    diagnosis: /梗死|梗塞|缺血/,
    signs: pattern()`${LOW_DENSITY}|梗死|长T1|长T2|弥散受限|高信号|楔形`,
    hint: '相应密度 / 信号改变',
  },
  { diagnosis: /迂曲|冗长/, signs: /迂曲|冗长/, hint: '走行迂曲冗长' },
  {
    diagnosis: pattern()`出血|积血|(?<!${OUTSIDE_SKULL}.{0,2})血肿`,
    signs: /出血|积血|血肿|高密度|混杂密度|[强高]回声|新月形/,
    hint: '高密度或混杂密度影',
  },
  {
    diagnosis: pattern()`${OUTSIDE_SKULL}.{0,2}血肿`,
    signs: pattern()`${OUTSIDE_SKULL}|肌|颅板?外`,
    hint: '软组织肿胀或高密度影',
  },
  { diagnosis: /栓塞|[血癌瘤]栓|PVTT/, signs: /栓|充盈缺损|低回声/, hint: '管腔内充盈缺损或低回声' },
  { diagnosis: /夹层/, signs: /夹层|内膜片|真假两?腔/, hint: '内膜片、真假腔' },
  { diagnosis: /穿孔|气腹/, signs: /穿孔|游离气体|积气|透亮影/, hint: '游离气体' },
  { diagnosis: /淋巴结.{0,4}转移/, signs: /淋巴结/, hint: '淋巴结的部位与大小' },
  {
    diagnosis: /(?<!动脉|肌|肿|室壁)瘤/,
    signs: /肿块|占位|结节|团块|肿物|回声|密度|信号|破坏|隆起/,
    hint: '结节或肿块',
  },
  { diagnosis: /增生/, signs: /增生|增大|增粗|增厚|结节|不均|骨赘|变尖/, hint: '增大、增厚或回声、信号不均' },
  { diagnosis: /受压|压迫/, signs: /受压|压迫|推移/, hint: '受压的部位' },
  { diagnosis: /中线.{0,4}[移偏]/, signs: /中线.{0,8}[移偏]/, hint: '中线移位的方向与距离' },
  { diagnosis: /坏死/, signs: /坏死|地图样|双线征|塌陷|无强化/, hint: '坏死区的范围与信号' },
  { diagnosis: /骨质疏松/, signs: /疏松|密度[^，]{0,4}减低/, hint: '骨质密度减低' },
  { diagnosis: /肺动脉高压/, signs: /肺动脉[^，]{0,6}(?:增宽|增粗|扩张)|反流/, hint: '肺动脉增宽' },
  { diagnosis: /肺气肿|COPD/, signs: /肺气肿|透亮/, hint: '透亮度增高' },
];

/** Conclusions, with findings that support them by a value or plain words: a spleen of 52 mm for 脾大 (enlarged). */
export const PLAIN_EVIDENCE: readonly (readonly [conclusion: RegExp, findings: RegExp])[] = [
  [/活胎|[单双]胎|宫内(?:早孕|妊娠)/, /胎[儿心位]|胎芽|胚芽|孕囊|心管搏动/],
  [/支气管炎|慢支/, /纹理[^，。；]{0,4}(?:增[多粗]|紊乱)/],
  [/脾大/, /脾.{0,4}厚约?\s*(?:[4-9]\d(?:\.\d)?\s*mm|[4-9](?:\.\d)?\s*cm)/],
  [/脂肪肝/, /反相位.*减低/],
  [/乳腺增生/, /紊乱|豹纹/],
  [/肝硬化/, /波浪|锯齿/],
  [/(?:膀胱|子宫|直肠)[^，]{0,4}(?:膨出|脱垂)/, /耻骨联合|参考线/],
  [/肾[^，]{0,8}小(?=[，（(]|$)/, /肾(?:大小|长径?)[^，\d]*\d/],
  [/切除|术后/, /未显示(?!异常)|未探及(?:胆囊|子宫|卵巢|脾|$)/],
  [/闭塞/, /未显影|未(?:探及|见)[^，]{0,4}血流/],
  [/胎盘低置|前置胎盘/, /内口/],
  [/羊水[偏过]?少/, /羊水[^，\d]*(?:[0-2](?:\.\d+)?\s*cm|(?<=指数[^，\d]*)[0-8](?!\d))/],
  [/肺动脉高压/, /肺动脉收缩压[^，\d]*(?:3[5-9]|[4-9]\d|1\d\d)/],
  [/狭窄/, /开放受限|幽门肌层?厚[^，\d]*(?:[3-9]|0\.[3-9])|花色|PSV[约：:\s]*[2-9]\d\d|Vm[约：:\s]*[1-9]\d\d/],
  [/骨质疏松/, /T\s*值[^，\d]*[-−－](?:2\.[5-9]|[3-9])/],
  // Nuclear medicine: findings that only say how much tracer an organ takes up can support all these conclusions.
  [
    /代谢|转移|癌|缺血|梗死|栓塞|灌注|功能|退行/,
    /浓聚|稀疏|放射性缺损|(?:摄取|灌注)[^，]{0,4}(?:增高|减低)|显影(?:浅淡|延迟)/,
  ],
  [/(?:收缩|舒张)功能/, /EF|射血分数|E\/A/],
  [/左心?房[^，]*[增扩]大/, /左心?房[^，。；\d]{0,10}(?:3[6-9]|[4-9]\d)/],
  [/左心?室[^，]*[增扩]大/, /左心?室[^，。；\d]{0,12}[5-9]\d/],
  [/室间隔[^，]*增厚/, /室间隔[^，。；\d]{0,6}(?:1[1-9]|2\d)/],
];
