/** A character of a drug's name, none of those that stand beside one: "避免|左氧氟沙星", "头孢曲松|或", but "加替沙星". */
export const NAME_LETTER =
  '(?:加(?=替)|补(?=[钾钙镁铁])|(?![予用加改换给选可免和或及与如对为按服停禁忌应勿者等后时过类药同合联并补不荐])[一-龥])';

/** A class is known by how its names end: "左氧氟沙星", "沙星类". */
const named = (ending: string, letters = '{0,2}') => new RegExp(`${NAME_LETTER}${letters}${ending}`);

export const either = (...drugs: RegExp[]) => new RegExp(drugs.map(({ source }) => source).join('|'));

const ASPIRIN = /阿[司斯]匹[林灵]|乙酰水杨酸|赖氨匹林|贝诺酯/;
const COX_2_SELECTIVE = /塞来昔布|依托考昔|艾瑞昔布/;
const IBUPROFEN = /布洛芬|洛芬待因|芬必得|美林/;
const OTHER_NSAIDS = either(
  IBUPROFEN,
  /双氯芬酸|扶他林|吲哚美辛|萘普生|洛索洛芬|酮咯酸|氟比洛芬|右?酮洛芬|美洛昔康|吡罗昔康|帕瑞昔布|安乃近|氨基比林|索米痛|去痛片|尼美舒利|氯诺昔康|萘丁美酮|保泰松|舒林酸|依托度酸|奥沙普秦|NSAIDs?|非甾体抗炎药|非甾体/,
);
const LOW_MOLECULAR_HEPARIN = /依诺肝素|低分子量?肝素|那[屈曲]肝素|达肝素/;
const DABIGATRAN = /达比加群/;
const RIVAROXABAN = /利伐沙班/;
const APIXABAN = /阿哌沙班/;
const EDOXABAN = /艾多沙班|依度沙班/;
/** TMP alone is also a filter's pressure, and trimethoprim is no sulphonamide. */
const COTRIMOXAZOLE =
  /(?:复方)?磺胺甲[噁恶]唑|复方新诺明|联磺|复方磺胺|SM[XZ](?:[-/]?TMP)?|TMP[-/]?SM[XZ]|TMP(?=[^，。；\n]*\/kg)|^TMP$/;
const CARBAPENEM = either(named('培南'), /碳青霉烯|泰能/);
const VANCOMYCIN = /万古霉素/;
const AMINOGLYCOSIDE = /庆大霉素|阿米卡星|妥布霉素|链霉素|依替米星|奈替米星|异帕米星|西索米星|氨基糖苷/;
const CODEINE = /可待因|(?:氨酚|洛芬)待因/;
const MORPHINE = /(?<![氢扑])吗啡(?!酮)/;
const PETHIDINE = /哌替啶|[杜度]冷丁/;
const CODEINE_OR_TRAMADOL = either(CODEINE, /曲马多/);
const STRONG_OPIOID = either(
  MORPHINE,
  PETHIDINE,
  /氢吗啡酮|羟考酮|[舒瑞阿]?芬太尼|阿片(?!受体拮抗|类?(?:中毒|过量|戒断|用纳洛酮))/,
);
const METHOTREXATE = /甲氨蝶呤/;
const LEFLUNOMIDE = /来氟米特|特立氟胺/;
const CYTOTOXIC = either(LEFLUNOMIDE, /(?:吗替)?麦考酚|霉酚酸|沙利度胺|来那度胺|泊马度胺|异?环磷酰胺/);
const ENDOTHELIN_BLOCKER = named('(?:生坦|昔腾坦)');
const CEFTRIAXONE = /头孢曲松|罗氏芬/;
/** Those that the kidneys clear. */
const RENAL_QUINOLONE = /左氧氟沙星|可乐必妥|环丙沙星/;
const GADOLINIUM = new RegExp(`钆(?:对比剂|造影剂|${NAME_LETTER}{0,4})|增强\\s*MRI?|Gd-?[A-Z]{2,5}`);

/** One pattern for each drug or class: every rule that speaks of it finds the same names. */
export const DRUGS = {
  /** Also in compounds such as 氨酚羟考酮. */
  paracetamol: /对乙酰氨基酚|扑热息痛|氨酚/,
  aspirin: ASPIRIN,
  nsaid: either(OTHER_NSAIDS, COX_2_SELECTIVE),
  /** Those that an allergy to aspirin extends to. */
  reactingNsaid: either(ASPIRIN, OTHER_NSAIDS),
  cox2Selective: COX_2_SELECTIVE,
  ibuprofen: IBUPROFEN,

  opioid: either(STRONG_OPIOID, CODEINE_OR_TRAMADOL),
  strongOpioid: STRONG_OPIOID,
  /** Their metabolites stay in the body when the kidneys fail. */
  accumulatingOpioid: either(MORPHINE, PETHIDINE, CODEINE),
  codeineOrTramadol: CODEINE_OR_TRAMADOL,
  /** But for those that a failing liver still clears: 劳拉西泮, 奥沙西泮, 替马西泮. */
  benzodiazepine: /地西泮|咪达唑仑|阿普唑仑|艾司唑仑|三唑仑|氯?硝西泮|氯氮[䓬卓]|氯拉[䓬卓]酸|苯二氮[䓬卓]/,
  gabapentinoid: /加巴喷丁|普瑞巴林/,
  valproate: /丙戊酸/,
  olderAntiepileptic: /卡马西平|苯妥英|苯巴比妥|托吡酯/,

  penicillin: either(/(?:苄星)?青霉素|特治星|奥格门汀|安灭菌|力百汀/, named('西林(?!瓶)', '{1,2}')),
  cephalosporin: either(
    CEFTRIAXONE,
    new RegExp(
      `拉氧头孢|舒普深|头孢(?:菌素|羟氨苄|泊肟酯|他美酯|妥仑匹酯|地托仑|他洛林|呋辛酯|(?!青霉)${NAME_LETTER}{2})?`,
    ),
  ),
  /** An inhibitor of their enzyme is none of them. */
  betaLactam: /β?-?内酰胺(?!酶)/,
  ceftriaxone: CEFTRIAXONE,
  carbapenem: CARBAPENEM,
  cefepimeOrCarbapenem: either(/头孢吡肟/, CARBAPENEM),
  sulphonamide: either(COTRIMOXAZOLE, new RegExp(`磺胺${NAME_LETTER}{0,4}|柳氮磺吡啶`)),
  /** No antibiotics, but of the same chemical family. */
  otherSulphonamide: /乙酰唑胺|塞来昔布|帕瑞昔布/,
  cotrimoxazole: COTRIMOXAZOLE,
  quinolone: either(RENAL_QUINOLONE, named('沙星'), /氟?喹诺酮|拜复乐/),
  renalQuinolone: RENAL_QUINOLONE,
  macrolide: /琥乙红霉素|(?<!柔)[地罗]?红霉素|阿奇霉素|希舒美|克拉霉素|(?:乙酰)?螺旋霉素|大环内酯/,
  aminoglycoside: AMINOGLYCOSIDE,
  vancomycinOrAminoglycoside: either(VANCOMYCIN, AMINOGLYCOSIDE),
  tetracycline: /多西环素|米诺环素|替加环素|四环素/,
  nitrofurantoin: /呋喃妥因/,
  antiviral: /阿昔洛韦|伐昔洛韦|更昔洛韦/,

  heparin: either(LOW_MOLECULAR_HEPARIN, /普通肝素|肝素/),
  lowMolecularHeparin: LOW_MOLECULAR_HEPARIN,
  fondaparinux: /磺达肝癸/,
  warfarin: /华法林/,
  dabigatran: DABIGATRAN,
  rivaroxaban: RIVAROXABAN,
  apixaban: APIXABAN,
  edoxaban: EDOXABAN,
  dabigatranOrEdoxaban: either(DABIGATRAN, EDOXABAN),
  doac: either(DABIGATRAN, RIVAROXABAN, APIXABAN, EDOXABAN, /[DN]OAC/),

  /** 西司他汀 and 乌司他汀 only end like one. */
  statin: named('(?<!司)他汀', '{0,3}'),
  /** 依普利酮, 度普利尤单抗 and 特瑞普利单抗 are none. */
  aceInhibitor: either(named('普利(?!酮|尤?单抗)'), /ACEI|血管紧张素转[换化]酶抑制剂/),
  angiotensinBlocker: either(named('沙坦'), /AR(?:B|NI)|沙库巴曲|血管紧张素(?:Ⅱ|II|2)? ?受体(?:拮抗|阻滞|阻断)剂/),
  aldosteroneBlocker: /螺内酯|依普利酮/,
  digoxin: /地高辛/,
  metformin: /二甲双胍/,
  sglt2: /达格列净|恩格列净|卡格列净|SGLT-?2(?: ?抑制剂|i)?/,
  allopurinol: /别嘌醇/,
  colchicine: /秋水仙碱/,
  /** None of it reaches the blood from a compress. */
  magnesiumSulphate: /(?<!敷[用予：\s\d%（(]*)硫酸镁(?![^，。；、\n]{0,8}敷)/,

  methotrexate: METHOTREXATE,
  /** They end a pregnancy, and are the treatment where it has to end. */
  endsPregnancy: either(METHOTREXATE, /米索前列醇|米非司酮/),
  cytotoxic: either(METHOTREXATE, CYTOTOXIC),
  toxicToLiver: either(METHOTREXATE, LEFLUNOMIDE, ENDOTHELIN_BLOCKER),
  teratogen: either(CYTOTOXIC, /利巴韦林|异维 ?A ?酸|阿维 ?A ?酸?|利奥西呱|伯氨喹|阿苯达唑/, ENDOTHELIN_BLOCKER),

  /** The agents, and the studies that need one. A contrast agent is taken for iodine unless said to be another. */
  iodineContrast:
    /碘对比剂|碘造影剂|碘海醇|碘克沙醇|碘帕醇|碘普罗胺|碘佛醇|碘美普尔|泛影葡胺|增强\s*CT|CT *增强|CTA|CTPA|冠脉造影|冠状动脉造影|血管造影|(?<!钆[类基的]?|超声)(?:造影剂|对比剂)/,
  gadolinium: GADOLINIUM,
  gadoliniumOrStudy: either(GADOLINIUM, /MRA/),
  radioiodine: /碘-?131|放射性碘/,
} as const satisfies Readonly<Record<string, RegExp>>;
