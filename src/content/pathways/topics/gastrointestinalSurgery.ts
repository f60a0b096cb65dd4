/*
 * Maps five stomach, bowel and anal conditions to the least extensive treatment that their stage
 * or grade allows, from endoscopic or conservative care up to resection. Entry nodes offer three
 * to five options, each with its own end node, and `to` is the sole link between the two. `note`
 * is optional: the haemorrhoid and fistula questions go without it, so code reading these records
 * must cope with its absence. `updated` holds a guideline body's name as free text and cannot be
 * parsed as a date. Array order and `nodes` order carry no branching meaning; lookups go by key.
 */
import type { Pathway } from '#/content/pathways/types';

/**
 * For a differentiated mucosal gastric cancer without ulcer, 1.8 cm goes to `eg_esd` and 2.5 cm to
 * `eg_expanded`; with an ulcer, 3.5 cm exceeds the 3 cm limit and goes to `eg_resect`. `eg_esd`
 * and `eg_expanded` repeat one list of non-curative findings, which must stay the complement of
 * the curative list in `eg0`. Submucosal limits differ by organ, 500 µm in the stomach and 1000 µm
 * in the colon, so never merge them. `rc_wait` applies after the treatment described in `rc_neo`,
 * so a patient may answer `rc0` twice. The id `eg0` also occurs under `epiglottitis` in
 * eyesAndThroat.ts.
 */
export const GASTROINTESTINAL_SURGERY_PATHWAYS: readonly Pathway[] = [
  {
    key: 'surg_gastric_early',
    title: '早期胃癌/胃肿瘤·ESD vs 胃切除',
    specialty: '外科术式决策 / 消化内镜 / 胃肠外科',
    summary:
      '早期胃癌符合绝对或扩大适应证者行内镜黏膜下剥离术（ESD），超出适应证或非治愈性切除者行胃切除加淋巴结清扫。',
    updated: 'AGA / 日本胃癌学会',
    refs: [{ cite: 'AGA 内镜黏膜下剥离术临床实践更新；日本胃癌学会《胃癌治疗指南》ESD 适应证' }],
    start: 'eg0',
    nodes: {
      eg0: {
        title: '分化 + 溃疡 + 大小 + 浸润深度',
        q: '分化程度？有无溃疡？病灶多大？浸润多深？',
        note: '治愈性切除：整块切除、切缘阴性、无脉管侵犯，且术后病理为下列之一：①分化型黏膜内癌，无溃疡，不限大小；②分化型黏膜内癌，有溃疡，≤3 cm；③未分化型黏膜内癌，无溃疡，≤2 cm；④分化型 SM1（<500 µm），≤3 cm。',
        options: [
          { label: '绝对适应证：分化型、无溃疡、黏膜内、≤2 cm', to: 'eg_esd' },
          {
            label:
              '扩大适应证：黏膜内癌中分化型无溃疡不限大小、分化型有溃疡 ≤3 cm、未分化型无溃疡 ≤2 cm；或分化型 SM1（<500 µm）且 ≤3 cm',
            to: 'eg_expanded',
          },
          {
            label: '超出适应证：大小或溃疡超出上述范围、SM2（≥500 µm）、未分化型侵及黏膜下层、脉管侵犯或明确淋巴结转移',
            to: 'eg_resect',
          },
        ],
      },
      eg_esd: {
        title: '绝对适应证 → ESD',
        end: true,
        level: 'green',
        rec: 'ESD 整块切除，由病理确认是否治愈性切除，此后定期内镜随访。切缘阳性、有脉管侵犯或浸润达 SM2（≥500 µm）时追加治疗，一般为外科手术。病理有下列任一项也属非治愈性切除，追加胃切除和淋巴结清扫：未分化型 >2 cm；未分化型伴溃疡；未分化型侵及黏膜下层；分化型 >3 cm 伴溃疡；分化型 >3 cm 伴 SM1 浸润。',
      },
      eg_expanded: {
        title: '扩大适应证 → ESD + 病理复核',
        end: true,
        level: 'amber',
        rec: '可行 ESD，但淋巴结转移风险略高，须严格整块切除并复核病理。非治愈性切除（切缘阳性、脉管侵犯、SM2）追加外科手术。病理有下列任一项也属非治愈性切除，追加胃切除和淋巴结清扫：未分化型 >2 cm；未分化型伴溃疡；未分化型侵及黏膜下层；分化型 >3 cm 伴溃疡；分化型 >3 cm 伴 SM1 浸润。',
      },
      eg_resect: {
        title: '超出适应证 → 胃切除',
        end: true,
        level: 'red',
        rec: '完善分期后，无远处转移者行腹腔镜或开腹胃切除 + 区域淋巴结清扫。局部进展期由多学科讨论围术期化疗。',
      },
    },
  },
  {
    key: 'surg_colorectal_polyp',
    title: '结直肠息肉/早癌·内镜切除 vs 手术',
    specialty: '外科术式决策 / 消化内镜 / 胃肠外科',
    summary: '结直肠息肉（肠息肉）按大小和浸润征象选择冷圈套、EMR 或 ESD，黏膜下深浸润或有高危病理的早癌行肠段切除。',
    updated: 'ESGE / USMSTF',
    refs: [{ cite: 'ESGE 结直肠息肉切除与 EMR 指南；USMSTF 结直肠病变内镜切除建议；黏膜下浸润以 1000 µm 为界' }],
    start: 'cp0',
    nodes: {
      cp0: {
        title: '大小 + 形态 + 深浸润征象',
        q: '病变多大？形态如何，是否为侧向发育型肿瘤（LST）？有无深浸润征象？',
        note: '深浸润征象：JNET 3 型、NICE 3 型、Kudo VN 型或重度不规则 Vi 型腺管开口、明显凹陷或溃疡。JNET 2B 型多为高级别瘤变或浅层浸润：先行染色放大内镜，无上述征象者（含轻度不规则 Vi 型）按疑浅层浸润整块切除。',
        options: [
          { label: '微小或小息肉，<10 mm', to: 'cp_cold' },
          { label: '较大息肉 10–20 mm，或无深浸润征象的 LST', to: 'cp_emr' },
          { label: 'LST ≥20 mm、疑浅层浸润，或需整块病理评估', to: 'cp_esd' },
          {
            label: '黏膜下深浸润（≥1000 µm，SM2）、低分化、脉管侵犯、2–3 级肿瘤出芽或 Haggitt 4 级',
            to: 'cp_colectomy',
          },
        ],
      },
      cp_cold: {
        title: '<10 mm → 冷圈套切除',
        end: true,
        level: 'green',
        rec: '冷圈套切除，标本完整送病理。有凹陷等可疑癌变征象者不做冷切除，应整块切除评估。',
      },
      cp_emr: {
        title: '较大息肉 → EMR',
        end: true,
        level: 'green',
        rec: '行内镜黏膜切除术（EMR），>20 mm 可分片切除；评估切除是否完整，必要时早期复查（分片切除后 3–6 个月）。疑有黏膜下浸润者不分片，改为整块切除。',
      },
      cp_esd: {
        title: '大 LST 或疑浅浸润 → ESD',
        end: true,
        level: 'amber',
        rec: '行内镜黏膜下剥离术（ESD）整块切除，以准确分期并判断是否治愈。JNET 2B 型先行染色放大内镜，无深浸润征象者（含轻度不规则 Vi 型）也整块切除。浸润 ≥1000 µm、低分化、脉管侵犯、2–3 级肿瘤出芽或垂直切缘阳性时追加外科手术。',
      },
      cp_colectomy: {
        title: '深浸润或高危 → 肠段切除',
        end: true,
        level: 'red',
        rec: '行结肠（或直肠）切除 + 淋巴结清扫，首选腹腔镜。已切除的恶性息肉若同时满足切缘 ≥1 mm、无脉管侵犯、无 2–3 级肿瘤出芽、浸润 <1000 µm 且分化良好，内镜切除即已足够，无需追加手术。',
      },
    },
  },
  {
    key: 'surg_hemorrhoid',
    title: '痔·保守 vs 套扎 vs 手术',
    specialty: '外科术式决策 / 肛肠外科',
    summary: '痔疮按内痔分度治疗：I 度保守，II 度套扎，III 度套扎或手术，IV 度手术，血栓性外痔 72 小时内剧痛者切除。',
    updated: 'ASCRS',
    refs: [{ cite: 'ASCRS 痔诊治临床实践指南；Goligher 分度' }],
    start: 'hm0',
    nodes: {
      hm0: {
        title: 'Goligher 分度 + 血栓性外痔',
        q: '内痔 Goligher 分度是几度？还是急性血栓性外痔？',
        options: [
          { label: 'I 度：出血，无脱垂', to: 'hm_first' },
          { label: 'II 度：脱垂可自行回纳', to: 'hm_band' },
          { label: 'III 度：脱垂需手法回纳', to: 'hm_third' },
          { label: 'IV 度（不能回纳）、大的混合痔或复发', to: 'hm_excise' },
          { label: '急性血栓性外痔', to: 'hm_thrombus' },
        ],
      },
      hm_first: {
        title: 'I 度 → 保守治疗',
        end: true,
        level: 'green',
        rec: '增加膳食纤维和饮水，调整排便习惯，温水坐浴，局部用药；可加门诊硬化剂注射或胶圈套扎。便血伴贫血、消瘦、排便习惯改变，或已到筛查年龄、有肠癌家族史、治疗后仍出血者，行结肠镜排除肿瘤。',
      },
      hm_band: {
        title: 'II 度 → 胶圈套扎',
        end: true,
        level: 'amber',
        rec: '门诊胶圈套扎 ± 保守治疗，可重复进行；注意术后出血和疼痛。正在抗凝、免疫抑制或妊娠者慎用套扎；术后剧痛、发热或排尿困难须急诊排除盆腔感染。',
      },
      hm_third: {
        title: 'III 度 → 套扎或手术',
        end: true,
        level: 'amber',
        rec: '胶圈套扎或手术；脱垂明显或套扎失败时行痔切除术或吻合器痔上黏膜环切术（PPH）。正在抗凝或免疫抑制者慎用套扎，孕妇先保守治疗。',
      },
      hm_excise: {
        title: 'IV 度或混合痔 → 手术',
        end: true,
        level: 'amber',
        rec: '行痔切除术（开放式或闭合式）或吻合器痔上黏膜环切术（PPH）；PPH 不处理外痔，复发也较多。孕妇先保守治疗。急性嵌顿、坏死者须急诊处理。',
      },
      hm_thrombus: {
        title: '血栓性外痔 → 早期切除或保守',
        end: true,
        level: 'amber',
        rec: '起病 72 小时内且疼痛剧烈者，切除血栓或外痔；其余保守治疗（镇痛、坐浴、软化大便），多数可自行消退。',
      },
    },
  },
  {
    key: 'surg_anal_fistula',
    title: '肛瘘·切开 vs 保括约肌术式',
    specialty: '外科术式决策 / 肛肠外科',
    summary: '肛周脓肿先切开引流，单纯低位肛瘘切开，复杂高位肛瘘用保留括约肌的术式，克罗恩病肛瘘挂线引流加药物治疗。',
    updated: 'ASCRS',
    refs: [{ cite: 'ASCRS 肛周脓肿与肛瘘临床实践指南' }],
    start: 'af0',
    nodes: {
      af0: {
        title: '括约肌受累 + 脓肿 + 克罗恩病',
        q: '瘘管累及多少括约肌？有无急性脓肿？是否为克罗恩病？',
        options: [
          { label: '急性肛周脓肿', to: 'af_abscess' },
          { label: '单纯低位瘘（皮下或低位经括约肌，累及括约肌少）', to: 'af_simple' },
          { label: '复杂高位瘘（高位经括约肌或括约肌上、女性前侧、多发）', to: 'af_complex' },
          { label: '克罗恩病相关', to: 'af_crohn' },
        ],
      },
      af_abscess: {
        title: '肛周脓肿 → 切开引流',
        end: true,
        level: 'red',
        rec: '尽快切开引流，不盲目一期切开瘘管，肛瘘留待以后评估和处理。伴蜂窝织炎、全身感染、糖尿病或免疫抑制者加用抗生素，警惕坏死性筋膜炎。',
      },
      af_simple: {
        title: '单纯低位瘘 → 瘘管切开',
        end: true,
        level: 'amber',
        rec: '行瘘管切开术，治愈率高，失禁风险低。女性前侧瘘、原有控便不良或克罗恩病者按复杂瘘处理，保留括约肌。',
      },
      af_complex: {
        title: '复杂高位瘘 → 保留括约肌术式',
        end: true,
        level: 'amber',
        rec: '选用保留括约肌的术式：挂线（引流或切割挂线）、括约肌间瘘管结扎术（LIFT）或推移瓣，分期进行，权衡复发与失禁的风险；切割挂线仍可损害控便功能。',
      },
      af_crohn: {
        title: '克罗恩病 → 引流挂线 + 药物',
        end: true,
        level: 'amber',
        rec: '引流挂线，并控制肠道炎症（抗 TNF 等生物制剂，须在脓肿充分引流后开始）。避免激进切开，多学科共同管理。',
      },
    },
  },
  {
    key: 'surg_rectal_cancer',
    title: '直肠癌·局部切除 vs TME',
    specialty: '外科术式决策 / 胃肠外科 / 肿瘤',
    summary:
      '直肠癌低危 T1 可经肛局部切除，高危 T1 和 T2 行全直肠系膜切除（TME），局部进展期先新辅助治疗，临床完全缓解者可等待观察。',
    updated: 'NCCN / ESMO',
    refs: [{ cite: 'NCCN、ESMO 直肠癌指南：局部切除指征与 TME 标准' }],
    start: 'rc0',
    nodes: {
      rc0: {
        title: 'T 分期 + 病理风险 + 括约肌与位置',
        q: 'T 分期和病理风险如何？是否累及括约肌？肿瘤位置多高？',
        note: '淋巴结转移风险随浸润深度上升：T1 约 10%，T2 约 26%，T3 约 51%。',
        options: [
          { label: '低危 cT1（高分化、无脉管及神经侵犯、<3 cm、<30% 肠周、cN0）', to: 'rc_local' },
          { label: '高危 T1 或 cT2，cN0', to: 'rc_tme' },
          { label: '局部进展期（cT3–4 或 cN+）', to: 'rc_neo' },
          { label: '新辅助治疗后临床完全缓解，经过选择的患者', to: 'rc_wait' },
        ],
      },
      rc_local: {
        title: '低危 T1 → 经肛局部切除',
        end: true,
        level: 'green',
        rec: '经肛全层局部切除（TEM/TAMIS），保留肛门和泌尿生殖功能。术后病理升级（浸润深、脉管侵犯、切缘阳性）时追加全直肠系膜切除（TME）。',
      },
      rc_tme: {
        title: '高危 T1 或 T2 → TME',
        end: true,
        level: 'amber',
        rec: '行根治性全直肠系膜切除（TME）。按括约肌是否受累，选择低位前切除（保肛）或腹会阴联合切除（永久造口）。',
      },
      rc_neo: {
        title: '局部进展期 → 新辅助治疗 + TME',
        end: true,
        level: 'red',
        rec: '先行新辅助放化疗（或全程新辅助治疗），再行全直肠系膜切除（TME），以降期并减少局部复发。治疗前排除远处转移并检测错配修复状态（dMMR/MSI-H 者可先免疫治疗）；梗阻或穿孔先急诊处理。',
      },
      rc_wait: {
        title: '临床完全缓解 → 等待观察',
        end: true,
        level: 'amber',
        rec: '在严格随访（直肠指检、内镜和 MRI）下等待观察，保留器官。肿瘤再生长时行挽救性手术；不能保证随访者仍行 TME。',
      },
    },
  },
];
