/*
 * Gathers drug-dosing aids and laboratory reading aids into two workflows. More than half of the
 * steps are imported constants, because topics such as warfarin control, blood gases and thyroid
 * patterns belong to several clinical settings; the inline literals cover opioid and
 * benzodiazepine conversion, aminoglycosides and liver tests. Spreading the shared constants
 * between the literals fixes the position of each step in its array. The module holds no state
 * beyond the exported array, and importing it has no visible effect other than calling
 * defineWorkflow twice.
 */
import { defineWorkflow } from '#/content/workflows/defineWorkflow';
import {
  ABG_INTERPRET_STEP,
  ANEMIA_WORKUP_STEP,
  APAP_SAFETY_STEP,
  TFT_PATTERN_STEP,
  VANCO_DOSE_STEP,
  WARFARIN_INR_STEP,
} from '#/content/workflows/sharedSteps';
import type { Workflow } from '#/content/workflows/types';

/**
 * The opioid text carries a warning that belongs to the result: an equivalent dose is not the dose
 * to switch to, because cross-tolerance is incomplete and the full amount could overdose the
 * patient. All six translations state it, so shortening one must not drop it. Aminoglycoside
 * dosing depends on dosing weight and CrCl and calls for drug levels, since these drugs are
 * cleared by the kidney and can harm it. For liver tests, R is ALT over its upper limit divided by
 * ALP over its own: 10 ÷ 2 = 5 points to a hepatocellular pattern, while 2 or less points to
 * cholestasis.
 */
export const DRUGS_AND_LABORATORY_WORKFLOWS: readonly Workflow[] = [
  defineWorkflow({
    key: 'med_safety',
    title: {
      zh: '用药安全 / 剂量',
      en: 'Medication safety / dosing',
      es: 'Seguridad del medicamento / dosis',
      fr: 'Sécurité médicamenteuse / posologie',
      ja: '医薬品の安全 / 用量',
      ko: '약물 안전 / 용량',
    },
    lead: '剂量·血药浓度监测（TDM）·QTc·特殊人群',
    guideline: { zh: '用药安全 / TDM / QTc', en: 'Medication safety / TDM / QTc' },
    steps: [
      {
        tool: 'opioid_equiv',
        title: {
          zh: '阿片等效',
          en: 'Opioid equivalence',
          es: 'Equivalencia de opioides',
          fr: 'Équivalence des opioïdes',
          ja: 'オピオイド換算',
          ko: '오피오이드 등가',
        },
        why: {
          zh: '按口服吗啡当量换算口服阿片类药物的日剂量；所得数值不能直接用于换药：因交叉耐受不完全，须减量并滴定。',
          en: 'Converts daily doses of oral opioids by oral morphine equivalents; not a dose to switch to: reduce it for incomplete cross-tolerance, then titrate.',
          es: 'Convierte dosis diarias de opioides orales por equivalentes de morfina oral; no es la dosis para cambiar de opioide: redúzcala por tolerancia cruzada incompleta y ajústela.',
          fr: 'Convertit les doses d’opioïdes oraux en équivalents de morphine orale ; ce n’est pas la dose du relais : la réduire pour tolérance croisée incomplète, puis titrer.',
          ja: '経口オピオイドの 1 日量を経口モルヒネ換算で求めます。そのまま切り替え量にはせず、交差耐性が不完全なため減量して調整します。',
          ko: '경구 오피오이드의 하루 용량을 경구 모르핀 등가로 환산합니다. 그대로 전환 용량으로 쓰지 말고, 교차 내성이 불완전하므로 감량 후 적정합니다.',
        },
      },
      {
        tool: 'benzo_equiv',
        title: {
          zh: '苯二氮䓬等效',
          en: 'Benzodiazepine equivalence',
          es: 'Equivalencia de benzodiacepinas',
          fr: 'Équivalence des benzodiazépines',
          ja: 'ベンゾジアゼピン換算',
          ko: '벤조디아제핀 등가',
        },
        why: {
          zh: '以地西泮当量在常用苯二氮䓬类之间换算，用于换药与逐步减停（以长效药替代短效药）。',
          en: 'Converts by diazepam equivalents, for switching and tapering (a longer-acting drug in place of a shorter one).',
          es: 'Convierte por equivalentes de diazepam, para cambiar o retirar (uno de acción larga en lugar de otro de acción corta).',
          fr: 'Convertit en équivalents de diazépam, pour un relais ou un sevrage (demi-vie longue à la place d’une courte).',
          ja: 'ジアゼパム換算で、切り替えや漸減（短時間型から長時間型へ）に用います。',
          ko: '디아제팜 등가로 환산하여 약물 전환과 감량(단시간형을 장시간형으로)에 씁니다.',
        },
      },
      VANCO_DOSE_STEP,
      APAP_SAFETY_STEP,
      {
        tool: 'amino_dose',
        title: {
          zh: '氨基糖苷',
          en: 'Aminoglycosides',
          es: 'Aminoglucósidos',
          fr: 'Aminosides',
          ja: 'アミノグリコシド',
          ko: '아미노글리코사이드',
        },
        why: {
          zh: '庆大霉素/妥布霉素/阿米卡星 高剂量延长间隔(每日一次)经验给药，按给药体重与 CrCl，须 TDM。',
          en: 'High-dose once-daily gentamicin, tobramycin or amikacin by dosing weight and CrCl; drug levels required.',
          es: 'Gentamicina, tobramicina o amikacina en dosis alta única diaria según peso de dosificación y ClCr; requiere niveles.',
          fr: 'Gentamicine, tobramycine ou amikacine à forte dose unique quotidienne selon le poids de dosage et la ClCr ; dosages requis.',
          ja: 'ゲンタマイシン、トブラマイシン、アミカシンの高用量 1 日 1 回投与。投与体重と CrCl により、TDM 必須。',
          ko: '겐타마이신, 토브라마이신, 아미카신의 고용량 1일 1회 투여. 투여 체중과 CrCl 기준이며 TDM이 필수입니다.',
        },
      },
    ],
  }),
  defineWorkflow({
    key: 'labs',
    title: {
      zh: '检验解读',
      en: 'Laboratory interpretation',
      es: 'Interpretación de análisis',
      fr: 'Interprétation des examens biologiques',
      ja: '検査値の解釈',
      ko: '검사 결과 해석',
    },
    lead: '血气·凝血·铁代谢·甲功等',
    guideline: { zh: '检验解读参考框架', en: 'Reference framework for reading laboratory results' },
    steps: [
      WARFARIN_INR_STEP,
      ABG_INTERPRET_STEP,
      ANEMIA_WORKUP_STEP,
      {
        tool: 'lft_pattern',
        title: {
          zh: '肝功能解读',
          en: 'Liver test patterns',
          es: 'Patrón hepático',
          fr: 'Bilan hépatique',
          ja: '肝機能の解釈',
          ko: '간기능 해석',
        },
        why: {
          zh: '肝功能异常的模式判读:R 因子(肝细胞/胆汁淤积)、胆红素、合成功能、孤立异常。',
          en: 'Abnormal liver tests: R factor (hepatocellular or cholestatic), bilirubin, synthetic function, isolated findings.',
          es: 'Pruebas hepáticas alteradas: factor R (hepatocelular o colestásico), bilirrubina, función de síntesis y alteraciones aisladas.',
          fr: 'Bilan hépatique perturbé : rapport R (cytolyse ou cholestase), bilirubine, fonction de synthèse, anomalies isolées.',
          ja: 'R 値（肝細胞型・胆汁うっ滞型）、ビリルビン、合成能、単独の異常から肝機能異常を読みます。',
          ko: 'R 값(간세포형·담즙정체형), 빌리루빈, 합성 기능, 단독 이상으로 간기능 이상을 해석합니다.',
        },
      },
      TFT_PATTERN_STEP,
    ],
  }),
];
