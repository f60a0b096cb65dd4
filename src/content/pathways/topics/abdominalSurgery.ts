/*
 * Holds five general-surgery decision trees as plain data: appendicitis, groin hernia,
 * diverticulitis, ventral hernia and splenectomy. A walk enters at the node named by start; a
 * question node offers options, and the to of the chosen option names the next node in the same
 * pathway. A node with end: true stops the walk and gives its advice in rec, with a colour in
 * level; here red marks the endings that call for emergency surgery. The only computed text is the
 * shared child-hernia sentence, inserted into templates when the module loads. The registry test
 * runs validatePathway over the loaded pathways.
 */
import type { Pathway } from '#/content/pathways/types';

/**
 * Goes into four texts of the groin hernia pathway: the note of ih0 and the rec of ih_both,
 * ih_open and ih_lap. Those endings advise mesh repair for adults, while a child needs high
 * ligation of the sac without mesh, and the note alone would be lost when a doctor copies just the
 * rec. It is a full sentence with its own full stop, so it can follow any finished sentence. Keep
 * it above the array: the templates are evaluated while the array is built, and a later const
 * would throw a ReferenceError at load.
 */
const CHILD_HERNIA = '儿童腹股沟疝不观察等待、不放补片：转小儿外科行疝囊高位结扎，嵌顿者急诊处理。';

/**
 * Uncomplicated appendicitis without a faecalith can go ap0, ap_choice, ap_route, ap_lap, while
 * one with a faecalith goes from ap0 straight to ap_route. That node therefore has two ways in,
 * and its wording must suit both. Size options must meet without a gap: in dv_abscess, 3.9 cm
 * leads to dv_small and 4 cm to dv_drain. Each rec has to stand alone, so the splenectomy endings
 * repeat the vaccine timing, about 14 days after an emergency operation but 2 weeks before a
 * planned one. When renaming a node, change start, each to that names it, and the rows in
 * registry.test.ts.
 */
export const ABDOMINAL_SURGERY_PATHWAYS: readonly Pathway[] = [
  {
    key: 'surg_appendicitis',
    title: '急性阑尾炎·保守 vs 手术 + 术式',
    specialty: '外科术式决策 / 普外科 / 急诊',
    summary:
      '阑尾炎穿孔或腹膜炎急诊手术，阑尾脓肿先抗感染、引流，无粪石的非复杂性阑尾炎可选抗生素或手术，阑尾切除首选腹腔镜。',
    updated: 'WSES 2020',
    refs: [
      {
        cite: 'Diagnosis and treatment of acute appendicitis: 2020 update of the WSES Jerusalem guidelines. World J Emerg Surg 2020',
      },
    ],
    start: 'ap0',
    nodes: {
      ap0: {
        title: '分型 + 粪石 + 高危与意愿',
        q: '是复杂性还是非复杂性？有无粪石或高危因素？患者意愿如何？',
        note: '第一步先做初级评估（ABC：气道、呼吸、循环）。复杂性指有脓肿、蜂窝织炎性包块、穿孔或腹膜炎；均无则为非复杂性。粪石预示抗生素治疗容易失败。',
        options: [
          { label: '穿孔、弥漫性腹膜炎或脓毒症', to: 'ap_emerg' },
          { label: '局限性脓肿或蜂窝织炎性包块', to: 'ap_abscess' },
          { label: '非复杂性，CT 证实，无粪石', to: 'ap_choice' },
          { label: '非复杂性，但有粪石、属高危或不适合保守治疗', to: 'ap_route' },
        ],
      },
      ap_emerg: {
        title: '穿孔或腹膜炎 → 急诊手术',
        end: true,
        level: 'red',
        rec: '急诊阑尾切除：首选腹腔镜，污染严重时开腹。同时立即给予广谱抗生素和液体复苏，术中冲洗、引流。',
      },
      ap_abscess: {
        title: '脓肿或包块 → 先非手术治疗',
        end: true,
        level: 'amber',
        rec: '先非手术治疗：静脉抗生素，必要时经皮或超声引导穿刺引流。无好转，或出现弥漫性腹膜炎、脓毒症时手术。间隔期阑尾切除可酌情选择。>40 岁者炎症消退后行结肠镜或影像检查排除肿瘤。',
      },
      ap_choice: {
        title: '非复杂性 · 共同决策',
        q: '先用抗生素，还是手术？',
        note: 'CT 证实、无粪石的非复杂性阑尾炎，两种方案均可接受，与患者共同决定。',
        options: [
          { label: '抗生素优先', to: 'ap_abx' },
          { label: '手术', to: 'ap_route' },
        ],
      },
      ap_abx: {
        title: '非复杂性 → 抗生素优先',
        end: true,
        level: 'amber',
        rec: '静脉抗生素 48 小时后改口服，总疗程 7–10 天。1 年成功率约 73%，复发率 25–40%，须事先告知。无粪石者效果最好；孕妇、免疫抑制者宜手术。治疗失败或病情进展（腹痛加重、持续发热、出现腹膜炎）即手术。',
      },
      ap_route: {
        title: '手术 · 入路',
        q: '腹腔镜还是开腹？',
        note: '腹腔镜是标准入路：切口感染少、恢复快，可行日间手术。',
        options: [
          { label: '腹腔镜阑尾切除（首选）', to: 'ap_lap' },
          { label: '开腹：污染严重、腹腔镜有禁忌或无条件', to: 'ap_open' },
        ],
      },
      ap_lap: {
        title: '腹腔镜阑尾切除',
        end: true,
        level: 'green',
        rec: '腹腔镜阑尾切除是多数非复杂性及部分复杂性阑尾炎的标准术式。入院后 24 小时内手术，术前给予一剂广谱抗生素；等待期间病情加重则立即手术。',
      },
      ap_open: {
        title: '开腹阑尾切除',
        end: true,
        level: 'amber',
        rec: '经右下腹切口开腹切除阑尾，入院后 24 小时内完成，术前给予广谱抗生素。注意保护切口，术后观察有无切口感染。',
      },
    },
  },
  {
    key: 'surg_inguinal_hernia',
    title: '腹股沟疝·观察 vs 修补 + 术式',
    specialty: '外科术式决策 / 普外科',
    summary:
      '腹股沟疝（疝气）嵌顿或绞窄急诊手术，无症状或症状轻微的男性可观察，有症状者行开放或腹腔镜补片修补，双侧疝和前入路术后复发疝首选腹腔镜。',
    updated: 'HerniaSurge',
    refs: [{ cite: 'HerniaSurge Group. International guidelines for groin hernia management. Hernia 2018' }],
    start: 'ih0',
    nodes: {
      ih0: {
        title: '症状或嵌顿 + 侧别 + 复发',
        q: '有无症状或嵌顿？单侧还是双侧？是否复发？',
        note: `本路径用于成人。女性因股疝和嵌顿风险较高，即使无症状也倾向于及时修补。${CHILD_HERNIA}`,
        options: [
          { label: '嵌顿或绞窄（剧痛、不能回纳、肠梗阻）', to: 'ih_emerg' },
          { label: '成年男性，无症状或症状轻微', to: 'ih_watch' },
          { label: '有症状，或为女性，单侧初发疝', to: 'ih_route' },
          { label: '有症状，双侧疝或前入路修补后复发', to: 'ih_both' },
        ],
      },
      ih_emerg: {
        title: '嵌顿或绞窄 → 急诊手术',
        end: true,
        level: 'red',
        rec: '急诊手术，判断肠管活力，必要时切除。切勿将坏死肠管强行还纳，疑有绞窄时不做手法复位。同时液体复苏、应用抗生素。',
      },
      ih_watch: {
        title: '无或轻微症状的成年男性 → 观察等待',
        end: true,
        level: 'amber',
        rec: '可观察等待；约 70% 日后因出现症状而手术，届时择期修补。告知突发疼痛、包块不能回纳或呕吐须立即急诊。股疝不宜观察。',
      },
      ih_both: {
        title: '双侧或复发 → 腹腔镜修补',
        end: true,
        level: 'amber',
        rec: `首选腹腔镜修补（经腹腹膜前 TAPP 或完全腹膜外 TEP）：可一次处理双侧，并避开原手术瘢痕层面。需要全身麻醉和有经验的术者。后入路修补后复发者则改走前入路。${CHILD_HERNIA}`,
      },
      ih_route: {
        title: '单侧初发疝 · 术式',
        q: '开放还是腹腔镜？',
        note: '两种入路均获推荐；术者经验丰富时，腹腔镜术后慢性疼痛更少、恢复更快。',
        options: [
          { label: '开放 Lichtenstein 补片修补', to: 'ih_open' },
          { label: '腹腔镜 TAPP/TEP', to: 'ih_lap' },
        ],
      },
      ih_open: {
        title: 'Lichtenstein 补片修补',
        end: true,
        level: 'green',
        rec: `Lichtenstein 无张力补片修补是标准术式，可在局部麻醉下完成，适合基层医院和麻醉风险高的患者。女性须同时探查有无股疝，有条件时优先腹腔镜；孕妇的可复性疝一般观察至产后。${CHILD_HERNIA}`,
      },
      ih_lap: {
        title: '腹腔镜 TAPP/TEP',
        end: true,
        level: 'green',
        rec: `经腹腹膜前（TAPP）或完全腹膜外（TEP）修补：慢性疼痛少、恢复快，对双侧疝和复发疝更有优势。需要全身麻醉，有学习曲线。孕妇的可复性疝一般观察至产后。${CHILD_HERNIA}`,
      },
    },
  },
  {
    key: 'surg_diverticulitis',
    title: '急性憩室炎·保守 vs 手术',
    specialty: '外科术式决策 / 普外科 / 急诊',
    summary: '非复杂性结肠憩室炎支持治疗，脓肿按大小用抗生素或加穿刺引流，弥漫性腹膜炎或游离穿孔急诊手术。',
    updated: 'ASCRS / WSES',
    refs: [{ cite: 'ASCRS 左半结肠憩室炎临床实践指南；WSES 急性结肠憩室炎指南；Hinchey 分期' }],
    start: 'dv0',
    nodes: {
      dv0: {
        title: 'Hinchey 分期 + 脓肿或穿孔',
        q: 'Hinchey 几期？有无脓肿或穿孔？',
        note: '复杂性或复发性憩室炎之后是否择期切除乙状结肠，应个体化决定，不以固定的发作次数为准。',
        options: [
          { label: '非复杂性（Hinchey 0/Ia，无脓肿、无穿孔）', to: 'dv_simple' },
          { label: '脓肿（Hinchey Ib/II）', to: 'dv_abscess' },
          { label: '弥漫性腹膜炎（Hinchey III 化脓性、IV 粪性）、游离穿孔或脓毒症', to: 'dv_emerg' },
        ],
      },
      dv_simple: {
        title: '非复杂性 → 支持治疗',
        end: true,
        level: 'amber',
        rec: '门诊或住院支持治疗，肠道休息。免疫功能正常的轻症可不用抗生素；高危（合并症重、高龄体弱、妊娠、全身炎症反应明显）、病情进展或免疫抑制者应使用。48–72 小时无好转或加重时复查影像。',
      },
      dv_emerg: {
        title: '腹膜炎或穿孔 → 急诊手术',
        end: true,
        level: 'red',
        rec: '立即复苏、给予广谱抗生素，急诊手术：Hartmann 手术（切除 + 造口），或切除后一期吻合 ± 转流性造口。血流动力学不稳定者不宜一期吻合。',
      },
      dv_abscess: {
        title: '脓肿 · 大小',
        q: '脓肿有多大？',
        options: [
          { label: '<4 cm', to: 'dv_small' },
          { label: '≥4 cm', to: 'dv_drain' },
        ],
      },
      dv_small: {
        title: '小脓肿 → 静脉抗生素',
        end: true,
        level: 'amber',
        rec: '小脓肿（<3–4 cm）给予静脉抗生素和支持治疗，多数可吸收。严密观察，病情进展或 48–72 小时无好转时穿刺引流或手术。恢复后约 6 周行结肠镜排除肿瘤。',
      },
      dv_drain: {
        title: '脓肿 ≥4 cm → 穿刺引流',
        end: true,
        level: 'amber',
        rec: '经皮穿刺引流 + 静脉抗生素。引流失败或出现腹膜炎时手术。恢复后约 6 周行结肠镜排除肿瘤。',
      },
    },
  },
  {
    key: 'surg_ventral_hernia',
    title: '腹壁/切口疝·修补术式',
    specialty: '外科术式决策 / 普外科 / 整形',
    summary:
      '腹壁疝、切口疝嵌顿或绞窄急诊手术，小缺损观察或择期修补，中等缺损补片修补，巨大或复杂缺损行组织结构分离加补片。',
    updated: 'EHS / AHSQC',
    refs: [{ cite: '欧洲疝学会（EHS）腹壁疝与切口疝指南：肌后补片修补、组织结构分离技术' }],
    start: 'vh0',
    nodes: {
      vh0: {
        title: '嵌顿 + 缺损大小 + 复发',
        q: '有无嵌顿或绞窄？缺损多大？是否复发？',
        options: [
          { label: '嵌顿或绞窄（肠梗阻或腹膜炎）', to: 'vh_emerg' },
          { label: '小缺损（<2–4 cm），无症状或症状轻微', to: 'vh_small' },
          { label: '中等缺损', to: 'vh_mesh' },
          { label: '巨大或复杂（缺损宽、复发、腹壁功能不全）', to: 'vh_complex' },
        ],
      },
      vh_emerg: {
        title: '嵌顿或绞窄 → 急诊手术',
        end: true,
        level: 'red',
        rec: '复苏的同时急诊手术，判断肠管活力，必要时切除。术野污染时慎选补片：用生物补片或可吸收补片，或延期修补。',
      },
      vh_small: {
        title: '小缺损 → 观察或择期修补',
        end: true,
        level: 'amber',
        rec: '无症状时可观察，也可择期修补。多数用补片（复发少于单纯缝合），极小的缺损可直接缝合。肝硬化腹水者先控制腹水。观察期间突发疼痛、不能回纳或呕吐须立即急诊。儿童脐疝多在 4–5 岁前自愈，此前观察，不放补片。',
      },
      vh_mesh: {
        title: '中等缺损 → 补片修补',
        end: true,
        level: 'amber',
        rec: '开放、腹腔镜或机器人补片修补。补片置于肌后或腹膜前，效果持久、感染率低。肝硬化腹水者先控制腹水。',
      },
      vh_complex: {
        title: '巨大或复杂 → 组织结构分离 + 补片',
        end: true,
        level: 'amber',
        rec: '组织结构分离术加补片（肌后放置或桥接）。术前减重、戒烟、控制血糖；特别巨大者术前可用肉毒毒素或渐进性气腹。',
      },
    },
  },
  {
    key: 'surg_splenectomy',
    title: '脾切除指征·观察/介入 vs 脾切除',
    specialty: '外科术式决策 / 普外科',
    summary:
      '外伤性脾破裂血流动力学不稳定者急诊手术，稳定者非手术治疗或栓塞，难治性血液病、脾占位和脾功能亢进可行脾切除并接种疫苗。',
    updated: 'WSES / ASH',
    refs: [{ cite: 'WSES 脾外伤分级与指南；ASH 免疫性血小板减少症指南；遗传性球形红细胞增多症的脾切除指征' }],
    start: 'sp0',
    nodes: {
      sp0: {
        title: '病因 + 血流动力学',
        q: '是外伤，还是血液病或脾脏本身的疾病？血流动力学是否稳定？',
        options: [
          { label: '外伤性脾破裂，血流动力学不稳定', to: 'sp_emerg' },
          { label: '外伤，血流动力学稳定', to: 'sp_nom' },
          {
            label: '血液病：难治性免疫性血小板减少症（ITP）、重型遗传性球形红细胞增多症或某些溶血性贫血',
            to: 'sp_blood',
          },
          { label: '脾肿瘤、有症状的囊肿或脓肿、明显脾功能亢进', to: 'sp_lesion' },
        ],
      },
      sp_emerg: {
        title: '脾破裂且不稳定 → 急诊剖腹',
        end: true,
        level: 'red',
        rec: '急诊剖腹行脾切除（或脾修补、脾部分切除），同时快速复苏、输血，不为做 CT 而延误。脾切除者术后约 14 天接种肺炎球菌、脑膜炎球菌和 b 型流感嗜血杆菌疫苗；此后一旦发热，立即就医并用抗生素。',
      },
      sp_nom: {
        title: '外伤但稳定 → 非手术治疗 ± 栓塞',
        end: true,
        level: 'amber',
        rec: '无腹膜炎及其他需剖腹的损伤时，在监护下非手术治疗，动态复查腹部体征和血红蛋白；高级别损伤或造影剂外溢时行脾动脉栓塞。治疗失败或转为不稳定即手术。尽量保脾，儿童尤其如此。',
      },
      sp_blood: {
        title: '血液病 → 择期腹腔镜脾切除',
        end: true,
        level: 'amber',
        rec: '内科治疗（按病种用糖皮质激素、免疫球蛋白、血小板生成素受体激动剂或利妥昔单抗）失败后，择期腹腔镜脾切除；重型遗传性球形红细胞增多症按溶血程度决定。至少在术前 2 周接种肺炎球菌、脑膜炎球菌和 b 型流感嗜血杆菌（Hib）疫苗。儿童尽量等到 6 岁以后，并尽可能行脾部分切除。预防脾切除后凶险性感染（OPSI）：术后一旦发热，立即就医并用抗生素。',
      },
      sp_lesion: {
        title: '脾脏病变 → 脾切除',
        end: true,
        level: 'amber',
        rec: '脾切除首选腹腔镜，巨脾或恶性肿瘤可开腹；脾脓肿同时抗感染。无症状的典型血管瘤随访即可。肝硬化者先评估肝功能和门静脉高压（Child C 级不手术），术后警惕门静脉血栓。术前 2 周接种肺炎球菌、脑膜炎球菌和 b 型流感嗜血杆菌（Hib）疫苗，不能等待者术后补种。预防脾切除后凶险性感染（OPSI）：术后一旦发热，立即就医并用抗生素。',
      },
    },
  },
];
