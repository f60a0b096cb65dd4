/*
 * Sorts three fetal brain findings, namely wide lateral ventricles, aqueductal stenosis and
 * arachnoid or midline cysts, into follow-up, work-up or specialist care. Each record asks one
 * imaging question with its measuring or signal rules in `note`, then uses `to` to reach an end
 * node in the same `nodes` map. The first record branches on a width in millimetres, the other two
 * on which spaces are dilated or displaced. Where a `rec` sends the reader to another pathway, as
 * `aq_other` does, it does so in prose; no `to` crosses from one record to another.
 */
import type { Pathway } from '#/content/pathways/types';

/**
 * The `fv0` bands presume a width of at least 10 mm, the definition given in its note, so there is
 * no branch for a normal result. A width of 14 mm goes to `fv_moderate`; because MRI and
 * ultrasound can differ by about 2 mm, a fetus read as 12 mm on one may read 14 on the other and
 * change band. In `aq0` the fourth ventricle decides: normal size beside dilated lateral and third
 * ventricles means `aq_cas`, while dilation of all four means `aq_other`. For cysts, an unchanged
 * pontine-vermian angle separates an arachnoid cyst from its midline mimics in `ar_ddx`.
 */
export const FETAL_VENTRICLES_AND_CYSTS_PATHWAYS: readonly Pathway[] = [
  {
    key: 'fetal_ventriculomegaly',
    title: '胎儿侧脑室增宽 MRI',
    specialty: '影像 / 胎儿医学 / 产前诊断',
    summary: '房部≥10mm；轻 10–12 / 中 13–15 / 重 >15mm；胎儿 MRI 查脑实质与伴发畸形+染色体+TORCH。',
    updated: 'SMFM',
    refs: [{ cite: 'SMFM 咨询系列第 45 号：轻度胎儿侧脑室增宽的诊断、评估与处理。Am J Obstet Gynecol 2018' }],
    start: 'fv0',
    nodes: {
      fv0: {
        title: '侧脑室房部宽度',
        q: '经丘脑横切面，从内缘到内缘测得的侧脑室房部宽度是多少？',
        note: '在丘脑或透明隔腔水平的横切面上，房部内缘间距 ≥10 mm 即侧脑室增宽。它是征象，不是诊断：须查伴发畸形（胼胝体缺如、Dandy-Walker 畸形、神经管缺陷、神经元移行障碍）、染色体（核型或微阵列）和 TORCH 感染（巨细胞病毒 CMV、弓形虫）。中重度或超声受限时，用胎儿 MRI 看脑实质和伴发的中枢神经（CNS）畸形；MRI 与超声测值可相差约 2 mm。重度者可见脉络丛悬垂。',
        options: [
          { label: '10–12 mm（轻度）', to: 'fv_mild' },
          { label: '13–15 mm（中度）', to: 'fv_moderate' },
          { label: '>15 mm（重度）', to: 'fv_severe' },
        ],
      },
      fv_mild: {
        title: '轻度（10–12 mm）· 排查并随访',
        end: true,
        level: 'green',
        rec: '孤立者预后好，90% 以上发育正常。**仍须排除伴发畸形、染色体异常和感染**：做胎儿 MRI 看脑实质，定期超声观察有无进展。“孤立性”是排除性诊断，产前不能完全确定。',
      },
      fv_moderate: {
        title: '中度（13–15 mm）· MRI 与病因检查',
        end: true,
        level: 'amber',
        rec: '孤立者约 75%–93% 发育正常。做胎儿 MRI 看脑实质和伴发的 CNS 畸形，查核型或微阵列、TORCH（CMV、弓形虫），遗传咨询。动态监测有无进展。',
      },
      fv_severe: {
        title: '重度（>15 mm）· 全面评估与多学科咨询',
        end: true,
        level: 'red',
        rec: '多为梗阻性，即脑积水，伴发畸形和不良结局风险高。**做全面的胎儿 MRI**（导水管狭窄、胼胝体缺如、后颅窝、出血、移行障碍），查核型或微阵列、TORCH，多学科咨询。按病因和进展个体化处理。',
      },
    },
  },
  {
    key: 'fetal_aqueductal_stenosis',
    title: '胎儿中脑导水管狭窄 (梗阻性脑积水)',
    specialty: '影像 / 胎儿医学 / 小儿神经外科',
    summary: '侧+三脑室扩张、第四脑室正常=导水管狭窄；漏斗状导水管；查 X 连锁 L1CAM/出血/感染。',
    updated: '胎儿神经 MRI',
    refs: [{ cite: '先天性中脑导水管狭窄的胎儿 MRI 征象及 L1CAM：Heaphy-Henault KJ, et al. AJNR 2018' }],
    start: 'aq0',
    nodes: {
      aq0: {
        title: '脑室与导水管',
        q: '侧脑室、第三脑室、第四脑室和导水管的表现如何？',
        note: '导水管狭窄是导水管梗阻所致的非交通性脑积水：侧脑室和第三脑室扩张而第四脑室正常，这是鉴别的关键。颅内压升高，脑室常持续扩大。',
        options: [
          { label: '侧脑室和第三脑室扩张，第四脑室正常，导水管呈漏斗状或内有积血、隔膜', to: 'aq_cas' },
          { label: '包括第四脑室在内的全部脑室扩张，或有后颅窝畸形（交通性脑积水或其他病因）', to: 'aq_other' },
        ],
      },
      aq_cas: {
        title: '导水管狭窄 · 查病因，多学科咨询',
        end: true,
        level: 'red',
        rec: '阳性预测值（PPV）高的胎儿 MRI 征象：第三脑室下部隐窝扩大，导水管呈漏斗状、其下梗阻，胼胝体异常，脑室憩室，导水管内出血或隔膜，透明隔缺如。**查 X 连锁 L1CAM 病**（男胎、拇指内收、家族史），以及出血后和感染性病因（CMV、弓形虫）。随访脑室是否进行性扩大及脑皮质厚度，据此判断预后。多学科咨询；出生后行分流或内镜第三脑室造瘘（ETV）。',
      },
      aq_other: {
        title: '交通性脑积水或其他病因 · 对因评估',
        end: true,
        level: 'amber',
        rec: '全部脑室扩张或有后颅窝畸形，提示交通性脑积水或其他病因（出血、感染、Dandy-Walker 畸形、Chiari II 畸形）。用胎儿 MRI 找出梗阻平面和病因，再按相应路径（后颅窝、出血、感染）处理；同时查染色体和感染。',
      },
    },
  },
  {
    key: 'fetal_arachnoid_cyst',
    title: '胎儿蛛网膜囊肿 / 中线囊肿',
    specialty: '影像 / 胎儿医学 / 小儿神经外科',
    summary: '轴外 CSF 囊、不通脑室、占位推移；中颅窝最常见；与 Blake 囊/DWM/帆腔鉴别。',
    updated: '胎儿神经 MRI',
    refs: [{ cite: '胎儿蛛网膜囊肿的 MRI 与中线囊性病变的鉴别：不使脑桥-蚓角增大的轴外脑脊液囊肿' }],
    start: 'ar0',
    nodes: {
      ar0: {
        title: '部位与占位效应',
        q: '囊肿在什么部位？有无占位效应或脑积水？是否需要鉴别？',
        note: '蛛网膜囊肿是良性的轴外脑脊液（CSF）囊肿：各序列均为 CSF 信号，不强化，与脑室和蛛网膜下腔不通；推移而不破坏邻近结构。多在幕上，以中颅窝最常见；多在中孕期以后发现。',
        options: [
          { label: '轴外 CSF 信号囊肿，孤立性，无占位效应或脑积水（中颅窝或大脑凸面）', to: 'ar_isolated' },
          { label: '有占位效应，伴脑室扩张或梗阻性脑积水（四叠体池、鞍上、后颅窝）', to: 'ar_masseffect' },
          {
            label: '中线囊肿，需与透明隔腔增宽、Blake 囊肿、Dandy-Walker 畸形（DWM）、Galen 静脉或胼胝体相关囊肿鉴别',
            to: 'ar_ddx',
          },
        ],
      },
      ar_isolated: {
        title: '孤立性蛛网膜囊肿 · 定期随访',
        end: true,
        level: 'amber',
        rec: '无占位效应或脑积水，预后多良好。定期用 MRI 或超声观察囊肿大小和脑室；查伴发的中枢神经（CNS）畸形（尤其胼胝体缺如，ACC）和脑外畸形。出生后随访；约 30%–60% 因症状、增大或脑积水在出生后手术（开窗或分流）。',
      },
      ar_masseffect: {
        title: '有占位效应或脑积水 · 多学科处理',
        end: true,
        level: 'red',
        rec: '四叠体池或鞍上囊肿压迫导水管，或后颅窝囊肿，致脑室扩张或梗阻性脑积水。用 MRI 评估占位效应和脑积水；**随访脑室是否进行性扩大及脑皮质厚度**。多学科处理，出生后由神经外科开窗或分流。鞍上囊肿须注意视路和内分泌功能。',
      },
      ar_ddx: {
        title: '中线囊性病变 · 鉴别诊断',
        end: true,
        level: 'amber',
        rec: '蛛网膜囊肿不使脑桥-蚓角增大，与第四脑室不通，借此与 Blake 囊肿和 DWM 区分。还须区分：透明隔腔；中间帆腔（看穹隆的位置）；Galen 静脉（是血流而非脑脊液 CSF，用彩色多普勒确认）；胼胝体相关囊肿（伴胼胝体缺如，ACC）。在正中矢状位定位，查有无 ACC。按病变性质和伴发情况处理。',
      },
    },
  },
];
