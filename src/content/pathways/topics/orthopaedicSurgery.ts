/*
 * Holds five bone and joint surgery decision trees as plain data. A reader enters a tree at the
 * node named by `start`, answers its question `q`, and follows the chosen option's `to` into
 * `nodes`. Here one answer is enough: the five start nodes hold the options, and the nodes they
 * lead to carry `end: true`, a colour `level` and the advice in `rec`. Nothing is computed, so
 * numeric limits live only in the wording of labels and advice, and the person choosing an option
 * does the comparison.
 */
import type { Pathway } from '#/content/pathways/types';

/**
 * Node ids are joined by string, so renaming one means changing its key in `nodes`, the `to`
 * values that name it and, for an entry node, `start`. Colour follows urgency rather than whether
 * an operation is advised: red sits only on `acl_urgent`, `ct_acute` and `hf_urgent`, while
 * `jr_uni` is green although it recommends surgery. `rec` can add a condition that the label
 * leaves out. The label leading to `jr_uni` speaks of one compartment, intact ligaments and an
 * active patient, and only the advice adds that symptoms must persist after conservative care and
 * the deformity be correctable.
 */
export const ORTHOPAEDIC_SURGERY_PATHWAYS: readonly Pathway[] = [
  {
    key: 'surg_joint_replacement',
    title: '髋/膝骨关节炎·保守 vs 关节置换 + 术式',
    specialty: '外科术式决策 / 骨科 / 关节',
    summary:
      '髋、膝骨关节炎先保守治疗，终末期且保守失败者行全髋或全膝关节置换（换关节），单间室膝关节病变可行单髁置换或截骨。',
    updated: 'ACR / AAHKS',
    refs: [{ cite: 'ACR、OARSI 髋膝骨关节炎治疗指南；AAHKS 关节置换指征' }],
    start: 'jr0',
    nodes: {
      jr0: {
        title: '保守疗效 + 关节与受累范围',
        q: '充分的保守治疗是否已失败？是哪个关节，受累范围多大？',
        options: [
          { label: '有症状的骨关节炎，尚未充分保守治疗', to: 'jr_conserve' },
          { label: '终末期髋骨关节炎，保守治疗失败', to: 'jr_hip' },
          { label: '终末期膝骨关节炎（多间室，Kellgren–Lawrence III–IV 级），保守治疗失败', to: 'jr_knee' },
          { label: '单间室（内侧）膝骨关节炎，韧带完整，年轻、活动量大', to: 'jr_uni' },
        ],
      },
      jr_conserve: {
        title: '未充分保守 → 保守治疗',
        end: true,
        level: 'amber',
        rec: '先保守治疗：减重、理疗和肌力训练、对乙酰氨基酚或 NSAID（消化性溃疡、肾功能不全、心血管病或抗凝者慎用）、关节内注射糖皮质激素；术前一般应有 12–24 周的治疗记录。已骨对骨、严重畸形或缺血性坏死塌陷者可直接评估手术。关节红肿热痛先排除感染；置换术前 3 个月内避免关节内注射。',
      },
      jr_hip: {
        title: '终末期髋 → 全髋关节置换',
        end: true,
        level: 'amber',
        rec: '疼痛限制日常活动时行全髋关节置换（THA）。术前排除活动性感染，围术期预防静脉血栓。',
      },
      jr_knee: {
        title: '终末期膝 → 全膝关节置换',
        end: true,
        level: 'amber',
        rec: '行全膝关节置换（TKA）。术前排除活动性感染，围术期预防静脉血栓，术后早期康复。',
      },
      jr_uni: {
        title: '单间室 → 单髁置换或截骨',
        end: true,
        level: 'green',
        rec: '保守治疗后仍有症状且畸形可矫正时，行单髁置换（UKA）或胫骨高位截骨（HTO）：保留骨量、恢复快。不适用于多间室病变或炎性关节病。',
      },
    },
  },
  {
    key: 'surg_rotator_cuff',
    title: '肩袖损伤·保守 vs 修补',
    specialty: '外科术式决策 / 骨科 / 运动医学',
    summary:
      '肩袖撕裂中急性外伤性全层撕裂早期关节镜修补，部分或退变性撕裂先保守治疗，巨大不可修复且伴关节病者行反式肩关节置换。',
    updated: 'AAOS 2025',
    refs: [{ cite: 'AAOS 肩袖损伤临床实践指南（2025）' }],
    start: 'ro0',
    nodes: {
      ro0: {
        title: '撕裂类型 + 年龄与需求 + 可修复性',
        q: '是否为急性外伤性全层撕裂？年龄和功能需求如何？能否修复？',
        options: [
          { label: '急性外伤性全层撕裂，年轻或活动量大', to: 'ro_repair' },
          { label: '部分撕裂、退变性、高龄或功能需求低', to: 'ro_conserve' },
          { label: '巨大不可修复撕裂伴关节病（假性麻痹、肱骨头上移）', to: 'ro_reverse' },
        ],
      },
      ro_repair: {
        title: '急性全层撕裂 → 早期修补',
        end: true,
        level: 'amber',
        rec: '早期关节镜修补，最好在伤后 4 个月内。巨大或复杂撕裂可行小切口或开放修补，± 肩峰成形。',
      },
      ro_conserve: {
        title: '部分或退变性 → 保守治疗',
        end: true,
        level: 'amber',
        rec: '以主动康复训练和 NSAID（注意胃肠、肾和心血管禁忌）为基础，± 肩峰下注射糖皮质激素，约 74–80% 可缓解；避免反复注射。无效或撕裂进展时再考虑手术。',
      },
      ro_reverse: {
        title: '不可修复伴关节病 → 反式置换',
        end: true,
        level: 'amber',
        rec: '行反式全肩关节置换，须三角肌功能良好且无感染。无关节病者可考虑上关节囊重建或肌腱转位。',
      },
    },
  },
  {
    key: 'surg_acl',
    title: '前交叉韧带损伤·保守 vs 重建',
    specialty: '外科术式决策 / 骨科 / 运动医学',
    summary:
      '前交叉韧带（前十字韧带，ACL）断裂，活动量大或不稳者关节镜重建，需求低者先康复，交锁、多韧带或神经血管损伤者尽早手术。',
    updated: 'AAOS / KANON',
    refs: [{ cite: 'AAOS 前交叉韧带损伤临床实践指南；KANON 试验（早期与延期重建的比较）' }],
    start: 'acl0',
    nodes: {
      acl0: {
        title: '活动需求 + 不稳 + 合并损伤',
        q: '活动需求如何？有无不稳？是否合并半月板或多韧带损伤？',
        options: [
          { label: '年轻或活动量大、从事轴移类运动、打软腿，或合并可修复的半月板撕裂', to: 'acl_rebuild' },
          { label: '需求低或久坐，愿调整活动，单纯撕裂且无明显不稳', to: 'acl_rehab' },
          { label: '急性交锁（半月板桶柄样撕裂）、多韧带损伤或神经血管损伤', to: 'acl_urgent' },
        ],
      },
      acl_rebuild: {
        title: '活动量大或不稳 → 韧带重建',
        end: true,
        level: 'amber',
        rec: '关节镜下重建前交叉韧带，用自体腘绳肌腱、髌腱、股四头肌腱或同种异体肌腱；应重建，而非缝合修补。骨骺未闭者选用保护骨骺的术式。',
      },
      acl_rehab: {
        title: '需求低 → 先康复',
        end: true,
        level: 'amber',
        rec: '先康复治疗（神经肌肉训练、股四头肌力量训练），仍不稳再延期重建。KANON 试验中，康复加按需延期重建与早期重建的效果相当。',
      },
      acl_urgent: {
        title: '交锁或严重合并伤 → 尽早手术',
        end: true,
        level: 'red',
        rec: '尽早手术：半月板复位并修补，多韧带重建。血管损伤按急症处理：脱位立即复位，查足部动脉搏动和踝肱指数，<0.9 行 CTA；肢体已缺血者立即请血管外科探查。',
      },
    },
  },
  {
    key: 'surg_carpal_tunnel',
    title: '腕管综合征·保守 vs 松解',
    specialty: '外科术式决策 / 骨科 / 手外科',
    summary:
      '腕管综合征（鼠标手）轻中度者用夜间支具和激素注射，重度或保守失败者行腕管松解，骨折或血肿所致的急性卡压急诊减压。',
    updated: 'AAOS',
    refs: [{ cite: 'AAOS 腕管综合征临床实践指南' }],
    start: 'ct0',
    nodes: {
      ct0: {
        title: '严重程度 + 保守疗效',
        q: '严重程度如何（失神经、大鱼际萎缩、肌电图）？保守治疗是否有效？',
        options: [
          { label: '轻中度（间歇性麻木，无萎缩或失神经）', to: 'ct_conserve' },
          { label: '重度（持续麻木、大鱼际萎缩或无力、肌电图 EMG 示失神经），或保守治疗失败', to: 'ct_release' },
          { label: '骨折或血肿后的急性腕管综合征', to: 'ct_acute' },
        ],
      },
      ct_conserve: {
        title: '轻中度 → 保守治疗',
        end: true,
        level: 'green',
        rec: '夜间中立位支具，调整活动，腕管内注射糖皮质激素（也可短程口服）。无效，或出现持续麻木、无力、萎缩时再评估手术。妊娠期发病者多在产后缓解，先用支具。',
      },
      ct_release: {
        title: '重度或保守失败 → 腕管松解',
        end: true,
        level: 'amber',
        rec: '行腕管松解：开放手术（标准术式）或内镜手术（恢复较快）。已有萎缩者不宜拖延，功能可能无法完全恢复。',
      },
      ct_acute: {
        title: '急性卡压 → 急诊减压',
        end: true,
        level: 'red',
        rec: '急诊切开减压、松解腕管；先解除过紧的包扎，复位骨折。感染也可造成急性正中神经受压，须同时引流、抗感染。注意有无前臂骨筋膜室综合征。',
      },
    },
  },
  {
    key: 'surg_hip_fracture',
    title: '髋部骨折·内固定 vs 关节置换',
    specialty: '外科术式决策 / 骨科 / 创伤',
    summary:
      '股骨颈骨折无移位者内固定，移位的老年患者行关节置换，移位的年轻患者急诊复位内固定，转子间（粗隆间）或转子下骨折用髓内钉。',
    updated: 'AAOS / NICE',
    refs: [{ cite: 'AAOS 老年髋部骨折指南；NICE 髋部骨折指南（CG124）' }],
    start: 'hf0',
    nodes: {
      hf0: {
        title: '骨折部位 + 移位 + 年龄与活动能力',
        q: '是股骨颈还是转子区骨折？有无移位？年龄和活动能力如何？',
        options: [
          { label: '股骨颈骨折，无移位或嵌插', to: 'hf_fix' },
          { label: '股骨颈骨折，有移位，老年', to: 'hf_replace' },
          { label: '股骨颈骨折，有移位，年轻（<60–65 岁）', to: 'hf_urgent' },
          { label: '转子间或转子下骨折', to: 'hf_nail' },
        ],
      },
      hf_fix: {
        title: '无移位 → 内固定',
        end: true,
        level: 'amber',
        rec: '用空心螺钉或滑动髋螺钉内固定，尽早手术（24–48 小时内）。同时镇痛、预防静脉血栓，并治疗骨质疏松。',
      },
      hf_replace: {
        title: '老年移位 → 关节置换',
        end: true,
        level: 'amber',
        rec: '活动能力差或需求低者行半髋置换；能独立活动者行全髋置换（功能更好、翻修更少）。尽早手术（24–48 小时内），同时镇痛、预防静脉血栓，并治疗骨质疏松。',
      },
      hf_urgent: {
        title: '年轻移位 → 急诊复位内固定',
        end: true,
        level: 'red',
        rec: '急诊解剖复位并内固定，保留股骨头，以降低缺血性坏死和骨不连的风险；延误会增加坏死风险。高能量损伤者排查合并伤。',
      },
      hf_nail: {
        title: '转子区骨折 → 髓内钉或滑动髋螺钉',
        end: true,
        level: 'amber',
        rec: '用髓内钉（头髓钉）固定；稳定型转子间骨折可用滑动髋螺钉（SHS），转子下和反斜形骨折用髓内钉。尽早手术（24–48 小时内），预防静脉血栓，治疗骨质疏松，早期负重康复。',
      },
    },
  },
];
