/*
 * Groups the steps for blood disorders and for cancer care into two workflows that are built once,
 * at import, and exported in a fixed order. The two groups meet at tumour lysis prophylaxis: one
 * imported step object is placed in both, so its wording cannot drift apart between them. The
 * anaemia and bridging steps are borrowed in the same way, while the remaining steps are literals
 * owned by this module. A literal that becomes useful to a second topic is better moved to
 * sharedSteps than copied, since a copy would need six translations kept in line by hand.
 */
import { defineWorkflow } from '#/content/workflows/defineWorkflow';
import { ANEMIA_WORKUP_STEP, PERIOP_BRIDGE_STEP, TLS_PROPHYLAXIS_STEP } from '#/content/workflows/sharedSteps';
import type { Workflow } from '#/content/workflows/types';

/**
 * The anaemia work-up precedes iron studies, whose patterns then separate deficiency, chronic
 * disease and overload. Ferritin also rises with inflammation, which is why the text reads it
 * together with TSAT, TIBC and sTfR. In the oncology group two scales run in opposite directions:
 * ECOG 0 is the fittest state and 5 is death, while Karnofsky 100 is normal and 0 is death. A
 * fitness threshold is thus an upper limit on ECOG but a lower limit on Karnofsky, and swapping
 * the numbers would reverse its meaning. The tumour marker text must keep saying that markers
 * serve monitoring rather than screening.
 */
export const BLOOD_AND_CANCER_WORKFLOWS: readonly Workflow[] = [
  defineWorkflow({
    key: 'hematology',
    title: {
      zh: '血液 / 贫血 / 输血',
      en: 'Blood / anaemia / transfusion',
      es: 'Hematología / anemia / transfusión',
      fr: 'Hématologie / anémie / transfusion',
      ja: '血液 / 貧血 / 輸血',
      ko: '혈액 / 빈혈 / 수혈',
    },
    lead: '贫血·血细胞减少·DIC·输血',
    guideline: { zh: '血液/贫血/输血相关要点', en: 'Key points of haematology, anaemia and transfusion' },
    steps: [
      PERIOP_BRIDGE_STEP,
      TLS_PROPHYLAXIS_STEP,
      ANEMIA_WORKUP_STEP,
      {
        tool: 'iron_studies',
        title: {
          zh: '铁代谢',
          en: 'Iron studies',
          es: 'Perfil férrico',
          fr: 'Bilan martial',
          ja: '鉄代謝',
          ko: '철 대사',
        },
        why: {
          zh: '铁蛋白/转铁蛋白饱和度(TSAT)/TIBC/sTfR 的模式判读:缺铁 vs 慢性病贫血 vs 铁过载。',
          en: 'Patterns of ferritin, TSAT, TIBC and sTfR: iron deficiency, anaemia of chronic disease or iron overload.',
          es: 'Patrones de ferritina, IST, CTFH y sTfR: ferropenia, anemia de trastorno crónico o sobrecarga de hierro.',
          fr: 'Profils de ferritine, TSAT, capacité de fixation et sTfR : carence martiale, anémie inflammatoire ou surcharge.',
          ja: 'フェリチン、TSAT、TIBC、sTfR から鉄欠乏、慢性疾患に伴う貧血、鉄過剰を鑑別します。',
          ko: '페리틴, TSAT, TIBC, sTfR로 철 결핍, 만성질환 빈혈, 철 과부하를 감별합니다.',
        },
      },
      {
        tool: 'thrombocytopenia',
        title: {
          zh: '血小板减少',
          en: 'Thrombocytopenia',
          es: 'Trombocitopenia',
          fr: 'Thrombopénie',
          ja: '血小板減少',
          ko: '혈소판 감소',
        },
        why: {
          zh: '血小板减少的程度与出血风险、机制分类、鉴别要点与紧急情况(TTP/HIT/DIC)速查。',
          en: 'Degree and bleeding risk of a low platelet count, mechanisms, differential and emergencies (TTP, HIT, DIC).',
          es: 'Grado y riesgo hemorrágico, mecanismos, diagnóstico diferencial y urgencias (PTT, TIH, CID).',
          fr: 'Profondeur et risque hémorragique, mécanismes, diagnostic différentiel et urgences (PTT, TIH, CIVD).',
          ja: '程度と出血リスク、機序、鑑別、緊急病態（TTP、HIT、DIC）。',
          ko: '정도와 출혈 위험, 기전, 감별, 응급 상황(TTP, HIT, DIC).',
        },
      },
    ],
  }),
  defineWorkflow({
    key: 'onco',
    title: {
      zh: '肿瘤 / 功能状态',
      en: 'Oncology / performance status',
      es: 'Oncología / estado funcional',
      fr: 'Oncologie / état général',
      ja: '腫瘍 / 全身状態',
      ko: '종양 / 수행 상태',
    },
    lead: 'ECOG·KPS·肿瘤评分',
    guideline: { zh: 'ECOG/KPS 与肿瘤评估要点', en: 'Key points of ECOG/KPS and cancer assessment' },
    steps: [
      {
        tool: 'karnofsky',
        title: 'KPS',
        why: {
          zh: '以 0–100 分评定总体功能与活动状态，用于肿瘤与危重症患者的疗效评价和预后判断。',
          en: 'Overall function on a 0–100 scale, for response and prognosis in cancer and critical illness.',
          es: 'Estado funcional global de 0 a 100, para la respuesta y el pronóstico en el cáncer y el paciente crítico.',
          fr: 'État fonctionnel global de 0 à 100, pour la réponse et le pronostic en cancérologie et en soins critiques.',
          ja: '全身の機能を 0–100 で評価し、がんや重症患者の効果判定と予後予測に用います。',
          ko: '전반적 기능을 0–100으로 평가하여 암 및 중환자의 치료 반응과 예후 판단에 씁니다.',
        },
      },
      TLS_PROPHYLAXIS_STEP,
      {
        tool: 'tumor_markers',
        title: {
          zh: '肿瘤标志物',
          en: 'Tumour markers',
          es: 'Marcadores tumorales',
          fr: 'Marqueurs tumoraux',
          ja: '腫瘍マーカー',
          ko: '종양 표지자',
        },
        why: {
          zh: '常用肿瘤标志物的参考上限、主要关联与假阳/假阴局限;多用于监测、非筛查。',
          en: 'Upper limits, main associations and false results of common markers; mostly for monitoring, not screening.',
          es: 'Límites superiores, asociaciones y falsos resultados de los marcadores habituales; sobre todo para seguimiento, no para cribado.',
          fr: 'Limites supérieures, associations et faux résultats des marqueurs courants ; surtout pour le suivi, non le dépistage.',
          ja: '主なマーカーの基準上限、関連疾患、偽陽性・偽陰性。主に経過観察用で、検診用ではありません。',
          ko: '주요 표지자의 참고 상한, 관련 질환, 위양성·위음성. 주로 추적용이며 선별용이 아닙니다.',
        },
      },
      {
        tool: 'tb_treatment',
        title: {
          zh: '肺结核方案',
          en: 'Tuberculosis regimens',
          es: 'Pautas de tuberculosis',
          fr: 'Traitement de la tuberculose',
          ja: '肺結核の治療',
          ko: '폐결핵 치료',
        },
        why: {
          zh: '按初治/复治/耐药给出标准化抗结核方案、原则与监测方向。',
          en: 'Standard regimens for new, retreated and drug-resistant tuberculosis, with principles and monitoring.',
          es: 'Pautas estándar para casos nuevos, retratamientos y resistentes, con principios y vigilancia.',
          fr: 'Schémas standard des cas nouveaux, retraités et résistants, avec principes et surveillance.',
          ja: '初回治療、再治療、薬剤耐性の標準レジメンと原則、モニタリング。',
          ko: '초치료, 재치료, 약제 내성 결핵의 표준 요법과 원칙, 감시.',
        },
      },
      {
        tool: 'performance_status',
        title: {
          zh: 'ECOG/KPS 体能状态',
          en: 'ECOG/KPS status',
          es: 'Estado funcional ECOG/KPS',
          fr: 'Indice ECOG/KPS',
          ja: 'ECOG/KPS 全身状態',
          ko: 'ECOG/KPS 수행 상태',
        },
        why: {
          zh: 'ECOG（0–5）与 Karnofsky（0–100）体能状态对照，并提示系统治疗的体能门槛。',
          en: 'ECOG 0–5 set against Karnofsky 0–100, with the fitness threshold for systemic therapy.',
          es: 'ECOG 0–5 frente a Karnofsky 0–100, con el umbral funcional para el tratamiento sistémico.',
          fr: 'ECOG 0–5 en regard du Karnofsky 0–100, avec le seuil requis pour un traitement systémique.',
          ja: 'ECOG（0–5）と Karnofsky（0–100）を対照し、全身療法の目安を示します。',
          ko: 'ECOG(0–5)와 Karnofsky(0–100)를 대조하고 전신 치료의 기준을 제시합니다.',
        },
      },
    ],
  }),
];
