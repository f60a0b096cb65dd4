/*
 * Describes the assessments made around an operation and the general measurements of body size,
 * pain and comorbidity that other decisions build on. The content is declarative: step objects
 * pair a tool identifier with wording in six languages, and defineWorkflow receives them in groups
 * when the module is first imported. Only the perioperative bridging step is borrowed, and it
 * closes the surgical group after the risk scores. Nothing here calculates a score, so formulas
 * and ranges quoted in the wording have to be kept in agreement with the tools they describe
 * whenever either side changes.
 */
import { defineWorkflow } from '#/content/workflows/defineWorkflow';
import { PERIOP_BRIDGE_STEP } from '#/content/workflows/sharedSteps';
import type { Workflow } from '#/content/workflows/types';

/**
 * A title is a bare string where one name serves all languages, as with RCRI, and a map where it
 * differs: BMI needs one because Spanish and French write IMC. Ranges in the text can be checked
 * by hand. NIPS has six behaviours but ends at 7, so one item must reach 2 while the others stop
 * at 1. Mosteller gives √(180 cm × 80 kg ÷ 3600) = 2.0 m². Devine gives a man of 70 inches 50 +
 * 2.3 × 10 = 73 kg. The Gupta wording promises a framework with a link, not a computed
 * probability, and translations must keep that limit.
 */
export const ASSESSMENT_WORKFLOWS: readonly Workflow[] = [
  defineWorkflow({
    key: 'periop',
    title: {
      zh: '围术期评估',
      en: 'Perioperative assessment',
      es: 'Valoración perioperatoria',
      fr: 'Évaluation périopératoire',
      ja: '周術期評価',
      ko: '수술 전후 평가',
    },
    lead: '心肺风险·术后恶心呕吐（PONV）·桥接·复苏',
    guideline: { zh: 'RCRI / ARISCAT / PONV 等', en: 'RCRI / ARISCAT / PONV and others' },
    steps: [
      {
        tool: 'rcri',
        title: 'RCRI',
        why: {
          zh: 'Lee 改良心脏风险指数，预测非心脏手术围术期主要心脏并发症。',
          en: 'Revised cardiac risk index: major cardiac complications around non-cardiac surgery.',
          es: 'Índice de riesgo cardíaco revisado: complicaciones cardíacas mayores en la cirugía no cardíaca.',
          fr: 'Index de risque cardiaque révisé : complications cardiaques majeures de la chirurgie non cardiaque.',
          ja: '改訂心臓リスク指数。非心臓手術の周術期の主要心合併症を予測します。',
          ko: '개정 심장 위험 지수. 비심장 수술 전후의 주요 심장 합병증을 예측합니다.',
        },
      },
      {
        tool: 'gupta_mica',
        title: {
          zh: 'Gupta MICA 框架',
          en: 'Gupta MICA framework',
          es: 'Marco Gupta MICA',
          fr: 'Cadre Gupta MICA',
          ja: 'Gupta MICA の枠組み',
          ko: 'Gupta MICA 개요',
        },
        why: {
          zh: 'NSQIP 衍生 Gupta 模型预测术后 30 天心梗/心脏骤停概率：含逐术式系数的 logistic，本工具为框架+官方链接。',
          en: 'NSQIP-derived model of infarction or cardiac arrest within 30 days of surgery; a framework with the official link.',
          es: 'Modelo derivado del NSQIP de infarto o parada cardíaca a 30 días de la cirugía; un marco con el enlace oficial.',
          fr: 'Modèle issu du NSQIP de l’infarctus ou de l’arrêt cardiaque à 30 jours de l’opération ; un cadre avec le lien officiel.',
          ja: '術後 30 日の心筋梗塞・心停止を予測する NSQIP 由来のモデル。枠組みと公式リンクを示します。',
          ko: '수술 후 30일 심근경색·심정지를 예측하는 NSQIP 유래 모델. 개요와 공식 링크를 제공합니다.',
        },
      },
      {
        tool: 'ariscat',
        title: 'ARISCAT',
        why: {
          zh: '7 项评估非心脏手术患者术后肺部并发症风险（低/中/高危）。',
          en: 'Seven items for the risk of pulmonary complications after non-cardiac surgery (low, intermediate, high).',
          es: 'Siete ítems para el riesgo de complicaciones pulmonares tras cirugía no cardíaca (bajo, intermedio, alto).',
          fr: 'Sept items pour le risque de complications pulmonaires après chirurgie non cardiaque (faible, intermédiaire, élevé).',
          ja: '7 項目で非心臓手術後の肺合併症リスク（低・中・高）を評価します。',
          ko: '7개 항목으로 비심장 수술 후 폐 합병증 위험(저·중·고)을 평가합니다.',
        },
      },
      {
        tool: 'apfel_ponv',
        title: 'Apfel PONV',
        why: {
          zh: 'Apfel 4 项危险因素预测全麻术后恶心呕吐（PONV）风险，指导预防。',
          en: 'Four risk factors for nausea and vomiting after general anaesthesia, to guide prophylaxis.',
          es: 'Cuatro factores de riesgo de náuseas y vómitos tras la anestesia general, para orientar la profilaxis.',
          fr: 'Quatre facteurs de risque de nausées et vomissements après anesthésie générale, pour guider la prévention.',
          ja: '4 つの危険因子で全身麻酔後の悪心・嘔吐を予測し、予防の指針とします。',
          ko: '4가지 위험인자로 전신마취 후 오심·구토를 예측하여 예방에 활용합니다.',
        },
      },
      PERIOP_BRIDGE_STEP,
    ],
  }),
  defineWorkflow({
    key: 'general_assess',
    title: {
      zh: '一般评估 / 功能',
      en: 'General assessment / function',
      es: 'Valoración general / función',
      fr: 'Évaluation générale / autonomie',
      ja: '一般評価 / 機能',
      ko: '일반 평가 / 기능',
    },
    lead: 'BMI·体表面积·疼痛·跌倒',
    guideline: { zh: '一般功能/BMI 等评估要点', en: 'Key points of general function, BMI and other assessments' },
    steps: [
      {
        tool: 'bsa',
        title: {
          zh: '体表面积',
          en: 'Body surface area',
          es: 'Superficie corporal',
          fr: 'Surface corporelle',
          ja: '体表面積',
          ko: '체표면적',
        },
        why: {
          zh: '按身高体重计算体表面积（Mosteller 与 DuBois 两式），用于化疗等剂量计算。',
          en: 'From height and weight by Mosteller and DuBois, for chemotherapy and other dosing.',
          es: 'A partir de talla y peso por Mosteller y DuBois, para quimioterapia y otras dosis.',
          fr: 'D’après la taille et le poids selon Mosteller et DuBois, pour la chimiothérapie et d’autres posologies.',
          ja: '身長と体重から Mosteller 式と DuBois 式で求め、化学療法などの用量計算に用います。',
          ko: '키와 체중으로 Mosteller 및 DuBois 식을 적용하여 항암제 등의 용량 계산에 씁니다.',
        },
      },
      {
        tool: 'ibw',
        title: {
          zh: '理想体重',
          en: 'Ideal body weight',
          es: 'Peso ideal',
          fr: 'Poids idéal',
          ja: '理想体重',
          ko: '이상 체중',
        },
        why: {
          zh: 'Devine 公式估算理想体重(IBW)与校正体重(AdjBW)，用于药物剂量计算。',
          en: 'Ideal and adjusted body weight by the Devine formula, for drug dosing.',
          es: 'Peso ideal y ajustado por la fórmula de Devine, para dosificar fármacos.',
          fr: 'Poids idéal et poids ajusté selon Devine, pour le calcul des doses.',
          ja: 'Devine 式で理想体重と補正体重を求め、用量計算に用います。',
          ko: 'Devine 식으로 이상 체중과 보정 체중을 구해 용량 계산에 씁니다.',
        },
      },
      {
        tool: 'nips',
        title: {
          zh: 'NIPS 疼痛',
          en: 'NIPS pain',
          es: 'Dolor NIPS',
          fr: 'Douleur NIPS',
          ja: 'NIPS 疼痛',
          ko: 'NIPS 통증',
        },
        why: {
          zh: '6 项行为指标评估新生儿疼痛（面部/哭闹/呼吸/上肢/下肢/觉醒），总分 0–7。',
          en: 'Pain of the newborn from six behaviours (face, cry, breathing, arms, legs, arousal), 0–7.',
          es: 'Dolor neonatal por seis conductas (cara, llanto, respiración, brazos, piernas, alerta), 0–7.',
          fr: 'Douleur du nouveau-né selon six comportements (visage, pleurs, respiration, bras, jambes, éveil), 0–7.',
          ja: '表情、啼泣、呼吸、上肢、下肢、覚醒の 6 項目で新生児の痛みを評価します（0–7）。',
          ko: '표정, 울음, 호흡, 팔, 다리, 각성의 6개 항목으로 신생아 통증을 평가합니다(0–7).',
        },
      },
      {
        tool: 'bmi',
        title: { zh: 'BMI', en: 'BMI', es: 'IMC', fr: 'IMC', ja: 'BMI', ko: 'BMI' },
        why: {
          zh: '计算体质指数并给出 WHO 与中国标准分级。',
          en: 'Body mass index with the WHO and the Chinese grading.',
          es: 'Índice de masa corporal con las clasificaciones de la OMS y de China.',
          fr: 'Indice de masse corporelle avec les classifications de l’OMS et de la Chine.',
          ja: '体格指数を求め、WHO と中国の基準で分類します。',
          ko: '체질량지수를 구해 WHO 및 중국 기준으로 분류합니다.',
        },
      },
      {
        tool: 'charlson',
        title: 'Charlson',
        why: {
          zh: '按合并症加权评估疾病负担与远期死亡风险。',
          en: 'Burden of disease weighted by comorbidity, and the risk of death in the years ahead.',
          es: 'Carga de enfermedad ponderada por comorbilidad y riesgo de muerte en los próximos años.',
          fr: 'Charge de morbidité pondérée par les comorbidités et risque de décès dans les années à venir.',
          ja: '併存症の重み付けで疾病負荷と将来の死亡リスクを評価します。',
          ko: '동반 질환 가중치로 질병 부담과 향후 사망 위험을 평가합니다.',
        },
      },
    ],
  }),
];
