/*
 * Holds eight decision trees on uterine imaging as plain data, with no logic of its own. Each tree
 * names its entry node in `start`; a question node offers `options`, and the `to` of the chosen
 * option is the key of the next node in the same `nodes` map. The walk stops at a node with `end:
 * true`, which carries a `level` and the advice in `rec` in place of further options. The bleeding
 * tree can ask two questions in a row, while the other seven reach their advice after one. The
 * type import is erased on compilation, so the module loads nothing at run time for it.
 */
import type { Pathway } from '#/content/pathways/types';

/**
 * Links between nodes are strings: `start` and each `to` must match a key of `nodes` in the same
 * pathway, so renaming a node means changing its key and each reference together. Node keys need
 * to be unique only inside one pathway; `ad0` here also begins the adrenal tree in the endocrine
 * list, so merging nodes into one flat map would overwrite one of them. `readonly` stops callers
 * from pushing to or replacing items of this array at compile time, but it does not freeze the
 * array at run time or make the nested objects read-only.
 */
export const UTERINE_IMAGING_PATHWAYS: readonly Pathway[] = [
  {
    key: 'pmb_endometrium',
    title: '绝经后出血·子宫内膜影像评估',
    specialty: '影像 / 妇科 / 超声',
    summary: 'PMB 多数应 TVUS+内膜活检并行（2026 ACOG）；仅极选≤4mm 可单用超声；持续出血必取病理。',
    updated: 'ACOG 2026 更新',
    refs: [
      { cite: 'ACOG 2026 年更新：经阴道超声评估绝经后出血者的子宫内膜' },
      {
        cite: 'ACOG 委员会意见第 734 号：经阴道超声在绝经后出血内膜评估中的作用（2018）',
        url: 'https://doi.org/10.1097/AOG.0000000000002631',
      },
    ],
    start: 'pe0',
    nodes: {
      pe0: {
        title: '有无出血',
        q: '是有症状的绝经后出血（PMB），还是无症状、偶然发现的内膜增厚？',
        note: 'PMB：末次月经 12 个月及以后的子宫出血。约 90% 的内膜癌以 PMB 就诊，PMB 使患癌风险升高约 64 倍。**单用经阴道超声（TVUS）会漏诊 5%–12% 的癌**，其中有内膜不厚的高级别癌、浆液性癌和透明细胞癌。测内膜厚度不计入宫腔积液。',
        options: [
          { label: '有症状的 PMB（出血）', to: 'pe_sym' },
          { label: '无症状，偶然发现内膜增厚', to: 'pe_asym' },
        ],
      },
      pe_sym: {
        title: '内膜厚度与所见',
        q: 'TVUS 上内膜厚度和其他所见如何？',
        note: '按 2026 年更新，**多数 PMB 患者应同时做 TVUS 和内膜活检**：内膜癌日益多见，单用 TVUS 会漏掉内膜不厚的癌。只有严格筛选的低危者，可凭 TVUS 内膜 ≤4 mm 暂缓活检。',
        options: [
          { label: '严格筛选的低危者：仅出血一次、内膜显示完整且 ≤4 mm、无高危因素、能密切随访', to: 'pe_thin' },
          { label: '内膜 >4 mm、显示不清、宫腔积液、持续或反复出血，或有高危因素（多数患者）', to: 'pe_biopsy' },
        ],
      },
      pe_thin: {
        title: '严格筛选的低危者，内膜 ≤4 mm · 可暂缓活检',
        end: true,
        level: 'amber',
        rec: '仅出血一次、内膜显示完整且 ≤4 mm（不计宫腔积液）、无高危因素并能密切随访者，可凭 TVUS 暂缓活检。须告知：**出血持续或再发，立即复诊并取内膜病理**。多数患者仍建议同时取样；薄内膜不能排除高级别癌、浆液性癌和透明细胞癌。',
      },
      pe_biopsy: {
        title: '需排除恶性 · 内膜取样',
        end: true,
        level: 'amber',
        rec: '取内膜排除恶性，首选门诊取样，± 盐水灌注宫腔声学造影（SIS）或宫腔镜。标本不足或仍出血：宫腔镜加诊刮。**持续或反复出血，不论内膜多厚都须取病理**。',
      },
      pe_asym: {
        title: '无症状内膜增厚 · 个体化处理',
        end: true,
        level: 'green',
        rec: '无出血而偶然发现的增厚：>11 mm 才结合危险因素考虑取样；≤11 mm 多可随访。高危者（用他莫昔芬、激素治疗、肥胖）个体化评估。一旦出血，即按绝经后出血评估，不再用 11 mm 的界值。',
      },
    },
  },
  {
    key: 'adenomyosis_img',
    title: '子宫腺肌症影像诊断',
    specialty: '影像 / 妇科 / 超声',
    summary: 'TVUS(MUSA)直接征≥1 即诊断；MRI 结合带(JZ)≥12mm 为最确立标准；鉴别腺肌瘤与肌瘤。',
    updated: 'MUSA 共识 / MRI',
    refs: [
      { cite: '腺肌症的 MRI 结合带 12 mm 标准：Reinhold C, et al. Radiology 1996' },
      {
        cite: 'MUSA 腺肌症超声征象修订共识：Harmsen MJ, et al. Ultrasound Obstet Gynecol 2022',
        url: 'https://doi.org/10.1002/uog.24786',
      },
    ],
    start: 'ad0',
    nodes: {
      ad0: {
        title: '超声或 MRI 征象',
        q: '经阴道超声的 MUSA 征象或 MRI 所见如何？',
        note: '腺肌症是内膜组织出现在肌层内。MUSA 直接征象：肌层囊肿、高回声岛、内膜下线状或芽状回声。间接征象：子宫呈球形、肌壁不对称增厚（相差 >5 mm）、扇形声影、穿行于病灶的血流、结合带（JZ）不规则或中断。**有 1 项及以上直接征象即可诊断**；超声不能确定时做 MRI。',
        options: [
          { label: 'MUSA 直接征象 ≥1 项，或 MRI 上 JZ ≥12 mm', to: 'ad_dx' },
          { label: 'JZ 8 至 <12 mm，或仅有间接征象（不确定）', to: 'ad_indet' },
          { label: '需鉴别腺肌瘤与肌瘤', to: 'ad_vsfibroid' },
        ],
      },
      ad_dx: {
        title: '诊断腺肌症（良性）· 按症状治疗',
        end: true,
        level: 'green',
        rec: '直接征象 ≥1 项或 JZ ≥12 mm，可诊断腺肌症；T2 或 T1 上肌层内小的高信号灶支持诊断。**按症状治疗**（痛经、月经过多、不孕）：药物、高强度聚焦超声（HIFU）、子宫动脉栓塞（UAE）或手术，选择时考虑生育要求。本病无需肿瘤学随访；异常出血仍按其指征评估内膜。',
      },
      ad_indet: {
        title: '不确定 · MRI 定性',
        end: true,
        level: 'amber',
        rec: 'JZ 8–12 mm 或仅有间接征象：做 MRI 定性。JZ 与肌层厚度之比 >40%、肌层内高信号灶支持诊断；结合症状随访。JZ 随月经周期和激素变化，不能单凭一个界值下结论。',
      },
      ad_vsfibroid: {
        title: '腺肌瘤与肌瘤 · MRI 鉴别',
        end: true,
        level: 'amber',
        rec: '腺肌瘤：边界不清，占位效应轻，T2 或 T1 上有小囊灶，无周边血管。肌瘤：边界清楚，常有周边血管。MRI 能可靠区分二者，据此决定保留子宫的治疗还是切除。',
      },
    },
  },
  {
    key: 'fibroid_sarcoma',
    title: '子宫肌瘤 FIGO 分型 + 肉瘤鉴别',
    specialty: '影像 / 妇科 / MRI',
    summary: '典型肌瘤 T2 低+ADC 低；FIGO 0–8 定位指导治疗；肉瘤红旗征→妇瘤、忌分碎术。',
    updated: 'FIGO 分型 / MRI',
    refs: [
      {
        cite: '子宫平滑肌肿瘤的 MRI 与 FIGO 分型（综述）：Tu W, et al. Smooth Muscle Tumors of the Uterus at MRI. RadioGraphics 2023',
        url: 'https://pubmed.ncbi.nlm.nih.gov/?term=Smooth+Muscle+Tumors+of+the+Uterus+at+MRI%3A+Focus+on+Leiomyomas+and+FIGO+Classification',
      },
      { cite: 'FIGO：子宫肌瘤 0–8 型分型（在线教材章节）' },
    ],
    start: 'fs0',
    nodes: {
      fs0: {
        title: '肌瘤还是肉瘤',
        q: '是典型肌瘤表现，还是有肉瘤警示征象？',
        note: '典型肌瘤在 MRI 上边界清楚，T2 低信号，DWI 低信号且 ADC 低（T2 暗化效应）。FIGO 0–8 型表示位置：黏膜下 0–2 型，肌壁间 3–5 型，浆膜下 6–7 型，其他 8 型。首选经阴道超声（TVUS）；盐水灌注宫腔声学造影（SIS）使黏膜下肌瘤分型更准；多发、大肌瘤及术前规划用 MRI。',
        options: [
          { label: '典型良性肌瘤：T2 低信号、边界清楚、DWI 低信号伴 ADC 低', to: 'fs_benign' },
          {
            label: '肉瘤警示征象：边缘不规则、T2 不均匀高信号、坏死、DWI 高信号伴 ADC 低、出血、生长迅速',
            to: 'fs_sarcoma',
          },
        ],
      },
      fs_benign: {
        title: '典型肌瘤 · 按 FIGO 分型处理',
        end: true,
        level: 'green',
        rec: '黏膜下 0–2 型需治疗时经宫腔镜切除；肌壁间和浆膜下肌瘤按症状选药物、子宫动脉栓塞（UAE）、高强度聚焦超声（HIFU）或肌瘤剔除术。定期随访。分型只表示位置，不反映大小和数目。绝经后增大，或 DWI 高信号伴 ADC 低，须重新排查肉瘤。',
      },
      fs_sarcoma: {
        title: '平滑肌肉瘤警示征象 · 妇科肿瘤会诊',
        end: true,
        level: 'red',
        rec: '警示征象：边缘不规则，T2 明显不均匀的中等至高信号，中央无强化坏死，弥散受限伴 ADC 低，出血，生长迅速（尤其绝经后）。单一征象都不可靠，多项并存更有意义。请妇科肿瘤会诊；**疑为恶性时禁用分碎术**。拟诊肌瘤者约每 340 例中有 1 例是平滑肌肉瘤。',
      },
    },
  },
  {
    key: 'mullerian_anomaly',
    title: '子宫畸形分类 (ASRM 2021)',
    specialty: '影像 / 生殖 / MRI',
    summary: '看外底轮廓鉴别纵隔(外凹<1cm)与双角(外凹>1cm)；MRI/3D 超声，务查肾。',
    updated: 'ASRM MAC2021',
    refs: [
      {
        cite: 'ASRM 苗勒管畸形分类（MAC2021）：Pfeifer SM, et al. Fertil Steril 2021',
        url: 'https://doi.org/10.1016/j.fertnstert.2021.09.025',
      },
      {
        cite: '苗勒管畸形的影像与分类（综述）：Behr SC, et al. Imaging of Müllerian Duct Anomalies. RadioGraphics 2012',
      },
    ],
    start: 'ma0',
    nodes: {
      ma0: {
        title: '宫底轮廓',
        q: '宫底外轮廓和宫腔内凹深度如何，是纵隔子宫还是双角子宫？',
        note: 'MAC2021 分 9 类，**鉴别取决于宫底外轮廓**。MRI 最佳（多平面，显示分层解剖和外轮廓），三维经阴道超声冠状面是主要手段；子宫输卵管造影（HSG）看不到外轮廓。常合并肾畸形和阴道斜隔综合征（OHVIRA，半侧阴道梗阻），每例都要查肾。',
        options: [
          { label: '外轮廓正常或外凹 <1 cm，宫腔内纵隔 >1 cm 且夹角 <90°', to: 'ma_septate' },
          { label: '宫底外凹 >1 cm，两宫角分开（角间距常 >4 cm）', to: 'ma_bicornuate' },
          { label: '内凹 <1 cm，外轮廓正常（弓形或正常子宫）', to: 'ma_arcuate' },
          { label: '其他畸形：单角、双子宫、发育不良或缺如、阴道隔等', to: 'ma_other' },
        ],
      },
      ma_septate: {
        title: '纵隔子宫 · 宫腔镜切除纵隔',
        end: true,
        level: 'amber',
        rec: '宫腔镜切除纵隔可改善生育结局，结合孕产史和生育要求决定。**术前须确认宫底外轮廓**，双角子宫误按纵隔切开可致穿孔。纵隔在 T2 上呈低信号（纤维性）或中等信号（肌性），可达宫颈（完全纵隔）或阴道。同时查肾。',
      },
      ma_bicornuate: {
        title: '双角子宫 · 多不需手术',
        end: true,
        level: 'green',
        rec: '属融合异常，多不需手术；仅在反复流产时考虑腹腔镜子宫成形术。治疗与纵隔子宫完全不同，所以必须看清外轮廓。同时查肾；妊娠后注意早产和胎位异常。',
      },
      ma_arcuate: {
        title: '弓形子宫或正常变异 · 无需干预',
        end: true,
        level: 'green',
        rec: '内凹 <1 cm，外轮廓正常。MAC2021 视为正常变异，临床意义很小，无需干预。',
      },
      ma_other: {
        title: '其他畸形 · 须查泌尿系',
        end: true,
        level: 'amber',
        rec: '单角子宫、双子宫、发育不良或缺如（含 MRKH 综合征）、阴道纵隔或横隔：按 MAC2021 作描述性分类。**须检查泌尿系**（肾缺如；伴半侧阴道梗阻的 OHVIRA）。按类型及生育要求、有无梗阻处理。',
      },
    },
  },
  {
    key: 'endometrial_polyp',
    title: '子宫内膜息肉 / 宫腔占位影像',
    specialty: '影像 / 妇科 / 超声',
    summary: 'TVUS 蒂血管征疑息肉；SIS 为影像金标准、宫腔镜为诊断金标准；鉴别黏膜下肌瘤。',
    updated: 'SIS / 宫腔镜',
    refs: [
      { cite: '子宫内膜息肉的影像与盐水灌注宫腔声学造影（在线教材章节及相关文献）' },
      {
        cite: '经阴道超声、宫腔声学造影与宫腔镜的比较（系统评价）：Farquhar C, et al. Acta Obstet Gynecol Scand 2003',
        url: 'https://pubmed.ncbi.nlm.nih.gov/?term=A+systematic+review+of+transvaginal+ultrasonography%2C+sonohysterography+and+hysteroscopy+for+the+investigation+of+abnormal+uterine+bleeding+in+premenopausal+women',
      },
    ],
    start: 'ep0',
    nodes: {
      ep0: {
        title: '有无局灶病变',
        q: '经阴道超声（TVUS）有无局灶病变，下一步做声学造影（SIS）还是宫腔镜？',
        note: '息肉是内膜腺体和间质的局灶过度生长，常致异常子宫出血；危险因素有他莫昔芬、肥胖和激素替代治疗。TVUS 表现为局灶高回声增厚或宫腔内卵圆形团块，也可与内膜等回声而被掩盖。彩色多普勒见单支供血血管（**蒂动脉征**），特异度约 95%。最好在内膜薄的增殖早期（月经第 3–7 天）检查。',
        options: [
          { label: 'TVUS 见局灶病变伴蒂动脉征（疑为息肉）', to: 'ep_polyp' },
          { label: '弥漫增厚、无明确局灶病变，或需排除黏膜下肌瘤', to: 'ep_sis' },
        ],
      },
      ep_polyp: {
        title: '疑似息肉 · SIS 或宫腔镜确认',
        end: true,
        level: 'amber',
        rec: '盐水灌注宫腔声学造影（SIS）是影像金标准：液体衬托出光滑的高回声宫腔团块，有蒂或宽基底。**宫腔镜是诊断金标准**，可直视并同时切除送病理。绝经后出血者须取病理。妊娠或盆腔感染时不做宫腔操作。',
      },
      ep_sis: {
        title: '弥漫或不明确的增厚 · SIS 区分',
        end: true,
        level: 'amber',
        rec: '用 SIS 区分局灶与弥漫病变（妊娠或盆腔感染时不做）。息肉：内膜-肌层界面完整，单支供血血管，与内膜成锐角，回声均匀。黏膜下肌瘤：界面中断，血管分支状，成钝角，回声不均。局灶病变在宫腔镜下定点处理；弥漫病变可盲取内膜。绝经后出血者须取病理。',
      },
    },
  },
  {
    key: 'cesarean_niche',
    title: '剖宫产瘢痕憩室 (Isthmocele) 影像',
    specialty: '影像 / 妇科 / 超声',
    summary: 'TVUS/SIS 测残余肌层厚度(RMT)；有症状且 RMT 菲薄考虑手术修补；是 CSP 着床部位。',
    updated: 'TVUS / SIS',
    refs: [{ cite: '剖宫产瘢痕憩室超声评估的改良 Delphi 共识：Jordans IPM, et al. Ultrasound Obstet Gynecol 2019' }],
    start: 'cn0',
    nodes: {
      cn0: {
        title: '残余肌层与症状',
        q: '憩室处残余肌层厚度（RMT）如何，有无症状？',
        note: '憩室是剖宫产瘢痕愈合不良形成的凹陷，局部肌层变薄，可致经后点滴出血、痛经、慢性盆腔痛和继发不孕（积血影响宫颈黏液和精子）。月经后内膜最薄时做经阴道超声（TVUS），联合盐水灌注宫腔声学造影（SIS）显示最好；**测量憩室深度、RMT 和邻近肌层厚度**。危险因素：多次剖宫产、吸烟、糖尿病、后位子宫。憩室是瘢痕妊娠（CSP）的着床部位。',
        options: [
          { label: '有症状（异常出血或继发不孕）且 RMT 菲薄', to: 'cn_sympt' },
          { label: '无症状或偶然发现，RMT 足够', to: 'cn_asympt' },
        ],
      },
      cn_sympt: {
        title: '有症状且 RMT 菲薄 · 评估修补',
        end: true,
        level: 'amber',
        rec: 'RMT 菲薄（如 <3 mm，或不足邻近肌层的 50%）且有症状：**请妇科评估手术修补指征**，可选宫腔镜憩室切除、腹腔镜或经阴道修补。用 TVUS 或 SIS 测憩室深度和 RMT 指导选择；RMT <3 mm 时单纯宫腔镜切除有穿孔和膀胱损伤风险。计划妊娠者告知瘢痕妊娠（CSP）风险。',
      },
      cn_asympt: {
        title: '无症状 · 随访',
        end: true,
        level: 'green',
        rec: '无症状或偶然发现的小憩室，RMT 足够：观察，一般不需干预。计划妊娠者告知瘢痕妊娠（CSP）风险，妊娠后在早孕期尽早超声确定孕囊位置。无症状但 RMT 菲薄且计划妊娠者，孕前请妇科评估。',
      },
    },
  },
  {
    key: 'uterine_avm',
    title: '子宫动静脉畸形 / 增强肌层血管 (EMV)',
    specialty: '影像 / 妇科 / 介入',
    summary: '肌层蜂窝状高速低阻血流；禁盲目刮宫；按 PSV 分层，高 PSV/出血→UAE。',
    updated: 'UOG / AJOG',
    refs: [
      {
        cite: '获得性肌层血管增多 / 动静脉畸形的超声诊断与处理：Timor-Tritsch IE, et al. Am J Obstet Gynecol 2016；Timmerman D, et al. Ultrasound Obstet Gynecol 2003',
        url: 'https://doi.org/10.1016/j.ajog.2015.12.024',
      },
    ],
    start: 'av0',
    nodes: {
      av0: {
        title: '流速与出血',
        q: '肌层内蜂窝状血管：收缩期峰值流速（PSV）和出血情况如何？',
        note: '子宫动静脉畸形（AVM）或 EMV 是肌层内蜂窝状迂曲血管伴动静脉分流，多为获得性（刮宫、宫腔操作、流产、剖宫产或瘢痕妊娠 CSP 之后）。灰阶超声见肌层内不规则管状无回声区；彩色多普勒充满高速湍流，频谱为多方向的高速低阻血流。PSV 越高，出血风险越大。**禁止盲目刮宫或活检**，可致大出血。',
        options: [
          { label: '活动性大出血，或 PSV 高', to: 'av_high' },
          { label: 'PSV 低，出血少，血流动力学稳定', to: 'av_low' },
        ],
      },
      av_high: {
        title: 'PSV 高或大出血 · 子宫动脉栓塞',
        end: true,
        level: 'red',
        rec: '**禁止刮宫或活检**。出血者先行血流动力学复苏；子宫动脉栓塞（UAE）是一线的确定性治疗，需保留生育者也首选 UAE。难治或危及生命的出血，最后手段是切除子宫。查 β-hCG，排除滋养细胞疾病。',
      },
      av_low: {
        title: 'PSV 低 · 期待并定期复查超声',
        end: true,
        level: 'amber',
        rec: '获得性 EMV 常可自行消退：期待，定期超声随访。**不做宫腔操作**。追踪 β-hCG，排除滋养细胞残留。出血加重或 PSV 升高时升级处理；告知大出血时立即急诊。',
      },
    },
  },
  {
    key: 'asherman_img',
    title: '宫腔粘连 (Asherman) 影像诊断',
    specialty: '影像 / 妇科 / 生殖',
    summary: 'SIS/HSG 初筛（HSG 兼评输卵管），宫腔镜为金标准并可同期松解粘连。',
    updated: '生殖影像共识',
    refs: [{ cite: '宫腔粘连的影像：子宫输卵管造影、宫腔声学造影与宫腔镜，以宫腔镜为金标准' }],
    start: 'ai0',
    nodes: {
      ai0: {
        title: '下一步检查',
        q: '经阴道超声或临床怀疑宫腔粘连：下一步要做什么？',
        note: '粘连继发于内膜基底层损伤，多见于产后或流产后刮宫、感染或其他子宫手术，纤维带使宫腔闭塞。表现为月经过少或闭经、不孕、反复流产；经血流出受阻时有周期性腹痛。',
        options: [
          { label: '初筛或不孕检查，需同时了解输卵管和粘连范围', to: 'ai_screen' },
          { label: '需确诊，或已计划治疗', to: 'ai_hysteroscopy' },
        ],
      },
      ai_screen: {
        title: '影像初筛 · 异常者做宫腔镜',
        end: true,
        level: 'amber',
        rec: '经阴道超声：内膜线不规则或中断、内膜薄，三维更好，单用不敏感。盐水灌注宫腔声学造影：扩张的宫腔内见粘连带、宫壁粘连，敏感度约 75%。子宫输卵管造影（HSG）：充盈缺损、轮廓不规则，同时了解输卵管是否通畅；敏感度约 75%，特异度约 95%，阳性预测值约 50%，假阳性多。重度或完全闭塞者加做 MRI。**结果异常者用宫腔镜确诊**。造影前排除妊娠和盆腔感染。',
      },
      ai_hysteroscopy: {
        title: '宫腔镜 · 确诊并松解',
        end: true,
        level: 'amber',
        rec: '**宫腔镜既是金标准也是治疗**：直视粘连，同次分离；术前排除妊娠和盆腔感染。术后用雌激素（无禁忌时）± 宫内屏障预防再粘连。预后看宫腔镜分级：尚存发育良好的内膜者较好；内膜几乎无存者，重建收效甚微。',
      },
    },
  },
];
