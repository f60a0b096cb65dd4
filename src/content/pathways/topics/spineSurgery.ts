/*
 * Describes the choice between conservative care, decompression and fusion for lumbar disc
 * herniation, lumbar stenosis and cervical spondylosis. The two lumbar trees go from one question
 * straight to an end node, while the cervical one can pass through a second question, sc_approach,
 * that picks the surgical route. The cervical nodes form a graph with shared endings: sc_front and
 * sc_plasty can be reached from sc0 directly or through sc_approach, but sc_fuse only through
 * sc_approach. An edit to a shared ending therefore changes the advice on both routes. The lumbar
 * trees give emergencies their own option, whereas the cervical tree states its emergency in the
 * note on sc0.
 */
import type { Pathway } from '#/content/pathways/types';

/**
 * Myelopathy over four levels with lordosis kept and a positive K-line runs sc0, sc_approach,
 * sc_plasty; with kyphosis or a negative K-line it ends at sc_fuse, since posterior decompression
 * needs the cord to drift backward. The sc_plasty rec repeats those preconditions because a path
 * straight from sc0 has not asked about the K-line. End nodes have no onward link, so the
 * conservative ones spell out the warning signs that call for emergency care or urgent MRI. The
 * waiting periods, 6–12 weeks for disc herniation and 3–6 months for stenosis, appear in summary,
 * label and rec and must stay in step.
 */
export const SPINE_SURGERY_PATHWAYS: readonly Pathway[] = [
  {
    key: 'surg_lumbar_disc',
    title: '腰椎间盘突出·保守 vs 微创 vs 融合',
    specialty: '外科术式决策 / 骨科 / 脊柱',
    summary:
      '腰椎间盘突出（腰突、坐骨神经痛）先保守治疗 6–12 周，无效者行显微或内镜髓核摘除，不稳者加融合，马尾综合征或进行性无力急诊减压。',
    updated: 'NASS',
    refs: [{ cite: 'NASS 腰椎间盘突出伴神经根病循证临床指南' }],
    start: 'ld0',
    nodes: {
      ld0: {
        title: '马尾或进行性缺损 + 病程与保守疗效',
        q: '有无马尾综合征或进行性神经缺损？病程多久，保守治疗效果如何？',
        options: [
          {
            label: '马尾综合征（鞍区麻木、大小便功能障碍、双下肢受累），或急性严重、进行性运动障碍（足下垂）',
            to: 'ld_emerg',
          },
          { label: '根性疼痛，无明显神经缺损，病程 <6–12 周', to: 'ld_conserve' },
          { label: '保守治疗 6–12 周无效，或持续的致残性根性疼痛', to: 'ld_micro' },
          { label: '节段不稳、滑脱、复发或畸形', to: 'ld_fuse' },
        ],
      },
      ld_emerg: {
        title: '马尾综合征或进行性无力 → 急诊减压',
        end: true,
        level: 'red',
        rec: '急诊 MRI，尽快手术减压，越早越好，力争在 24–48 小时内完成。延误会遗留永久性大小便或运动功能障碍。',
      },
      ld_conserve: {
        title: '早期根性痛 → 保守治疗',
        end: true,
        level: 'amber',
        rec: '先保守治疗 6–12 周：镇痛药或 NSAID（消化性溃疡、肾功能不全或抗凝者慎用）、调整活动、理疗，± 硬膜外激素注射（未停抗凝药者不做），多数可缓解。出现鞍区麻木、大小便障碍或进行性无力须立即急诊；有发热、肿瘤史、外伤或免疫抑制者先行影像检查。',
      },
      ld_micro: {
        title: '保守失败 → 髓核摘除',
        end: true,
        level: 'green',
        rec: '影像与症状相符时，行显微或内镜下椎间盘（髓核）摘除，针对突出部分，保留运动节段，不常规融合。等待期间出现马尾症状或进行性无力须急诊。',
      },
      ld_fuse: {
        title: '不稳或畸形 → 减压 + 融合',
        end: true,
        level: 'amber',
        rec: '减压并融合（如经椎间孔 TLIF 或后路 PLIF 椎间融合）。单纯突出不做融合；首次复发而无不稳者，也可仅再次摘除。',
      },
    },
  },
  {
    key: 'surg_spinal_stenosis',
    title: '腰椎管狭窄·保守 vs 减压±融合',
    specialty: '外科术式决策 / 骨科 / 脊柱',
    summary: '腰椎管狭窄（间歇性跛行）先保守治疗 3–6 个月，无效者减压，有不稳或畸形时加融合，马尾综合征急诊减压。',
    updated: 'NASS / SPORT',
    refs: [{ cite: 'NASS 退变性腰椎管狭窄症指南；SPORT、SLIP 与瑞典椎管狭窄研究（减压是否加融合）' }],
    start: 'ss0',
    nodes: {
      ss0: {
        title: '马尾 + 跛行与病程 + 不稳',
        q: '有无马尾综合征？神经源性跛行的程度和病程如何？有无节段不稳或滑脱？',
        options: [
          { label: '马尾综合征', to: 'ss_emerg' },
          { label: '神经源性跛行，无明显神经缺损，尚未充分保守治疗', to: 'ss_conserve' },
          { label: '保守治疗 3–6 个月无效，或明显功能障碍、进行性神经缺损，无不稳', to: 'ss_decompress' },
          { label: '节段不稳、退变性滑脱伴不稳，或畸形', to: 'ss_fuse' },
        ],
      },
      ss_emerg: {
        title: '马尾综合征 → 急诊减压',
        end: true,
        level: 'red',
        rec: '鞍区麻木、尿潴留或大小便失禁者急诊 MRI，尽快手术减压。',
      },
      ss_conserve: {
        title: '未充分保守 → 保守治疗',
        end: true,
        level: 'amber',
        rec: '保守治疗 3–6 个月：理疗、NSAID（老年人注意胃肠、肾和心血管风险）、调整活动、硬膜外激素注射（未停抗凝药者不做）。注意鉴别血管性跛行。出现鞍区麻木、大小便障碍或进行性无力须立即急诊。',
      },
      ss_decompress: {
        title: '保守失败且无不稳 → 单纯减压',
        end: true,
        level: 'amber',
        rec: '行减压术（椎板切除、椎板成形或有限减压），不常规融合。神经缺损进行性加重者尽早手术。',
      },
      ss_fuse: {
        title: '不稳或畸形 → 减压 + 融合',
        end: true,
        level: 'amber',
        rec: '有手术指征时行减压并融合。广泛减压造成医源性不稳时也应融合。',
      },
    },
  },
  {
    key: 'surg_cervical_spondylosis',
    title: '颈椎病·前路 vs 后路',
    specialty: '外科术式决策 / 骨科 / 脊柱',
    summary:
      '神经根型颈椎病先保守治疗，脊髓型按节段数、曲度和 K 线选择入路：1–2 个节段、后凸或 K 线阴性走前路，多节段且前凸保留行椎板成形，多节段伴后凸行后路融合。',
    updated: 'AOSpine / CSRS',
    refs: [{ cite: 'AOSpine 脊髓型颈椎病指南；前路与后路手术的选择' }],
    start: 'sc0',
    nodes: {
      sc0: {
        title: '分型 + 节段数 + 压迫方向',
        q: '是神经根型还是脊髓型？累及几个节段？压迫来自哪个方向？',
        note: '短期内迅速加重、不能行走或尿潴留：急诊 MRI，尽快手术减压。',
        options: [
          { label: '神经根型，尚未充分保守治疗', to: 'sc_conserve' },
          { label: '脊髓型（进行性或中重度）', to: 'sc_approach' },
          { label: '神经根型保守治疗失败，或 1–2 个节段的前方压迫', to: 'sc_front' },
          { label: '≥3 个节段、后纵韧带骨化（OPLL）、前凸良好或发育性椎管狭窄', to: 'sc_plasty' },
        ],
      },
      sc_conserve: {
        title: '神经根型 → 保守治疗',
        end: true,
        level: 'amber',
        rec: '理疗、药物、调整活动，± 神经根注射。无效或神经缺损进行性加重时手术。出现手笨拙、步态不稳或大小便障碍提示脊髓受压，须尽快行 MRI，不做颈部推拿、扳法。',
      },
      sc_approach: {
        title: '脊髓型 · 入路',
        q: '压迫几个节段？颈椎曲度如何？后纵韧带骨化（OPLL）者 K 线如何？',
        note: '进行性或中重度脊髓病应手术减压。K 线是侧位片上 C2 与 C7 椎管中点的连线：骨化灶未越过为 K 线（+），越过为 K 线（−）。后路手术靠脊髓向后漂移减压，因此依赖前凸和 K 线阳性。',
        options: [
          { label: '1–2 个节段的前方压迫，或后凸，或 K 线（−），或椎管占位率 ≥60%', to: 'sc_front' },
          { label: '≥3 个节段，前凸保留，K 线（+）', to: 'sc_plasty' },
          { label: '多节段伴后凸或 K 线（−），脊髓后移不足', to: 'sc_fuse' },
        ],
      },
      sc_front: {
        title: '前方压迫或后凸 → 前路 ACDF/ACCF',
        end: true,
        level: 'amber',
        rec: '前路椎间盘切除融合（ACDF）或椎体次全切除融合（ACCF）。优先用于 1–2 个节段的椎间盘或骨赘前方压迫、后凸畸形（颈椎后凸 >10–11°）、后纵韧带骨化（OPLL）占椎管 ≥60%，或 K 线（−）。可直接去除腹侧压迫并矫正曲度。注意脑脊液漏、植骨移位和假关节；术后颈部肿胀、呼吸困难须紧急处理。',
      },
      sc_plasty: {
        title: '多节段且前凸保留 → 后路椎板成形',
        end: true,
        level: 'amber',
        rec: '后路椎板成形适用于 ≥3 个节段受压或发育性椎管狭窄，前提是颈椎前凸保留；后纵韧带骨化（OPLL）者须前凸保留且 K 线（+）（骨化灶未越过 C2 与 C7 椎管中点的连线）。后凸、K 线（−）或占位率 ≥60% 时不宜，应改行前路或后路减压融合。此术式靠脊髓后移间接减压，也是老年多节段病变的常用选择。C3 椎板切除加 C4–C7 椎板成形可减轻轴性症状。',
      },
      sc_fuse: {
        title: '多节段伴后凸 → 后路减压融合',
        end: true,
        level: 'amber',
        rec: '椎板切除，加侧块或椎弓根螺钉固定融合并矫形，力求使 K 线转为阳性；也可改行前路直接减压。压迫重或复杂者行前后路联合手术。',
      },
    },
  },
];
