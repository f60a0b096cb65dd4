/*
 * Sets out the workflow for circulation and ECG as plain data: one entry, whose steps go from QT
 * risk through mean pressure, QTc and haemodynamic class to stroke risk in atrial fibrillation.
 * The entry passes through `defineWorkflow` while the module loads, and the exported list holds
 * the finished `Workflow` that comes back. Nothing is calculated here. A step names its calculator
 * or guideline by the key in `tool`; the title and the reason are only texts to show. The entries
 * carry no number, so their place in the array is what sets the order of the steps.
 */
import { defineWorkflow } from '#/content/workflows/defineWorkflow';
import type { Workflow } from '#/content/workflows/types';

/**
 * `Workflow` asks for more than the entry gives: a locale for each of six languages, and in it
 * `n`, `cta`, `reviewed`, `chartTemplate` and `disclaimer`. `defineWorkflow` has to supply these,
 * as well as a `guideline` for es, fr, ja and ko, because the entry has it only in zh and en. A
 * title given as one string, such as 'QTc', has no variants by language. The formula in the `map`
 * step is wording: 120/80 gives 80 + (120 − 80)/3, about 93. A change to it must be made in all
 * six texts, and Spanish and French use their own abbreviations (PAM, PAS, PAD).
 */
export const HAEMODYNAMICS_WORKFLOWS: readonly Workflow[] = [
  defineWorkflow({
    key: 'circ_hemo',
    title: {
      zh: '血流动力学 / 心电',
      en: 'Haemodynamics / ECG',
      es: 'Hemodinámica / ECG',
      fr: 'Hémodynamique / ECG',
      ja: '血行動態 / 心電図',
      ko: '혈역학 / 심전도',
    },
    lead: '心排量·氧输送·QTc·电压标准',
    guideline: { zh: '血流动力学/心电计算要点', en: 'Key points of haemodynamic and ECG calculations' },
    steps: [
      {
        tool: 'qtc_risk',
        title: {
          zh: 'QT风险速查',
          en: 'QT risk',
          es: 'Riesgo de QT largo',
          fr: 'Risque de QT long',
          ja: 'QT 延長リスク',
          ko: 'QT 연장 위험',
        },
        why: {
          zh: 'QT 延长/尖端扭转(TdP)的高危药物类别、风险因素与处理原则速查；逐药权威分级见 CredibleMeds。',
          en: 'High-risk drug classes, risk factors and management of QT prolongation and torsades; CredibleMeds grades each drug.',
          es: 'Fármacos de alto riesgo, factores de riesgo y manejo del QT largo y las torsades; CredibleMeds clasifica cada fármaco.',
          fr: 'Classes à risque, facteurs de risque et conduite devant un QT long ou des torsades ; CredibleMeds classe chaque médicament.',
          ja: 'QT 延長・TdP の高リスク薬、危険因子、対応の原則。薬剤別の分類は CredibleMeds を参照。',
          ko: 'QT 연장·TdP의 고위험 약물군, 위험인자, 처치 원칙. 약물별 등급은 CredibleMeds를 참조합니다.',
        },
      },
      {
        tool: 'map',
        title: {
          zh: '平均动脉压',
          en: 'Mean arterial pressure',
          es: 'Presión arterial media',
          fr: 'Pression artérielle moyenne',
          ja: '平均動脈圧',
          ko: '평균 동맥압',
        },
        why: {
          zh: '由收缩压、舒张压估算平均动脉压（MAP = DBP + (SBP − DBP)/3）。',
          en: 'From the systolic and diastolic pressures: MAP = DBP + (SBP − DBP)/3.',
          es: 'A partir de la sistólica y la diastólica: PAM = PAD + (PAS − PAD)/3.',
          fr: 'D’après les pressions systolique et diastolique : PAM = PAD + (PAS − PAD)/3.',
          ja: '収縮期・拡張期血圧から求めます（MAP = DBP + (SBP − DBP)/3）。',
          ko: '수축기 및 이완기 혈압으로 구합니다(MAP = DBP + (SBP − DBP)/3).',
        },
      },
      {
        tool: 'qtc',
        title: 'QTc',
        why: {
          zh: '按心率校正 QT 间期，给出 Bazett 与 Fridericia 两种 QTc。',
          en: 'The QT interval corrected for heart rate, by Bazett and by Fridericia.',
          es: 'Intervalo QT corregido por la frecuencia cardíaca, según Bazett y Fridericia.',
          fr: 'Intervalle QT corrigé par la fréquence cardiaque, selon Bazett et Fridericia.',
          ja: 'Bazett 式と Fridericia 式で QT 間隔を心拍数補正します。',
          ko: 'Bazett 식과 Fridericia 식으로 QT 간격을 심박수 보정합니다.',
        },
      },
      {
        tool: 'forrester',
        title: {
          zh: 'Forrester 分型',
          en: 'Forrester class',
          es: 'Clase de Forrester',
          fr: 'Classe de Forrester',
          ja: 'Forrester 分類',
          ko: 'Forrester 분류',
        },
        why: {
          zh: '按心指数(CI)与肺毛细血管楔压(PCWP)分四型，评估急性心梗/心衰血流动力学与处理。',
          en: 'Four haemodynamic subsets by cardiac index and wedge pressure in acute infarction or heart failure, with management.',
          es: 'Cuatro grupos hemodinámicos por índice cardíaco y presión de enclavamiento en el infarto o la insuficiencia cardíaca, con su manejo.',
          fr: 'Quatre profils selon l’index cardiaque et la pression d’occlusion dans l’infarctus ou l’insuffisance cardiaque, avec leur traitement.',
          ja: '心係数と肺動脈楔入圧で急性心筋梗塞・心不全の血行動態を 4 群に分けます。',
          ko: '심박출계수와 폐모세혈관 쐐기압으로 급성 심근경색·심부전의 혈역학을 4군으로 나눕니다.',
        },
      },
      {
        tool: 'cha2ds2vasc',
        title: 'CHA₂DS₂-VASc',
        why: {
          zh: '非瓣膜性房颤患者卒中/血栓栓塞风险评分，指导抗凝决策。',
          en: 'Risk of stroke and embolism in non-valvular atrial fibrillation, for the decision on anticoagulation.',
          es: 'Riesgo de ictus y embolia en la fibrilación auricular no valvular, para decidir la anticoagulación.',
          fr: 'Risque d’AVC et d’embolie dans la fibrillation atriale non valvulaire, pour décider de l’anticoagulation.',
          ja: '非弁膜症性心房細動の脳卒中・塞栓リスクを評価し、抗凝固の判断に用います。',
          ko: '비판막성 심방세동의 뇌졸중·색전 위험을 평가하여 항응고 결정에 씁니다.',
        },
      },
    ],
  }),
];
