/*
 * Describes five ovarian tumour decisions as static trees, split by tumour type and by first
 * treatment or recurrence. The entry node asks about stage, the wish to keep fertility,
 * resectability or platinum response, and the selected option's `to` leads directly to a final
 * node with the advice. The trees share no nodes and do not link to one another, so a patient
 * whose tumour type changes after pathology has to be taken through another tree from its own
 * `start`. Exceptions to a branch are written in the advice of the final node, since no further
 * question follows it.
 */
import type { Pathway } from '#/content/pathways/types';

/**
 * Several final nodes soften or redirect the branch that led to them, and shortening their text
 * would lose that. `og_debulk` is reached by completed childbearing or advanced disease, yet says
 * that fertility can usually still be kept when it is wanted. `ob_spare` tells the reader to
 * reassess as low-grade cancer if invasive implants are found. `os_hormone` deals with the
 * endometrium first and then states that the tumour still needs surgery, its extent set by stage
 * and fertility wishes, which are the points separating `os_spare` from `os_radical`.
 */
export const OVARIAN_TUMOUR_SURGERY_PATHWAYS: readonly Pathway[] = [
  {
    key: 'surg_ovarian_cancer',
    title: '卵巢癌·分期/减瘤·初次 vs 新辅助 + 保育',
    specialty: '外科术式决策 / 妇科 / 妇科肿瘤',
    summary:
      '卵巢癌早期行全面分期手术，符合条件的年轻患者可保留生育功能，晚期能达 R0 者初次减瘤，否则新辅助化疗后间歇减瘤。',
    updated: 'ESGO/NCCN / EORTC-CHORUS',
    refs: [{ cite: '上皮性卵巢癌：ESGO、NCCN 指南；EORTC 55971 与 CHORUS 试验（初次减瘤与新辅助化疗的比较）' }],
    start: 'oc0',
    nodes: {
      oc0: {
        title: '分期 + 能否 R0 + 生育要求',
        q: '分期如何？结合体能状态，能否减瘤至 R0？是否要保留生育功能？',
        note: '减瘤的目标是 R0（无肉眼残留）；残留病灶大小是关键的预后因素。',
        options: [
          { label: '早期（疑 FIGO I–II 期），已完成生育', to: 'oc_stage' },
          { label: 'IA 期 G1–2、交界性或恶性生殖细胞肿瘤，年轻且要求保留生育功能', to: 'oc_spare' },
          { label: '晚期（III–IV 期），可达 R0，体能状态好', to: 'oc_primary' },
          { label: '晚期（III–IV 期），难以满意切除，或体能状态差、不能耐受手术', to: 'oc_neo' },
        ],
      },
      oc_stage: {
        title: '早期 → 全面分期手术',
        end: true,
        level: 'amber',
        rec: '全子宫及双侧附件切除、大网膜切除、腹腔冲洗液检查和腹膜多点活检、盆腔及腹主动脉旁淋巴结评估，避免肿瘤破裂。按病理决定是否行卡铂 + 紫杉醇辅助化疗。',
      },
      oc_spare: {
        title: '符合条件 → 保留生育功能的分期手术',
        end: true,
        level: 'amber',
        rec: '切除患侧附件并全面分期，保留子宫和对侧附件。按最终病理和分期决定是否化疗，严密随访，完成生育后重新评估。',
      },
      oc_primary: {
        title: '晚期可达 R0 → 初次减瘤',
        end: true,
        level: 'red',
        rec: '行初次肿瘤细胞减灭术，力争无肉眼残留；术后卡铂 + 紫杉醇 ± 贝伐珠单抗。BRCA 突变或同源重组缺陷（HRD）阳性者用 PARP 抑制剂维持。',
      },
      oc_neo: {
        title: '难以切净 → 新辅助化疗 + 间歇减瘤',
        end: true,
        level: 'amber',
        rec: '取得病理后先行新辅助化疗 3 个周期，再行以 R0 为目标的间歇减瘤术，术后继续化疗；生存与初次减瘤相当，并发症更少。可用腹腔镜评估能否切除。',
      },
    },
  },
  {
    key: 'surg_ovarian_borderline',
    title: '交界性卵巢肿瘤·保育 vs 分期',
    specialty: '外科术式决策 / 妇科 / 妇科肿瘤',
    summary:
      '卵巢交界性肿瘤年轻者行保留生育功能的手术，已完成生育者全面分期，晚期或有浸润性种植者减瘤，总体预后良好，一般不需化疗。',
    updated: 'ESGO/NCCN',
    refs: [{ cite: '卵巢交界性肿瘤：ESGO、NCCN 指南（保留生育功能与手术分期）' }],
    start: 'ob0',
    nodes: {
      ob0: {
        title: '生育要求 + 分期 + 浸润性种植',
        q: '是否要保留生育功能？分期如何？有无浸润性种植？',
        options: [
          { label: '年轻，要求保留生育功能', to: 'ob_spare' },
          { label: '已完成生育', to: 'ob_stage' },
          { label: '晚期或有浸润性种植', to: 'ob_debulk' },
        ],
      },
      ob_spare: {
        title: '年轻 → 保留生育功能的手术',
        end: true,
        level: 'green',
        rec: '切除患侧附件或剔除囊肿，并全面分期，保留子宫和对侧附件。复发可再次手术；用 CA125 和超声严密随访。发现浸润性种植时按低级别癌重新评估。',
      },
      ob_stage: {
        title: '已完成生育 → 全面分期',
        end: true,
        level: 'amber',
        rec: '全面分期手术：切除子宫、双侧附件和大网膜，腹膜活检，留取腹腔冲洗液。预后多良好，无浸润性种植者一般不需化疗。',
      },
      ob_debulk: {
        title: '晚期或浸润性种植 → 减瘤',
        end: true,
        level: 'amber',
        rec: '减瘤并全面分期。浸润性种植的生物学行为类似低级别恶性肿瘤；辅助治疗个体化，化疗的证据有限。',
      },
    },
  },
  {
    key: 'surg_ovarian_germcell',
    title: '卵巢生殖细胞肿瘤·保育手术 + 化疗',
    specialty: '外科术式决策 / 妇科 / 妇科肿瘤',
    summary: '卵巢成熟畸胎瘤（皮样囊肿）行囊肿剔除，恶性生殖细胞肿瘤行保留生育功能的手术加 BEP 化疗。',
    updated: 'NCCN/ESGO',
    refs: [{ cite: '卵巢恶性生殖细胞肿瘤：NCCN、ESGO 指南（保留生育功能的手术与 BEP 化疗）' }],
    start: 'og0',
    nodes: {
      og0: {
        title: '良恶性 + 生育要求',
        q: '是良性畸胎瘤还是恶性生殖细胞肿瘤？是否要保留生育功能？',
        options: [
          { label: '成熟畸胎瘤（皮样囊肿，良性）', to: 'og_cyst' },
          { label: '恶性生殖细胞肿瘤（无性细胞瘤、卵黄囊瘤、未成熟畸胎瘤），要求保留生育功能', to: 'og_spare' },
          { label: '已完成生育，或晚期', to: 'og_debulk' },
        ],
      },
      og_cyst: {
        title: '成熟畸胎瘤 → 囊肿剔除',
        end: true,
        level: 'green',
        rec: '腹腔镜剔除囊肿、保留卵巢，避免内容物外溢引起化学性腹膜炎；双侧者分别剔除。已绝经或疑恶变者切除附件；突发腹痛须急诊排除扭转。',
      },
      og_spare: {
        title: '恶性 → 保育手术 + BEP',
        end: true,
        level: 'amber',
        rec: '切除患侧附件并分期，保留子宫和对侧附件，术后 BEP（博来霉素、依托泊苷、顺铂）化疗，注意博来霉素的肺毒性。对化疗高度敏感，多数可治愈并保留生育功能。IA 期无性细胞瘤和 I 期 G1 未成熟畸胎瘤术后可观察，不化疗。',
      },
      og_debulk: {
        title: '已完成生育或晚期 → 减瘤 + BEP',
        end: true,
        level: 'amber',
        rec: '减瘤并分期，术后 BEP（博来霉素、依托泊苷、顺铂）化疗。IA 期无性细胞瘤和 I 期 G1 未成熟畸胎瘤可观察。有生育要求者即使晚期，通常仍可保留子宫和未受累的卵巢。',
      },
    },
  },
  {
    key: 'surg_ovarian_sexcord',
    title: '卵巢性索间质肿瘤·手术',
    specialty: '外科术式决策 / 妇科 / 妇科肿瘤',
    summary:
      '卵巢颗粒细胞瘤等性索间质肿瘤，早期年轻者保留生育功能并长期随访，已完成生育或晚期者切除子宫和双附件，有雌激素表现者评估内膜。',
    updated: 'NCCN/ESGO',
    refs: [{ cite: '卵巢性索间质肿瘤：NCCN、ESGO 指南（颗粒细胞瘤以抑制素随访）' }],
    start: 'os0',
    nodes: {
      os0: {
        title: '肿瘤类型 + 生育要求 + 内分泌症状',
        q: '是哪种肿瘤？是否要保留生育功能？有无内分泌症状？',
        options: [
          { label: '颗粒细胞瘤等，早期，年轻且要求保留生育功能', to: 'os_spare' },
          { label: '已完成生育，或晚期', to: 'os_radical' },
          { label: '有内分泌症状（雌激素或雄激素表现），需评估', to: 'os_hormone' },
        ],
      },
      os_spare: {
        title: '早期年轻 → 保留生育功能的手术',
        end: true,
        level: 'amber',
        rec: '切除患侧附件并分期；颗粒细胞瘤保留子宫时须取内膜，排除增生或癌。成人型颗粒细胞瘤可远期复发，用抑制素 B 或 AMH 长期随访。',
      },
      os_radical: {
        title: '已完成生育或晚期 → 子宫 + 双附件切除',
        end: true,
        level: 'amber',
        rec: '切除子宫和双侧附件，并分期或减瘤。晚期或复发者加化疗；术后长期随访。',
      },
      os_hormone: {
        title: '内分泌症状 → 评估内膜',
        end: true,
        level: 'amber',
        rec: '有雌激素表现者（颗粒细胞瘤），术前或术中评估子宫内膜有无增生或癌。雄激素表现多在术后消退。肿瘤本身仍需手术，范围按分期和生育要求确定。',
      },
    },
  },
  {
    key: 'surg_ovarian_recurrent',
    title: '复发卵巢癌·二次减瘤 vs 系统治疗',
    specialty: '外科术式决策 / 妇科 / 妇科肿瘤',
    summary: '卵巢癌复发，铂敏感、AGO 评分阳性且能完全切除者行二次减瘤加含铂化疗，铂耐药者用非铂单药，以姑息为主。',
    updated: 'DESKTOP III / NCCN',
    refs: [{ cite: '复发卵巢癌的二次减瘤：DESKTOP III 试验；NCCN 指南（按铂敏感性分层）' }],
    start: 'or0',
    nodes: {
      or0: {
        title: '铂敏感性 + AGO 评分 + 可切除性',
        q: '是否铂敏感（距末次含铂化疗 ≥6 个月）？AGO 评分如何？能否完全切除？',
        note: 'AGO 评分阳性：ECOG 0 分、初次手术无残留、腹水 ≤500 mL，三项俱备，预示可完全切除。',
        options: [
          { label: '铂敏感，AGO 阳性，可完全切除', to: 'or_surgery' },
          { label: '铂敏感，但不能完全切除或 AGO 阴性', to: 'or_platinum' },
          { label: '铂耐药（<6 个月复发）', to: 'or_resistant' },
        ],
      },
      or_surgery: {
        title: '铂敏感且可切净 → 二次减瘤 + 化疗',
        end: true,
        level: 'amber',
        rec: '二次肿瘤细胞减灭术加含铂化疗，可延长总生存，完全切除者获益最大；± 贝伐珠单抗或 PARP 抑制剂维持。',
      },
      or_platinum: {
        title: '铂敏感但难切净 → 含铂化疗',
        end: true,
        level: 'amber',
        rec: '含铂联合化疗 ± 贝伐珠单抗（肠梗阻或肠壁受侵者有穿孔风险，应避免）；BRCA 突变或同源重组缺陷（HRD）者用 PARP 抑制剂维持。不勉强手术。',
      },
      or_resistant: {
        title: '铂耐药 → 非铂单药 + 姑息',
        end: true,
        level: 'red',
        rec: '非铂单药 ± 贝伐珠单抗（肠梗阻或肠壁受侵者应避免）。肿瘤侵袭性强、手术获益小，一般不做二次减瘤。以姑息治疗为先，鼓励参加临床试验。',
      },
    },
  },
];
