/**
 * Holds the catalogue of statistics tools and finds a tool by its key. labsTool builds each entry
 * of LABS_TOOLS from a key and its texts, but stores the key only as the last part of `href`;
 * labsKey reads it back from there. getLabsTool and listLabsTools both go through labsKey, so the
 * address is the single source of a tool's identity. The search in labsLookup.ts reads the same
 * entries: it matches queries against `name`, `desc` and `keywords` and sorts by `order`. A change
 * to a text therefore also changes what users find.
 */
export type LabsTool = {
  /**
   * Each number from 1 to 56 occurs once, and the next tool takes 57. searchLabs sorts by this
   * number from high to low, and labsMentioned uses it to decide between tools with equally many
   * matching terms. Two tools with the same number would leave their sequence to their places in
   * the array.
   */
  order: number;
  /** The page of the website that does the calculation. */
  href: string;
  /**
   * May end with a remark in brackets, which labsTitle cuts off from the first bracket on:
   * "智能统计分析（贴表自动选方法出图）" becomes "智能统计分析". What stands before the bracket is the title of the
   * opened page and also a search term, so it must make sense alone.
   */
  name: string;
  /**
   * Between 45 and 144 characters long, which the test checks. searchLabs looks for the query in
   * this text too, so a method named here as a mere comparison also makes the tool a match.
   * labsMentioned ignores it and uses the title and the keywords.
   */
  desc: string;
  /**
   * The same label for all entries, because labsTool sets it. listLabsTools leaves it out of its
   * result.
   */
  tag: string;
  /**
   * True for all entries, because labsTool sets it. A tool that is not ready could not be made
   * with labsTool as it stands.
   */
  ready: boolean;
  /**
   * Either true or absent, never false, so a plain truth test is enough. Five tools have it:
   * tdroc, dtameta, pmss, winratio and bayesprop.
   */
  frontier?: true;
  /** Search terms separated by single spaces. */
  keywords: string;
};

/**
 * Builds one entry from the parts that differ between tools. The key becomes the last segment of
 * the address, so it must be unique, must not be empty and must not contain a slash: "a/b" would
 * come back from labsKey as "b". It must also be written as callers look it up, because
 * getLabsTool compares upper and lower case. The keywords need at least two terms with one space
 * between them. In labsMentioned, terms of one character and general words such as 分析 do not
 * count, so they help only in searchLabs.
 */
function labsTool(order: number, key: string, name: string, desc: string, keywords: string, frontier?: true): LabsTool {
  // Spreading undefined adds nothing, so a tool without the last argument gets no `frontier`
  // property at all, rather than one with the value undefined. For "roc" the result has the
  // address "/labs/roc" and no such property.
  return { order, href: `/labs/${key}`, name, desc, tag: '可用', ready: true, ...(frontier && { frontier }), keywords };
}

/** Tools with a higher `order` are newer, and lists show them first. */
export const LABS_TOOLS: readonly LabsTool[] = [
  labsTool(
    56,
    'autostat',
    '智能统计分析（贴表自动选方法出图）',
    '粘贴 Excel 或 CSV 数据，自动识别变量类型与设计，推荐并运行合适的检验，同时给出统计图和可写入论文的结果描述。拿到数据却不确定用什么方法时从这里开始。',
    '智能统计 自动分析 贴表 选方法 出图 数据分析 组间比较 excel csv auto statistics',
  ),
  labsTool(
    55,
    'mcnemar',
    "配对卡方 McNemar / Cochran's Q",
    '输入配对四格表或多次测量的阳性与阴性结果，计算 McNemar 检验（含精确法）与 Cochran Q 检验。用于同一批对象前后或两种方法阳性率的比较。',
    '配对卡方 McNemar Cochran Q 配对四格表 前后比较 配对率 阳性率 自身对照 精确检验',
  ),
  labsTool(
    54,
    'effectsize',
    '效应量计算器（d / η² / 互换）',
    "由均数与标准差、t 值或 F 值计算 Cohen's d、Hedges' g 与 η²，并在 d、r、OR 之间互相换算。用于报告效应大小、估算样本量或准备 Meta 分析数据。",
    '效应量 Cohen d Hedges g eta 平方 r OR 换算 效应大小 标准化均数差 SMD effect size',
  ),
  labsTool(
    53,
    'tost',
    '等效 / 非劣效检验（TOST）',
    '输入两组均数或率与预设界值，用双单侧检验（TOST）和置信区间判断等效或非劣效。用于新旧方法、仿制药或简化方案“不差于”对照的结论。',
    '等效性 非劣效 TOST 双单侧检验 界值 置信区间 equivalence non-inferiority 不差于',
  ),
  labsTool(
    52,
    'sem',
    '测量误差 SEM / MDC',
    '由标准差与 ICC，或由重复测量数据，计算测量标准误（SEM）和最小可检测变化（MDC）。用于判断随访中的数值变化是真实改变还是测量误差。',
    '测量误差 标准误 SEM MDC 最小可检测变化 重复性 信度 随访变化 measurement error',
  ),
  labsTool(
    51,
    'cluster',
    '整群随机样本量（设计效应）',
    '由个体随机的样本量、群大小与组内相关系数（ICC）计算设计效应，给出所需群数与总人数。用于以科室、医院或社区为单位随机分组的研究设计。',
    '整群随机 样本量 设计效应 ICC 群组 多中心 社区试验 cluster randomized design effect',
  ),
  labsTool(
    50,
    'irr',
    '发病率 / 发病率比 IRR',
    '输入两组事件数与观察人时，计算发病率、发病率比（IRR）、率差及其 95% 置信区间。用于随访时间不等的队列研究和院感、跌倒等不良事件监测。',
    '发病率 发病密度 人时 人年 IRR 率比 率差 队列 泊松 不良事件 incidence rate ratio',
  ),
  labsTool(
    49,
    'tdroc',
    '时间依赖 ROC / AUC(t)',
    '输入生存时间、结局状态与标志物数值，计算指定时间点的时间依赖 ROC 曲线与 AUC(t)。用于评价预后指标在 1 年、3 年等时点的区分能力。',
    '时间依赖 ROC AUC 生存 预后 标志物 区分度 删失 time-dependent timeROC 3年 5年',
    true,
  ),
  labsTool(
    48,
    'dtameta',
    '诊断试验 Meta（SROC）',
    '输入各研究的真阳性、假阳性、假阴性与真阴性数，合并敏感度、特异度与似然比，绘制森林图和 SROC 曲线。用于诊断准确性的系统评价。',
    '诊断 Meta SROC 合并敏感度 特异度 似然比 双变量 系统评价 DTA 诊断准确性 HSROC',
    true,
  ),
  labsTool(
    47,
    'chart',
    '统计制图（含三维）',
    '粘贴数据生成柱状图、箱线图、小提琴图、散点图、热图和三维图，可调整配色与坐标轴并导出高清图片。用于论文插图、汇报幻灯和快速浏览数据分布。',
    '统计图 制图 作图 柱状图 箱线图 小提琴图 散点图 热图 三维 3D 论文插图 chart plot',
  ),
  labsTool(
    46,
    'pmss',
    '预测模型样本量（Riley）',
    '按 Riley 等 2020 年提出的准则，由候选参数个数、结局发生率与预期模型性能，计算开发临床预测模型所需的最小样本量与事件数。建模前先在这里核对数据是否够用。',
    '预测模型 样本量 Riley EPV 事件数 过拟合 收缩 建模 列线图 prediction model pmsampsize',
    true,
  ),
  labsTool(
    45,
    'winratio',
    'Win Ratio 胜率法',
    '按 Pocock 等 2012 年提出的方法，依重要性分层比较两组患者的复合结局，计算胜率比（Win Ratio）、净获益及其置信区间。用于死亡、住院等轻重不同终点合并分析的心血管与肿瘤试验。',
    '胜率 胜率比 win ratio 复合终点 分层终点 净获益 心衰试验 Pocock net benefit',
    true,
  ),
  labsTool(
    44,
    'bayesprop',
    '贝叶斯比例推断',
    '输入事件数、总数与先验分布，给出率的后验分布、95% 可信区间，以及一组率高于另一组的概率。用于小样本研究或希望直接回答“更好的可能性有多大”的比较。',
    '贝叶斯 比例 率 后验 先验 可信区间 Beta 二项 小样本 两组率 Bayesian proportion',
    true,
  ),
  labsTool(
    43,
    'evalue',
    'E-value 未测量混杂敏感性',
    '输入 RR、OR 或 HR 及其置信区间，计算 E-value（VanderWeele 与 Ding，2017），即未测量混杂需要多强才能完全解释所见关联。用于观察性研究的敏感性分析和回复审稿意见。',
    'E-value E值 未测量混杂 敏感性分析 观察性研究 混杂偏倚 审稿 unmeasured confounding',
  ),
  labsTool(
    42,
    'gwet',
    "Gwet's AC1 评分者一致性",
    '输入两位或多位评分者的分类结果，计算 Gwet AC1 及其置信区间，并与 Kappa 对照。用于某一类别占绝大多数、Kappa 反常偏低时的一致性评价。',
    'Gwet AC1 AC2 评分者一致性 Kappa 悖论 阅片一致性 类别不均衡 inter-rater agreement',
  ),
  labsTool(
    41,
    'fdr',
    '多重检验校正（FDR / Holm）',
    '粘贴一组 P 值，给出 Bonferroni、Holm 与 Benjamini-Hochberg（FDR）校正后的结果并标出仍有统计学意义的项目。用于多指标、多亚组或组学数据的比较。',
    '多重检验 校正 FDR Holm Bonferroni BH q值 P值校正 多重比较 组学 multiple testing',
  ),
  labsTool(
    40,
    'ccc',
    "Lin's CCC 一致性相关系数",
    '输入两种方法或两次测量的配对数值，计算 Lin 一致性相关系数（CCC）及其精密度与准确度成分。用于判断连续测量值是否落在相等线上，弥补相关系数的不足。',
    'Lin CCC 一致性相关系数 方法一致性 重复测量 精密度 准确度 concordance 定量影像',
  ),
  labsTool(
    39,
    'rcs',
    '限制性立方样条（RCS）',
    '输入连续暴露与结局数据，用限制性立方样条拟合剂量反应曲线并检验非线性。用于呈现 BMI、血压等指标与风险的 U 形、J 形关系，避免随意切点分组。',
    '限制性立方样条 RCS 非线性 剂量反应 样条 U形 J形 节点 restricted cubic spline',
  ),
  labsTool(
    38,
    'finegray',
    'Fine-Gray 亚分布风险回归',
    '输入生存时间、结局类型（含竞争事件）与协变量，拟合 Fine-Gray 模型并给出亚分布风险比（sHR）。用于死亡等竞争事件会阻止目标结局发生的预后研究。',
    'Fine-Gray 竞争风险 亚分布 sHR 回归 竞争事件 预后 多因素 subdistribution hazard',
  ),
  labsTool(
    37,
    'propensity',
    '倾向性评分（PSM / IPTW）',
    '输入分组与基线协变量，估计倾向性评分，完成匹配（PSM）或逆概率加权（IPTW），并用标准化均数差核查组间均衡。用于回顾性研究控制混杂。',
    '倾向性评分 倾向评分 PSM IPTW 匹配 加权 混杂 基线均衡 SMD 回顾性 真实世界 propensity score',
  ),
  labsTool(
    36,
    'ssadvanced',
    '专项样本量（生存/诊断/非劣效）',
    '针对生存分析、诊断试验与非劣效设计，由预期效应、检验水准与把握度计算样本量和所需事件数，并考虑失访比例。用于常规公式不适用的研究方案与伦理申报。',
    '样本量 生存分析 诊断试验 非劣效 事件数 把握度 失访 log-rank sample size 课题设计',
  ),
  labsTool(
    35,
    'cif',
    '竞争风险累积发生率（CIF）',
    '输入生存时间与结局类型，估计各类事件的累积发生率曲线，并用 Gray 检验比较组间差异。存在竞争事件时用它代替 1 减 Kaplan-Meier，避免高估风险。',
    '竞争风险 累积发生率 CIF Gray 检验 竞争事件 复发 非复发死亡 cumulative incidence',
  ),
  labsTool(
    34,
    'rmst',
    'RMST 限制平均生存时间',
    '输入两组生存数据与截断时间，计算限制平均生存时间（RMST）及组间差值和比值。生存曲线交叉、比例风险假设不成立时，用它直观表达平均多活多久。',
    'RMST 限制平均生存时间 生存曲线交叉 非比例风险 平均生存 restricted mean survival',
  ),
  labsTool(
    33,
    'nri',
    'NRI / IDI 预测模型改善评价',
    '输入新旧两个模型对每位患者的预测概率与实际结局，计算净重分类改善（NRI）和综合判别改善（IDI）。用于证明加入新标志物后预测能力有无提高。',
    'NRI IDI 净重分类 综合判别改善 模型比较 新标志物 增量价值 重分类 reclassification',
  ),
  labsTool(
    32,
    'fleiss',
    'Fleiss Kappa 多评分者一致性',
    '输入三位及以上评分者对同一批对象的分类结果，计算 Fleiss Kappa、置信区间及各类别的一致程度。用于多名医师阅片、病理判读或量表分级的一致性评价。',
    'Fleiss Kappa 多评分者 多人一致性 阅片 病理判读 分类一致性 三位医师 inter-rater',
  ),
  labsTool(
    31,
    'trend',
    'Cochran-Armitage 趋势检验',
    '输入各有序分组的事件数与总数，检验率是否随等级升高或降低而呈线性趋势。用于剂量组、年龄段或病情分级与发生率之间的剂量反应关系。',
    'Cochran-Armitage 趋势检验 线性趋势 有序分组 剂量反应 趋势卡方 P for trend 等级',
  ),
  labsTool(
    30,
    'normality',
    '正态性 / 方差齐性检验',
    '粘贴一组或多组数据，完成 Shapiro-Wilk 正态性检验与 Levene 方差齐性检验，并附直方图与 Q-Q 图。用于在参数检验与非参数检验之间作选择。',
    '正态性 方差齐性 Shapiro-Wilk Levene Q-Q图 直方图 正态分布 参数检验前提 normality',
  ),
  labsTool(
    29,
    'calibration',
    '模型校准（Hosmer-Lemeshow + 校准曲线）',
    '输入预测概率与实际结局，绘制校准曲线，计算 Hosmer-Lemeshow 检验、Brier 分数与校准斜率。用于评价预测模型给出的风险与真实发生率是否相符。',
    '校准 校准曲线 Hosmer-Lemeshow Brier 预测模型 校准斜率 拟合优度 calibration 验证',
  ),
  labsTool(
    28,
    'funnel',
    'Meta 漏斗图 + Egger 检验',
    '输入各研究的效应量与标准误，绘制漏斗图并完成 Egger 检验。用于系统评价中判断小样本效应与发表偏倚，纳入研究不足 10 篇时结果需谨慎解读。',
    '漏斗图 Egger 发表偏倚 Meta 分析 小样本效应 不对称 系统评价 funnel publication bias',
  ),
  labsTool(
    27,
    'fagan',
    'Fagan 验后概率计算器',
    '由验前概率与似然比（或敏感度、特异度）计算阳性和阴性结果后的患病概率，并绘制 Fagan 列线图。用于说明一项检查结果会在多大程度上改变诊断判断。',
    'Fagan 验后概率 验前概率 似然比 LR 贝叶斯 诊断 列线图 敏感度 特异度 post-test',
  ),
  labsTool(
    26,
    'advisor',
    '统计方法选择向导',
    '依次回答研究目的、变量类型、组数和是否配对等问题，得到适合的统计方法、使用前提与对应工具的入口。写方案或分析数据前不确定用哪种检验时使用。',
    '统计方法 选择 向导 用什么检验 怎么选 方法推荐 研究设计 变量类型 advisor 决策树',
  ),
  labsTool(
    25,
    'methodcomp',
    '方法学比对（Passing-Bablok / Deming）',
    '输入两种检测方法对同一批样本的结果，用 Passing-Bablok 与 Deming 回归估计截距和斜率，判断固定偏差与比例偏差。用于检验新试剂或新仪器的性能验证。',
    '方法学比对 Passing-Bablok Deming 回归 检验科 偏差 仪器比对 性能验证 试剂 method comparison',
  ),
  labsTool(
    24,
    'delong',
    'DeLong 检验（比较两条ROC的AUC）',
    '输入同一批患者的两个指标与金标准结果，用 DeLong 法比较两条 ROC 曲线的 AUC，给出差值、置信区间与 P 值。用于判断新指标的诊断效能是否更好。',
    'DeLong ROC 比较 AUC 差异 两条曲线 诊断效能 配对 ROC 新指标 曲线下面积 compare',
  ),
  labsTool(
    23,
    'cronbach',
    "Cronbach's α 量表信度",
    '粘贴量表各条目的得分，计算 Cronbach α 系数、条目与总分相关，以及删除某条目后的 α 值。用于问卷编制、汉化和预调查中的内部一致性评价。',
    'Cronbach alpha α系数 信度 量表 问卷 内部一致性 条目分析 汉化 reliability',
  ),
  labsTool(
    22,
    'posthoc',
    'ANOVA 事后多重比较',
    '粘贴三组及以上的数据，在方差分析之后完成 Tukey、Bonferroni 等两两比较，列出每对组间差值与校正 P 值。用于回答“到底是哪两组不同”。',
    '事后比较 多重比较 Tukey LSD Bonferroni 两两比较 方差分析 ANOVA 多组 post hoc',
  ),
  labsTool(
    21,
    'dca',
    'DCA 决策曲线分析',
    '输入预测概率与实际结局，绘制不同阈值概率下的净获益曲线，并与全部干预、全不干预两种策略对照。用于说明预测模型在临床上是否值得使用。',
    'DCA 决策曲线 净获益 阈值概率 预测模型 临床实用性 net benefit decision curve',
  ),
  labsTool(
    20,
    'cox',
    'Cox 比例风险回归',
    '输入生存时间、结局状态与协变量，拟合单因素和多因素 Cox 模型，给出风险比（HR）、置信区间并核查比例风险假设。用于筛选独立预后因素。',
    'Cox 回归 比例风险 HR 风险比 多因素 生存分析 预后因素 独立危险因素 hazard ratio',
  ),
  labsTool(
    19,
    'table1',
    'Table 1 基线特征表生成器',
    '粘贴患者数据并指定分组，自动按变量类型汇总为均数±标准差、中位数或例数百分比，附组间比较 P 值，生成论文的基线特征表。整理临床资料时先做这一步。',
    'Table 1 基线特征 基线表 三线表 描述统计 均数标准差 中位数 组间比较 论文表格',
  ),
  labsTool(
    18,
    'riskratio',
    'RR/OR/NNT 风险指标计算器',
    '输入四格表，计算相对危险度（RR）、比值比（OR）、危险度差、需治疗人数（NNT）及其置信区间。用于解读临床试验或表达暴露与结局的关联强度。',
    'RR OR NNT ARR 相对危险度 比值比 需治疗人数 四格表 危险度差 风险比 risk ratio',
  ),
  labsTool(
    17,
    'nonparam',
    '非参数检验（Mann-Whitney/Kruskal-Wallis）',
    '粘贴两组或多组数据，完成 Mann-Whitney U、Wilcoxon 配对符号秩或 Kruskal-Wallis 检验。用于偏态分布、等级资料或样本很小而不适合 t 检验的比较。',
    '非参数 秩和检验 Mann-Whitney Wilcoxon Kruskal-Wallis 偏态 等级资料 中位数比较',
  ),
  labsTool(
    1,
    'icc',
    'ICC 一致性计算器',
    '粘贴多位观察者或多次重复测量的数值，计算组内相关系数（ICC）及其置信区间。用于评价连续测量值在观察者之间和观察者自身的重复性。',
    'ICC 组内相关系数 一致性 观察者 重复性 kappa',
  ),
  labsTool(
    2,
    'roc',
    'ROC 曲线与诊断效能',
    '输入检测数值与金标准结果，绘制 ROC 曲线，计算 AUC、最佳截断值及对应的敏感度和特异度。用于评价单项指标的诊断价值并确定切点。',
    'ROC AUC 曲线下面积 截断值 cutoff 约登指数 敏感度 特异度 诊断效能 切点',
  ),
  labsTool(
    3,
    'refinterval',
    '参考区间计算器',
    '输入健康人群的检测值，用参数法或百分位数法计算 95% 参考区间及其界限的置信区间，并提示离群值。用于建立或验证本实验室的正常参考范围。',
    '参考区间 参考范围 正常值 百分位数 离群值 检验科 健康人群 reference interval',
  ),
  labsTool(
    4,
    'samplesize',
    '样本量计算器',
    '由预期均数差或率差、检验水准与把握度，计算两组比较所需的样本量，并可按失访比例放大。用于课题申报、伦理审查和研究方案的样本量依据。',
    '样本量 把握度 检验效能 两组比较 均数 率 课题申报 伦理 power sample size 多少例',
  ),
  labsTool(
    5,
    'regression',
    '回归拟合与作图',
    '粘贴两列数据，完成线性、多项式、指数或对数拟合，给出方程、R² 与拟合曲线图。用于描述两个连续变量的关系、绘制标准曲线或由一个指标推算另一个。',
    '回归 线性回归 曲线拟合 多项式 指数 R2 标准曲线 散点图 方程 regression fit',
  ),
  labsTool(
    6,
    'diagnostic',
    '诊断试验四格表',
    '输入真阳性、假阳性、假阴性与真阴性数，计算敏感度、特异度、预测值、似然比与准确度及其置信区间。用于评价一项检查与金标准的符合程度。',
    '诊断试验 四格表 敏感度 特异度 预测值 PPV NPV 似然比 准确度 金标准 sensitivity',
  ),
  labsTool(
    7,
    'fetal',
    '胎儿生物学参数百分位',
    '输入孕周与双顶径、头围、腹围、股骨长等超声测值，计算各参数的百分位与 Z 值并绘制在生长曲线上。用于胎儿生长评估与产科超声研究的数据整理。',
    '胎儿 百分位 双顶径 头围 腹围 股骨长 BPD HC AC FL 孕周 生长曲线 Z值 产科超声',
  ),
  labsTool(
    8,
    'survival',
    'Kaplan-Meier 生存曲线',
    '输入生存时间、结局状态与分组，绘制 Kaplan-Meier 曲线，给出中位生存时间、各时点生存率与 log-rank 检验结果。用于随访资料的组间生存比较。',
    'Kaplan-Meier 生存曲线 KM 中位生存 log-rank 生存率 随访 删失 生存分析 survival',
  ),
  labsTool(
    9,
    'blandaltman',
    'Bland-Altman 一致性图',
    '输入两种方法的配对测量值，绘制 Bland-Altman 图，计算平均偏差与 95% 一致性界限。用于判断新方法能否替代原方法，差异是否在临床可接受范围内。',
    'Bland-Altman 一致性界限 LoA 偏差 方法比较 配对测量 一致性图 agreement 替代',
  ),
  labsTool(
    10,
    'meta',
    'Meta 分析与森林图',
    '输入各研究的效应量或四格表数据，按固定或随机效应模型合并，绘制森林图并给出异质性 I² 与 Q 检验。用于系统评价的定量合并与结果展示。',
    'Meta 分析 森林图 合并效应量 异质性 I2 随机效应 固定效应 系统评价 forest plot',
  ),
  labsTool(
    11,
    'logistic',
    '二分类 Logistic 回归',
    '输入二分类结局与多个自变量，拟合单因素和多因素 Logistic 回归，给出 OR、95% 置信区间与 P 值。用于寻找独立危险因素或建立诊断与预测模型。',
    'Logistic 回归 OR 多因素 危险因素 二分类 独立因素 预测模型 逻辑回归 odds ratio',
  ),
  labsTool(
    12,
    'nomogram',
    '列线图 Nomogram',
    '输入 Logistic 或 Cox 模型的回归系数与变量取值范围，绘制带评分尺的列线图，由总分读出预测概率。用于把多因素模型变成床旁可用的图形工具。',
    '列线图 诺莫图 Nomogram 预测模型 评分 可视化 Logistic Cox 预测概率 个体化',
  ),
  labsTool(
    13,
    'ttest',
    't 检验 / 方差分析',
    '粘贴两组或多组数据，完成独立样本、配对 t 检验或单因素方差分析，给出均数差、置信区间与 P 值。用于近似正态分布的连续变量组间比较。',
    't检验 方差分析 ANOVA 均数比较 配对 独立样本 两组比较 连续变量 t-test 正态',
  ),
  labsTool(
    14,
    'chisq',
    '卡方 / Fisher 检验',
    '输入四格表或行列表，计算 Pearson 卡方检验，期望频数过小时给出 Fisher 精确概率。用于两组或多组之间率与构成比的比较，如有效率、并发症发生率。',
    '卡方检验 Fisher 精确检验 四格表 率的比较 构成比 列联表 计数资料 chi-square',
  ),
  labsTool(
    15,
    'corr',
    '相关分析（Pearson/Spearman）',
    '粘贴两列或多列数据，计算 Pearson 或 Spearman 相关系数、置信区间与 P 值，并绘制散点图。用于观察两个指标是否同升同降以及关系的强弱。',
    '相关分析 Pearson Spearman 相关系数 散点图 r值 秩相关 线性关系 correlation',
  ),
  labsTool(
    16,
    'kappa',
    'Kappa 一致性检验',
    '输入两位评分者的分类交叉表，计算 Cohen Kappa、加权 Kappa 及其置信区间，并给出一致性强弱的解读。用于两名医师阅片或两种方法分类结果的比较。',
    'Kappa Cohen 加权 Kappa 一致性检验 两位评分者 阅片 分类 符合率 agreement',
  ),
];

/**
 * Returns the short name by which other code refers to a tool, such as "roc". It is derived from
 * the address and not stored, so the two cannot drift apart. Changing a tool's address therefore
 * changes its key, and lists that hold the old key, such as those passed to labsByKeys, would
 * silently lose the tool.
 */
export function labsKey(tool: LabsTool): string {
  // "/labs/roc" splits into "", "labs" and "roc". Removing the empty parts drops the one before
  // the first slash and would also drop one after a closing slash, so "/labs/roc/" gives "roc" as
  // well. An address without any segment gives an empty string.
  return tool.href.split('/').filter(Boolean).at(-1) ?? '';
}

/**
 * Returns a short record of each tool, with its key worked out and without the description, label
 * and search terms. The sequence is that of LABS_TOOLS, which runs from 56 down to 17 and then
 * from 1 up to 16. The first record is thus the newest tool, but a caller that needs strict order
 * must sort by `order`. The array and its records are made anew on each call, so changing them
 * leaves the catalogue as it is.
 */
export function listLabsTools(): { key: string; name: string; href: string; ready: boolean; order: number }[] {
  return LABS_TOOLS.map(tool => ({
    key: labsKey(tool),
    name: tool.name,
    href: tool.href,
    ready: tool.ready,
    order: tool.order,
  }));
}

/**
 * Finds the tool with exactly this key, or returns null. Spaces around the key are ignored, but
 * case is not: " roc " finds the ROC tool and "ROC" finds nothing. An unknown key is a normal
 * result and not an error; labsByKeys relies on this and leaves such keys out while it keeps the
 * others in their order.
 */
export function getLabsTool(key: string): LabsTool | null {
  const trimmedKey = key.trim();
  // The test for an empty key is needed because labsKey returns an empty string for an address
  // without segments, and an empty key would then match that tool. If two tools had the same key,
  // the first in the array would win and the second could not be reached.
  return LABS_TOOLS.find(tool => trimmedKey !== '' && labsKey(tool) === trimmedKey) ?? null;
}
