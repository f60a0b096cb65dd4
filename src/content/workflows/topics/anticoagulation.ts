/*
 * Supplies two clinical workflows as plain data, one for working up a suspected clot and one for
 * dosing anticoagulants against bleeding risk. Reusable steps come ready-made from sharedSteps,
 * while the pulmonary embolism pathway and the heparin step are written inline. Each group goes
 * through defineWorkflow while the module loads, and the results are exported together as one
 * array. The imported step constants must therefore be initialised before the array is built, so
 * an import cycle leading from sharedSteps back to here could fail at load time.
 */
import { defineWorkflow } from '#/content/workflows/defineWorkflow';
import {
  GENEVA_STEP,
  PERC_STEP,
  PERIOP_BRIDGE_STEP,
  WARFARIN_INR_STEP,
  WELLS_DVT_STEP,
  WELLS_PE_STEP,
} from '#/content/workflows/sharedSteps';
import type { Workflow } from '#/content/workflows/types';

/**
 * Both Wells steps sit in both workflows as the same constants, so an edit in sharedSteps shows in
 * two places. The PE pathway follows the scores because its text takes the Wells probability as
 * input and adds an age-adjusted D-dimer; by the usual rule above 50 years, age × 10 µg/L gives a
 * 70-year-old a cut-off of 700 instead of 500. The heparin text names the Raschke scheme, 80
 * units/kg then 18 units/kg/h, so 70 kg means 5600 units and then 1260 units/h. None of these
 * doses is computed here; the strings only describe them.
 */
export const ANTICOAGULATION_WORKFLOWS: readonly Workflow[] = [
  defineWorkflow({
    key: 'vte_dx',
    title: {
      zh: 'VTE 诊断',
      en: 'VTE diagnosis',
      es: 'Diagnóstico de la ETV',
      fr: 'Diagnostic de la MTEV',
      ja: 'VTE の診断',
      ko: 'VTE 진단',
    },
    lead: 'DVT/PE 验前概率与排除',
    guideline: { zh: 'Wells / Geneva / PERC', en: 'Wells / Geneva / PERC' },
    steps: [
      WELLS_DVT_STEP,
      WELLS_PE_STEP,
      GENEVA_STEP,
      PERC_STEP,
      {
        tool: 'pe_pathway',
        title: {
          zh: '肺栓塞诊断路径',
          en: 'PE diagnostic pathway',
          es: 'Algoritmo diagnóstico de la EP',
          fr: 'Démarche diagnostique de l’EP',
          ja: '肺塞栓症の診断経路',
          ko: '폐색전증 진단 경로',
        },
        why: {
          zh: '按 Wells 两级临床可能性与年龄校正的 D-二聚体，给出疑似肺栓塞的下一步：排除、查 D-二聚体或 CTPA。',
          en: 'Wells probability and an age-adjusted D-dimer give the next step: exclude, D-dimer or CT pulmonary angiography.',
          es: 'La probabilidad de Wells y el dímero D ajustado por edad dan el siguiente paso: descartar, dímero D o angio-TC pulmonar.',
          fr: 'La probabilité de Wells et les D-dimères ajustés à l’âge donnent l’étape suivante : exclusion, D-dimères ou angioscanner.',
          ja: 'Wells の確率と年齢調整 D ダイマーから次の一手（除外、D ダイマー、CTPA）を示します。',
          ko: 'Wells 가능성과 연령 보정 D-이합체로 다음 단계(배제, D-이합체, CTPA)를 제시합니다.',
        },
      },
    ],
  }),
  defineWorkflow({
    key: 'anticoag',
    title: {
      zh: '抗凝与出血风险',
      en: 'Anticoagulation and bleeding risk',
      es: 'Anticoagulación y riesgo hemorrágico',
      fr: 'Anticoagulation et risque hémorragique',
      ja: '抗凝固療法と出血リスク',
      ko: '항응고와 출혈 위험',
    },
    lead: '华法林·肝素·DOAC·出血评分',
    guideline: { zh: '抗凝与出血风险管理要点', en: 'Key points of managing anticoagulation and bleeding risk' },
    steps: [
      WARFARIN_INR_STEP,
      {
        tool: 'heparin_ufh',
        title: {
          zh: '肝素体重法',
          en: 'Weight-based heparin',
          es: 'Heparina según peso',
          fr: 'Héparine selon le poids',
          ja: '体重換算ヘパリン',
          ko: '체중 기반 헤파린',
        },
        why: {
          zh: '按体重计算普通肝素(UFH)静脉负荷量与初始维持速率（Raschke 体重法），aPTT/抗 Xa 导向。',
          en: 'Intravenous loading dose and starting rate of unfractionated heparin (Raschke), guided by aPTT or anti-Xa.',
          es: 'Bolo intravenoso y ritmo inicial de heparina no fraccionada (Raschke), guiados por TTPa o anti-Xa.',
          fr: 'Bolus intraveineux et débit initial d’héparine non fractionnée (Raschke), guidés par le TCA ou l’anti-Xa.',
          ja: '未分画ヘパリンの静注負荷量と初期速度（Raschke 法）。aPTT または抗 Xa で調整します。',
          ko: '미분획 헤파린의 정맥 부하 용량과 초기 속도(Raschke). aPTT 또는 항-Xa로 조절합니다.',
        },
      },
      PERIOP_BRIDGE_STEP,
      WELLS_DVT_STEP,
      WELLS_PE_STEP,
    ],
  }),
];
