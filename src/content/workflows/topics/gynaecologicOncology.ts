/*
 * Offers one workflow that leads from staging of gynaecologic cancers to the scores that steer
 * treatment or referral. Its steps are all written inline, so defineWorkflow is the only runtime
 * dependency; the Workflow import is type-only and vanishes when the code is compiled. Staging
 * steps come first and scoring steps follow, with the whole group built once when the module
 * loads. The wording quotes edition years and cut-offs, which makes it clinical content: a change
 * in the criteria a tool applies has to be carried into the descriptions in six languages.
 */
import { defineWorkflow } from '#/content/workflows/defineWorkflow';
import type { Workflow } from '#/content/workflows/types';

/**
 * The FIGO years differ on purpose of meaning: 2018 belongs to cervical and 2014 to ovarian
 * staging, so they must not be made uniform. The GTN cut-offs leave no gap for whole-number
 * totals: a sum of 6 is low risk with a single agent, and 7 is high risk with combination
 * chemotherapy. RMI is a product, so any factor of 0 makes it 0; with factors 3 and 3, a CA-125 of
 * 25 gives 225, above the 200 cut-off, while 20 gives 180, below it. Sedlis applies only after
 * radical surgery with nodes, margins and parametria negative, a precondition each translation
 * repeats.
 */
export const GYNAECOLOGIC_ONCOLOGY_WORKFLOWS: readonly Workflow[] = [
  defineWorkflow({
    key: 'gyn_onco',
    title: {
      zh: '妇科肿瘤 / 分期',
      en: 'Gynaecologic oncology / staging',
      es: 'Oncología ginecológica / estadificación',
      fr: 'Oncologie gynécologique / stadification',
      ja: '婦人科腫瘍 / 進行期',
      ko: '부인 종양 / 병기',
    },
    lead: '宫颈癌·卵巢癌·外阴癌的分期与决策',
    guideline: { zh: '妇科肿瘤分期相关要点', en: 'Key points of gynaecologic cancer staging' },
    steps: [
      {
        tool: 'cervical_figo',
        title: {
          zh: '宫颈癌 FIGO 分期',
          en: 'Cervical cancer FIGO stage',
          es: 'Estadio FIGO de cérvix',
          fr: 'Stade FIGO du col',
          ja: '子宮頸癌 FIGO 進行期',
          ko: '자궁경부암 FIGO 병기',
        },
        why: {
          zh: '按局部范围、淋巴结、邻近器官与远处转移计算 FIGO 2018 分期并给出处理方向。',
          en: 'FIGO 2018 stage from local extent, nodes, adjacent organs and distant spread, with the direction of treatment.',
          es: 'Estadio FIGO 2018 por extensión local, ganglios, órganos vecinos y metástasis, con la orientación terapéutica.',
          fr: 'Stade FIGO 2018 selon l’extension locale, les ganglions, les organes voisins et les métastases, avec l’orientation thérapeutique.',
          ja: '局所進展、リンパ節、隣接臓器、遠隔転移から FIGO 2018 進行期と治療方針を示します。',
          ko: '국소 범위, 림프절, 인접 장기, 원격 전이로 FIGO 2018 병기와 치료 방향을 제시합니다.',
        },
      },
      {
        tool: 'ovarian_figo',
        title: {
          zh: '卵巢癌 FIGO 分期',
          en: 'Ovarian cancer FIGO stage',
          es: 'Estadio FIGO de ovario',
          fr: 'Stade FIGO de l’ovaire',
          ja: '卵巣癌 FIGO 進行期',
          ko: '난소암 FIGO 병기',
        },
        why: {
          zh: '按局限范围、盆腔扩散、腹膜后淋巴结、盆外腹膜与远处转移计算 FIGO 2014 分期。',
          en: 'FIGO 2014 stage from local extent, pelvic spread, retroperitoneal nodes, peritoneal and distant spread.',
          es: 'Estadio FIGO 2014 por extensión local y pélvica, ganglios retroperitoneales, diseminación peritoneal y a distancia.',
          fr: 'Stade FIGO 2014 selon l’extension locale et pelvienne, les ganglions rétropéritonéaux, l’atteinte péritonéale et à distance.',
          ja: '局所、骨盤内進展、後腹膜リンパ節、骨盤外腹膜、遠隔転移から FIGO 2014 進行期を求めます。',
          ko: '국소 범위, 골반 파급, 후복막 림프절, 골반 밖 복막, 원격 전이로 FIGO 2014 병기를 구합니다.',
        },
      },
      {
        tool: 'gtn_score',
        title: {
          zh: 'GTN 预后评分',
          en: 'GTN prognostic score',
          es: 'Puntuación pronóstica de NTG',
          fr: 'Score pronostique des TTG',
          ja: 'GTN 予後スコア',
          ko: 'GTN 예후 점수',
        },
        why: {
          zh: '妊娠滋养细胞肿瘤 8 项预后因素求和，≤6 低危（单药化疗）/≥7 高危（联合化疗）。',
          en: 'Eight prognostic factors of trophoblastic neoplasia: ≤6 low risk (single agent), ≥7 high risk (combination chemotherapy).',
          es: 'Ocho factores pronósticos de la neoplasia trofoblástica: ≤6 bajo riesgo (monoterapia), ≥7 alto riesgo (poliquimioterapia).',
          fr: 'Huit facteurs pronostiques des tumeurs trophoblastiques : ≤6 bas risque (monochimiothérapie), ≥7 haut risque (polychimiothérapie).',
          ja: '絨毛性腫瘍の 8 因子の合計。6 以下は低リスク（単剤）、7 以上は高リスク（多剤併用）。',
          ko: '임신 융모성 종양의 8개 예후인자 합계. 6 이하는 저위험(단일 약제), 7 이상은 고위험(복합 항암).',
        },
      },
      {
        tool: 'rmi_adnexal',
        title: {
          zh: 'RMI 恶性风险指数',
          en: 'Risk of malignancy index',
          es: 'Índice de riesgo de malignidad',
          fr: 'Index de risque de malignité',
          ja: 'RMI 悪性リスク指数',
          ko: 'RMI 악성 위험 지수',
        },
        why: {
          zh: 'RMI = 超声评分 U × 绝经状态 M × CA-125，截断 200 区分良恶性、决定是否转妇瘤。',
          en: 'Ultrasound score × menopausal status × CA-125, with a cut-off of 200 for referral to gynaecologic oncology.',
          es: 'Puntuación ecográfica × estado menopáusico × CA-125, con corte en 200 para derivar a oncología ginecológica.',
          fr: 'Score échographique × statut ménopausique × CA-125, avec un seuil de 200 pour adresser en oncologie gynécologique.',
          ja: '超音波スコア × 閉経状態 × CA-125。200 を基準に婦人科腫瘍専門医への紹介を判断します。',
          ko: '초음파 점수 × 폐경 상태 × CA-125. 200을 기준으로 부인종양 전문의 의뢰를 결정합니다.',
        },
      },
      {
        tool: 'sedlis',
        title: {
          zh: 'Sedlis 标准',
          en: 'Sedlis criteria',
          es: 'Criterios de Sedlis',
          fr: 'Critères de Sedlis',
          ja: 'Sedlis 基準',
          ko: 'Sedlis 기준',
        },
        why: {
          zh: '早期宫颈癌根治术后（淋巴结/切缘/宫旁阴性）按 LVSI、间质浸润深度与瘤径判断是否辅助盆腔放疗。',
          en: 'Adjuvant pelvic radiotherapy after radical surgery for early cervical cancer (nodes, margins, parametria negative), by LVSI, depth and size.',
          es: 'Radioterapia pélvica adyuvante tras cirugía radical del cáncer de cérvix inicial (ganglios, márgenes y parametrios negativos), por invasión linfovascular, profundidad y tamaño.',
          fr: 'Radiothérapie pelvienne adjuvante après chirurgie radicale d’un cancer du col précoce (ganglions, marges et paramètres indemnes), selon emboles, profondeur et taille.',
          ja: '早期子宮頸癌の根治術後（リンパ節・断端・傍組織陰性）に、脈管侵襲、間質浸潤、腫瘍径で術後照射を判断します。',
          ko: '초기 자궁경부암 근치 수술 후(림프절·절제연·자궁방 음성) 림프혈관 침윤, 기질 침윤 깊이, 크기로 보조 골반 방사선치료를 판단합니다.',
        },
      },
    ],
  }),
];
