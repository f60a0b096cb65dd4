/*
 * Sets out one workflow for rheumatology: first the decision on lowering urate in gout, then
 * activity indices for rheumatoid arthritis and ankylosing spondylitis. All its steps are written
 * in place, without shared ones, and `defineWorkflow` turns them into a finished `Workflow` on
 * import. The steps do not feed one another; the doctor opens the one that fits the disease and
 * the values at hand. For rheumatoid arthritis that choice depends on the laboratory: `das28`
 * needs inflammatory markers, the CDAI steps do not.
 */
import { defineWorkflow } from '#/content/workflows/defineWorkflow';
import type { Workflow } from '#/content/workflows/types';

/**
 * Tell the steps apart by `tool`, not by title: 'cdai' and 'cdai_ra' both show the title CDAI and
 * open different keys. The reasons contain numbers that belong to the score and have to agree in
 * all six languages. In `basdai`, six items of 0–10 are combined into a result that is again 0–10,
 * so it is not their sum, which could reach 60; the limit of 4 for active disease applies to the
 * combined value. `gout_ult` promises two results, whether to start treatment and the target
 * urate.
 */
export const RHEUMATOLOGY_WORKFLOWS: readonly Workflow[] = [
  defineWorkflow({
    key: 'rheum',
    title: {
      zh: '风湿免疫',
      en: 'Rheumatology',
      es: 'Reumatología',
      fr: 'Rhumatologie',
      ja: 'リウマチ・膠原病',
      ko: '류마티스 질환',
    },
    lead: '类风湿关节炎·痛风·狼疮·血管炎',
    guideline: { zh: '风湿免疫评分相关要点', en: 'Key points of rheumatology scores' },
    steps: [
      {
        tool: 'gout_ult',
        title: {
          zh: '痛风降尿酸',
          en: 'Urate-lowering in gout',
          es: 'Hipouricemiantes en la gota',
          fr: 'Hypo-uricémiants dans la goutte',
          ja: '痛風の尿酸降下療法',
          ko: '통풍 요산 강하',
        },
        why: {
          zh: '按血尿酸水平与合并情况，判断是否起始降尿酸治疗(ULT)并给出目标尿酸值。',
          en: 'Whether to start urate-lowering therapy, from serum urate and comorbidities, with the target urate.',
          es: 'Si iniciar tratamiento hipouricemiante según uricemia y comorbilidad, con el objetivo de urato.',
          fr: 'Indication d’un hypo-uricémiant selon l’uricémie et les comorbidités, avec l’uricémie cible.',
          ja: '血清尿酸値と併存症から尿酸降下療法の開始を判断し、目標値を示します。',
          ko: '혈청 요산과 동반 질환으로 요산 강하 치료 시작 여부와 목표치를 제시합니다.',
        },
      },
      {
        tool: 'das28',
        title: 'DAS28',
        why: {
          zh: '基于 28 关节计数与炎症指标评估类风湿关节炎疾病活动度。',
          en: 'Activity of rheumatoid arthritis from the 28-joint count and inflammatory markers.',
          es: 'Actividad de la artritis reumatoide por el recuento de 28 articulaciones y los marcadores inflamatorios.',
          fr: 'Activité de la polyarthrite rhumatoïde d’après 28 articulations et les marqueurs de l’inflammation.',
          ja: '28 関節の所見と炎症反応から関節リウマチの活動性を評価します。',
          ko: '28개 관절 수와 염증 지표로 류마티스 관절염의 활성도를 평가합니다.',
        },
      },
      {
        tool: 'cdai',
        title: 'CDAI',
        why: {
          zh: '无需化验、即时可得的类风湿关节炎活动度指数。',
          en: 'Activity index of rheumatoid arthritis that needs no laboratory value and is available at once.',
          es: 'Índice de actividad de la artritis reumatoide, inmediato y sin análisis.',
          fr: 'Indice d’activité de la polyarthrite rhumatoïde, immédiat et sans biologie.',
          ja: '検査なしでその場で得られる関節リウマチの活動性指数です。',
          ko: '검사 없이 바로 얻는 류마티스 관절염 활성도 지수입니다.',
        },
      },
      {
        tool: 'basdai',
        title: 'BASDAI',
        why: {
          zh: 'Bath 强直性脊柱炎疾病活动指数，6 项 0–10 评分综合为 0–10，≥4 提示活动期。',
          en: 'Activity of ankylosing spondylitis: six items of 0–10 combined into 0–10; 4 or more suggests active disease.',
          es: 'Actividad de la espondilitis anquilosante: seis ítems de 0–10 combinados en 0–10; 4 o más sugiere enfermedad activa.',
          fr: 'Activité de la spondylarthrite ankylosante : six items de 0–10 réunis en 0–10 ; 4 ou plus évoque une maladie active.',
          ja: '強直性脊椎炎の活動性。0–10 の 6 項目を 0–10 にまとめ、4 以上は活動期を示唆します。',
          ko: '강직성 척추염 활성도. 0–10의 6개 항목을 0–10으로 종합하며 4 이상이면 활동기를 시사합니다.',
        },
      },
      {
        tool: 'cdai_ra',
        title: 'CDAI',
        why: {
          zh: '无需化验的类风湿关节炎疾病活动度：压痛与肿胀关节数，加患者与医师的总体评估。',
          en: 'Activity of rheumatoid arthritis without tests: tender and swollen joints plus patient and physician global assessments.',
          es: 'Actividad de la artritis reumatoide sin análisis: articulaciones dolorosas y tumefactas y valoración global de paciente y médico.',
          fr: 'Activité de la polyarthrite rhumatoïde sans biologie : articulations douloureuses et gonflées, évaluations globales du patient et du médecin.',
          ja: '圧痛・腫脹関節数と患者・医師の全般評価による、検査不要の関節リウマチ活動性。',
          ko: '압통·종창 관절 수와 환자·의사의 전반적 평가로 구하는, 검사가 필요 없는 류마티스 관절염 활성도.',
        },
      },
    ],
  }),
];
