/*
 * Holds decision trees, as plain data, for choosing between heart operations, catheter procedures,
 * drugs and follow-up. A tree is entered at the node named by `start`. A question node offers
 * `options`, and the chosen option's `to` gives the id of the next node in the same `nodes` map.
 * The walk stops at a node with `end: true`, whose `rec` text is the advice and whose `level`
 * grades it green, amber or red. Nothing is computed here: the patient's findings are matched to
 * the option labels by whoever walks the tree, so the clinical thresholds live only in display
 * text.
 */
import type { Pathway } from '#/content/pathways/types';

/**
 * Renaming a node id means changing its map key and the `to` or `start` that points at it; ids
 * carry a per-pathway prefix such as `ao` or `sd`. Most trees ask one question, but a significant
 * ASD takes two: Qp:Qs 1.8 with an enlarged right heart and no severe pulmonary hypertension goes
 * `sd0` to `sd_atrial`, then a secundum defect with adequate rims ends at `sd_device`. Some
 * cut-offs are repeated and must change together: LVEF ≤60% and LVESD ≥40 mm stand in both the
 * `mr0` surgery option and the `mr_watch` advice. `readonly` blocks push or reassignment at
 * compile time only.
 */
export const HEART_SURGERY_PATHWAYS: readonly Pathway[] = [
  {
    key: 'surg_aortic_stenosis',
    title: '主动脉瓣狭窄·SAVR vs TAVR',
    specialty: '外科术式决策 / 心脏外科 / 心血管',
    summary:
      '重度主动脉瓣狭窄无指征者随访，有指征者 <65 岁行外科换瓣，65–80 岁共同决策，>80 岁或高危者行 TAVR（TAVI），入路不合适或需同期手术者行外科换瓣。',
    updated: 'ACC/AHA 2020',
    refs: [{ cite: '2020 ACC/AHA 心脏瓣膜病指南；2021 ESC/EACTS 心脏瓣膜病指南' }],
    start: 'ao0',
    nodes: {
      ao0: {
        title: '干预指征 + 年龄 + 手术风险与入路',
        q: '有无干预指征？年龄、手术风险和入路条件如何？',
        note: '指征：有症状的重度主动脉瓣狭窄（AS）；或无症状的重度狭窄，伴 LVEF <50%、需行其他心脏手术、运动试验异常、极重度或进展迅速、BNP 升高之一。',
        options: [
          { label: '重度狭窄，无症状且无指征', to: 'ao_watch' },
          { label: '有指征，<65 岁或预期寿命 >20 年', to: 'ao_savr' },
          { label: '有指征，65–80 岁', to: 'ao_shared' },
          { label: '有指征，>80 岁或预期寿命 <10 年，或手术高危、禁忌', to: 'ao_tavr' },
        ],
      },
      ao_watch: {
        title: '无指征 → 密切随访',
        end: true,
        level: 'green',
        rec: '密切随访：每 6–12 个月复查超声心动图，评估症状、运动试验（有症状者不做）和 BNP。一旦出现气促、胸痛、晕厥、LVEF <50% 或其他指征即干预。计划妊娠或大手术前先专科评估。',
      },
      ao_savr: {
        title: '年轻 → 外科换瓣（SAVR）',
        end: true,
        level: 'amber',
        rec: '行外科主动脉瓣置换（SAVR），可选机械瓣（须终身用华法林）。入路不适合 TAVR，或需同期搭桥、处理其他瓣膜，或升主动脉 ≥4.5 cm（二叶瓣）者，行 SAVR 并同期完成相应手术。手术风险高或有禁忌者由心脏团队评估 TAVR。',
      },
      ao_shared: {
        title: '65–80 岁 → 共同决策',
        end: true,
        level: 'amber',
        rec: '外科换瓣（SAVR）与经股动脉经导管换瓣（TAVR）均为 I 类推荐，由心脏团队与患者共同决定，考虑解剖、瓣膜耐久性、终身管理和再干预风险。入路不合适，或需同期搭桥、其他瓣膜或升主动脉手术者倾向 SAVR；无症状且 LVEF 正常者，ACC/AHA 指南也首选 SAVR。',
      },
      ao_tavr: {
        title: '高龄或高危 → TAVR',
        end: true,
        level: 'amber',
        rec: '首选经股动脉经导管主动脉瓣置换（TAVR），适用于预计术后生存 >12 个月者，否则以姑息治疗为主。股动脉入路或瓣膜解剖不合适时，由心脏团队评估其他入路或外科换瓣。',
      },
    },
  },
  {
    key: 'surg_revascularization',
    title: '冠脉血运重建·CABG vs PCI',
    specialty: '外科术式决策 / 心脏外科 / 心血管',
    summary:
      '冠心病稳定低危者药物治疗，左主干、糖尿病多支或复杂病变行冠脉搭桥，简单病变行支架介入，急性冠脉综合征急诊再灌注。',
    updated: 'ACC/AHA 2021 / ESC',
    refs: [{ cite: '2021 ACC/AHA/SCAI 冠状动脉血运重建指南；ESC 心肌血运重建指南；FREEDOM、SYNTAX 试验' }],
    start: 'cv0',
    nodes: {
      cv0: {
        title: '病变范围与复杂度 + 急缓 + 缺血负荷',
        q: '病变范围和复杂程度（SYNTAX 评分）如何？是否为急性？缺血负荷多大？',
        options: [
          { label: '稳定，症状轻，无明显缺血或解剖低危', to: 'cv_medical' },
          { label: '左主干病变，或多支病变伴糖尿病，或高度复杂（SYNTAX ≥33）', to: 'cv_cabg' },
          { label: '单支或双支病变（或低复杂度左主干），SYNTAX <22，解剖适合 PCI', to: 'cv_pci' },
          { label: '急性冠脉综合征（ACS）或 STEMI', to: 'cv_acute' },
        ],
      },
      cv_medical: {
        title: '稳定低危 → 药物治疗',
        end: true,
        level: 'green',
        rec: '最佳药物治疗（指南导向的药物治疗，GDMT）并控制危险因素，以无创缺血检查或血流储备分数（FFR）指导是否血运重建。左主干明显狭窄，或多支病变伴左室功能减退者，即使症状轻也应评估重建；静息胸痛或症状加重须急诊。',
      },
      cv_cabg: {
        title: '左主干或复杂多支 → CABG',
        end: true,
        level: 'amber',
        rec: '行冠状动脉旁路移植（CABG），远期结局更好，血运重建更完全（糖尿病患者见 FREEDOM 试验）。由心脏团队决定；低复杂度左主干病变或手术风险过高者可考虑 PCI。',
      },
      cv_pci: {
        title: '简单病变 → PCI',
        end: true,
        level: 'amber',
        rec: '行经皮冠状动脉介入（PCI），置入药物洗脱支架，创伤小、恢复快；须能坚持双联抗血小板治疗。左主干病变或 SYNTAX 22–32 分者由心脏团队讨论，多支病变伴糖尿病者倾向 CABG。',
      },
      cv_acute: {
        title: 'ACS → 急诊再灌注',
        end: true,
        level: 'red',
        rec: 'STEMI 行直接 PCI；120 分钟内不能完成者，发病 12 小时内且无禁忌时先溶栓再转运。非 ST 段抬高型（NSTE-ACS）不溶栓：高危者 24 小时内早期介入，休克、顽固胸痛或恶性心律失常者 2 小时内介入。先处理罪犯血管，同时抗血小板、抗凝。',
      },
    },
  },
  {
    key: 'surg_mitral',
    title: '二尖瓣反流·修复 vs 置换',
    specialty: '外科术式决策 / 心脏外科 / 心血管',
    summary:
      '二尖瓣反流（关闭不全）原发性重度且有指征者手术，修复优于置换，手术高危者或符合条件的继发性反流行经导管缘对缘修复，无指征者随访。',
    updated: 'ACC/AHA 2020',
    refs: [{ cite: '2020 ACC/AHA 心脏瓣膜病指南（修复优于置换）；COAPT 试验' }],
    start: 'mr0',
    nodes: {
      mr0: {
        title: '原发或继发 + 指征 + 手术风险',
        q: '是原发性还是继发性反流？有无干预指征？手术风险如何？',
        options: [
          {
            label:
              '原发性（退行性）重度反流，有症状，或 LVEF ≤60%、左室收缩末期内径（LVESD）≥40 mm、新发房颤或肺动脉高压',
            to: 'mr_surgery',
          },
          { label: '原发性重度，有症状，但手术高危或禁忌，解剖合适', to: 'mr_teer' },
          {
            label: '继发性（功能性），优化指南导向的药物治疗后仍有症状，符合 COAPT 标准（含解剖）',
            to: 'mr_secondary',
          },
          { label: '无症状的轻中度反流，或无指征', to: 'mr_watch' },
        ],
      },
      mr_surgery: {
        title: '原发性重度 → 手术，修复优先',
        end: true,
        level: 'amber',
        rec: '行二尖瓣手术，修复优于置换：效果持久，保留瓣下结构和心功能，有经验的中心修复率高。不能修复时行保留瓣下结构的瓣膜置换。腱索或乳头肌断裂所致的急性重度反流须紧急手术。',
      },
      mr_teer: {
        title: '手术高危 → TEER',
        end: true,
        level: 'amber',
        rec: '经心脏团队评估、预期生存 ≥1 年者，行经导管缘对缘修复（TEER）。活动性心内膜炎或明显二尖瓣狭窄者不适用。',
      },
      mr_secondary: {
        title: '继发性 → TEER',
        end: true,
        level: 'amber',
        rec: '行经导管缘对缘修复（TEER），并继续心衰治疗。COAPT 标准：重度反流、LVEF 20–50%、左室收缩末期内径 ≤70 mm、肺动脉收缩压 ≤70 mmHg，且解剖合适。外科手术用于经选择的患者，多在同期行冠脉或其他心脏手术时进行。',
      },
      mr_watch: {
        title: '无指征 → 随访',
        end: true,
        level: 'green',
        rec: '随访超声心动图和症状，治疗病因。无症状、左室功能正常的原发性重度反流须密切观察（每 6–12 个月），出现症状、左室改变（LVEF ≤60% 或收缩末期内径 ≥40 mm）、房颤或肺动脉高压时手术。',
      },
    },
  },
  {
    key: 'surg_af_ablation',
    title: '房颤·药物 vs 导管消融 vs 外科迷宫',
    specialty: '外科术式决策 / 心外科 / 心内科',
    summary:
      '心房颤动有症状者行导管消融（射频消融），需其他心脏手术者同期行迷宫术，导管消融失败者行外科或杂交消融，无症状者控制心室率，均须评估抗凝。',
    updated: 'ESC/AHA',
    refs: [{ cite: 'ESC 2024、AHA/ACC/HRS 房颤指南：导管消融与外科迷宫术' }],
    start: 'fa0',
    nodes: {
      fa0: {
        title: '症状与类型 + 药物疗效 + 同期手术',
        q: '症状和房颤类型如何？抗心律失常药是否有效？是否计划其他心脏手术？',
        note: '所有患者均按 CHA₂DS₂-VASc 评分评估抗凝。',
        options: [
          {
            label: '有症状的阵发性或持续性房颤，抗心律失常药无效或不耐受（或阵发性房颤的一线节律控制）',
            to: 'fa_catheter',
          },
          { label: '房颤，且计划行其他心脏手术（瓣膜或 CABG）', to: 'fa_maze' },
          { label: '导管消融失败或复发，症状严重', to: 'fa_hybrid' },
          { label: '无症状，或倾向于控制心室率', to: 'fa_rate' },
        ],
      },
      fa_catheter: {
        title: '有症状 → 导管消融',
        end: true,
        level: 'amber',
        rec: '行导管消融，隔离肺静脉（PVI）；早期节律控制可获益，持续性房颤可加基质改良。术前排除左心房血栓；围术期不中断抗凝，术后至少抗凝 2–3 个月，此后按 CHA₂DS₂-VASc 评分而非消融是否成功决定。',
      },
      fa_maze: {
        title: '同期心脏手术 → 迷宫术',
        end: true,
        level: 'amber',
        rec: '同期行外科迷宫术（Cox-Maze IV），并处理左心耳。术后仍按 CHA₂DS₂-VASc 评分抗凝；机械瓣或中重度二尖瓣狭窄者须用华法林。',
      },
      fa_hybrid: {
        title: '导管消融失败 → 外科或杂交消融',
        end: true,
        level: 'amber',
        rec: '行单独的外科消融（微创迷宫术）± 左心耳夹闭，或导管与外科杂交消融。术前排除左心房血栓，术后仍按 CHA₂DS₂-VASc 评分抗凝。',
      },
      fa_rate: {
        title: '无症状 → 心室率控制 + 抗凝',
        end: true,
        level: 'green',
        rec: '用 β 受体阻滞剂或非二氢吡啶类钙通道阻滞剂控制心室率（预激伴房颤者两类药均禁用），暂不行节律控制；按 CHA₂DS₂-VASc 评分抗凝（机械瓣或中重度二尖瓣狭窄者不论评分均用华法林，肥厚型心肌病者不论评分均抗凝）。合并射血分数降低的心衰或疑心动过速性心肌病者，仍应评估节律控制。LVEF ≤40% 者不用非二氢吡啶类；血流动力学不稳定时紧急电复律。',
      },
    },
  },
  {
    key: 'surg_asd_vsd',
    title: '先心 ASD/VSD·封堵 vs 手术',
    specialty: '外科术式决策 / 心外科 / 先心',
    summary:
      '先天性心脏病房间隔缺损（房缺）分流显著者按解剖封堵或手术，室间隔缺损（室缺）以手术修补为主，艾森曼格综合征禁止关闭，小缺损随访。',
    updated: 'ESC/AHA 成人先心',
    refs: [{ cite: 'ESC 2020、AHA/ACC 2018 成人先天性心脏病指南：介入封堵与外科修补' }],
    start: 'sd0',
    nodes: {
      sd0: {
        title: '缺损类型 + 分流量 + 艾森曼格',
        q: '是房间隔缺损（ASD）还是室间隔缺损（VSD）？分流是否显著？有无艾森曼格综合征？',
        options: [
          { label: 'ASD，血流动力学意义显著（右心扩大，Qp:Qs >1.5），无重度肺动脉高压', to: 'sd_atrial' },
          {
            label: 'VSD，左向右分流显著（左室容量负荷过重，Qp:Qs >1.5–2）、反复心内膜炎或合并主动脉瓣反流',
            to: 'sd_vsd',
          },
          { label: '已形成艾森曼格综合征（反向分流，不可逆的重度肺动脉高压）', to: 'sd_eisenmenger' },
          { label: '小缺损，无血流动力学意义', to: 'sd_watch' },
        ],
      },
      sd_vsd: {
        title: 'VSD 有指征 → 手术修补为主',
        end: true,
        level: 'amber',
        rec: '以外科补片修补为主；部分解剖合适的膜周部或肌部缺损可经导管封堵。主动脉瓣脱垂或反流，或双动脉下型（干下型）缺损宜手术。有肺动脉高压者先行右心导管测肺血管阻力；活动性心内膜炎时不置封堵器。',
      },
      sd_eisenmenger: {
        title: '艾森曼格综合征 → 禁止关闭',
        end: true,
        level: 'red',
        rec: '禁止封堵或修补。给予肺动脉高压靶向治疗和对症治疗，评估心肺联合移植。应避免妊娠，静脉输液严防气泡。',
      },
      sd_watch: {
        title: '小缺损 → 观察随访',
        end: true,
        level: 'green',
        rec: '观察随访。多数小的肌部 VSD 可自行闭合，小 ASD 无需干预。出现心腔扩大、主动脉瓣脱垂或反流、心内膜炎或反常栓塞时重新评估。',
      },
      sd_atrial: {
        title: 'ASD · 解剖类型',
        q: '房间隔缺损是哪种解剖类型？',
        options: [
          { label: '继发孔型，边缘足够，大小合适', to: 'sd_device' },
          { label: '原发孔型或静脉窦型、边缘不足或缺损过大', to: 'sd_patch' },
        ],
      },
      sd_device: {
        title: '继发孔型 → 介入封堵',
        end: true,
        level: 'green',
        rec: '经导管封堵，创伤小、恢复快；术后抗血小板至少 6 个月。术前排除肺静脉异位引流；有肺动脉高压或左心功能不全者先行导管评估。',
      },
      sd_patch: {
        title: '不宜封堵 → 外科修补',
        end: true,
        level: 'amber',
        rec: '外科修补（直接缝合或补片）。静脉窦型常合并部分性肺静脉异位引流，同期矫治。',
      },
    },
  },
];
