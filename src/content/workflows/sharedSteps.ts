/*
 * Holds step definitions as plain constants, so that workflows can use the same calculator with
 * the same wording. Each one pairs a tool key with a title and a reason for the step, in six
 * languages. A title that reads the same everywhere is a single string instead of a record. An
 * edit here reaches every workflow that uses the constant. The tests limit the reasons of a
 * workflow's steps to 88 characters in Chinese and 204 in the other languages, and a reason that
 * ends in an ellipsis must have exactly 120.
 */
import type { StepDefinition } from './defineWorkflow';

// Steps that several workflows share.

export const ABG_INTERPRET_STEP: StepDefinition = {
  tool: 'abg_interpret',
  title: {
    zh: '血气解读',
    en: 'Arterial blood gas interpretation',
    es: 'Interpretación de la gasometría arterial',
    fr: 'Interprétation des gaz du sang',
    ja: '血液ガスの読み方',
    ko: '동맥혈가스 해석',
  },
  why: {
    zh: '动脉血气六步法判读:pH→原发紊乱→代偿→阴离子间隙→Δ/Δ→氧合(配套酸碱计算器)。',
    en: 'The six-step reading of an arterial blood gas (pH, primary disorder, compensation, anion gap, delta ratio, oxygenation)…',
    es: 'Lectura de la gasometría arterial en seis pasos (pH, trastorno primario, compensación, anión gap, cociente delta, oxige…',
    fr: 'Lecture des gaz du sang en six étapes (pH, trouble primaire, compensation, trou anionique, rapport delta, oxygénation), avec le calculateur acido-basique.',
    ja: '動脈血ガスを6段階（pH、一次性障害、代償、アニオンギャップ、デルタ比、酸素化）で読み、酸塩基計算機と併用します。',
    ko: '동맥혈가스를 6단계(pH, 일차 장애, 보상, 음이온차, 델타비, 산소화)로 해석하며 산염기 계산기와 함께 씁니다.',
  },
};

/**
 * The text promises three things: what to adjust, what to avoid, and a list of drugs that usually
 * need no adjustment. It also says that the product label prevails, so keep that reservation in
 * each language. Creatinine clearance is abbreviated CrCl in English but ClCr in Spanish and
 * French.
 */
export const ABX_RENAL_STEP: StepDefinition = {
  tool: 'abx_renal',
  title: {
    zh: '抗菌肾调整',
    en: 'Renal antibiotic dosing',
    es: 'Ajuste renal de antibióticos',
    fr: 'Antibiotiques et rein',
    ja: 'Abx renal',
    ko: '항균제 신기능 조절',
  },
  why: {
    zh: '常用抗菌药按肾功能(CrCl)的调整/避免要点与关键安全点；含「一般无需调整」清单，以说明书为准。',
    en: 'Antimicrobials by CrCl: what to adjust or avoid, safety notes and a list needing no adjustment; the label prevails.',
    es: 'Antimicrobianos según ClCr: qué ajustar o evitar, avisos de seguridad y lista sin ajuste; prevalece la ficha técnica.',
    fr: 'Antibiotiques selon la ClCr : à adapter ou à éviter, points de sécurité et liste sans adaptation ; le RCP prévaut.',
    ja: '抗菌薬の CrCl 別の調整・回避と安全上の要点、通常調整不要な薬の一覧。添付文書が優先します。',
    ko: '항균제의 CrCl별 조절·회피와 안전 요점, 대개 조절이 필요 없는 약 목록. 허가사항이 우선합니다.',
  },
};

/**
 * The title is a proper name and needs no translation, so one string is enough. The range 0–10
 * comes from eight MANTRELS items: six count one point and two count two, so 6 + 4 = 10.
 */
export const ALVARADO_STEP: StepDefinition = {
  tool: 'alvarado',
  title: 'Alvarado',
  why: {
    zh: '急性阑尾炎临床可能性评分（MANTRELS，总分 0–10）。',
    en: 'The clinical likelihood of acute appendicitis (MANTRELS, 0–10).',
    es: 'Probabilidad clínica de apendicitis aguda (MANTRELS, 0–10).',
    fr: 'Probabilité clinique d’appendicite aiguë (MANTRELS, 0–10).',
    ja: '急性虫垂炎の臨床的可能性を評価します（MANTRELS、0–10点）。',
    ko: '급성 충수염의 임상적 가능성을 평가합니다(MANTRELS, 0–10점).',
  },
};

/**
 * The text mentions the RPI, TSAT and iron-deficit tools as companions, but the step itself
 * carries only one tool key. If one of those companions is renamed or dropped, this wording must
 * be changed by hand in six languages.
 */
export const ANEMIA_WORKUP_STEP: StepDefinition = {
  tool: 'anemia_workup',
  title: {
    zh: '贫血鉴别',
    en: 'Anaemia work-up',
    es: 'Estudio de la anemia',
    fr: 'Bilan d’anémie',
    ja: '貧血の鑑別',
    ko: '빈혈 감별',
  },
  why: {
    zh: '按 MCV 分类的贫血鉴别框架 + 网织红/铁代谢解读(配套 RPI、TSAT、补铁量工具)。',
    en: 'Differential by MCV with reticulocytes and iron studies, beside the RPI, TSAT and iron-deficit tools.',
    es: 'Diagnóstico diferencial por VCM con reticulocitos y perfil férrico, junto a las herramientas de IPR, IST y déficit de hierro.',
    fr: 'Orientation par le VGM, les réticulocytes et le bilan martial, avec les outils RPI, TSAT et déficit en fer.',
    ja: 'MCV による鑑別と網赤血球・鉄代謝の解釈（RPI、TSAT、鉄必要量のツールと併用）。',
    ko: 'MCV에 따른 감별과 망상적혈구·철 대사 해석(RPI, TSAT, 철 필요량 도구와 함께 사용).',
  },
};

/**
 * Covers two different questions: whether a regular dose stays within the daily and single-dose
 * limits, and whether an acute ingestion is toxic. Acetaminophen and paracetamol are the same
 * drug, and the Chinese title and reason also use two different names for it, so search for both
 * names before changing the wording.
 */
export const APAP_SAFETY_STEP: StepDefinition = {
  tool: 'apap_safety',
  title: {
    zh: '扑热息痛安全',
    en: 'Acetaminophen safety',
    es: 'Seguridad del paracetamol',
    fr: 'Sécurité du paracétamol',
    ja: 'アセトアミノフェンの安全性',
    ko: '아세트아미노펜 안전',
  },
  why: {
    zh: '核对对乙酰氨基酚每日/单次剂量上限，并评估急性摄入是否达中毒阈值、是否需 NAC。',
    en: 'Daily and single-dose limits of acetaminophen, and whether an acute ingestion reaches the toxic threshold or needs NAC.',
    es: 'Límites diarios y por dosis del paracetamol, y si una ingesta aguda alcanza el umbral tóxico o requiere NAC.',
    fr: 'Doses maximales du paracétamol, par jour et par prise ; en cas d’ingestion aiguë : seuil toxique atteint, N-acétylcystéine nécessaire ?',
    ja: 'アセトアミノフェンの1日量・1回量の上限と、急性摂取が中毒域に達するか、NAC が必要かを判断します。',
    ko: '아세트아미노펜의 1일·1회 상한과, 급성 복용이 독성 역치에 이르는지 또는 NAC가 필요한지 판단합니다.',
  },
};

/**
 * The reason states a limit of the tool: it lists pathogens and the evidence for dexamethasone,
 * but no drugs or doses. Keep that statement in line with what the tool shows. The warning that no
 * test may delay treatment belongs to the message, so don't drop it to shorten a text.
 */
export const BACTERIAL_MENINGITIS_STEP: StepDefinition = {
  tool: 'bacterial_meningitis',
  title: {
    zh: '细菌性脑膜炎',
    en: 'Bacterial meningitis',
    es: 'Meningitis bacteriana',
    fr: 'Méningite bactérienne',
    ja: '細菌性髄膜炎',
    ko: '세균성 수막염',
  },
  why: {
    zh: '按临床情境列出经验性用药须考虑的病原与地塞米松证据，不含药物方案与剂量；强调尽早用药，不因任何检查而延误。',
    en: 'Likely pathogens and the evidence for dexamethasone by clinical situation, without drugs or doses; treat early, no test may delay it.',
    es: 'Patógenos probables y evidencia de la dexametasona según la situación clínica, sin fármacos ni dosis; tratar pronto: ni…',
    fr: 'Germes probables et preuves pour la dexaméthasone selon la situation clinique, sans médicaments ni doses ; traiter tôt, aucun examen ne doit retarder le traitement.',
    ja: '臨床状況別に考慮すべき病原体とデキサメタゾンの根拠です（薬剤と用量は含みません）。早期投与を重視し、検査のために治療を遅らせません。',
    ko: '임상 상황별로 고려할 병원체와 덱사메타손의 근거입니다(약물과 용량은 없음). 조기 투여가 중요하며 어떤 검사도 치료를 늦춰서는 안 됩니다.',
  },
};

/**
 * The formula turns the total of both maturity scores into weeks. A total of 35 gives 24 + 0.4 ×
 * 35 = 38 weeks, so five points more mean two weeks more. Spanish and French write the factor with
 * a decimal comma, so a search for `0.4` misses them.
 */
export const BALLARD_STEP: StepDefinition = {
  tool: 'ballard',
  title: {
    zh: 'Ballard 胎龄',
    en: 'Ballard gestational age',
    es: 'Edad gestacional de Ballard',
    fr: 'Âge gestationnel de Ballard',
    ja: 'Ballard 在胎週数',
    ko: 'Ballard 재태 연령',
  },
  why: {
    zh: '由神经肌肉成熟度与体格成熟度小计估算新生儿胎龄（GA=24+0.4×总分）。',
    en: 'Gestational age of a newborn from neuromuscular and physical maturity (GA = 24 + 0.4 × total).',
    es: 'Edad gestacional del recién nacido por madurez neuromuscular y física (EG = 24 + 0,4 × total).',
    fr: 'Âge gestationnel du nouveau-né d’après la maturité neuromusculaire et physique (AG = 24 + 0,4 × total).',
    ja: '神経筋と身体の成熟度から在胎週数を推定します（24 + 0.4 × 合計）。',
    ko: '신경근 및 신체 성숙도로 재태 연령을 추정합니다(24 + 0.4 × 총점).',
  },
};

/**
 * Two sets of criteria work together here: CURB-65 and the criteria for severe pneumonia lead to
 * one of three places of care. The Spanish reason is cut with an ellipsis, so after an edit it
 * must again have exactly 120 characters or end as a full sentence.
 */
export const CAP_DISPOSITION_STEP: StepDefinition = {
  tool: 'cap_disposition',
  title: {
    zh: 'CAP 分诊',
    en: 'CAP disposition',
    es: 'Destino del paciente con NAC',
    fr: 'Orientation de la PAC',
    ja: '市中肺炎の治療場所',
    ko: 'CAP 치료장소 결정',
  },
  why: {
    zh: '按 CURB-65 与重症 CAP 标准给出门诊/住院/ICU 分诊建议及经验性抗菌方向。',
    en: 'Outpatient, ward or ICU by CURB-65 and the severe-pneumonia criteria, with the empirical antimicrobials.',
    es: 'Manejo ambulatorio, planta o UCI según CURB-65 y los criterios de neumonía grave, con la orientación del tratamiento an…',
    fr: 'Ambulatoire, service ou réanimation selon CURB-65 et les critères de pneumonie grave, avec l’orientation du traitement anti-infectieux probabiliste.',
    ja: 'CURB-65 と重症肺炎の基準から外来・病棟・ICU を選び、経験的抗菌薬の方向性を示します。',
    ko: 'CURB-65와 중증 폐렴 기준으로 외래·병동·중환자실을 정하고 경험적 항균 치료 방향을 제시합니다.',
  },
};

/**
 * The McIsaac correction changes the score by age, so the same throat findings can give different
 * totals in a child and in an older adult. Leave the correction in the text, because it tells the
 * reader why the age matters.
 */
export const CENTOR_STEP: StepDefinition = {
  tool: 'centor',
  title: 'Centor',
  why: {
    zh: '评估咽炎由 A 组链球菌引起的可能性，含 McIsaac 年龄校正。',
    en: 'The likelihood that pharyngitis is group A streptococcal, with the McIsaac age correction.',
    es: 'Probabilidad de que la faringitis sea por estreptococo del grupo A, con la corrección de McIsaac por edad.',
    fr: 'Probabilité d’une angine à streptocoque A, avec la correction de McIsaac selon l’âge.',
    ja: '咽頭炎がA群溶連菌による可能性を、McIsaac の年齢補正を加えて評価します。',
    ko: '인두염이 A군 연쇄상구균에 의한 것일 가능성을 McIsaac 나이 보정과 함께 평가합니다.',
  },
};

/**
 * Unlike the other titles that are mere names, this one is a record, because Spanish and French
 * have their own names for the city. The reason sets the score apart from Wells for pulmonary
 * embolism, which includes the clinician's opinion on whether another diagnosis is more likely.
 */
export const GENEVA_STEP: StepDefinition = {
  tool: 'geneva',
  title: {
    zh: 'Geneva',
    en: 'Geneva',
    es: 'Ginebra',
    fr: 'Genève',
    ja: 'Geneva',
    ko: 'Geneva',
  },
  why: {
    zh: '肺栓塞临床概率评分（不依赖主观判断，作为 Wells 的替代）。',
    en: 'A probability score for pulmonary embolism without subjective judgment, an alternative to Wells.',
    es: 'Escala de probabilidad de embolia pulmonar sin juicio subjetivo, alternativa a Wells.',
    fr: 'Score de probabilité d’embolie pulmonaire sans jugement subjectif, alternative à Wells.',
    ja: '主観的判断を含まない肺塞栓症の確率スコアで、Wells の代わりになります。',
    ko: '주관적 판단이 없는 폐색전증 가능성 점수로, Wells의 대안입니다.',
  },
};

/**
 * A highly sensitive rule works in one direction: a negative result helps to rule the haemorrhage
 * out, but a positive result doesn't prove it. The translations therefore speak of a first screen
 * that helps to exclude, and a stronger wording would promise too much.
 */
export const OTTAWA_SAH_STEP: StepDefinition = {
  tool: 'ottawa_sah',
  title: {
    zh: 'Ottawa SAH',
    en: 'Ottawa SAH Rule',
    es: 'Regla de Ottawa para la HSA',
    fr: 'Règle d’Ottawa pour l’HSA',
    ja: 'オタワ SAH ルール',
    ko: '오타와 SAH 규칙',
  },
  why: {
    zh: '用于急性非外伤性头痛患者初步排除蛛网膜下腔出血(高敏感度筛查)。',
    en: 'A high-sensitivity first screen that helps rule out subarachnoid haemorrhage in a patient with headache.',
    es: 'Cribado inicial de alta sensibilidad que ayuda a descartar la HSA en el paciente con cefalea.',
    fr: 'Premier dépistage très sensible, qui aide à exclure une hémorragie sous-arachnoïdienne devant une céphalée.',
    ja: '頭痛患者でくも膜下出血の除外に役立つ、感度の高い初期スクリーニングです。',
    ko: '두통 환자에서 지주막하출혈 배제를 돕는 민감도 높은 초기 선별입니다.',
  },
};

/**
 * The burnt surface enters the formula as a percentage, not as a fraction. For 70 kg and 30 % the
 * volume is 4 × 70 × 30 = 8400 mL in 24 hours; with 0.30 it would be only 84 mL. The text limits
 * the formula to adults.
 */
export const PARKLAND_STEP: StepDefinition = {
  tool: 'parkland',
  title: 'Parkland',
  why: {
    zh: '成人烧伤 24h 晶体液复苏量（4 mL × 体重 × %TBSA）。',
    en: '24-hour crystalloid volume for adult burns (4 mL × weight × %TBSA).',
    es: 'Volumen de cristaloides en 24 horas para el adulto quemado (4 mL × peso × %SCQ).',
    fr: 'Volume de cristalloïdes sur 24 heures chez l’adulte brûlé (4 mL × poids × % de surface brûlée).',
    ja: '成人熱傷の24時間の晶質液量です（4 mL × 体重 × %TBSA）。',
    ko: '성인 화상의 24시간 정질액량입니다(4 mL × 체중 × %TBSA).',
  },
};

/**
 * Two conditions must hold together: a low clinical probability beforehand, and all eight criteria
 * met. Seven of eight are not enough, and with a higher probability even eight don't exclude an
 * embolism. A shorter text must keep both conditions.
 */
export const PERC_STEP: StepDefinition = {
  tool: 'perc',
  title: 'PERC',
  why: {
    zh: '低临床概率时，8 项全部满足可不查 D-二聚体而排除 PE。',
    en: 'At low clinical probability, meeting all eight criteria rules out pulmonary embolism without a D-dimer.',
    es: 'Con probabilidad clínica baja, cumplir los ocho criterios descarta la embolia pulmonar sin dímero D.',
    fr: 'Si la probabilité clinique est faible, les huit critères réunis excluent l’embolie pulmonaire sans D-dimères.',
    ja: '臨床的確率が低い場合、8項目をすべて満たせば Dダイマーなしで肺塞栓症を除外できます。',
    ko: '임상적 가능성이 낮을 때 8개 기준을 모두 충족하면 D-이합체 검사 없이 폐색전증을 배제합니다.',
  },
};

/**
 * Covers anticoagulants and antiplatelets around an operation only. Target INR, bleeding and
 * missed doses of warfarin belong to WARFARIN_INR_STEP. The sources are named in the text itself,
 * so a change of guideline means an edit in six languages.
 */
export const PERIOP_BRIDGE_STEP: StepDefinition = {
  tool: 'periop_bridge',
  title: {
    zh: '围术期桥接',
    en: 'Perioperative bridging',
    es: 'Terapia puente perioperatoria',
    fr: 'Relais périopératoire',
    ja: '周術期ブリッジング',
    ko: '수술 전후 가교 요법',
  },
  why: {
    zh: '华法林桥接、DOAC 停药与恢复、抗血小板围术期处理要点(CHEST 2022/ACC/ASRA)。',
    en: 'Warfarin bridging, stopping and restarting DOACs, and antiplatelets around surgery (CHEST 2022, ACC, ASRA).',
    es: 'Puente de warfarina, suspensión y reinicio de ACOD y antiagregantes en torno a la cirugía (CHEST 2022, ACC, ASRA).',
    fr: 'Relais de la warfarine, arrêt et reprise des AOD, antiplaquettaires autour de la chirurgie (CHEST 2022, ACC, ASRA).',
    ja: 'ワルファリンのブリッジング、DOAC の休薬と再開、抗血小板薬の周術期管理（CHEST 2022、ACC、ASRA）。',
    ko: '와파린 가교 요법, DOAC 중단과 재개, 수술 전후 항혈소판제 관리(CHEST 2022, ACC, ASRA).',
  },
};

/**
 * Five signs add up to 12, not 10, because they don't carry equal weight: three reach two points
 * and two reach three, so 3 × 2 + 2 × 3 = 12. This score is for children, and the titles other
 * than the Chinese one say so.
 */
export const PRAM_STEP: StepDefinition = {
  tool: 'pram',
  title: {
    zh: 'PRAM 哮喘',
    en: 'PRAM score for paediatric asthma',
    es: 'Escala PRAM de asma pediátrica',
    fr: 'Score PRAM de l’asthme de l’enfant',
    ja: 'PRAM 小児喘息スコア',
    ko: 'PRAM 소아 천식 점수',
  },
  why: {
    zh: '5 项（胸骨上窝凹陷/斜角肌/空气入量/喘鸣/血氧）总分 0–12，评估儿童急性哮喘严重度。',
    en: 'Severity of acute asthma in children: retraction, scalene use, air entry, wheeze and oxygen saturation (0–12).',
    es: 'Gravedad del asma aguda infantil según cinco signos: tiraje, uso de escalenos, entrada de aire, sibilancias y saturació…',
    fr: 'Gravité de l’asthme aigu de l’enfant selon cinq signes : tirage, scalènes, entrée d’air, sibilants et saturation en oxygène, 0 à 12 au total.',
    ja: '陥没呼吸・斜角筋の使用・呼吸音・喘鳴・酸素飽和度の5所見（計0–12点）で小児急性喘息の重症度を評価します。',
    ko: '흉골상부 함몰·사각근 사용·공기 유입·천명·산소포화도 5개 징후(총 0–12점)로 소아 급성 천식의 중증도를 평가합니다.',
  },
};

/**
 * Five signs with at most two points each give the maximum of 5 × 2 = 10, and a higher total means
 * worse distress, the reverse of an Apgar score. The English and Spanish reasons are cut at 120
 * characters, so a change of even one letter must be balanced or the ellipsis removed.
 */
export const SILVERMAN_STEP: StepDefinition = {
  tool: 'silverman',
  title: {
    zh: 'Silverman 评分',
    en: 'Silverman-Andersen score',
    es: 'Test de Silverman-Andersen',
    fr: 'Score de Silverman',
    ja: 'Silverman スコア',
    ko: 'Silverman 점수',
  },
  why: {
    zh: '5 项呼吸做功征象各 0–2，总分 0–10 评估新生儿（尤其早产）呼吸窘迫严重度。',
    en: 'Five signs of the work of breathing, 0–2 each, 0–10 in all, for the severity of respiratory distress in newborns, above…',
    es: 'Cinco signos del trabajo respiratorio, 0–2 cada uno, 0–10 en total, para valorar la gravedad de la dificultad respirato…',
    fr: 'Cinq signes du travail respiratoire, 0–2 chacun, 0–10 au total : gravité de la détresse respiratoire du nouveau-né, surtout prématuré.',
    ja: '呼吸仕事量の5所見（各0–2点、計0–10点）で、新生児、とくに早産児の呼吸窮迫の重症度を評価します。',
    ko: '호흡일 5개 징후(각 0–2점, 총 0–10점)로 신생아, 특히 미숙아 호흡곤란의 중증도를 평가합니다.',
  },
};

/**
 * The patterns combine TSH with the thyroid hormones, since TSH alone can't tell them apart: it is
 * high in primary hypothyroidism but may be low or normal in the central form. Spanish and French
 * write T4L and T3L for FT4 and FT3.
 */
export const TFT_PATTERN_STEP: StepDefinition = {
  tool: 'tft_pattern',
  title: {
    zh: '甲功解读',
    en: 'Thyroid function patterns',
    es: 'Patrón PFT',
    fr: 'Bilan thyroïdien',
    ja: 'TFT',
    ko: '갑상선 기능 해석',
  },
  why: {
    zh: 'TSH/FT4/FT3 常见组合的判读:原发/亚临床/中枢/病态甲状腺与妊娠注意。',
    en: 'Common TSH/FT4/FT3 patterns: primary, subclinical, central and sick euthyroid, with caveats for pregnancy.',
    es: 'Patrones habituales de TSH/T4L/T3L: primario, subclínico, central y eutiroideo enfermo, con cautelas en el embarazo.',
    fr: 'Profils courants de TSH/T4L/T3L : primaire, infraclinique, central et syndrome de basse T3, avec les réserves de la grossesse.',
    ja: 'TSH/FT4/FT3 の主なパターン（原発性、潜在性、中枢性、低 T3 症候群）と妊娠時の注意。',
    ko: 'TSH/FT4/FT3의 흔한 양상(일차성, 무증상, 중추성, 비갑상선 질환)과 임신 시 주의점.',
  },
};

/**
 * The advice needs two inputs. The five ultrasound features give the level TR1–5, and only the
 * level together with the largest diameter decides between needle aspiration and follow-up. Two
 * nodules of the same level can therefore get different advice.
 */
export const TIRADS_STEP: StepDefinition = {
  tool: 'tirads',
  title: { zh: '甲状腺 TI-RADS', en: 'TI-RADS', es: 'TI-RADS', fr: 'TI-RADS', ja: 'TIRADS', ko: '갑상선 TI-RADS' },
  why: {
    zh: '按 ACR TI-RADS 五项超声特征评分定级（TR1–5），结合结节最大径给出 FNA 或随访建议。',
    en: 'Five ultrasound features give ACR TI-RADS TR1–5; with the largest diameter, fine-needle aspiration or follow-up.',
    es: 'Cinco rasgos ecográficos dan el ACR TI-RADS TR1–5; con el diámetro mayor, punción con aguja fina o seguimiento.',
    fr: 'Cinq critères échographiques donnent l’ACR TI-RADS TR1–5 ; selon le plus grand diamètre, cytoponction ou surveillance.',
    ja: '5 つの超音波所見で TR1–5 に分類し、最大径とあわせて穿刺吸引か経過観察かを示します。',
    ko: '5가지 초음파 소견으로 TR1–5를 정하고 최대 직경과 함께 세침흡인 또는 추적을 권고합니다.',
  },
};

/**
 * The abbreviation changes with the language: TLS in English, SLT in Spanish and French. The text
 * brings together risk tiers, prevention, monitoring and the definition, so it describes a
 * reference for several moments of care and not a single score.
 */
export const TLS_PROPHYLAXIS_STEP: StepDefinition = {
  tool: 'tls_prophylaxis',
  title: {
    zh: 'TLS预防',
    en: 'TLS prophylaxis',
    es: 'Profilaxis del SLT',
    fr: 'Prévention du SLT',
    ja: 'TLS 予防',
    ko: 'TLS 예방',
  },
  why: {
    zh: 'TLS 危险分层、预防(水化/别嘌醇/拉布立酶)、监测与 Cairo-Bishop 定义速查。',
    en: 'Tumour lysis: risk tiers, prophylaxis (hydration, allopurinol, rasburicase), monitoring and the Cairo-Bishop definition.',
    es: 'Lisis tumoral: niveles de riesgo, profilaxis (hidratación, alopurinol, rasburicasa), vigilancia y definición de Cairo-Bishop.',
    fr: 'Lyse tumorale : niveaux de risque, prévention (hydratation, allopurinol, rasburicase), surveillance et définition de Cairo-Bishop.',
    ja: '腫瘍崩壊症候群のリスク分類、予防（補液、アロプリノール、ラスブリカーゼ）、監視、Cairo-Bishop 定義。',
    ko: '종양용해증후군의 위험 분류, 예방(수액, 알로푸리놀, 라스부리카제), 감시, Cairo-Bishop 정의.',
  },
};

/**
 * The doses are empirical starting values from weight and creatinine clearance. Measured drug
 * levels must follow, because two patients with the same weight and clearance can still reach a
 * different AUC. Each translation says that levels are required, and that part should survive any
 * shortening.
 */
export const VANCO_DOSE_STEP: StepDefinition = {
  tool: 'vanco_dose',
  title: {
    zh: '万古给药',
    en: 'Vancomycin dosing',
    es: 'Dosis de vancomicina',
    fr: 'Posologie de la vancomycine',
    ja: 'バンコマイシン投与',
    ko: '반코마이신 투여',
  },
  why: {
    zh: '按体重与肌酐清除率给出万古霉素经验性负荷量、维持量与给药间隔(AUC 导向，须 TDM)。',
    en: 'Empiric loading dose, maintenance dose and interval by weight and CrCl; AUC-guided, drug levels required.',
    es: 'Dosis de carga, mantenimiento e intervalo empíricos según peso y ClCr; guiada por AUC, requiere niveles.',
    fr: 'Dose de charge, entretien et intervalle probabilistes selon le poids et la ClCr ; guidés par l’AUC, dosages requis.',
    ja: '体重と CrCl から負荷量、維持量、投与間隔を求めます（AUC 指標、TDM 必須）。',
    ko: '체중과 CrCl로 경험적 부하 용량, 유지 용량, 간격을 구합니다(AUC 기준, TDM 필수).',
  },
};

/**
 * Covers warfarin in everyday use: target, high INR, bleeding, interactions and missed doses.
 * PERIOP_BRIDGE_STEP deals with warfarin around surgery, so a workflow can need either one or
 * both.
 */
export const WARFARIN_INR_STEP: StepDefinition = {
  tool: 'warfarin_inr',
  title: {
    zh: '华法林INR',
    en: 'Warfarin INR',
    es: 'INR con warfarina',
    fr: 'INR sous warfarine',
    ja: 'ワルファリン INR',
    ko: '와파린 INR',
  },
  why: {
    zh: '华法林目标 INR、高 INR/出血处理(ACCP/CHEST)与相互作用、漏服要点速查。',
    en: 'Target INR, management of a high INR or bleeding (ACCP/CHEST), interactions and missed doses.',
    es: 'INR objetivo, manejo del INR alto o del sangrado (ACCP/CHEST), interacciones y dosis olvidadas.',
    fr: 'INR cible, conduite devant un INR élevé ou un saignement (ACCP/CHEST), interactions et oublis.',
    ja: '目標 INR、INR 高値や出血への対応（ACCP/CHEST）、相互作用、飲み忘れ。',
    ko: '목표 INR, INR 상승이나 출혈 시 처치(ACCP/CHEST), 상호작용, 복용 누락.',
  },
};

/**
 * Differs from WELLS_PE_STEP in its criteria as well as its key, so the two can't replace each
 * other. The title is a record because Spanish and French abbreviate the thrombosis as TVP.
 */
export const WELLS_DVT_STEP: StepDefinition = {
  tool: 'wells_dvt',
  title: { zh: 'Wells DVT', en: 'Wells DVT', es: 'Wells TVP', fr: 'Wells TVP', ja: 'Wells DVT', ko: 'Wells DVT' },
  why: {
    zh: '评估下肢深静脉血栓(DVT)的临床可能性。',
    en: 'Clinical probability of a lower-limb deep vein thrombosis.',
    es: 'Probabilidad clínica de trombosis venosa profunda de miembros inferiores.',
    fr: 'Probabilité clinique de thrombose veineuse profonde des membres inférieurs.',
    ja: '下肢深部静脈血栓症の臨床的確率を評価します。',
    ko: '하지 심부정맥혈전증의 임상적 가능성을 평가합니다.',
  },
};

/**
 * Estimates the probability before any test. PERC_STEP depends on such an estimate, since its
 * criteria exclude an embolism only if the probability is low; GENEVA_STEP is the alternative
 * without subjective judgment.
 */
export const WELLS_PE_STEP: StepDefinition = {
  tool: 'wells_pe',
  title: 'Wells PE',
  why: {
    zh: '评估肺栓塞(PE)的临床可能性。',
    en: 'The clinical probability of pulmonary embolism.',
    es: 'Probabilidad clínica de embolia pulmonar.',
    fr: 'Probabilité clinique d’embolie pulmonaire.',
    ja: '肺塞栓症の臨床的確率を評価します。',
    ko: '폐색전증의 임상적 가능성을 평가합니다.',
  },
};
