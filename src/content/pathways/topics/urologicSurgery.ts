/*
 * Decision trees for elective and urgent urological operations, held as plain data with no logic
 * of its own. A reader enters a pathway at the node named by `start`, answers its `q` by picking
 * an option, and follows that option's `to` to another key in the same `nodes` map until a node
 * with `end: true` gives a `level` and a `rec`. Most trees settle after one question, while the
 * stone, prostate enlargement and renal mass trees can ask a second one. Nothing is computed from
 * the figures in the labels, so the person choosing an option applies the thresholds. The type
 * import is erased when compiled and adds no runtime dependency.
 */
import type { Pathway } from '#/content/pathways/types';

/**
 * Links are plain strings, so renaming a node means changing `start` and each `to` that names it;
 * `rm_watch` is reached from both `rm0` and `rm_small`. Position inside `nodes` carries no flow:
 * `rm_larger` sits before `rm_small` although neither leads to the other. Size bands must meet
 * without gaps: with drugs failed, a 50 mL prostate goes `bph0`, `bph_volume`, `bph_middle`, and
 * exactly 30 or 80 mL also lands there. A 12 mm distal ureteric stone needing surgery goes `ul0`,
 * `ul_method`, where the note favours `ul_scope`. In `up0`, the surgery label excludes acute
 * infection, which keeps those patients on `up_drain`.
 */
export const UROLOGIC_SURGERY_PATHWAYS: readonly Pathway[] = [
  {
    key: 'surg_urolithiasis',
    title: '泌尿系结石·排石 vs 碎石/取石 + 术式',
    specialty: '外科术式决策 / 泌尿外科',
    summary:
      '输尿管结石 ≤10 mm 可药物排石，肾结石和需手术的输尿管结石按部位、大小选择体外碎石、输尿管镜或经皮肾镜，梗阻合并感染紧急引流。',
    updated: 'AUA 2025 / EAU',
    refs: [{ cite: 'AUA 2025 肾与输尿管结石外科治疗指南；EAU 尿石症指南' }],
    start: 'ul0',
    nodes: {
      ul0: {
        title: '急症 + 部位 + 大小',
        q: '有无急症征象？结石在什么部位，多大？',
        note: '梗阻合并感染是泌尿外科急症。手术指征：排石失败、持续梗阻或疼痛、感染、肾功能受损、孤立肾。',
        options: [
          { label: '梗阻伴感染或脓毒症，或孤立肾梗阻、双侧梗阻、急性肾损伤', to: 'ul_drain' },
          { label: '输尿管结石 ≤10 mm，无并发症', to: 'ul_expel' },
          { label: '需手术的输尿管结石（近端 ≥2 cm 者除外）', to: 'ul_method' },
          { label: '肾结石 <2 cm', to: 'ul_small' },
          { label: '肾结石 ≥2 cm，较大的下盏结石、鹿角形结石，或输尿管近端结石 ≥2 cm', to: 'ul_pcnl' },
        ],
      },
      ul_drain: {
        title: '梗阻急症 → 紧急减压',
        end: true,
        level: 'red',
        rec: '紧急置输尿管支架或经皮肾造瘘减压（凝血障碍或正在抗凝者首选支架），留取尿、血培养，给予抗生素并复苏。此时不碎石，感染控制后再行确定性治疗。',
      },
      ul_expel: {
        title: '≤10 mm → 药物排石',
        end: true,
        level: 'amber',
        rec: 'α 受体阻滞剂（如坦索罗辛，成人 0.4 mg 每日一次）约 30 天，加镇痛、适量饮水，多数在 4 周内排出，须复查影像确认。排石失败或病情进展（疼痛难控、感染、肾功能下降）时手术；发热或无尿立即急诊。孕妇、肾功能不全或抗凝治疗者避免 NSAID。',
      },
      ul_small: {
        title: '肾结石 <2 cm → 体外碎石或软镜',
        end: true,
        level: 'green',
        rec: '行体外冲击波碎石或输尿管软镜激光碎石（RIRS）；下盏结石、硬结石或体外碎石失败者首选 RIRS。术前先控制尿路感染。妊娠、出血倾向或未停抗凝、邻近动脉瘤、结石远端梗阻者禁用体外碎石。无症状的小结石也可观察。',
      },
      ul_pcnl: {
        title: '大结石 → 经皮肾镜',
        end: true,
        level: 'amber',
        rec: '行经皮肾镜取石（PCNL），清石率高。术前 CT 规划通道；微通道技术并发症和出血更少。输尿管近端 ≥2 cm 的嵌顿结石也可经皮顺行取石。感染未控制、凝血障碍未纠正或妊娠时不做。',
      },
      ul_method: {
        title: '输尿管结石 · 术式',
        q: '行输尿管镜还是体外冲击波碎石？',
        note: '远端 ≤10 mm 或近端 <2 cm 的结石，两种方法均可；远端 >10 mm 首选输尿管镜。',
        options: [
          { label: '输尿管镜碎石取石（清石率较高）', to: 'ul_scope' },
          { label: '体外冲击波碎石（无创，清石率略低）', to: 'ul_wave' },
        ],
      },
      ul_scope: {
        title: '输尿管镜激光碎石',
        end: true,
        level: 'green',
        rec: '输尿管镜激光碎石可即时清除结石，适合远端、嵌顿或质硬的结石，远端 >10 mm 者也以此为首选。术后常留置双 J 管，须按期拔除。术前先控制感染；术中见脓尿则只引流，不碎石。',
      },
      ul_wave: {
        title: '体外冲击波碎石',
        end: true,
        level: 'green',
        rec: '可在门诊进行，适合 <2 cm、未嵌顿且能透视定位的结石；清石率取决于结石的大小、密度和部位。妊娠、出血倾向或未停抗凝、感染未控制、邻近动脉瘤、结石远端梗阻者禁用。',
      },
    },
  },
  {
    key: 'surg_bph',
    title: '良性前列腺增生·药物 vs 手术 + 术式',
    specialty: '外科术式决策 / 泌尿外科',
    summary:
      '前列腺增生（前列腺肥大）轻者观察，中重度先用药，药物无效或有并发症者手术，按体积 <30 mL、30–80 mL、>80 mL 选择术式。',
    updated: 'AUA BPH',
    refs: [{ cite: 'AUA、EAU 良性前列腺增生所致下尿路症状指南' }],
    start: 'bph0',
    nodes: {
      bph0: {
        title: '症状 + 并发症 + 药物疗效',
        q: '症状有多重？有无并发症？药物效果如何？',
        options: [
          { label: '症状轻，不困扰生活', to: 'bph_watch' },
          { label: '中重度症状，先药物治疗', to: 'bph_drug' },
          { label: '药物治疗失败，或有并发症（尿潴留、反复尿路感染、血尿、膀胱结石、肾后性肾损害）', to: 'bph_volume' },
        ],
      },
      bph_watch: {
        title: '轻度 → 观察等待',
        end: true,
        level: 'green',
        rec: '观察等待，调整生活方式（睡前少饮水，减少咖啡因和酒精，膀胱训练），定期做 IPSS 评分。有血尿、直肠指检或 PSA 异常者先排除肿瘤。',
      },
      bph_drug: {
        title: '中重度 → 药物治疗',
        end: true,
        level: 'amber',
        rec: 'α 受体阻滞剂起效快（注意体位性低血压，拟行白内障手术者先告知眼科）。腺体 >30–40 mL 用 5α-还原酶抑制剂，数月后腺体缩小，PSA 约降低一半。储尿期症状加 M 受体拮抗剂（残余尿 >150 mL 者避免）或 β3 受体激动剂。也可用 PDE5 抑制剂他达拉非（禁与硝酸酯类合用）。无效、不耐受或进展时手术。',
      },
      bph_volume: {
        title: '手术 · 前列腺体积',
        q: '前列腺体积多大？',
        options: [
          { label: '<30 mL', to: 'bph_small' },
          { label: '30–80 mL', to: 'bph_middle' },
          { label: '>80 mL', to: 'bph_large' },
        ],
      },
      bph_small: {
        title: '<30 mL → 切开或微创治疗',
        end: true,
        level: 'green',
        rec: '无中叶增生者行经尿道前列腺切开（TUIP），或微创的前列腺尿道悬吊、水蒸气治疗，可保留射精功能；有中叶增生者行经尿道切除。尿潴留或肾后性肾损害先导尿，感染先控制，血尿先排除肿瘤。',
      },
      bph_middle: {
        title: '30–80 mL → 电切或激光手术',
        end: true,
        level: 'green',
        rec: '经尿道前列腺切除（TURP）是标准术式，也可行钬激光剜除（HoLEP）或选择性光汽化。腺体较小且无中叶增生者可行悬吊或水蒸气治疗；水刀消融也可选择。尿潴留或肾后性肾损害先导尿，感染先控制，血尿先排除肿瘤。',
      },
      bph_large: {
        title: '>80 mL → 剜除或单纯前列腺切除',
        end: true,
        level: 'amber',
        rec: '行钬激光剜除（HoLEP，不受腺体大小限制），或单纯前列腺切除（开放、腹腔镜或机器人）；也可行汽化或水刀消融。尿潴留或肾后性肾损害先导尿，感染先控制，血尿先排除肿瘤。',
      },
    },
  },
  {
    key: 'surg_renal_mass',
    title: '肾肿瘤（局限）·监测/消融/部分 vs 根治',
    specialty: '外科术式决策 / 泌尿外科 / 肿瘤',
    summary:
      '肾癌、肾占位 cT1a（≤4 cm）首选肾部分切除，手术高危且 ≤3 cm 者消融，高龄且 <2 cm 者监测，cT1b 选择性部分切除，cT3 及以上行根治性切除。',
    updated: 'AUA 2021',
    refs: [{ cite: 'AUA 2021 肾肿物与局限性肾癌指南（第 I、II 部分）' }],
    start: 'rm0',
    nodes: {
      rm0: {
        title: '大小分期 + 肾功能 + 预期寿命',
        q: '肿瘤大小和分期如何？肾功能如何？预期寿命多长？',
        options: [
          { label: 'cT1a（≤4 cm），能耐受手术', to: 'rm_small' },
          { label: 'cT1b–T2（>4 cm，局限）', to: 'rm_larger' },
          { label: '高龄、预期寿命短或手术风险高（尤其 <2 cm）', to: 'rm_watch' },
          { label: '≥cT3、静脉瘤栓或局部进展', to: 'rm_radical' },
        ],
      },
      rm_larger: {
        title: 'cT1b–T2 → 部分或根治性切除',
        end: true,
        level: 'amber',
        rec: '可行时行肾部分切除，否则行根治性肾切除；肿瘤复杂或位置不佳者行根治性切除。孤立肾、双侧肿瘤或慢性肾脏病者尽量保肾。',
      },
      rm_watch: {
        title: '高龄或高危 → 主动监测',
        end: true,
        level: 'green',
        rec: '主动监测：3–6 个月复查影像，此后定期复查。肿瘤增大（每年 >5 mm 或直径 >3 cm）或分期进展时治疗。就诊时已较大或有侵袭征象者，须个体化权衡治疗的获益与风险。',
      },
      rm_radical: {
        title: '局部进展 → 根治性肾切除',
        end: true,
        level: 'red',
        rec: '根治性肾切除，必要时取瘤栓或清扫淋巴结。已转移者行系统治疗（免疫治疗 ± 靶向药物），并评估减瘤性手术。',
      },
      rm_small: {
        title: 'cT1a · 部分切除、消融或监测',
        q: '选择肾部分切除、消融还是监测？',
        options: [
          { label: '肾部分切除（首选，保肾）', to: 'rm_partial' },
          { label: '≤3 cm，手术风险高或合并症多', to: 'rm_ablate' },
          { label: '<2 cm，高龄或合并症多', to: 'rm_watch' },
        ],
      },
      rm_partial: {
        title: 'cT1a → 肾部分切除',
        end: true,
        level: 'green',
        rec: '完整切除肿瘤，最大限度保留肾功能；可经腹腔镜、机器人或开放手术完成。',
      },
      rm_ablate: {
        title: '≤3 cm 且高危 → 热消融',
        end: true,
        level: 'amber',
        rec: '行射频或冷冻消融，消融前或同时穿刺活检明确病理。局部复发多于手术，须影像随访。',
      },
    },
  },
  {
    key: 'surg_prostate_cancer',
    title: '局限前列腺癌·监测 vs 根治 vs 放疗',
    specialty: '外科术式决策 / 泌尿外科 / 肿瘤',
    summary:
      '前列腺癌按 NCCN 风险分组：低危主动监测，中危手术或放疗加短程内分泌治疗，高危手术加辅助治疗或放疗加长程内分泌治疗，高龄者观察等待。',
    updated: 'NCCN',
    refs: [{ cite: 'NCCN 前列腺癌风险分组；AUA、EAU 局限性前列腺癌指南' }],
    start: 'pr0',
    nodes: {
      pr0: {
        title: 'NCCN 风险分组 + 预期寿命',
        q: '按 PSA、Gleason 分级和分期属于哪个 NCCN 风险组？预期寿命多长？',
        options: [
          { label: '极低危或低危，预期寿命 >10 年', to: 'pr_active' },
          { label: '中危（预后良好或不良）', to: 'pr_middle' },
          { label: '高危或局部进展', to: 'pr_high' },
          { label: '预期寿命短或高龄，低危或中危', to: 'pr_wait' },
        ],
      },
      pr_active: {
        title: '低危 → 主动监测',
        end: true,
        level: 'green',
        rec: '主动监测：定期查 PSA、多参数 MRI 并重复穿刺；部分预后良好的中危患者也适用。分级或肿瘤体积进展时行根治性治疗。',
      },
      pr_middle: {
        title: '中危 → 根治手术或放疗',
        end: true,
        level: 'amber',
        rec: '根治性前列腺切除（必要时盆腔淋巴结清扫），或放疗（外照射或近距离放疗）；预后不良型放疗时加短程（4–6 个月）雄激素剥夺治疗。按预期寿命和患者意愿选择。',
      },
      pr_high: {
        title: '高危 → 综合治疗',
        end: true,
        level: 'red',
        rec: '先行影像分期排除转移。根治性前列腺切除加盆腔淋巴结清扫，必要时辅助治疗；或放疗加长程（18–36 个月）雄激素剥夺治疗，必要时加阿比特龙（须合用泼尼松）。由多学科讨论决定。',
      },
      pr_wait: {
        title: '预期寿命短 → 观察等待',
        end: true,
        level: 'green',
        rec: '观察等待，出现症状时给予姑息治疗。这不同于以治愈为目标的主动监测。出现骨痛、排尿梗阻时就诊，下肢无力须急诊。',
      },
    },
  },
  {
    key: 'surg_bladder_cancer',
    title: '膀胱癌·TURBT vs 根治膀胱切除',
    specialty: '外科术式决策 / 泌尿外科 / 肿瘤',
    summary:
      '膀胱癌非肌层浸润者行电切（TURBT）加膀胱灌注（高危用卡介苗），肌层浸润者新辅助化疗后根治性切除或三联保膀胱，转移者系统治疗。',
    updated: 'AUA/SUO / EAU',
    refs: [{ cite: 'AUA/SUO 非肌层浸润性膀胱癌指南及肌层浸润性膀胱癌指南；EAU 膀胱癌指南' }],
    start: 'bl0',
    nodes: {
      bl0: {
        title: '肌层浸润 + 风险 + 可手术性',
        q: '是否浸润肌层？风险如何？能否手术？',
        options: [
          { label: '非肌层浸润（Ta、T1、原位癌 CIS）', to: 'bl_turbt' },
          { label: '肌层浸润（≥T2），可手术', to: 'bl_radical' },
          { label: '肌层浸润，但不能耐受手术或希望保留膀胱', to: 'bl_spare' },
          { label: '转移或病变广泛', to: 'bl_meta' },
        ],
      },
      bl_turbt: {
        title: '非肌层浸润 → TURBT + 灌注',
        end: true,
        level: 'amber',
        rec: '彻底经尿道切除（TURBT），高危或 T1 者二次电切；加膀胱灌注：高危用卡介苗（BCG），低危术后即刻灌注丝裂霉素（疑穿孔或明显出血时不灌）。BCG 在术后 2 周内，或有肉眼血尿、导尿损伤、有症状的尿路感染、活动性结核时不用，免疫抑制者慎用。高危或 BCG 失败者考虑早期根治性膀胱切除。',
      },
      bl_radical: {
        title: '肌层浸润 → 新辅助化疗 + 根治性切除',
        end: true,
        level: 'red',
        rec: '以顺铂为基础的新辅助化疗后，行根治性膀胱切除、尿流改道（回肠通道或原位新膀胱）和盆腔淋巴结清扫。肾功能不全等不能用顺铂者，不以卡铂替代，不因此推迟手术。',
      },
      bl_spare: {
        title: '保膀胱 → 三联治疗',
        end: true,
        level: 'amber',
        rec: '三联治疗：最大限度 TURBT 加同步放化疗，此后严格膀胱镜随访。复发或失败时行挽救性膀胱切除。广泛原位癌、肿瘤所致肾积水或膀胱功能差者效果欠佳。',
      },
      bl_meta: {
        title: '转移 → 系统治疗',
        end: true,
        level: 'red',
        rec: '系统治疗（含铂化疗、免疫检查点抑制剂、抗体偶联药物），以姑息为主；同时处理血尿、疼痛和尿路梗阻。',
      },
    },
  },
  {
    key: 'surg_varicocele',
    title: '精索静脉曲张·观察 vs 修复',
    specialty: '外科术式决策 / 泌尿外科',
    summary:
      '精索静脉曲张亚临床或无症状者观察，可触及且精液异常伴不育或疼痛明显者行显微结扎，青少年睾丸发育不良者手术。',
    updated: 'AUA/ASRM / EAU',
    refs: [{ cite: 'AUA/ASRM 男性不育指南；EAU 男性不育指南' }],
    start: 'va0',
    nodes: {
      va0: {
        title: '不育或疼痛 + 睾丸发育 + 亚临床',
        q: '成人有无不育或疼痛？青少年睾丸发育如何？是否仅为亚临床型？',
        options: [
          { label: '成人，可触及曲张、精液异常且夫妇不育，或疼痛明显', to: 'va_ligate' },
          { label: '青少年，睾丸发育不良、两侧体积差 >20%，或进行性加重', to: 'va_youth' },
          { label: '亚临床型（仅影像可见）或无症状，精液正常', to: 'va_watch' },
        ],
      },
      va_ligate: {
        title: '不育或疼痛 → 显微结扎',
        end: true,
        level: 'amber',
        rec: '行精索静脉结扎，以腹股沟下显微手术为标准术式（复发和鞘膜积液最少）；也可选腹腔镜或栓塞。术前评估女方生育力，排除其他疼痛原因。突发、仅在右侧或平卧不消失者，先排除腹膜后或肾肿瘤。',
      },
      va_youth: {
        title: '青少年睾丸发育不良 → 手术',
        end: true,
        level: 'amber',
        rec: '行显微或腹腔镜手术，保留淋巴管以防鞘膜积液；体积差宜经复查确认。仅为亚临床型者随访。',
      },
      va_watch: {
        title: '亚临床或无症状 → 观察',
        end: true,
        level: 'green',
        rec: '观察，不手术，定期复查症状和精液，青少年复查睾丸体积。突发、仅在右侧或平卧不消失者，须排除腹膜后或肾肿瘤。',
      },
    },
  },
  {
    key: 'surg_upjo',
    title: '肾盂输尿管连接部梗阻·观察 vs 肾盂成形',
    specialty: '外科术式决策 / 泌尿外科',
    summary:
      '肾盂输尿管连接部梗阻（UPJO，肾积水）无症状且肾功能好者观察，有症状、分肾功能 <40% 或下降、积水加重者行离断式肾盂成形，感染或脓肾急诊引流。',
    updated: 'AUA / EAU',
    refs: [{ cite: '肾盂输尿管连接部梗阻与离断式肾盂成形术：AUA、EAU' }],
    start: 'up0',
    nodes: {
      up0: {
        title: '症状 + 分肾功能 + 积水进展 + 感染',
        q: '有无症状？分肾功能如何？积水是否加重？有无感染？',
        options: [
          {
            label: '无急性感染，但有疼痛、反复感染史或结石，或分肾功能 <40% 或下降，或积水进行性加重',
            to: 'up_plasty',
          },
          { label: '无症状，分肾功能良好，病情稳定', to: 'up_watch' },
          { label: '感染、脓肾或急性梗阻', to: 'up_drain' },
        ],
      },
      up_plasty: {
        title: '有指征 → 离断式肾盂成形',
        end: true,
        level: 'amber',
        rec: '行离断式肾盂成形术（Anderson-Hynes；开放、腹腔镜或机器人）。腔内肾盂切开仅用于经选择的、无横跨血管的短段狭窄。',
      },
      up_watch: {
        title: '无症状且稳定 → 观察',
        end: true,
        level: 'green',
        rec: '观察，定期复查超声和利尿肾图。症状或肾功能恶化时手术；发热伴腰痛须急诊。双侧病变或孤立肾者随访应更密切。',
      },
      up_drain: {
        title: '感染或急性梗阻 → 急诊引流',
        end: true,
        level: 'red',
        rec: '急诊引流（经皮肾造瘘或输尿管支架），并给予抗生素。稳定后再行肾盂成形。',
      },
    },
  },
];
