/**
 * Lists of characters and words by which the app recognises people's names, to hide them before a text leaves the
 * phone. The lists of single characters were chosen with many published texts that the tests don't contain: add
 * characters, but never remove one.
 *
 * If the app hides a word that is no name, add the word to the first of these lists that fits:
 * - `WORDS_AFTER_SURNAMES`: the word comes after a character that only looks like a surname: 建立 (set up) in "患者应建立".
 * - `NEVER_NAMES`: no person has this name: 蒙脱石 (a drug).
 * - `RARE_NAMES`: hardly any person has this name. The word counts as a name only before a sex or an age: "沈阳，男，50岁".
 * - `DRUGS_LIKE_NAMES`: some people have this name. It is a drug if 过敏 (allergy), 能用吗 (may it be given?) or a dose
 * follows.
 * - `AMBIGUOUS_NAMES`: some people have this name, but beside a bed or an age it is a word: 吴忠 is a city in "男，56岁，吴忠".
 */

export const SURNAMES =
  '王李张刘陈杨黄赵吴周徐孙马朱胡郭何高林罗郑梁谢宋唐许韩冯邓曹彭曾肖田董袁潘于蒋蔡余杜叶程苏魏吕丁任沈姚卢姜崔钟谭陆汪范金石廖贾夏韦付方白邹孟熊秦邱江尹薛闫段雷侯龙史陶黎贺顾毛郝龚邵万钱严覃武戴莫孔向汤常温康施文牛樊葛邢安齐易乔伍庞颜倪庄聂章鲁岳翟殷詹申欧耿关兰焦俞左柳甘祝包宁尚符舒阮柯纪梅童凌毕单季裴霍涂成苗谷盛曲翁冉骆蓝路游辛靳管柴蒙鲍华喻祁蒲房滕屈饶解牟艾尤阳时穆农司卓古吉缪简车项连芦麦褚娄窦戚岑景党宫费卜冷晏席卫米柏宗瞿桂全佟应臧闵苟邬边卞姬师和仇栾隋商刁沙荣巫寇桑郎甄丛仲虞敖巩明佘池查麻苑迟邝傅洪赖阎萧丘郁储荆辜屠匡栗燕冀桓湛禹狄茅嵇楚茹晋冼阚奚邸郜郦濮蔺杭亓逄缑仝佴昝虢乜晁芮逯隗郗郄訾仉蹇谯禤';

export const DOUBLE_SURNAMES = '欧阳 司马 上官 诸葛 司徒 慕容 尉迟 夏侯 皇甫 令狐 公孙 申屠 端木 轩辕'.split(' ');

/** The characters of names that have no surname: "古丽娜尔", "阿里木江", "次仁卓玛". */
export const SURNAMELESS_NAME_CHARACTERS =
  '阿艾巴买木提吐尔逊古丽娜热依汗努江孜再迪达吾斯卡帕沙克肉尼亚赛麦合力别扎西才旦卓玛顿珠次仁格桑央宗特日乌云其里兰叶图苏曼夏哈萨那拉加洛多吉措旺姆德';

/** Characters that are common in given names and rare in drugs, diseases and findings. */
export const GIVEN_NAME_CHARACTERS =
  '伟强磊军勇杰涛明超平刚辉鹏华飞波斌浩建国志文德海林永春东荣福祥成宏峰庆金玉宝生民龙俊忠新江山光清安长富贵根胜利兴旺发财禄喜来顺仁义礼智信孝诚贤良善敬正毅坚康健宁泰昌盛隆茂树森松柏栋才学书诗乐琴芳娜敏静秀英丽娟艳玲霞红燕萍桂珍淑兰凤洁梅琳素云莲真雪爱妹香月莺媛瑞凡佳嘉琼勤贞莉娣叶璧璐娅琦晶妍茜秋珊莎锦黛青倩婷姣婉娴瑾颖露瑶怡婵雁蓓仪荷丹蓉眉君蕊薇菁梦岚婕馨瑗琰韵园咏卿聪澜毓悦昭冰琬茗羽希欣滢筠柔竹晓欢霄枫芸菲寒伊亚宜可舒影荔枝思子梓涵轩宇雨晨曦睿泽洋博皓昊天一诺依彤嫣琪心若汐宸铭熙晴雅奕辰霖恩萱紫桐晗煜祺彬钰淇程骏翔凯恒立元世克绍继先祖宗耀传广厚培振邦定保家兵武威雄虎彪豹麟鹤鸿腾跃进升远阳旭星亮满小大中连战维佩珮翠银钢锋锐炎焱炜焕煌然照湘汉洪浪潮润淼源泉滨坤堂木杨柳榕槐李梨棠楠朴乾昆岭岳峦崇巍岩石磐嵩巧慧灵娥娇嫦婧姝妮美三四五千万鑫垚珂珏玮玥玫玟瑜瑛琨璇璞玺瑰钧铮钦铨延廷达迪迎遥逸迅尚尊谦廉俭努力展功勋怀忆久友朋和协亲佑侠俏仲季任冠冬夏曙曼晟景暄昕昂旻映洵淳渝溪潇瀚帆帅师庄纲纯绪绮禧祯禹禾穗笑耿耕航艺芊芝苗茵荃莹菊萌葵蕾虹蝶裕豪赞赐路辅陆陶雯靓靖韬颜驰骁魁鲁鹃麒麦娃巴益全甫臣方珠琛彦霜沛沐沁柯炳铁启士水弟妞娘囡双权锁柱栓狗桃杏花卫向援朝丰乔乃亨京仕伦伯侃俐倪傲儒兆兢冉冲凌励劲勉卓南厉吉哲唯喆圣坡夫奇奎奋好妙如姗姿娈娉娓娱媚嫚守宽宾尉岗峥川幸应弘彩彭征徽忍念恬恺悠惠愉慈懿扬承抒抗拓挺捷敖斯斗施朗望杭栩格桦梁楚榜欧歆沈沙津浦涌渊湖滔漫炫烨焰爽珺班琅瑄璟甜畅登皎盈知硕祎秉科秦章笛筱纬绣绿罗群翌翰肖育胤舜芙芬芷苑苹茹莘菀菡萧葛蔓蔚蕙藻蘅许谊谨象贺贻轶迁郁郑钊铃铎镜闽闻阁阔陵隽雷霁霓霏韶项顾风骅高鲲鸣黎鼎齐占招仙儿予初之其有从少震复壮允宣恭慎牧献桥唐庚竟翼襄豫赫策灿佐尧桢惟默温宋傅渠穆纪圆碧丝鹿丞寅慕斐璋琏旗誉男丕宪敦昱俪琍霆淮亭侯寿贯鲍吴周陈范锟铸垒嵘峙岱屹峪崧嶂帼幼弼彧循忱恕惜慨憬懋戈旋旖昀昉昳晌晞晧晰暖暮曜朔朵杉柠栎桔梧棣棉椿槿樱殿沄沅沂沫泊泓泗泠洛洢涓涟渔湛溢滟漪漾潼澄澍濛濡炅炘烁烽煊煦熠燊燚珅珣珩珞琇琎琲瑀瑷璎瓅甄甯畴皑盼睦矜祁祉祐祗禛秆稚稷竣竺筝箐箫纾纶绘绚绡绯绾缇缈缤羲翀翎翕翘翚翡翱耘聆舫艾艿芃芍芎芮芽荞荧莅莞莠菏菖萤葆葳蒋蒽蓁蔡蕃蕴薰藏衍衡裴诠诩诵谌谚赟赢跻辙郅郦郎钏钗钟钥铄铠镕镖阑阙陌雏霈霍靥鞠韦韫飏飒饶馥駿骊骋骐骢骥鲜鸢鸥鸽鹂鹊鹭黍黠阿土火苏仓存二公太通本同则理设放革农拥鱼芹芒晖语牛百九十品必原舟基声晋童剑墨歌棋拴砚央桑樵渭灏玄皋砺竞笙粟肃臻菱蔷薪蒙逊遵苓颉毛河令庭繁';

/** Surnames that are usually the first character of another word: 应 (should) in "患者应禁用", 白 in 白蛋白 (albumin). */
export const WORD_STARTS = '应于曾常易查向和全时管康甘万华房白左安单成连麻焦项包解符关明阳边尚严谷迟凌宫窦';

/**
 * Characters that are used almost only in names. They show that the character before them is a surname: 康 in "患者康秀英",
 * although 康 usually begins words such as 康复 (recovery).
 */
export const NAME_ONLY_CHARACTERS =
  '伟芳磊婷娜娟秀玲艳霞燕莉萍琳琼莹倩雯颖娇妍淑蓉杰勇斌鹏涛浩俊轩涵梓怡霖彤丽凤梅璐瑶媛瑾琪琦瑛瑜彬煜睿骏鑫炜娥辉';

/** Characters that often begin a given name of two characters: 建国 shows that 康 is a surname in "患者康建国". */
export const GIVEN_NAME_STARTS = '建国志桂玉晓佳卫爱';

/** Words that look like a given name but are none: 建立 (set up) in "患者应建立静脉通路", 桂林 (a city) in "患者于桂林确诊". */
export const WORDS_AFTER_SURNAMES =
  '建立 建设 建成 建好 国家 国民 国学 国语 桂圆 桂枝 桂花 桂苓 桂芍 玉竹 卫生 爱好 爱惜 爱美 爱笑 爱子 志清 芳香 艳阳 辉瑞 毓婷 燕麦 凤梨 杨梅 梅花 青梅 卫辉 涵江 建德 建阳 建水 建宁 建湖 建昌 桂林 桂平 桂阳 桂东 玉林 玉树 玉溪 玉山 丽江 丽水 瑞丽 凤阳 凤翔 凤庆 秀山 琼海 霞浦 桐梓 梓潼 志丹 来凤 丹凤 凤山 辉南'.split(
    ' ',
  );

/**
 * Surnames that usually begin another word, even if a sex and an age follow, as after a patient's name: 左 (left) in
 * "左耳聋，男，50岁" (deaf in the left ear).
 */
export const SURE_WORD_STARTS = '应查时和麻项包解符明边左单';

/**
 * Characters that can be surnames, but usually begin a diagnosis in a patient's short name: 左 (left) in "左乳肿块" (breast
 * lump), 车 (car) in "车祸" (car accident).
 */
export const DIAGNOSIS_STARTS = '左包房白关单全麻焦宫窦阳应查车农安严华';

/** Characters that no given name has: 祸 in "患者车祸" (car accident), 痰 in "5床黄痰" (sputum). */
const NEVER_IN_NAMES =
  '祸坠击痰菌酞疹疡疮脓瘀痂痒痹瘫痉挛溃疝瘘痔疟疽癣酮酯锭苷碱酐唑啶嗪呋喹嘧哌嗜梗呕咽喉嗽鼾哮嗳吞噎噻膜肌腱肘腕踝肢趾疤瘢痣疣痘疖痈砸摔跌溺缢割戳爆炸跤竭狭窄漏裂插滴饿渴减诊讨苯氨氰汞斑肛胰膀睾腺胺醚咯碾轧烫缩脾酶臀伤衰胱脊舌腔剂咬撞踢蜇瘾颅粘黏碳氮扑颌腮胞髋髓椎肋瞳睫肿尿颈脂孕障肝肾肺脑胃肠胸疫磷镁氯压酰醛薯癜釉绦蛇痿虫块渗型状缺片';

/** A word with one of these characters is never a name, even before a sex or an age: 颤 in "患者房颤，男" (fibrillation). */
export const ALWAYS_CLINICAL = `某年龄颤血热痛病症癌瘤疸钾钠钙磷镁氯酸液毒醒${NEVER_IN_NAMES}`;

/**
 * Characters that are rare in names. In most places, a word with one of them is no name. Between 患者 (patient) and a sex
 * or an age, such a word is a name: "患者李童，男".
 */
export const MOSTLY_CLINICAL =
  '男女性岁例位某氏者患病孕产儿婴童龄往述诉因于入院后术血压糖脂热痛咳喘肿瘤炎癌症率度量型级期次烧吐泻晕昏迷疸肝肾肺脑胃肠骨皮尿便汗急慢轻低昨胸腹头颈背腰染危钾';

/**
 * Characters that are more common in other words than in names. If no sex or age follows, a word with such a character
 * is usually no name: 余无 (otherwise no) in "患者余无发热".
 */
export const OFTEN_CLINICAL = `${MOSTLY_CLINICAL}月天中心高年人时今日有为在出前少名周无以经常重多`;

/** Characters that belong to a diagnosis in a patient's short name: 颤 in "12床房颤" (atrial fibrillation). */
export const CLINICAL_IN_ALIAS = `颤血压病症疸炎癌瘤热痛咳喘烧衰梗塞疡疹肿伤折孕产术危钾钠钙糖脂龄毒染尿障缩肝肾肺脑胃肠胆骨胸腹颈男女岁块斑渗坠旧菌霉药酸膏乱滋癣肢件神细休处围葡${NEVER_IN_NAMES}`;

/** Words that begin with a surname but are no names. The first characters are enough: "安宫" also excludes 安宫牛黄丸. */
export const NEVER_NAMES = [
  // Injuries.
  '高空 高速 高压 农药 农机 农民 车床 车门 车轮 雷暴 金属 石头 石板 石灰 石匠 沙子 柴油 马蜂 黄蜂 池塘 江边 路边 路面 路上 游泳 司机 高处 高温 高台 高墙 高楼 高架 高层 高铁 高炉 高跟 冷水 冷气 冷冻 冷藏 冷库 冷空气 冷风 雷电 雷劈 雷管 沙土 沙堆 柴刀 柴火 柴草 车上 车内 车间 车库 车站 车厢 车把 车架 车辆 车速 车窗 车胎 车底 农村 农田 农场 农活 农具 农妇 农用 农家 田间 田里 田地 田边 石油 石材 石墙 石碑 石块 石子 石磨 陶瓷 马路 马车 路口 路旁 路途 池水 池边 江水 江面 席间 桑拿 温水 温室 牛角 牛虻 牛蛙 黄鳝 黄鼠狼 仇杀 商场 商店 夏季 周末 司炉 游乐 武器 胡蜂 武警 顾客 汤泼 戴口罩 戴面罩 马桶 沙发 沙尘 游船 龙舟赛 龙卷 田径 武术 武装 马拉松',
  // Findings and diagnoses.
  '张力性 舒张功 张口 张嘴 高位 高度 高原性 高原肺 高流量 高浓度 高分化 高级别 高同型 高甘油 高三酰 高乳酸 高枕 高频 高球蛋白 高催乳 高泌乳 黄色 黄绿 黄稀 黄苔 黄体 黄韧带 金黄 金葡 石膏 石棉 石淋 马尾 马蹄 马鞍 毛玻璃 毛发 毛母 毛糙 毛刺 曲张 管饲 边缘 丛集 颜面 游走 游离 柏油 米汤 沙哑 沙眼 钱币 胡桃夹 胡乱 胡话 胡言 熊猫 罗圈 高瘦 黄瘦 方脸 屈腿 曲面 冷汗 冷球 冷凝集 冷抗体 温抗体 屈曲 费力 霍乱 辛苦 窦速 窦缓 房速 房早 甘油 成人 连体 康复 关节 应激 戴镜 戴环 梅核气 毛囊 毛细 毛孔 毛茸 黄褐 黄白 颜色 涂片 范围 钟摆 曲线 曲霉 周围 周边 石墨 石蜡 石化 麦粒 米粥 米粒 方形 庞大 辛辣 蒙眬 蒙住 胡须 胡茬 古怪 冷淡 冷敷 叶片 陈旧 高倍 高蛋白 高热量 高风险 高分子 高等 高估 高亢 金色 蓝色 史密斯 柯莱斯 柯雷 高信号 高回声 高弓足 高分辨 高分档 屈光 屈膝 黄视 黄区 石瘕 方肩 霍奇 余同 冷湿',
  // Germs and diseases whose foreign names begin with a Chinese surname: 鲍 in 鲍曼 (baumannii).
  '鲍曼 沙门 沙雷 何杰金 柯萨奇 吉兰巴 吉兰-巴 韦格纳 韦尼克 范可尼 梅尼埃 梅克尔 米库利 尤文肉 尤文氏 席汉氏 席汉综 施万细 艾森曼 艾迪生 艾滋 高安动脉 霍夫曼 霍纳 鲍温 鲍恩 高雪氏 唐氏 唐筛 费城 苗勒 黄曲 毛霉 马拉色',
  // Drugs and food.
  '杜冷丁 丁卡 苏打 艾司 孟鲁 雷贝拉 雷尼替 雷公藤 罗库 曲马多 舒巴坦 沙丁 沙库 米力农 金刚烷 金银花 马钱子 何首乌 汤药 艾灸 牛奶 牛肉 龙虾 党参 黄芪 黄花菜 黄豆 黄酒 黄瓜 黄鱼 黄油 吴茱萸 芦荟 芦笋 龙葵 龙眼 高粱 金针 金霉素 金枪鱼 石榴 米饭 米粉 麦片 汤面 牛排 牛油 毛蚶 马齿苋 马鞭草 冷饮 冷食 冷菜 文蛤 涂料 颜料 沙棘 柴胡 黄连 黄芩 黄柏 黄精 黄药 葛根 麦芽 龙胆 石斛 石菖蒲 苏子 苏合香 路路通 高良姜 金钱草 金樱子 米索 米诺 温胆 毛地黄 叶黄素 牛黄 秦艽 鲁米那 雷沙吉 雷珠单 雷莫芦 金诺芬 金水宝 胡萝卜 胡椒 夏枯草 姜黄 姜汤 丁硼 丁溴 费森 费尔 贺普丁 贺维力 古拉定 曲妥珠 舒必利 舒利迭 舒普深 唐草 商陆 齐拉 齐墩果 欧唐静 兰索 兰美抒 申托 桂圆 高盐 石决明 叶下珠 余甘子 秦椒',
  // Everyday words, such as 商量 (to discuss): 商 is also a surname.
  '商量 商议 商定 申请 谢绝 顾虑 顾及 施救 任何 尤其 毕竟 宁愿 路过 文盲 付费 付款 费用 周身 简单 余下 马上 陆续 许久 任一 任务 任由 费劲 费解 费神 方案 方法 方式 方面 方才 方能 程序 何处 何时 何种 何故 余地 余悸 毕生 毕业 简短 简要 简易 简述 商谈 商洽 商榷 谢谢 祝您 巩固止 冷战 农牧 穆斯林 申辩 申诉 申述 祝愿 仇视 仇恨 蒙面 文化 文件 文书 文身 文员 纪录 席地 钟点 党员 冷落 盛怒 莫不 师傅 古稀 宗教 卫生 颜值',
  // Ordinary words. Each begins with one of `WORD_STARTS`, which can also be surnames.
  '常见 常规 常用 常合并 常复发 常持续 常失眠 常饮 常熬夜 常感 曾吸 曾饮 曾服 曾用 曾化疗 曾放疗 曾透析 曾自杀 曾自行 曾抽 曾卒中 曾接受 曾多次 于当地 于家中 于今 于外院 于我院 于本院 易激惹 易感 易复发 易再发 易疲劳 易怒 易醒 谷丙 谷草 万古 万艾可 康泰克 康柏西 阳明证 阳明病 向上 向下 向导 尚可 尚好 尚稳 尚平稳 尚清醒 安乃近 安眠 安宫 安装 安全带 安全点 白蛋白 白内障 白大衣 关键 华法林 成功 成簇 成角 成熟 成分 连续 连用 迟钝 迟发 迟缓 管理 管壁 甘露 甘精 甘氨 凌晨 全身 全专业 焦虑 路倒 柯兴 段抬 段压低 段偏移 段回落 包括 包含 金额 高中生 高考 高个 江南人 安徽人 管道工 尚未 尚能 黎族 苗族 毛南族 金婚 金工 龙凤胎 汤水 孔洞',
  // Words after the number of a segment in a report: 见 (shows) in "肝S2段见一T2高信号灶".
  '段见 段未见 段可见 段内 段另 段仍 段示 段有一 段局部 段局灶 段消融 段切除 段支架 段长T 段等T 段呈T',
  // Other words that begin like a surname.
  '洪水 赖特 赖床 萧条 丘状 郁闷 郁积 郁怒 郁证 储备 储存 储袋 储物 储库 屠宰 屠夫 栗子 燕麦 燕窝 茅台 楚楚 晋级 杭州 狄氏 傅里叶 路径 文献 文章 文档 文字 方程 方药 方剂 蓝光 简化 金标准 高海拔 高尔夫 单位 时间 张力高 毛躁 江米 季节 夏秋 盛夏 余平稳 武汉 芦根 程控 米线 岳父 岳母 饶有 施工 游客 农忙 梅雨天 雷雨天 童子鸡 徐徐 温差 车工',
  // Short names of drugs that look like a person's name.
  '洛赛克 舒降之 施慧达 易善复 安博维 万托林 易坦静 康忻 苏黄 司美 舒瑞 莫西 沙坦 沙星 沙班 许莫 麦角 麦考 赖氨 赖诺 赖脯 荆芥 茅根 杭菊 郁金 蒲地蓝 金振口服 金双歧 常乐康 蓝芩 连花清 武都力 艾畅 柴桂退 龙牡 白加黑 金嗓子 艾洛松 尤卓尔 郁美净 易瑞沙 万珂 安维汀 施达赛 艾坦 康士得 安达唐 欧唐宁 甘舒霖 文迪雅 艾可拓 蒙诺 安博诺 鲁南 万爽力 曲美他 艾乐妥 施普善 韦瑞德 韦立得 马斯平 米开民 莫沙 易蒙停 雷替斯 罗盖全 安康信 莫比可 路盖克 安理申 易倍申 倪福达 艾瑞卡 雷米 辛伐 舒芬 蒙脱石 冷沉淀 罗通定 林旦 甘草 白消安 马应龙 金天格 米多君 兰瑞肽 莫米松 杜仲 麦冬 桂枝 苏木 苏叶 施他宁 尤脱欣 倪尔雅 杜秘克 杜密克 柯立苏 欧狄沃 欧贝宁 舒更葡 麦滋林 金维他 罗力得 舒美特 莫迪司 欧乃影 高特灵 潘生丁 舒弗美 狄戈辛 安乃静',
  // Cities and regions that look like a person's name.
  '江苏 江西 吉林 蒙古 宁夏 甘肃 石家庄 秦皇岛 邢台 张家口 张家界 张家港 徐州 苏州 常州 温州 池州 景德镇 郑州 商丘 周口 荆门 荆州 黄冈 娄底 江门 湛江 梅州 柳州 贺州 兰州 张掖 石嘴山 石河子 石狮 成都 连云港 毕节 甘孜 余姚 温岭 晋江 克拉玛依 阿克苏 武当山 古巴 安哥拉 欧洲 欧美',
  // Herbs and everyday things that look like a person's name.
  '桑枝 桑叶 桑椹 桑寄 桑螵 桑菊 桑杏 柏子仁 柏叶 金荞麦 金果榄 金铃子 金刚藤 石韦 石莲子 石上柏 石见穿 胡麻 胡黄连 葛花 蒲黄 蒲公英 郁李仁 雷丸 陈棕 龙齿 龙涎 马勃 马兜铃 柳枝 牛膝 牛蒡 毛茛 毛诃 黄荆 黄土汤 杭白 施尔康 温箱 温盐水 温开水 温毛巾 冷疗 冷刀 冷休克 米糊 米醋 沙袋 沙包 汤匙 毛巾 毛毯 戴氧 戴帽 涂药 涂抹 申报 施行 童车 顾忌 屈伸 储氧 储槽 方巾 方纱 高工 高干 金标 车载 章节 纪要 余药 丁字 瞿麦 艾条 熊胆 柴黄 梅花针 柳叶刀 章鱼 鲍鱼 金鱼 金匮 黄秋葵 麦秆 牛初乳',
].flatMap(words => words.split(' '));

/** Whole words that are hardly ever a name, such as 高达 (up to) in "患者高达 18%". */
export const RARE_NAMES =
  '余天 余周 余月 田七 金莲花 艾力达 高达 高凝 高张 高声 高呼 舒适 舒服 舒畅 舒张 温和 冷静 冷漠 高兴 高大 方可 方向 舒缓 舒展 温暖 杨梅 梅花 丁香 殷红 黎明 高原 高敏 高发 高寒 黄影 马凡 戴芬 齐全 任意 巩固 霍然 陶醉 宁可 温泉 余可 孙子 孙女 莫名 高中 高升 夏天 夏夜 冷天 高山 周长 周初 周一 周二 周三 周四 周五 周六 周日 沈阳 宁波 唐山 许昌 吉安 龙岩 宁德 桂林 吕梁 楚雄 曲靖 濮阳 邵阳 岳阳 晋城 晋中 萧山 江阴 江夏 江北 江南 苏北 苏南 武昌 商洛 韩国 黄河 苏丹 马里 徐汇 黄浦 江津 尚杰 安婷 包涵 于国庆 施复捷 艾贝宁 司可林 舒可捷 高舒达 艾迪莎 贺斯 欧双宁 曲莱 米托坦'.split(
    ' ',
  );

/** Drugs that are also names of people. `DRUG_LIKE_NAME` recognises the drug by the text after it. */
export const DRUGS_LIKE_NAMES = '罗红 田可 卫喜康 艾素 艾恒'.split(' ');

/**
 * Names of two characters that are also part of longer words: 张静 in 曲张静脉 (varicose veins), 高强 in 高强度 (high intensity).
 * The app hides a patient's name of this kind only before words about a person: "高强能出院吗" (can 高强 go home?).
 */
export const NAMES_WITHIN_WORDS =
  '张静 张力 张成 张开 张和 张素 周静 周超 周和 周生 周达 周全 高强 高峰 高山 高和 高英 高生 高全 高海 高超 高密 高亮 罗红 罗威 林平 林敏 林可 林格 程超 程方 程波 程全 苏明 苏和 苏方 马达 马方 石远 石和 钟静 龙静 龙胆 韦林 米松 米兰 柏林 许成 许通 梁成 方原 方生 曲安 曲成 曲康 姜黄 黄金 毕直 简明 简洁'.split(
    ' ',
  );

/** Words whose characters are all common in names, but which are places, drugs, plants or phrases. */
export const AMBIGUOUS_NAMES = [
  '金华 黄山 黄石 武威 吴忠 金昌 文山 林芝 黄南 余杭 黄岩 陆丰 江宁 江东 荣昌 金山 金陵 龙华 洪湖 钟祥 武功 柏林 米兰',
  '安立泽 安必仙 安可达 安儿宁 万菲乐 万苏平 金蓉 金戈 金路捷 舒敏 舒思 舒泰 舒欣 易安明 易善力 艾迪 艾恒 艾素 艾瑞妮 艾瑞康 艾兰宁 欧兰宁 欧来宁 欧宁 沙培林 丁桂儿 尤靖安 贺俪安 苏灵 苏泰达 龙珠 龙虎 唐林 卓夫 卓乐定 季德胜 宁心宝 米雅 申捷 申嘉 黄葵 黄杨宁 谷维素 宫炎平 葛兰素 雷诺 卫喜康',
  '陈香露 路通 焦三仙 焦麦芽 凌霄花 毛冬青 石楠叶 白石英 温郁金 夏桑菊 徐长卿 马兰 胡桃 冷霜 冷泉 杨树 柳树 柏树 桑树 桂花 梅子 杨桃 艾叶 马桑 汤圆 席汉 麦子 毛桃 黄桃 李子 兰花 席子 石楠花',
  '文静 温柔 文科 高一 高二 高三 师范 师生 陆军 文明 付清 任其 何必 乔迁 祝贺 雷雨 梅雨 黄水 黄花 黄土 于一月 于二月 于三月 于四月 于五月 于九月 于十月 于春天 于夏天 于冬天 于明天 于清晨 连二天 连三天 连四天 连五天',
].flatMap(words => words.split(' '));

/** Words about a patient that directly follow the name: "陈静诉头痛". */
export const PREDICATES = [
  '诉 自诉 自述 主诉 主述 孕\\d 于\\d 今年 今日 今天 今晨 今早 昨日 昨天 昨晨 昨晚 昨夜 于今 于昨 目前 突发 突然 出现 既往 被 在家 车祸 高坠 入院 入科 术前 术后',
  '确诊 复查 血压 血糖 血氧 血钾 体温 心率 氧合 神志 意识 住院号 门诊号 病历号 病案号 床号 电话 手机 签字 同意 拒绝 要求',
  '明天 明早 后天 最近 上午 下午 晚上 来电 来院 就诊',
  '胸痛 胸闷 腹痛 头痛 头晕 发热 发烧 咳嗽 气促 呕吐 抽搐 昏迷 低钾 高钾 低钠 肌酐 血钠 血红蛋白 血小板 心电图',
  // Any value: "K 6.9" in "老陈 K 6.9". A dose is excluded, because a drug stands before it: "施他宁 iv 250ug".
  '\\s*(?!(?:iv|im|ih|sc|po|[mu]?g|ml)(?![A-Za-z]))[A-Za-z]{1,5}\\s*\\d',
].flatMap(words => words.split(' '));

/**
 * Complaints and treatments that often follow a name directly: 高血压 (hypertension) in "12床李梅高血压". They can also follow
 * a word that only looks like a name: 高敏 (highly sensitive) in "高敏肌钙蛋白" (troponin).
 */
export const COMPLAINTS = [
  '高[热烧血钾钠糖脂尿] 低[热烧血氧] 乳酸 转氨酶 肌钙 氧[饱合] [少无]尿 贫血 休克 脓毒 急性 慢性 重症 陈旧 骨折 [左右全]心衰 心[梗悸慌跳脏] 房[颤扑] 室[速颤] 脑[梗出] 肺[炎栓癌] 肝[硬癌炎衰] 肾[衰炎] 胃[痛癌] 胰腺 胆[囊管] 阑尾',
  '肠梗 [结直]肠 食管 乳腺癌 宫颈癌 淋巴瘤 白血病 腹胀 便秘 呕血 恶心 呼吸 气喘 中风 偏瘫 抽了 嗜睡 烦躁 疼 糖尿病 痛风 慢阻肺 哮喘 癫痫',
  '转[科院I] 破水 见红 宫缩 胎心 换药 [拔插]管 停药 [用吃]什么 输[血液] 补[钾液] 透析 化疗 夜[间里] 一直 仍 未诉 不是 大面积 双下肢 全身',
].flatMap(words => words.split(' '));

/**
 * Words that follow names, but other words just as often: 跌倒 (fell) in "石阶上跌倒" (fell on stone steps). Before such a
 * word, a name is recognised only if its characters are common in names.
 */
export const WEAK_PREDICATES = '过敏 晕[倒厥] 跌倒 摔 坠床 精神 小便 大便 怀孕 青霉素 头孢'.split(' ');
