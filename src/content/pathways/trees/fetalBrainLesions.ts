/*
 * Supplies the question trees for four findings on fetal brain MRI: cytomegalovirus infection,
 * vein of Galen malformation, intracranial haemorrhage and tuberous sclerosis. The file is plain
 * data and runs no logic of its own. Each tree is one level deep: the node named by `start` asks a
 * single question, and each of its options leads straight to a conclusion with a colour level and
 * a recommendation. The functions in walk.ts follow the `to` ids from node to node, and
 * validatePathway checks the rules that the types cannot express.
 */
import type { Pathway } from '#/content/pathways/types';

/**
 * Every `to` must match a key in the same `nodes` object, and the start question must stay the
 * first key, or validatePathway reports an error. Picking the III–IV label in `bh0` gives the path
 * `bh0`, `bh_high`, which ends at level red. Limits are repeated in free text, so change them
 * together: 15 mm stands in two labels of `cm0` and in the `rec` of `cm_minor` and `cm_severe`. A
 * width of exactly 15 mm is settled by the `rec` of `cm_minor`, which counts it as severe. Double
 * stars may mark bold only in `note` and `rec`.
 */
export const FETAL_BRAIN_LESIONS_PATHWAYS: readonly Pathway[] = [
  {
    key: 'fetal_cmv',
    title: '先天性巨细胞病毒 (CMV) 脑 MRI',
    specialty: '影像 / 胎儿医学 / 产前诊断',
    summary: '最常见先天感染；脑室增宽/钙化/颞极囊肿/白质/migration；MRI 为金标准，结合羊水 PCR 与载量。',
    updated: '胎儿神经 MRI',
    refs: [{ cite: '先天性巨细胞病毒感染的脑 MRI 表现谱（产前诊断期刊文献）及已发表的预后分层' }],
    start: 'cm0',
    nodes: {
      cm0: {
        title: '脑内与脑外征象',
        q: '结合羊水 CMV PCR 和病毒载量，脑内和脑外征象属哪一层？',
        note: '先天性 CMV 是最常见的先天感染，脑部异常常是最早的表现。MRI 是金标准，尤其善于显示颞极囊肿、白质 T2 高信号和移行障碍，产前与超声互补。脑外征象：生长受限、肝脾大、腹水、肠管回声增强、胎盘增大。羊水 CMV PCR 可确诊，须在母体感染 6–8 周后且孕 17–21 周以后取样。',
        options: [
          { label: '脑内、脑外影像正常，或仅有孤立的轻微表现（孤立性白质高信号）', to: 'cm_mild' },
          { label: '轻度脑异常：脑室增宽 <15 mm、钙化、室管膜下或颞极囊肿、脑室内分隔', to: 'cm_minor' },
          {
            label:
              '重度脑异常：脑室增宽 >15 mm、小头畸形、脑室炎、脑穿通或无脑回、白质囊性变、小脑发育不良、胼胝体缺如、移行障碍',
            to: 'cm_severe',
          },
        ],
      },
      cm_mild: {
        title: '影像正常或仅轻微改变 · 定期随访',
        end: true,
        level: 'green',
        rec: '影像正常或仅有孤立的轻度白质高信号：神经发育受损的**风险较低，但不是零**。复核胎儿 MRI（颞极、白质、移行），定期随访，出生后关注听力（感音神经性耳聋）。母体在早孕期原发感染者，考虑用伐昔洛韦减少垂直传播，由专科给药并监测肾功能。有生长受限、肝脾大、腹水等脑外征象者不属本层，请胎儿医学专科评估。',
      },
      cm_minor: {
        title: '轻度脑异常 · 个体化咨询',
        end: true,
        level: 'amber',
        rec: '脑室增宽 <15 mm、钙化、室管膜下或颞极囊肿、脑室内分隔：结合病毒载量和影像的动态变化判断。做全面的胎儿 MRI 看移行和白质；感染科和遗传咨询；新生儿期随访听力和脑影像。预后居中，个体化咨询。脑室达到 15 mm 或出现任一重度表现，按重度评估。',
      },
      cm_severe: {
        title: '重度脑异常 · 多学科咨询',
        end: true,
        level: 'red',
        rec: '脑室增宽 >15 mm、小头畸形、脑室炎、脑穿通或无脑回、白质囊性变、小脑发育不良、胼胝体缺如或移行障碍：**神经发育受损风险高**。做全面的胎儿 MRI，查羊水 CMV PCR 和病毒载量，多学科咨询。有小头畸形或移行障碍者预后差。',
      },
    },
  },
  {
    key: 'fetal_vein_of_galen',
    title: 'Galen 静脉瘤样畸形 (VGAM) 胎儿 MRI',
    specialty: '影像 / 胎儿医学 / 神经介入',
    summary: '三脑室后中线静脉囊+高流；MRI 评心衰/melting brain/脑积水预后标志，生后分期栓塞。',
    updated: '胎儿神经血管 MRI',
    refs: [{ cite: 'Galen 静脉瘤样畸形的胎儿 MRI 预后标志：心衰与脑损伤（产科期刊文献，2020）' }],
    start: 'vg0',
    nodes: {
      vg0: {
        title: '心衰与脑损伤',
        q: '诊断是否明确？胎儿 MRI 有无心衰或脑损伤的标志？',
        note: 'VGAM 是 6–11 周形成的脉络膜型动静脉畸形（AVM），动静脉瘘汇入 Markowski 前脑正中静脉（Galen 静脉的前身），使之扩张成中线静脉囊。超声：第三脑室后方、胼胝体和透明隔腔（CSP）下方的中线无回声或囊性包块，彩色多普勒见高流量湍流。胎儿 MRI：第三脑室后方中线的管状或囊状 T2 流空，汇入扩张的直窦或镰状窦，周围有流空血管。',
        options: [
          { label: '确诊 VGAM，无心衰或脑损伤，心功能正常', to: 'vg_stable' },
          {
            label: '高输出量心衰（心脏增大、颈静脉或上腔静脉 SVC 扩张、水肿），或脑损伤（“脑融化”、脑积水）',
            to: 'vg_severe',
          },
        ],
      },
      vg_stable: {
        title: '暂无心衰或脑损伤 · 动态监测，计划分娩',
        end: true,
        level: 'amber',
        rec: '宫内体循环阻力低，可暂时代偿，出生后仍可迅速心衰。定期用胎儿 MRI 和超声观察心功能、静脉囊大小、脑实质（缺血、出血）和脑室。多学科产前咨询；**计划在能做小儿神经介入的中心分娩**，出生后分期栓塞。',
      },
      vg_severe: {
        title: '心衰或脑损伤 · 预后差',
        end: true,
        level: 'red',
        rec: '高输出量心衰（心脏增大、颈静脉或 SVC 扩张、水肿或腹水），或脑损伤（“脑融化”样实质破坏或出血、脑积水）：分流量大，预后差。用胎儿 MRI 评估**脑损伤范围，它决定预后**。多学科咨询；出生后按 Bicêtre 评分决定栓塞时机。严重脑损伤或多器官衰竭者预后极差。',
      },
    },
  },
  {
    key: 'fetal_brain_hemorrhage',
    title: '胎儿颅内出血 (IVH 分级)',
    specialty: '影像 / 胎儿医学 / 产前诊断',
    summary: 'SWI/T2* 对血最敏感；IVH Papile I–IV 级；查 FNAIT/凝血/感染，FNAIT→母 IVIG。',
    updated: '胎儿神经 MRI',
    refs: [{ cite: '胎儿颅内出血的 MRI 与分级：Papile I–IV 级及 FNAIT（期刊文献，2024）' }],
    start: 'bh0',
    nodes: {
      bh0: {
        title: '部位、分级与病因',
        q: '出血在什么部位？脑室内出血（IVH）属 Papile 几级？病因是什么？',
        note: 'MRI 中 SWI 和 T2*-GRE 对出血最敏感；血液产物 T1 高信号、T2 低信号。IVH 按早产儿标准分级：I 级生发基质出血；II 级 IVH 不伴脑室扩张；III 级 IVH 伴脑室扩张；IV 级脑室周围出血性梗死（PVHI）。须查的病因：胎儿-新生儿同种免疫性血小板减少症（FNAIT）、母体免疫性血小板减少症（ITP）、凝血障碍和易栓症、外伤、双胎输血综合征（TTTS）、CMV、COL4A1。',
        options: [
          { label: 'I–II 级：生发基质出血，或 IVH 不伴脑室扩张', to: 'bh_low' },
          { label: 'III–IV 级：IVH 伴脑室扩张，或 PVHI', to: 'bh_high' },
          { label: '脑实质或后颅窝出血，或已有脑穿通、出血后脑积水', to: 'bh_sequela' },
        ],
      },
      bh_low: {
        title: 'I–II 级 · 定期随访并查因',
        end: true,
        level: 'amber',
        rec: '预后相对较好，但可加重：定期做胎儿 MRI 或超声。查病因：血小板抗原分型和 HPA 抗体、凝血、感染。同种免疫性血小板减少症（FNAIT）常复发，**确为 FNAIT 者，本次及以后妊娠给母体静脉免疫球蛋白（IVIG）** ± 糖皮质激素。',
      },
      bh_high: {
        title: 'III–IV 级 · 预后差，多学科咨询',
        end: true,
        level: 'red',
        rec: '约 51% 在 1 个月内死亡；存活者 12 个月时仅约 52% 正常。用 MRI 评估脑实质损伤范围；查同种免疫性血小板减少症（FNAIT）、凝血和感染；监测出血后脑积水。**FNAIT 者给母体静脉免疫球蛋白（IVIG）** ± 糖皮质激素和胎儿血小板输注。多学科咨询。',
      },
      bh_sequela: {
        title: '实质、后颅窝出血或后遗改变 · 评估损伤',
        end: true,
        level: 'red',
        rec: '脑实质或后颅窝出血、脑穿通或出血后脑积水。用 MRI 评估损伤范围和脑室扩张；查 COL4A1（家族性脑穿通）、凝血和同种免疫性血小板减少症（FNAIT），确为 FNAIT 者给母体静脉免疫球蛋白。按脑积水和损伤程度做产前咨询，安排出生后治疗（分流）。',
      },
    },
  },
  {
    key: 'fetal_tuberous_sclerosis',
    title: '胎儿结节性硬化 (横纹肌瘤+脑结节)',
    specialty: '影像 / 胎儿医学 / 小儿心脏',
    summary: '多发心脏横纹肌瘤+脑 SEN/tuber 强烈提示 TSC；胎儿 MRI 查脑结节+TSC1/2 基因。',
    updated: 'TSC 产前',
    refs: [{ cite: '结节性硬化的产前诊断：心脏横纹肌瘤、脑室管膜下结节与皮质结节、TSC1/TSC2' }],
    start: 'ts0',
    nodes: {
      ts0: {
        title: '心脏肿瘤、脑结节与遗传',
        q: '心脏横纹肌瘤、胎儿 MRI 上的脑结节或室管膜下结节（SEN）及遗传学情况如何？',
        note: '横纹肌瘤是最常见的胎儿心脏肿瘤，为心肌内单发或多发的高回声结节，多在出生后消退；多发者强烈提示结节性硬化（TSC）。胎儿 MRI 的脑部表现多见于晚孕期：SEN（尾状核丘脑沟和脑室壁）、皮质和皮质下结节（局部脑回增厚，T2 混杂信号）、白质信号改变、Monro 孔旁的室管膜下巨细胞星形细胞瘤（SEGA）。致病基因为 TSC1 和 TSC2（mTOR 通路），常染色体显性遗传，约 2/3 为新发突变。',
        options: [
          { label: '单发横纹肌瘤，脑 MRI 无结节，无家族史', to: 'ts_solitary' },
          { label: '多发横纹肌瘤和（或）脑 SEN、皮质结节，或有家族史', to: 'ts_tsc' },
          { label: '大的横纹肌瘤致流出道梗阻、心律失常、心包积液或水肿', to: 'ts_complicated' },
        ],
      },
      ts_solitary: {
        title: '单发横纹肌瘤 · 完善检查',
        end: true,
        level: 'amber',
        rec: '**单发不能排除 TSC**。做胎儿脑 MRI，SEN 和皮质结节出现较晚，晚孕期须复查；心脏超声监测；提供 TSC1/TSC2 检测和遗传咨询。多数横纹肌瘤出生后消退，用心脏超声随访。',
      },
      ts_tsc: {
        title: '强烈提示 TSC · 基因检测与咨询',
        end: true,
        level: 'red',
        rec: '用胎儿 MRI 记录 SEN 和皮质结节；做心脏超声；查肾（血管平滑肌脂肪瘤 AML、囊肿）；**取羊水查 TSC1/TSC2**，遗传咨询。出生后神经科随访，婴儿痉挛用氨己烯酸。肿瘤大者考虑 mTOR 抑制剂（西罗莫司）；有流出道梗阻、心律失常或水肿者属危急。',
      },
      ts_complicated: {
        title: '影响血流动力学 · 危急',
        end: true,
        level: 'red',
        rec: '大的横纹肌瘤已影响血流动力学：**用心脏超声密切监测**。严重者可在产前给母体用西罗莫司缩小肿瘤（证据来自病例报告），并计划在有条件的中心分娩。同时检查脑、肾和基因，评估 TSC。',
      },
    },
  },
];
