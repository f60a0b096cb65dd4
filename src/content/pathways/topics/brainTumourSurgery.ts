/*
 * Maps brain tumour findings to a choice between observation, drugs, surgery, radiosurgery,
 * radiotherapy or drainage, one entry per tumour type. Each entry is a single fork: the start
 * question combines several findings, such as size, symptoms and site, and its three to five
 * options lead directly to end nodes. The deciding criteria therefore sit in the option labels
 * themselves, and only the craniopharyngioma question adds a `note`. Since no second question can
 * correct a choice, the end texts carry their own warnings about when to change treatment or act
 * urgently.
 */
import type { Pathway } from '#/content/pathways/types';

/**
 * Labels can overlap, so wording keeps neighbours apart or endings cover the shared case. A
 * resectable glioblastoma fits both `gl_resect` and `gl_stupp`, and both advise radiotherapy with
 * temozolomide; `pt_open` rechecks prolactin because a giant prolactinoma is still treated with
 * drugs first. `bm_resect` excludes hydrocephalus and brainstem compression, so a large cerebellar
 * metastasis with hydrocephalus goes to `bm_emerg`, while three metastases with one large and
 * symptomatic go to `bm_resect`. Keep the hormone order: glucocorticoid precedes thyroid
 * replacement, which given first can provoke adrenal crisis. Renaming a node key means updating
 * each `to`, or `start`, that names it.
 */
export const BRAIN_TUMOUR_SURGERY_PATHWAYS: readonly Pathway[] = [
  {
    key: 'surg_pituitary',
    title: '垂体瘤·药物 vs 经鼻蝶 vs 开颅',
    specialty: '外科术式决策 / 神经外科 / 内分泌',
    summary:
      '垂体瘤（垂体腺瘤）中泌乳素瘤首选药物，其他功能性或有压迫者经鼻蝶切除，巨大侵袭者开颅或分期联合手术，垂体卒中急诊处理。',
    updated: '内分泌学会 / 神经外科',
    refs: [{ cite: '垂体腺瘤的处理：美国内分泌学会泌乳素瘤（高泌乳素血症）指南；经蝶与经颅入路' }],
    start: 'pt0',
    nodes: {
      pt0: {
        title: '功能类型 + 压迫 + 大小与侵袭',
        q: '是哪种功能类型？有无占位效应或视力下降？大小和侵袭范围如何？',
        options: [
          { label: '泌乳素瘤，视力无急性威胁', to: 'pt_drug' },
          { label: '其他功能性腺瘤（GH、ACTH），或无功能腺瘤伴占位效应、视交叉受压', to: 'pt_nasal' },
          { label: '巨大肿瘤，或明显向鞍上、海绵窦外侧扩展，经鼻难以全切', to: 'pt_open' },
          { label: '无功能微腺瘤，无占位效应及激素异常', to: 'pt_watch' },
          { label: '垂体卒中伴视力急剧下降或神经功能缺损', to: 'pt_apoplexy' },
        ],
      },
      pt_drug: {
        title: '泌乳素瘤 → 多巴胺受体激动剂',
        end: true,
        level: 'green',
        rec: '首选多巴胺受体激动剂（卡麦角林或溴隐亭），随访泌乳素、视野和 MRI。药物失败或视力恶化时经蝶手术。用药前排除妊娠、药物和甲状腺功能减退所致的泌乳素升高；大腺瘤而泌乳素仅轻度升高时，须鉴别垂体柄效应和钩状效应。',
      },
      pt_nasal: {
        title: '功能性或有压迫 → 经鼻蝶切除',
        end: true,
        level: 'amber',
        rec: '内镜经鼻蝶切除；残留或复发者用药物或放射外科治疗。术前查泌乳素和垂体功能，肾上腺功能不足者先补糖皮质激素，再补甲状腺激素；术后监测尿量、血钠和皮质醇。',
      },
      pt_open: {
        title: '巨大或侵袭 → 开颅或分期联合',
        end: true,
        level: 'amber',
        rec: '开颅切除，或经鼻与开颅分期联合切除。术前先查泌乳素（稀释复测）：巨大泌乳素瘤仍首选药物。围术期评估并替代垂体激素。',
      },
      pt_watch: {
        title: '无功能微腺瘤 → 观察',
        end: true,
        level: 'green',
        rec: '观察，定期复查 MRI 和内分泌功能。肿瘤增大或出现症状时重新评估；突发剧烈头痛、视力下降须急诊。',
      },
      pt_apoplexy: {
        title: '垂体卒中 → 激素 + 尽早减压',
        end: true,
        level: 'red',
        rec: '立即静脉给予氢化可的松（成人 100 mg，随后每 6 小时 50 mg），不等化验结果；纠正水电解质紊乱，尽早经蝶减压。',
      },
    },
  },
  {
    key: 'surg_meningioma',
    title: '脑膜瘤·观察 vs 切除 vs SRS',
    specialty: '外科术式决策 / 神经外科 / 肿瘤',
    summary:
      '脑膜瘤小而无症状者观察，有症状或增大者切除，小而难以到达或残留复发者行立体定向放射外科（伽玛刀），高级别者切除后加放疗。',
    updated: 'EANO / NCCN',
    refs: [{ cite: '脑膜瘤的处理：EANO 指南；Simpson 切除分级；NCCN 中枢神经系统肿瘤指南' }],
    start: 'mg0',
    nodes: {
      mg0: {
        title: '症状与生长 + 部位 + 病理分级',
        q: '有无症状、增大或水肿？部位如何，能否切除？病理几级？',
        options: [
          { label: '无症状、体积小、偶然发现（尤其高龄、钙化、无水肿）', to: 'mg_watch' },
          { label: '有症状、增大，或水肿、占位效应明显，可切除', to: 'mg_resect' },
          { label: '体积小（<3 cm）、难以到达（颅底、海绵窦）、残留或复发，或不能耐受手术', to: 'mg_srs' },
          { label: '非典型（WHO II 级）或间变性（III 级）', to: 'mg_high' },
        ],
      },
      mg_watch: {
        title: '无症状小肿瘤 → 观察',
        end: true,
        level: 'green',
        rec: '观察，在 3、6、12 个月复查 MRI，此后每年一次。增大或出现症状时治疗。',
      },
      mg_resect: {
        title: '有症状或增大 → 手术切除',
        end: true,
        level: 'amber',
        rec: '在保全神经功能的前提下尽可能全切，用 Simpson 分级记录切除程度，按病理分级决定后续治疗。意识下降或有脑疝征象时紧急降颅压并手术。',
      },
      mg_srs: {
        title: '不宜手术的小肿瘤 → 放射外科',
        end: true,
        level: 'amber',
        rec: '行立体定向放射外科（SRS）；病灶较大、邻近视路或脑干等重要结构时用分次放疗。占位效应明显者放疗不能代替减压。',
      },
      mg_high: {
        title: '高级别 → 切除 + 放疗',
        end: true,
        level: 'red',
        rec: '最大范围安全切除，加辅助放疗，并密切复查 MRI。',
      },
    },
  },
  {
    key: 'surg_glioma',
    title: '胶质瘤·最大安全切除 vs 活检',
    specialty: '外科术式决策 / 神经外科 / 肿瘤',
    summary:
      '脑胶质瘤可到达者行最大范围安全切除，位于深部、重要功能区或弥漫多灶者先活检，胶质母细胞瘤切除后用 Stupp 方案。',
    updated: 'NCCN/EANO',
    refs: [{ cite: '胶质瘤的处理：NCCN、EANO 指南（最大范围安全切除、Stupp 方案）' }],
    start: 'gl0',
    nodes: {
      gl0: {
        title: '部位与功能区 + 级别 + 范围',
        q: '肿瘤位于何处，是否在功能区？级别如何？是否弥漫或多灶？',
        options: [
          { label: '可到达，不在重要功能区', to: 'gl_resect' },
          { label: '位于深部、重要功能区，或多灶、弥漫', to: 'gl_biopsy' },
          { label: '高级别（胶质母细胞瘤），可切除', to: 'gl_stupp' },
        ],
      },
      gl_resect: {
        title: '可到达 → 最大范围安全切除',
        end: true,
        level: 'amber',
        rec: '借助功能定位行最大范围安全切除。按组织学和分子标志（IDH、1p19q、MGMT）决定辅助治疗；胶质母细胞瘤术后行放疗，并同步及辅助使用替莫唑胺。意识下降或有脑疝征象时紧急降颅压并手术。',
      },
      gl_biopsy: {
        title: '难以切除 → 活检',
        end: true,
        level: 'amber',
        rec: '立体定向活检明确组织学和分子诊断，再行放疗和化疗。疑淋巴瘤且病情允许时，活检前避免用糖皮质激素；有脑疝风险或脑积水者先减压。',
      },
      gl_stupp: {
        title: '胶质母细胞瘤 → 切除 + Stupp 方案',
        end: true,
        level: 'red',
        rec: '最大范围安全切除，术后行 Stupp 方案：放疗同步替莫唑胺，再以替莫唑胺辅助化疗，其间监测血常规。高龄或体能差者可改用短程放疗。意识下降或有脑疝征象时紧急降颅压并手术。',
      },
    },
  },
  {
    key: 'surg_brain_mets',
    title: '脑转移瘤·手术 vs SRS vs 全脑放疗',
    specialty: '外科术式决策 / 神经外科 / 肿瘤',
    summary:
      '脑转移瘤大而有症状者切除加术腔放射外科，少而小者行立体定向放射外科，弥漫多发者行全脑放疗，后颅窝占位压迫时急诊减压。',
    updated: 'ASTRO/NCCN',
    refs: [{ cite: '脑转移瘤的手术、放射外科与全脑放疗：ASTRO、NCCN 指南' }],
    start: 'bm0',
    nodes: {
      bm0: {
        title: '数目与大小 + 占位效应 + 全身状况',
        q: '病灶有几个、多大？占位效应和体能状态如何？原发肿瘤是否得到控制？',
        options: [
          { label: '单发或寡转移（1–4 个），肿块大或有症状，但无脑积水和脑干受压，体能状态好', to: 'bm_resect' },
          { label: '数目少、体积小，无明显占位效应', to: 'bm_srs' },
          { label: '多发、弥漫，超出放射外科的适用范围', to: 'bm_whole' },
          { label: '后颅窝大转移瘤，伴脑积水或脑干受压', to: 'bm_emerg' },
        ],
      },
      bm_resect: {
        title: '大或有症状 → 切除 + 术腔 SRS',
        end: true,
        level: 'amber',
        rec: '手术切除，术后对术腔行立体定向放射外科（SRS），其余小病灶一并照射。有症状的水肿用地塞米松。意识下降或有脑疝征象时紧急降颅压并手术。',
      },
      bm_srs: {
        title: '少而小 → SRS',
        end: true,
        level: 'green',
        rec: '行立体定向放射外科（SRS），而非全脑放疗，以保护认知功能。每 2–3 个月复查 MRI，并继续治疗原发肿瘤。',
      },
      bm_whole: {
        title: '弥漫多发 → 全脑放疗或联合治疗',
        end: true,
        level: 'amber',
        rec: '全脑放疗（保护海马，加用美金刚），或放射外科联合系统治疗。体能很差、预期生存很短者可仅行支持治疗。',
      },
      bm_emerg: {
        title: '后颅窝压迫 → 急诊减压',
        end: true,
        level: 'red',
        rec: '急诊手术减压，必要时行脑室外引流（控制引流速度，防止小脑幕切迹上疝）。同时给予地塞米松和降颅压治疗，禁做腰椎穿刺。',
      },
    },
  },
  {
    key: 'surg_vestibular_schwannoma',
    title: '前庭神经鞘瘤（听神经瘤）·观察 vs SRS vs 手术',
    specialty: '外科术式决策 / 神经外科',
    summary: '听神经瘤小而稳定者观察，中小型且增大或有症状者行伽玛刀，大型、压迫脑干或囊性者行显微手术。',
    updated: 'CNS / EANO',
    refs: [{ cite: '前庭神经鞘瘤的观察、放射外科与显微手术：美国神经外科医师大会（CNS）、EANO 指南' }],
    start: 'vs0',
    nodes: {
      vs0: {
        title: '大小 + 生长或症状 + 听力',
        q: '肿瘤多大？是否增大或有症状？听力如何？',
        options: [
          { label: '体积小，无症状或不增大', to: 'vs_watch' },
          { label: '中小型，增大或有症状，希望微创治疗', to: 'vs_srs' },
          { label: '大型（>2.5–3 cm）、压迫脑干或囊性', to: 'vs_resect' },
        ],
      },
      vs_watch: {
        title: '小而稳定 → 观察',
        end: true,
        level: 'green',
        rec: '观察，定期复查 MRI 和听力。肿瘤增大或听力下降时重新评估；肿瘤不长大，听力也可能减退。',
      },
      vs_srs: {
        title: '中小型 → 伽玛刀',
        end: true,
        level: 'amber',
        rec: '行伽玛刀放射外科治疗，一般用于 <2.5–3 cm 且无明显脑干压迫者。治疗后随访 MRI 和听力。',
      },
      vs_resect: {
        title: '大型或压迫脑干 → 显微手术',
        end: true,
        level: 'amber',
        rec: '经乙状窦后、经迷路或颅中窝入路显微切除，术中监测面神经。经迷路入路会丧失听力，颅中窝入路适于较小的肿瘤。伴急性脑积水者紧急处理。',
      },
    },
  },
  {
    key: 'surg_craniopharyngioma',
    title: '颅咽管瘤·入路与切除范围',
    specialty: '外科术式决策 / 神经外科 / 内分泌',
    summary:
      '颅咽管瘤位于中线者经鼻内镜切除，巨大或向侧方、第三脑室扩展者开颅，下丘脑受累者次全切除加放疗，囊性为主者可置 Ommaya 囊。',
    updated: '神经外科共识',
    refs: [{ cite: '颅咽管瘤手术的神经外科共识：经鼻与经颅入路，全切与次全切除加放疗，下丘脑受累分级' }],
    start: 'cr0',
    nodes: {
      cr0: {
        title: '部位与范围 + 下丘脑受累 + 囊实性',
        q: '肿瘤的部位和范围？下丘脑是否受累？囊性还是实性？',
        note: '围术期须做好激素替代，防治尿崩症，维持血钠平衡，并监测视力、视野。',
        options: [
          { label: '位于中线，鞍内或鞍上、视交叉下方，经鼻可到达', to: 'cr_nasal' },
          { label: '体积大、向侧方扩展、位于视交叉后方或突入第三脑室', to: 'cr_open' },
          { label: '下丘脑明显受累，全切有致残风险', to: 'cr_subtotal' },
          { label: '囊性为主、囊肿张力高，或复发而不宜再次开颅', to: 'cr_cyst' },
        ],
      },
      cr_nasal: {
        title: '中线型 → 经鼻内镜',
        end: true,
        level: 'amber',
        rec: '内镜经鼻蝶入路切除，并修补颅底，防止脑脊液漏。围术期替代激素（先补糖皮质激素），监测尿量、血钠和视力。',
      },
      cr_open: {
        title: '巨大或扩展 → 开颅',
        end: true,
        level: 'amber',
        rec: '按部位选择开颅入路，必要时联合入路，注意保护下丘脑；急性脑积水先处理。围术期替代激素（先补糖皮质激素），监测尿量、血钠和视力。',
      },
      cr_subtotal: {
        title: '下丘脑受累 → 次全切除 + 放疗',
        end: true,
        level: 'amber',
        rec: '有计划地次全切除，保护下丘脑，术后放疗。围术期替代激素（先补糖皮质激素），监测尿量、血钠和视力。',
      },
      cr_cyst: {
        title: '囊性或复发 → Ommaya 囊引流',
        end: true,
        level: 'amber',
        rec: '置入 Ommaya 囊引流减压，必要时行囊内治疗（给药前确认无渗漏）。视力急降或有脑积水时尽快减压；同时评估并替代垂体激素。',
      },
    },
  },
];
