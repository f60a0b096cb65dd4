/**
 * What tells a name from a word that begins like a surname. The characters were chosen on many published texts, which no
 * test here holds: add to them, but take none out.
 */

export const SURNAMES =
  '王李张刘陈杨黄赵吴周徐孙马朱胡郭何高林罗郑梁谢宋唐许韩冯邓曹彭曾肖田董袁潘于蒋蔡余杜叶程苏魏吕丁任沈姚卢姜崔钟谭陆汪范金石廖贾夏韦付方白邹孟熊秦邱江尹薛闫段雷侯龙史陶黎贺顾毛郝龚邵万钱严覃武戴莫孔向汤常温康施文牛樊葛邢安齐易乔伍庞颜倪庄聂章鲁岳翟殷詹申欧耿关兰焦俞左柳甘祝包宁尚符舒阮柯纪梅童凌毕单季裴霍涂成苗谷盛曲翁冉骆蓝路游辛靳管柴蒙鲍华喻祁蒲房滕屈饶解牟艾尤阳时穆农司卓古吉缪简车项连芦麦褚娄窦戚岑景党宫费卜冷晏席卫米柏宗瞿桂全佟应臧闵苟邬边卞姬师和仇栾隋商刁沙荣巫寇桑郎甄丛仲虞敖巩明佘池查麻苑迟邝';

export const DOUBLE_SURNAMES = ['欧阳', '司马', '上官', '诸葛'];

/** Surnames that mostly begin a word: "患者应禁用", "患者白蛋白", "产妇宫口". */
export const WORD_STARTS = '应于曾常易查向和全时管康甘万华房白左安单成连麻焦项包解符关明阳边尚严谷迟凌宫窦';

/** In an alias these begin a diagnosis more often than a name: "左乳肿块", "房扑", "车祸". */
export const DIAGNOSIS_STARTS = '左包房白关单全麻焦宫窦阳应查车农安严华';

/** In nobody's given name: "患者车祸，", "5床黄痰". */
const NEVER_NAMED =
  '祸坠击痰菌酞疹疡疮脓瘀痂痒痹瘫痉挛溃疝瘘痔疟疽癣酮酯锭苷碱酐唑啶嗪呋喹嘧哌嗜梗呕咽喉嗽鼾哮嗳吞噎噻膜肌腱肘腕踝肢趾疤瘢痣疣痘疖痈砸摔跌溺缢割戳爆炸跤竭狭窄漏裂插滴饿渴减诊讨苯氨氰汞斑肛胰膀睾腺胺醚咯碾轧烫缩脾酶臀伤衰胱脊舌腔剂咬撞踢蜇瘾颅粘黏碳氮扑颌腮胞髋髓椎肋瞳睫肿尿颈脂孕障肝肾肺脑胃肠胸疫磷镁氯压酰醛薯癜釉绦蛇痿虫块渗型状缺';

/** With one of these it is wording even before a sex or an age: "患者房颤，男", "患者高血压，70岁". */
export const WORDING = `某年龄颤血热痛病症癌瘤疸钾钠钙磷镁氯酸液毒醒${NEVER_NAMED}`;

/** With one of these it is more likely wording, where nothing else speaks for a name: "患者高热，", "患者黄染，". */
export const LIKELY_WORDING =
  '男女性岁月天周例名位某氏者患病孕产儿婴童龄往述诉因于在有无为以经入出院前后术中血压糖脂热痛咳喘肿瘤炎癌症率度量型级期次常烧吐泻晕昏迷疸肝肾心肺脑胃肠骨皮尿便汗急慢重轻高低多少昨今日时便胸腹头颈背腰年人染危钾';

/** An alias may be a diagnosis: "12床房颤", "高血压", "宫外孕". */
export const WORDING_IN_ALIAS = `颤血压病症疸炎癌瘤热痛咳喘烧衰梗塞疡疹肿伤折孕产术危钾钠钙糖脂龄毒染尿障缩肝肾肺脑胃肠胆骨胸腹颈男女岁块斑渗坠旧菌霉药酸膏乱滋癣肢件神细休处围葡${NEVER_NAMED}`;

/** Words that begin like a surname, but no name. */
export const NO_NAMES = [
  // Injuries.
  '高空 高速 高压 农药 农机 农民 车床 车门 车轮 雷暴 金属 石头 石板 石灰 石匠 沙子 柴油 马蜂 黄蜂 池塘 江边 路边 路面 路上 游泳 司机',
  // Findings and diagnoses.
  '张力性 张口 张嘴 高位 高度 高原性 高原肺 高流量 高浓度 高分化 高级别 高同型 高甘油 高三酰 高乳酸 高枕 高频 高球蛋白 高催乳 高泌乳 黄色 黄绿 黄稀 黄苔 黄体 黄韧带 金黄 金葡 石膏 石棉 石淋 马尾 马蹄 马鞍 毛玻璃 毛发 毛母 毛糙 毛刺 曲张 管饲 边缘 丛集 颜面 游走 游离 柏油 米汤 沙哑 沙眼 钱币 胡桃夹 胡乱 胡话 熊猫眼 冷汗 冷球 冷凝集 冷抗体 温抗体 屈曲 费力 霍乱 辛苦 窦速 窦缓 房速 房早 甘油 成人 连体 康复 关节 应激 戴镜 戴环 梅核气',
  // Germs and diseases under a foreign name.
  '鲍曼 沙门 沙雷 霍奇金 何杰金 柯萨奇 吉兰巴 吉兰-巴 韦格纳 韦尼克 范可尼 梅尼埃 梅克尔 米库利 尤文肉 尤文氏 席汉氏 席汉综 施万细 艾森曼 艾迪生 艾滋 高安动脉 高雪氏 唐氏 唐筛 费城 苗勒 黄曲 马拉色',
  // Drugs and food.
  '杜冷丁 丁卡因 莫西沙 雷贝拉 雷尼替 雷公藤 罗库 曲马多 舒巴坦 沙丁 沙库 米力农 金刚烷 金银花 马钱子 何首乌 汤药 艾灸 牛奶 牛肉 龙虾',
  // What patients and their families do.
  '商量 商议 商定 申请 谢绝 顾虑 顾及 施救 任何 尤其 毕竟 宁愿 路过 文盲 付费 付款 费用 周身 简单 余下',
].flatMap(words => words.split(' '));

/** These can be names, but count as one only where a sex or an age follows: "患者高达 18%". */
export const RARE_NAMES = '高达 高凝 高张 高声 高呼 舒适 舒服 舒畅 舒张 温和 冷静 冷漠'.split(' ');
