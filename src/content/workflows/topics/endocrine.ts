/*
 * Separates urgent glucose emergencies from routine endocrine assessment by building two workflows
 * with different keys. The crisis group consists wholly of literals written here and covers
 * adults, newborns and children, whose thresholds and fluids differ. The routine group mixes
 * literals with the thyroid function and TIRADS steps from sharedSteps, so changes to those two
 * are made there and not in this module. Both groups are evaluated in order on import and exported
 * as a readonly array, which stops typed callers from adding or replacing entries but does not
 * freeze the array at run time.
 */
import { defineWorkflow } from '#/content/workflows/defineWorkflow';
import { TFT_PATTERN_STEP, TIRADS_STEP } from '#/content/workflows/sharedSteps';
import type { Workflow } from '#/content/workflows/types';

/**
 * Children with DKA have their own step because fluids follow weight and dehydration: a 20 kg
 * child who is 5% dry lacks about 1 litre (20 × 0.05), which is replaced on top of maintenance.
 * Treatment of hypoglycaemia turns on consciousness and swallowing, since oral sugar can be
 * inhaled by a patient who cannot swallow. The ADAG formula gives 28.7 × 7 − 46.7 ≈ 154 mg/dL for
 * an HbA1c of 7%. TSAT is iron ÷ TIBC, so 60 over 300 is 20%, with both values in the same unit.
 * Its title is a map because Spanish uses IST.
 */
export const ENDOCRINE_WORKFLOWS: readonly Workflow[] = [
  defineWorkflow({
    key: 'glycemic_crisis',
    title: {
      zh: '血糖危象',
      en: 'Glycaemic crises',
      es: 'Crisis glucémicas',
      fr: 'Urgences glycémiques',
      ja: '血糖緊急症',
      ko: '혈당 위기',
    },
    lead: 'DKA·HHS·低血糖',
    guideline: { zh: 'DKA / HHS / 低血糖急症要点', en: 'Key points of DKA / HHS / hypoglycaemic emergencies' },
    steps: [
      {
        tool: 'dka_hhs',
        title: { zh: 'DKA/HHS', en: 'DKA/HHS', es: 'CAD/EHH', fr: 'ACD / HHS', ja: 'DKA/HHS', ko: 'DKA·HHS' },
        why: {
          zh: '按血糖、血气、血酮与渗透压判别糖尿病酮症酸中毒(DKA)或高血糖高渗状态(HHS)，并给出初始处理要点。',
          en: 'Tells ketoacidosis from the hyperosmolar state by glucose, blood gas, ketones and osmolality, with first management steps.',
          es: 'Distingue la cetoacidosis del estado hiperosmolar por glucosa, gasometría, cetonas y osmolalidad, con las primeras medidas.',
          fr: 'Distingue l’acidocétose de l’état hyperosmolaire et donne les premières mesures.',
          ja: '血糖、血液ガス、ケトン、浸透圧で DKA と HHS を鑑別し、初期対応を示します。',
          ko: '혈당, 혈액가스, 케톤, 삼투압으로 DKA와 HHS를 감별하고 초기 처치를 제시합니다.',
        },
      },
      {
        tool: 'hypoglycemia',
        title: {
          zh: '低血糖处理',
          en: 'Hypoglycemia management',
          es: 'Manejo de la hipoglucemia',
          fr: 'Hypoglycémie',
          ja: 'Hypoglycemia',
          ko: 'Hypoglycemia management',
        },
        why: {
          zh: '按意识/吞咽状态与静脉通路，给出口服速效碳水或胰高血糖素/静脉葡萄糖。',
          en: 'By consciousness, swallowing and venous access: fast oral carbohydrate, glucagon or intravenous glucose.',
          es: 'Según conciencia, deglución y acceso venoso: hidratos de absorción rápida por vía oral, glucagón o glucosa intravenosa.',
          fr: 'Selon la conscience, la déglutition et la voie veineuse : sucre oral, glucagon ou glucose intraveineux.',
          ja: '意識、嚥下、静脈路に応じて、経口の糖質、グルカゴン、ブドウ糖静注を選びます。',
          ko: '의식, 삼킴, 정맥로에 따라 경구 속효성 탄수화물, 글루카곤 또는 정맥 포도당을 선택합니다.',
        },
      },
      {
        tool: 'neonatal_hypoglycemia',
        title: {
          zh: '新生儿低血糖',
          en: 'Neonatal hypoglycemia',
          es: 'Hipoglucemia neonatal',
          fr: 'Hypoglycémie NN',
          ja: 'Neonatal hypoG',
          ko: '신생아 저혈당',
        },
        why: {
          zh: '按日龄给出新生儿（高危儿）血糖干预阈值与目标（AAP 2011 操作阈值 + PES 目标）。',
          en: 'Glucose thresholds and targets for at-risk newborns by age (AAP 2011 operational thresholds, PES targets).',
          es: 'Umbrales y objetivos de glucosa del recién nacido de riesgo según la edad (umbrales operativos AAP 2011, objetivos PES).',
          fr: 'Seuils et objectifs glycémiques du nouveau-né à risque selon l’âge.',
          ja: 'ハイリスク新生児の日齢別の介入閾値と血糖目標（AAP 2011、PES）。',
          ko: '고위험 신생아의 일령별 중재 기준과 혈당 목표(AAP 2011, PES).',
        },
      },
      {
        tool: 'peds_dka',
        title: {
          zh: '儿童 DKA 补液',
          en: 'Paediatric DKA fluids',
          es: 'Fluidos en la CAD pediátrica',
          fr: 'ACD enfant',
          ja: 'Peds DKA',
          ko: '소아 DKA 수액',
        },
        why: {
          zh: '按体重与脱水程度计算 DKA 初始推注、丢失+维持补液速率、胰岛素与补钾（ISPAD）。',
          en: 'Initial bolus, deficit plus maintenance rate, insulin and potassium by weight and dehydration (ISPAD).',
          es: 'Bolo inicial, ritmo de déficit más mantenimiento, insulina y potasio según peso y deshidratación (ISPAD).',
          fr: 'Remplissage, réhydratation, insuline et potassium dans l’acidocétose de l’enfant.',
          ja: '体重と脱水度から初期輸液、補液速度、インスリン、カリウムを求めます（ISPAD）。脳浮腫に注意。',
          ko: '체중과 탈수 정도로 초기 급속 수액, 결핍량과 유지량의 속도, 인슐린, 칼륨을 계산합니다(ISPAD).',
        },
      },
    ],
  }),
  defineWorkflow({
    key: 'endocrine',
    title: {
      zh: '糖尿病 / 甲状腺 / 肾上腺',
      en: 'Diabetes / thyroid / adrenal',
      es: 'Diabetes / tiroides / suprarrenal',
      fr: 'Diabète / thyroïde / surrénale',
      ja: '糖尿病 / 甲状腺 / 副腎',
      ko: '당뇨병 / 갑상선 / 부신',
    },
    lead: '降糖·甲状腺·肾上腺·骨代谢',
    guideline: { zh: '糖尿病/甲状腺/肾上腺相关指南要点', en: 'Key points of diabetes, thyroid and adrenal guidelines' },
    steps: [
      {
        tool: 'findrisc',
        title: 'FINDRISC',
        why: {
          zh: '以 8 项无需化验的指标估计 10 年内发生 2 型糖尿病的风险（0–26 分）。',
          en: 'Estimates the 10-year risk of type 2 diabetes.',
          es: 'Riesgo de diabetes tipo 2 a 10 años con ocho ítems sin análisis (0–26 puntos).',
          fr: 'Risque de diabète de type 2 à 10 ans en huit items sans biologie (0–26 points).',
          ja: '検査不要の 8 項目で 10 年間の 2 型糖尿病リスクを推定します（0–26 点）。',
          ko: '검사가 필요 없는 8개 항목으로 10년 내 2형 당뇨병 위험을 추정합니다(0–26점).',
        },
      },
      TFT_PATTERN_STEP,
      {
        tool: 'eag',
        title: 'eAG',
        why: {
          zh: '由糖化血红蛋白估算近 2–3 个月的平均血糖（ADAG 公式）。',
          en: 'Average glucose of the past 2–3 months from HbA1c (ADAG formula).',
          es: 'Glucosa media de los últimos 2–3 meses a partir de la HbA1c (fórmula ADAG).',
          fr: 'Glycémie moyenne des 2–3 derniers mois d’après l’HbA1c (formule ADAG).',
          ja: 'HbA1c から過去 2–3 か月の平均血糖を推定します（ADAG 式）。',
          ko: 'HbA1c로 최근 2–3개월의 평균 혈당을 추정합니다(ADAG 식).',
        },
      },
      {
        tool: 'tsat',
        title: { zh: 'TSAT', en: 'TSAT', es: 'IST', fr: 'TSAT', ja: 'TSAT', ko: 'TSAT' },
        why: {
          zh: '由血清铁与总铁结合力计算转铁蛋白饱和度，评估铁状态。',
          en: 'Transferrin saturation from serum iron and total iron-binding capacity, for iron status.',
          es: 'Saturación de transferrina a partir de sideremia y capacidad total de fijación, para valorar el hierro.',
          fr: 'Saturation de la transferrine d’après le fer sérique et la capacité totale de fixation, pour le statut martial.',
          ja: '血清鉄と総鉄結合能からトランスフェリン飽和度を求め、鉄の状態を評価します。',
          ko: '혈청 철과 총철결합능으로 트랜스페린 포화도를 구해 철 상태를 평가합니다.',
        },
      },
      TIRADS_STEP,
    ],
  }),
];
