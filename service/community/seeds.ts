/*
 * Supplies the invented doctors, posts and replies with which the community starts. Loading this
 * module already has effects: it registers the colleagues as doctors and stores the drawn curves
 * as media. The posts themselves are only descriptions; the store turns them into real posts,
 * works out their times from their positions in the list and fills in what they leave out. Posts
 * refer to each other by slug, and replies by their position within the same post.
 */
import type { Attachment } from '#/core/server/records';
import { ACCOUNTS } from '../accounts';
import { addDoctor } from '../people';
import { drawCurve } from './media';
import type { Author } from './types';

/**
 * The id also completes the phone number: 101 gives 13800000101. It needs three digits for a
 * number as long as those of the accounts, and must differ from their ids.
 */
const colleague = (id: number, name: string, title: string, department: string) =>
  addDoctor({ id, name, title, department, phone: `13800000${id}`, status: 'approved' });

/**
 * The first two authors are the demonstration accounts, so one can sign in as them and see their
 * own posts. They are taken by position: a new order in `ACCOUNTS` would give their posts to the
 * other person.
 */
const LIN = ACCOUNTS[0]!;
const SU = ACCOUNTS[1]!;
const GU = colleague(101, '顾青禾', '副主任医师', '肾内科');
const SHEN = colleague(102, '沈予安', '主治医师', '心内科');
const XU = colleague(103, '许望舒', '住院医师', '重症医学科');
const TANG = colleague(104, '唐未晞', '主任医师', '呼吸与危重症医学科');
/**
 * Has neither title nor department, so that pages also meet an author without them.
 */
const WEN = colleague(105, '温叙白', '', '');

/**
 * The store takes the likes of the sample posts from the start of this list, up to five for a
 * post. With fewer colleagues, the highest counts would shrink. The two accounts are absent, so
 * they have liked none of the sample posts at the start.
 */
export const COLLEAGUES = [GU, SHEN, XU, TANG, WEN];

/**
 * A short form of a post. The store treats absent fields as an empty title, a named author, no
 * media, no replies, and a published post that is open for replies.
 */
export type Seed = {
  by: Author;
  /** The subject of the post: its type, key and title. */
  anchor: readonly [string, string, string];
  /**
   * Without marks for the media: the store adds one line for each medium at the end.
   */
  text: string;
  title?: string;
  /**
   * Needed only if another post quotes this one; otherwise the store makes one from the id, such
   * as "p5". It must be unique, because a quotation leads to the first post with that slug.
   */
  slug?: string;
  anon?: boolean;
  /**
   * The marks in the text follow this order.
   */
  media?: Attachment[];
  /** The slug of the post that this one quotes. */
  quotedSlug?: string;
  /**
   * Hidden and deleted posts are stored like the others, and can still be quoted. One sample post
   * quotes a deleted one in this way.
   */
  status?: 'hidden' | 'deleted';
  locked?: boolean;
  /** `replyTo` is the position of the reply that this one answers. The first reply has the position 0. */
  replies?: { by: Author; text: string; replyTo?: number; anon?: boolean; hidden?: boolean }[];
};

/**
 * The subjects that posts share, as type, key and title. Without `as const` they would be arrays
 * of any length, which `anchor` does not accept.
 */
const SHARE = ['share', 'share', '病例/影像/文献分享'] as const;
const RESEARCH = ['research', 'research', '科研讨论 / 方法学 / 出图'] as const;
const VENT = ['vent', 'vent', '职业吐槽'] as const;
const EGFR = ['tool', 'egfr', 'eGFR 估算肾小球滤过率'] as const;
const EMBOLISM = ['pathway', 'pe_dx', '疑似肺栓塞（PE）诊断路径'] as const;
const SEPSIS = ['scene', 'sepsis', '脓毒症'] as const;
/**
 * This subject and the next stand for a whole area, whereas `EGFR` above names a single tool.
 */
const TOOLS = ['tool', 'square', '工具'] as const;
const GUIDELINES = ['guideline', 'square', '指南决策'] as const;

/**
 * One heartbeat as heights for `drawCurve`. It begins and ends at 0.3, so copies in a row join
 * without a jump. The second peak, 0.85, is higher than the first, 0.7, which suits the post about
 * tall T waves.
 */
const HEARTBEAT = [0.3, 0.3, 0.34, 0.3, 0.3, 0.26, 0.7, 0.12, 0.3, 0.34, 0.85, 0.34, 0.3];

/** Newest first, with enough posts for a second page. All people and cases are invented. */
export const SEEDS: readonly Seed[] = [
  {
    by: GU,
    anchor: EGFR,
    slug: 'renal-night',
    title: '夜班遇到肌酐骤升，你们先查什么？',
    text: '术后第二天，肌酐从 78 升到 190 µmol/L。我的顺序是先看尿管和膀胱，再看容量，最后翻医嘱。\n\n提醒一句：肌酐还在变的时候，eGFR 公式不成立，别直接拿它调药。',
    replies: [
      { by: XU, text: '先查血钾和血气，决定今晚要不要叫透析，再慢慢找原因。' },
      { by: LIN, text: '床旁超声看一眼膀胱和肾盂，两分钟就能发现多数肾后性。' },
      { by: GU, text: '对，我们上个月就有一例是尿管被血块堵住。', replyTo: 1 },
      { by: SHEN, text: '别忘了术后镇痛用的 NSAID，还有前两天的对比剂。', anon: true },
      { by: WEN, text: '加我好友领取全套资料。', hidden: true },
    ],
  },
  {
    by: SHEN,
    anchor: SHARE,
    slug: 'peaked-t',
    title: '乏力两天，T 波高尖',
    text: '老年患者，同时在吃螺内酯和 ACEI，腹泻两天后乏力。心电图比化验早到了四十分钟。',
    media: [drawCurve('胸前导联', [...HEARTBEAT, ...HEARTBEAT, ...HEARTBEAT])],
    replies: [{ by: GU, text: '典型。反过来也要记得：心电图正常不能排除严重高钾。' }],
  },
  { by: XU, anchor: SHARE, quotedSlug: 'peaked-t', text: '转给刚下临床的同学：先上监护、给钙剂，不要等复查。' },
  { by: XU, anchor: VENT, anon: true, text: '凌晨四点写完最后一份病程，系统提示登录已过期。' },
  {
    by: SU,
    anchor: RESEARCH,
    title: '预测模型的图，审稿人到底想看哪几张',
    text: '这次返修补齐了六张。只报 AUC 不够，校准曲线几乎每位审稿人都会要。',
    media: [
      drawCurve('ROC 曲线', [0, 0.55, 0.74, 0.85, 0.92, 0.97, 1]),
      drawCurve('校准曲线', [0.02, 0.2, 0.31, 0.53, 0.64, 0.85, 0.96]),
      drawCurve('决策曲线', [0.9, 0.76, 0.6, 0.42, 0.26, 0.12, 0.02]),
      drawCurve('生存曲线', [1, 0.92, 0.8, 0.72, 0.6, 0.55, 0.5]),
      drawCurve('交叉验证误差', [0.9, 0.55, 0.3, 0.22, 0.26, 0.36, 0.5]),
      drawCurve('剂量反应', [0.5, 0.3, 0.22, 0.28, 0.45, 0.7, 0.95]),
    ],
    replies: [{ by: WEN, text: '外部验证队列的校准曲线也要单独给一张。' }],
  },
  {
    by: TANG,
    anchor: EMBOLISM,
    title: '验前概率高，就别等 D-二聚体',
    text: '阴性也不能排除，只会耽误影像检查。会诊时这一条被问得最多。',
    replies: [{ by: LIN, text: '我们把评分做进了申请单，之后好多了。' }],
  },
  { by: LIN, anchor: SEPSIS, text: '本院经验：把血培养瓶和首剂抗菌药物放进同一个抢救箱，少跑一趟药房。' },
  { by: WEN, anchor: SHARE, quotedSlug: 'withdrawn', text: '这个病例后来怎么样了？' },
  {
    by: GU,
    anchor: EGFR,
    title: '肌肉量很少的人',
    text: '长期卧床、截肢、恶病质，按肌酐算都会高估，建议加查胱抑素 C。',
  },
  { by: SHEN, anchor: EGFR, text: '直接口服抗凝药的剂量按 Cockcroft-Gault 肌酐清除率定，和这里的 eGFR 不是一回事。' },
  { by: XU, anchor: EGFR, anon: true, text: '误用提醒：外院化验单是 mg/dL，没换单位就填了进去。先看单位。' },
  { by: SU, anchor: EGFR, text: '门诊增强 CT 之前，你们接受多久以内的肌酐结果？' },
  { by: LIN, anchor: EGFR, text: '一次 eGFR 偏低不等于慢性肾脏病，要持续三个月以上。急诊病历里别急着下这个诊断。' },
  {
    by: TANG,
    anchor: GUIDELINES,
    title: '两份指南的切点不一致时',
    text: '你们科室是统一选一份，还是在病程里写明依据哪一份？',
  },
  {
    by: SU,
    anchor: SHARE,
    title: '读片先找旧片',
    text: '一个被当作新发的实性结节，三年前的片子上就有，大小没变。省了一次穿刺。',
  },
  { by: WEN, anchor: RESEARCH, text: '回顾性队列里有个变量缺失约两成，多重插补之外还需要做哪些敏感性分析？' },
  { by: SHEN, anchor: VENT, text: '“就问一句”的会诊，平均用时四十分钟。', locked: true },
  { by: XU, anchor: SEPSIS, text: '乳酸不降的时候，除了灌注，也想想肾上腺素、肝功能和没有控制的感染灶。' },
  { by: TANG, anchor: EMBOLISM, text: '按年龄校正 D-二聚体切点之前，先确认本院报的是 FEU 还是 DDU。' },
  {
    by: LIN,
    anchor: SHARE,
    title: '上腹痛，别漏了心电图',
    text: '糖尿病患者，以恶心和上腹不适就诊，分诊台的心电图是下壁心梗。',
  },
  { by: GU, anchor: TOOLS, text: '交班时只报总分不报分项，接班的人很难看出是哪一项在变。大家怎么写？' },
  {
    by: SU,
    anchor: RESEARCH,
    title: '两位读片者的一致性',
    text: '有序分级用加权 Kappa，连续测量用 ICC，并写明用的是哪一种模型。',
  },
  { by: WEN, anchor: VENT, anon: true, text: '值班室的微波炉，今晚第三次加热同一份饭。' },
  {
    by: TANG,
    anchor: SHARE,
    title: '哮喘控制不好，先看吸入装置',
    text: '请患者当面吸一次，才发现半年来都没有打开防尘盖。',
  },
  { by: SHEN, anchor: GUIDELINES, text: '出血评分高，是提醒去纠正可改变的因素，不是停用抗凝的理由。' },
  { by: XU, anchor: RESEARCH, text: '第一次写研究方案：主要终点只能有一个吗？样本量按哪个算？' },
  { by: LIN, anchor: VENT, text: '有人说了一句“今晚挺安静”。现在抢救室满了。' },
  { by: GU, anchor: SHARE, title: '假性高钾', text: '血小板明显增多的患者，血清钾高而血气钾正常，心电图也正常。' },
  { by: SU, anchor: GUIDELINES, text: '偶发肺结节的随访建议，不适用于已知肿瘤和免疫抑制的患者，套用之前先看病史。' },
  { by: TANG, anchor: RESEARCH, text: '亚组里一组显著、一组不显著，不等于两组效应不同。请报交互作用检验。' },
  { by: XU, anchor: TOOLS, text: '镇静状态下的 GCS，你们记镇静之前的，还是照实记录再加备注？' },
  { by: SHEN, anchor: SHARE, text: '突发胸背痛，两侧上肢血压差得很多。幸好抗栓之前多量了一侧。' },
  {
    by: WEN,
    anchor: RESEARCH,
    title: '生存曲线下面的那张表',
    text: '别省掉各时点的在险人数，曲线尾部往往只剩几个人。',
  },
  { by: LIN, anchor: SEPSIS, text: 'qSOFA 阴性不能排除脓毒症，别把它当作唯一的筛查工具。' },
  { by: GU, anchor: VENT, text: '今天收到一位老患者写的贺卡。不算吐槽，就是想说一声。' },
  { by: WEN, anchor: SHARE, title: '代写代发，欢迎咨询', text: '这是一条已被屏蔽的广告。', status: 'hidden' },
  { by: XU, anchor: SHARE, slug: 'withdrawn', text: '这条帖子已被删除。', status: 'deleted' },
];
