/*
 * Describes, as static decision trees, when to operate, treat medically or wait in common ear,
 * nose, throat, neck and jaw conditions. The start question of an entry combines several criteria
 * at once, so a single choice leads directly to a final node with its advice. Where acute
 * infection has its own branch, that branch controls the infection first and puts the planned
 * operation after it. Final nodes have no onward link, so warnings that would change the route,
 * such as airway trouble or signs of a tumour, are written into the rec text itself.
 */
import type { Pathway } from '#/content/pathways/types';

/**
 * The Paradise option in tn0 is three alternative tests, and the yearly minimum must hold in each
 * year counted. Episodes of 6, 4 and 3 over three years fail the 7-in-one-year and
 * 5-in-each-of-two tests but pass 3-in-each-of-three, so they lead to tn_remove; 6, 4 and 2 fail
 * all three and lead to tn_watch if symptoms are mild. In osa0 an AHI of 8 reaches osa_cpap only
 * with symptoms, while 15 does so without. Childhood sleep apnoea appears in both tn_sleep and
 * osa_child; change the under-3 monitoring and the codeine and tramadol ban in both, or the two
 * entries will disagree.
 */
export const HEAD_AND_NECK_SURGERY_PATHWAYS: readonly Pathway[] = [
  {
    key: 'surg_tonsillectomy',
    title: '扁桃体·观察 vs 切除',
    specialty: '外科术式决策 / 耳鼻喉科',
    summary:
      '扁桃体炎反复发作达到 Paradise 标准者切除扁桃体，扁桃体肥大伴睡眠呼吸暂停（打鼾）者切除腺样体和扁桃体，其余观察。',
    updated: 'AAO-HNS',
    refs: [
      { cite: 'AAO-HNS 儿童扁桃体切除临床实践指南（2019 更新）' },
      { cite: 'Paradise 标准（源自临床试验的入选标准，用作判断手术指征的算法）' },
    ],
    start: 'tn0',
    nodes: {
      tn0: {
        title: '感染频次 + 睡眠呼吸暂停 + 其他指征',
        q: '反复咽部感染是否达到标准？有无睡眠呼吸暂停或扁桃体肥大？有无其他指征？',
        options: [
          {
            label: '反复咽部感染达到 Paradise 标准：1 年 ≥7 次，或连续 2 年每年 ≥5 次，或连续 3 年每年 ≥3 次',
            to: 'tn_remove',
          },
          { label: '阻塞性睡眠呼吸暂停或睡眠呼吸障碍，伴扁桃体（及腺样体）肥大', to: 'tn_sleep' },
          { label: '未达 Paradise 标准，症状轻', to: 'tn_watch' },
          {
            label:
              '反复扁桃体周围脓肿、疑肿瘤（不对称）、PFAPA（周期性发热、口疮、咽炎、淋巴结炎），或反复咽部感染且对多种抗生素过敏或不耐受',
            to: 'tn_other',
          },
        ],
      },
      tn_remove: {
        title: '达到标准 → 扁桃体切除',
        end: true,
        level: 'amber',
        rec: '各次发作有病历记录者可行扁桃体切除（冷器械、电刀或低温等离子）。注意术后出血：原发性在 24 小时内，继发性在 5–10 天，出血即急诊。儿童术后镇痛不用可待因和曲马多。',
      },
      tn_sleep: {
        title: '睡眠呼吸暂停 → 腺样体扁桃体切除',
        end: true,
        level: 'amber',
        rec: '腺样体扁桃体切除是儿童睡眠呼吸暂停的一线治疗。行多导睡眠监测，有合并症的儿童尤其需要。<3 岁或重度者术后住院监护；注意出血，镇痛不用可待因和曲马多。',
      },
      tn_watch: {
        title: '未达标准 → 观察等待',
        end: true,
        level: 'green',
        rec: '观察等待，避免无获益的手术。记录每次发作，日后达到标准再评估。扁桃体不对称增大或有睡眠呼吸暂停者另行评估。',
      },
      tn_other: {
        title: '其他指征 → 个体化切除',
        end: true,
        level: 'amber',
        rec: '个体化决定是否切除扁桃体，有风湿热病史者也在考虑之列。疑恶性（不对称或迅速增大）时尽快手术并送病理。正有脓肿者先评估气道、引流并抗感染。',
      },
    },
  },
  {
    key: 'surg_rhinosinusitis',
    title: '慢性鼻窦炎·药物 vs FESS',
    specialty: '外科术式决策 / 耳鼻喉科',
    summary:
      '慢性鼻窦炎、鼻息肉先规范用药（鼻用激素加冲洗），最大药物治疗无效者行鼻内镜手术（FESS），眶内、颅内并发症、侵袭性真菌感染或肿瘤须急诊或尽早手术。',
    updated: 'EPOS / AAO-HNS',
    refs: [{ cite: 'EPOS 2020；AAO-HNS 成人鼻窦炎临床实践指南' }],
    start: 'rs0',
    nodes: {
      rs0: {
        title: '诊断 + 药物疗效 + 并发症',
        q: '慢性鼻窦炎是否确诊？药物效果如何？有无并发症？',
        options: [
          { label: '慢性鼻窦炎（≥12 周，有内镜或 CT 证据），尚未充分药物治疗', to: 'rs_drug' },
          { label: '规范的最大药物治疗失败', to: 'rs_fess' },
          { label: '有并发症（眶内或颅内并发症、黏液囊肿、急性侵袭性真菌感染、肿瘤）', to: 'rs_urgent' },
        ],
      },
      rs_drug: {
        title: '未充分用药 → 药物治疗',
        end: true,
        level: 'amber',
        rec: '先药物治疗：鼻用糖皮质激素、盐水冲洗、控制过敏。有息肉或嗜酸性粒细胞型者短程口服激素，可考虑生物制剂；细菌感染按培养用抗生素。单侧病变或血涕须排除肿瘤；眼眶肿胀、视力改变、剧烈头痛，或糖尿病、免疫抑制者出现发热伴面痛，须急诊。',
      },
      rs_fess: {
        title: '药物失败 → FESS',
        end: true,
        level: 'amber',
        rec: '包括鼻用激素在内的最大药物治疗约 3 个月仍无效者，经 CT 评估后行功能性内镜鼻窦手术（FESS），开放窦口、保留黏膜。术后继续鼻用激素和冲洗。',
      },
      rs_urgent: {
        title: '并发症 → 急诊或尽早手术',
        end: true,
        level: 'red',
        rec: '急诊或尽早手术，并针对病因治疗。眶内或颅内感染：急诊增强影像、静脉抗生素，有脓肿或视力下降时紧急引流。急性侵袭性真菌感染：立即清创并全身抗真菌治疗。黏液囊肿尽早开放，肿瘤先做影像再活检。',
      },
    },
  },
  {
    key: 'surg_thyroglossal',
    title: '甲状舌管囊肿·Sistrunk 手术',
    specialty: '外科术式决策 / 耳鼻喉科 / 小儿外科',
    summary:
      '甲状舌管囊肿（甲舌囊肿、颈前正中肿块）确认有正常甲状腺后行 Sistrunk 手术，急性感染先控制，术前排除异位甲状腺和恶变。',
    updated: '小儿耳鼻喉',
    refs: [{ cite: '甲状舌管囊肿：Sistrunk 手术，术前确认甲状腺位置正常' }],
    start: 'td0',
    nodes: {
      td0: {
        title: '急性感染 + 甲状腺位置',
        q: '有无急性感染？是否已确认正常位置有甲状腺？',
        options: [
          { label: '无急性感染，影像证实甲状腺位置正常', to: 'td_sistrunk' },
          { label: '急性感染或脓肿', to: 'td_infected' },
          { label: '疑异位甲状腺（唯一的甲状腺组织），或疑恶变', to: 'td_check' },
        ],
      },
      td_sistrunk: {
        title: '→ Sistrunk 手术',
        end: true,
        level: 'amber',
        rec: '行 Sistrunk 手术：切除囊肿、舌骨中段及直至舌盲孔的管道，复发率最低。单纯切除囊肿常会复发。标本送病理。',
      },
      td_infected: {
        title: '急性感染 → 先控制感染',
        end: true,
        level: 'amber',
        rec: '先用抗生素，必要时切开引流，并注意气道。炎症消退、确认甲状腺位置正常后再行 Sistrunk 手术；感染期手术会增加复发和并发症。',
      },
      td_check: {
        title: '疑异位或恶变 → 先明确诊断',
        end: true,
        level: 'amber',
        rec: '术前行超声，必要时核素显像，确认正常位置有甲状腺，以免切除唯一的甲状腺组织而造成甲状腺功能减退。有可疑结节或疑恶变（乳头状癌）时先行穿刺细胞学检查。',
      },
    },
  },
  {
    key: 'surg_third_molar',
    title: '阻生智齿·保留 vs 拔除',
    specialty: '外科术式决策 / 口腔颌面外科',
    summary: '阻生智齿（第三磨牙）有冠周炎、龋坏等病变者拔牙，无症状、无病变者不预防性拔除，急性感染先控制。',
    updated: 'NICE / SDCEP',
    refs: [{ cite: 'NICE 2000 智齿拔除指导；SDCEP 相关指导（无症状的阻生智齿不预防性拔除）' }],
    start: 'tm0',
    nodes: {
      tm0: {
        title: '病变或症状 + 急性感染',
        q: '有无 NICE 所列的病变或症状？有无急性感染？',
        options: [
          {
            label: '有病变：反复冠周炎（≥2 次）、无法修复的龋坏、囊肿或肿瘤、邻牙吸收、牙周破坏、感染',
            to: 'tm_extract',
          },
          { label: '无症状，无病变（偶然发现的阻生）', to: 'tm_keep' },
          { label: '急性间隙感染、脓肿或张口受限', to: 'tm_infected' },
        ],
      },
      tm_extract: {
        title: '有病变 → 拔除',
        end: true,
        level: 'amber',
        rec: '拔除患牙。术前明确下牙槽神经和舌神经的位置，必要时做锥形束 CT；牙根紧贴神经时可行截冠术。术前询问抗栓药、抗骨吸收药和颌骨放疗史。有间隙感染或张口受限者先紧急控制感染、评估气道。',
      },
      tm_keep: {
        title: '无病变 → 保留',
        end: true,
        level: 'green',
        rec: '保留，不预防性拔除。定期临床和影像检查，出现病变再处理。',
      },
      tm_infected: {
        title: '急性感染 → 紧急控制感染',
        end: true,
        level: 'red',
        rec: '紧急处理感染：评估气道、切开引流、应用抗生素。警惕 Ludwig 咽峡炎（口底蜂窝织炎）：口底肿胀、流涎或呼吸困难时先保障气道。感染控制后拔牙。',
      },
    },
  },
  {
    key: 'surg_osa',
    title: '阻塞性睡眠呼吸暂停·CPAP vs 手术',
    specialty: '外科术式决策 / 耳鼻喉 / 睡眠',
    summary:
      '阻塞性睡眠呼吸暂停（OSA，鼾症、打呼噜）中重度首选 CPAP 呼吸机，轻中度或不耐受者用口腔矫治器，不耐受且有解剖阻塞者行 UPPP、舌下神经刺激或双颌前移，儿童切除腺样体和扁桃体。',
    updated: 'AASM',
    refs: [{ cite: 'AASM 阻塞性睡眠呼吸暂停临床指南' }],
    start: 'osa0',
    nodes: {
      osa0: {
        title: 'AHI + CPAP 耐受 + 解剖与年龄',
        q: '按呼吸暂停低通气指数（AHI）严重程度如何？能否耐受 CPAP？解剖和年龄如何？',
        options: [
          { label: '中重度：AHI ≥15，或 ≥5 且有症状', to: 'osa_cpap' },
          { label: '轻中度，或不耐受 CPAP 而希望替代治疗', to: 'osa_oral' },
          { label: '不耐受 CPAP，有明确的解剖性阻塞', to: 'osa_surgery' },
          { label: '儿童睡眠呼吸暂停，伴扁桃体或腺样体肥大', to: 'osa_child' },
        ],
      },
      osa_cpap: {
        title: '中重度或有症状 → CPAP',
        end: true,
        level: 'green',
        rec: '持续气道正压通气（CPAP）是一线治疗，关键在于坚持使用。同时减重、侧卧睡眠、戒酒，慎用镇静药。嗜睡未控制前避免驾驶和高危作业。',
      },
      osa_oral: {
        title: '轻中度或不耐受 → 口腔矫治器',
        end: true,
        level: 'amber',
        rec: '用口腔矫治器（下颌前移），配合减重和体位治疗，定期复查 AHI。重度者疗效不及 CPAP，须经睡眠监测确认有效。',
      },
      osa_surgery: {
        title: '解剖性阻塞 → 手术',
        end: true,
        level: 'amber',
        rec: '用药物诱导睡眠内镜确定阻塞平面，再选择：悬雍垂腭咽成形术（UPPP）、鼻腔手术、舌下神经刺激（经选择的中重度、不肥胖且无完全向心性塌陷者）或双颌前移术（最有效的骨性手术）。围术期警惕困难气道，慎用阿片类药物；术后复查睡眠监测。',
      },
      osa_child: {
        title: '儿童 → 腺样体扁桃体切除',
        end: true,
        level: 'amber',
        rec: '腺样体扁桃体切除是一线治疗；<3 岁或重度者术后住院监护，镇痛不用可待因和曲马多。仍有残余病情者再考虑 CPAP、正畸或减重。',
      },
    },
  },
];
