/*
 * Sets out two workflows for infections: one for choosing and dosing antimicrobials, one for
 * scores that judge a fever or a suspected infection. Both are built by `defineWorkflow` at import
 * and exported in one list. Five of the steps come from `sharedSteps` and are placed among the
 * local ones, so the order of a workflow is visible here while the wording of those five is not.
 * The two workflows share no step and no state. A local step gives only a `tool` key with its
 * title and reason, and the dosing or scoring is done by the tool behind that key.
 */
import { defineWorkflow } from '#/content/workflows/defineWorkflow';
import {
  ABX_RENAL_STEP,
  BACTERIAL_MENINGITIS_STEP,
  CAP_DISPOSITION_STEP,
  CENTOR_STEP,
  VANCO_DOSE_STEP,
} from '#/content/workflows/sharedSteps';
import type { Workflow } from '#/content/workflows/types';

/**
 * The `key` tells the two workflows apart, so it has to stay unique and stable, while titles can
 * be reworded. In the first one the shared steps stand first, third and last, with the local ones
 * between them; in the second they open the list. Moving a line therefore changes the order the
 * doctor sees. The six texts of a reason are not word for word the same: for `abx_spectrum` the
 * Chinese one names CHINET as an example of local susceptibility data, and the other five speak of
 * local susceptibility in general. After a change in one language, check what it means for each of
 * the others. The range 0–14 in `pitt_bacteremia` stands in all six.
 */
export const INFECTION_WORKFLOWS: readonly Workflow[] = [
  defineWorkflow({
    key: 'antimicrobial',
    title: {
      zh: '抗感染 / 抗菌药',
      en: 'Infection / antimicrobials',
      es: 'Infección / antimicrobianos',
      fr: 'Infection / antibiotiques',
      ja: '感染症治療 / 抗菌薬',
      ko: '감염 치료 / 항균제',
    },
    lead: '经验性抗菌·抗菌谱·PK/PD',
    guideline: { zh: '经验性抗菌与 PK/PD 要点', en: 'Key points of empiric antibiotics and PK/PD' },
    steps: [
      VANCO_DOSE_STEP,
      {
        tool: 'abx_spectrum',
        title: {
          zh: '抗菌谱速查',
          en: 'Antibiotic spectrum',
          es: 'Espectro antibiótico',
          fr: 'Spectre des antibiotiques',
          ja: '抗菌スペクトラム',
          ko: '항균 범위',
        },
        why: {
          zh: '常用抗菌药类别的覆盖范围概览(谱)；经验选药须结合本地药敏(如 CHINET)、感染部位与本院方案。',
          en: 'Coverage of the common antibiotic classes, to be weighed with local susceptibility, infection site and hospital protocol.',
          es: 'Cobertura de las clases habituales, que debe valorarse con la sensibilidad local, el foco y el protocolo del hospital.',
          fr: 'Couverture des classes courantes, à confronter à l’écologie locale, au site infecté et au protocole de l’hôpital.',
          ja: '主な抗菌薬のカバー範囲。地域の感受性、感染部位、院内指針とあわせて選びます。',
          ko: '주요 항균제 계열의 항균 범위. 지역 감수성, 감염 부위, 원내 지침과 함께 판단합니다.',
        },
      },
      ABX_RENAL_STEP,
      {
        tool: 'pkpd_dosing',
        title: {
          zh: 'PK/PD给药',
          en: 'PK/PD dosing',
          es: 'Dosificación PK/PD',
          fr: 'Posologie PK/PD',
          ja: 'PK/PD に基づく投与',
          ko: 'PK/PD 투여',
        },
        why: {
          zh: '时间依赖/浓度依赖/AUC 型抗菌药的 PK/PD 靶值与优化给药策略(延长输注、每日一次等)。',
          en: 'Targets of time-, concentration- and AUC-dependent antibiotics and their strategies (extended infusion, once daily).',
          es: 'Objetivos de los antibióticos dependientes de tiempo, concentración o AUC y sus estrategias (perfusión extendida, dosis única diaria).',
          fr: 'Cibles des antibiotiques temps-, concentration- ou AUC-dépendants et leurs stratégies (perfusion prolongée, dose unique quotidienne).',
          ja: '時間依存性、濃度依存性、AUC 型抗菌薬の目標値と投与法（長時間点滴、1 日 1 回など）。',
          ko: '시간·농도·AUC 의존 항균제의 목표치와 투여 전략(연장 주입, 1일 1회 등).',
        },
      },
      CAP_DISPOSITION_STEP,
    ],
  }),
  defineWorkflow({
    key: 'infection_score',
    title: {
      zh: '发热 / 感染评分',
      en: 'Fever / infection scores',
      es: 'Fiebre / escalas de infección',
      fr: 'Fièvre / scores d’infection',
      ja: '発熱 / 感染症スコア',
      ko: '발열 / 감염 점수',
    },
    lead: '脑膜炎·心内膜炎·咽痛·菌血症',
    guideline: { zh: '感染临床决策规则', en: 'Clinical decision rules in infection' },
    steps: [
      CENTOR_STEP,
      BACTERIAL_MENINGITIS_STEP,
      {
        tool: 'duke_ie',
        title: {
          zh: 'Duke 心内膜炎',
          en: 'Duke endocarditis',
          es: 'Criterios de Duke',
          fr: 'Critères de Duke',
          ja: 'Duke 心内膜炎',
          ko: 'Duke 심내막염',
        },
        why: {
          zh: '按主要/次要标准判定感染性心内膜炎为确诊/可能/排除（改良 Duke / 2023 Duke-ISCVID 临床标准）。',
          en: 'Endocarditis definite, possible or rejected by major and minor criteria (modified Duke, 2023 Duke-ISCVID).',
          es: 'Endocarditis definida, posible o descartada por criterios mayores y menores (Duke modificados, Duke-ISCVID 2023).',
          fr: 'Endocardite certaine, possible ou exclue selon les critères majeurs et mineurs (Duke modifiés, Duke-ISCVID 2023).',
          ja: '大基準と小基準で確診、可能性、否定を判定します（修正 Duke、2023 Duke-ISCVID）。',
          ko: '주 기준과 부 기준으로 확진, 가능, 배제를 판정합니다(수정 Duke, 2023 Duke-ISCVID).',
        },
      },
      {
        tool: 'pitt_bacteremia',
        title: {
          zh: 'Pitt 菌血症',
          en: 'Pitt bacteraemia',
          es: 'Índice de bacteriemia de Pitt',
          fr: 'Score de bactériémie de Pitt',
          ja: 'Pitt 菌血症',
          ko: 'Pitt 균혈증',
        },
        why: {
          zh: 'Pitt 菌血症评分（0–14）评估菌血症/重症感染急性病情严重度与短期死亡风险。',
          en: 'Acute severity and short-term risk of death in bacteraemia or severe infection (0–14).',
          es: 'Gravedad aguda y riesgo de muerte a corto plazo en la bacteriemia o la infección grave (0–14).',
          fr: 'Gravité aiguë et risque de décès à court terme dans la bactériémie ou l’infection sévère (0–14).',
          ja: '菌血症・重症感染症の急性期重症度と短期死亡リスク（0–14）。',
          ko: '균혈증·중증 감염의 급성 중증도와 단기 사망 위험(0–14).',
        },
      },
      {
        tool: 'mascc',
        title: 'MASCC',
        why: {
          zh: '评估化疗后发热性中性粒细胞减少(FN)患者是否为低危（可能门诊口服治疗）。',
          en: 'Whether febrile neutropenia after chemotherapy is low risk, so that oral outpatient treatment may be possible.',
          es: 'Si la neutropenia febril tras quimioterapia es de bajo riesgo y podría tratarse por vía oral de forma ambulatoria.',
          fr: 'Repère la neutropénie fébrile à faible risque après chimiothérapie, pouvant relever d’un traitement oral ambulatoire.',
          ja: '化学療法後の発熱性好中球減少症が低リスク（外来での経口治療の候補）かを評価します。',
          ko: '항암치료 후 발열성 호중구감소증이 저위험(외래 경구 치료 가능)인지 평가합니다.',
        },
      },
    ],
  }),
];
