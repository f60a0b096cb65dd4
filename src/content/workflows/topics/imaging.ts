/*
 * Sets out one workflow for grading imaging findings and deciding what follows from the grade. Its
 * list mixes a ready-made step from `sharedSteps` with steps written in place, and
 * `defineWorkflow` turns both kinds into one finished `Workflow` when the module is first
 * imported. The steps are alternatives for different organs rather than a calculation in stages:
 * none of them takes a result from the one before. The grading itself happens behind the `tool`
 * keys, so the texts here only tell the doctor what goes in and what comes out.
 */
import { defineWorkflow } from '#/content/workflows/defineWorkflow';
import { TIRADS_STEP } from '#/content/workflows/sharedSteps';
import type { Workflow } from '#/content/workflows/types';

/**
 * `TIRADS_STEP` stands first by its place in the array; its wording is edited in `sharedSteps`,
 * where a change also reaches any other workflow that uses it. The reasons repeat rules of the
 * schemes, for example that DWI leads in the peripheral zone and T2 in the transition zone, so
 * they must stay in line with the tool that the step opens. The same holds for the edition named
 * in the `fleischner` step, which appears in all six languages. Spanish and French write the zones
 * as ZP and ZT, not PZ and TZ.
 */
export const IMAGING_WORKFLOWS: readonly Workflow[] = [
  defineWorkflow({
    key: 'imaging_rads',
    title: {
      zh: '影像决策 / RADS',
      en: 'Imaging decisions / RADS',
      es: 'Decisiones de imagen / RADS',
      fr: 'Décisions en imagerie / RADS',
      ja: '画像診断の判断 / RADS',
      ko: '영상 의사결정 / RADS',
    },
    lead: 'LI-RADS·BI-RADS·TI-RADS·PI-RADS·O-RADS·VI-RADS',
    guideline: { zh: 'RADS 影像决策框架', en: 'RADS frameworks for imaging decisions' },
    steps: [
      TIRADS_STEP,
      {
        tool: 'fleischner',
        title: {
          zh: '肺结节随访',
          en: 'Lung nodule follow-up',
          es: 'Seguimiento del nódulo pulmonar',
          fr: 'Suivi du nodule pulmonaire',
          ja: '肺結節の経過観察',
          ko: '폐결절 추적',
        },
        why: {
          zh: '按 Fleischner 2017 指南，依结节类型/数目/大小/危险度给出偶发肺结节的 CT 随访建议。',
          en: 'CT follow-up of an incidental lung nodule by type, number, size and risk (Fleischner 2017).',
          es: 'Seguimiento por TC del nódulo pulmonar incidental según tipo, número, tamaño y riesgo (Fleischner 2017).',
          fr: 'Suivi scanographique d’un nodule fortuit selon le type, le nombre, la taille et le risque (Fleischner 2017).',
          ja: '偶発肺結節の性状、個数、大きさ、リスクに応じた CT 経過観察（Fleischner 2017）。',
          ko: '우연히 발견된 폐결절의 유형, 개수, 크기, 위험도에 따른 CT 추적(Fleischner 2017).',
        },
      },
      {
        tool: 'bi_rads',
        title: 'BI-RADS',
        why: {
          zh: '按 ACR BI-RADS 类别给出恶性概率与标准化处理（补充影像/随访/活检）。',
          en: 'Likelihood of malignancy and standard management for an ACR BI-RADS category (more imaging, follow-up, biopsy).',
          es: 'Probabilidad de malignidad y manejo estándar de cada categoría ACR BI-RADS (más imagen, seguimiento, biopsia).',
          fr: 'Probabilité de malignité et conduite standard selon la catégorie ACR BI-RADS (imagerie complémentaire, suivi, biopsie).',
          ja: 'ACR BI-RADS カテゴリー別の悪性の確率と標準的対応（追加撮影、経過観察、生検）。',
          ko: 'ACR BI-RADS 범주별 악성 확률과 표준 처치(추가 영상, 추적, 생검).',
        },
      },
      {
        tool: 'li_rads',
        title: 'LI-RADS',
        why: {
          zh: '按高危人群、大小与主要征象（APHE/廓清/包膜/阈值生长）计算 LR-3/4/5 并给出处理。',
          en: 'LR-3, LR-4 or LR-5 from risk group, size and major features (APHE, washout, capsule, growth), with management.',
          es: 'LR-3, LR-4 o LR-5 según grupo de riesgo, tamaño y criterios mayores (realce arterial, lavado, cápsula, crecimiento), con su manejo.',
          fr: 'LR-3, LR-4 ou LR-5 selon le terrain, la taille et les critères majeurs (rehaussement artériel, lavage, capsule, croissance), avec la conduite à tenir.',
          ja: '高危険群、大きさ、主要所見（APHE、washout、被膜、閾値以上の増大）から LR-3/4/5 と対応を示します。',
          ko: '고위험군, 크기, 주요 소견(APHE, 씻김, 피막, 역치 성장)으로 LR-3/4/5와 처치를 제시합니다.',
        },
      },
      {
        tool: 'pi_rads',
        title: 'PI-RADS',
        why: {
          zh: '按分区主导序列（PZ 用 DWI、TZ 用 T2）与升级规则计算 PI-RADS 1–5 并给出处理。',
          en: 'PI-RADS 1–5 from the zone’s dominant sequence (DWI in the PZ, T2 in the TZ) and the upgrade rules, with management.',
          es: 'PI-RADS 1–5 según la secuencia dominante (difusión en la ZP, T2 en la ZT) y las reglas de ascenso, con su manejo.',
          fr: 'PI-RADS 1–5 selon la séquence dominante (diffusion en ZP, T2 en ZT) et les règles de surclassement, avec la conduite à tenir.',
          ja: '領域の優位シーケンス（PZ は DWI、TZ は T2）と格上げ規則から PI-RADS 1–5 と対応を示します。',
          ko: '구역별 주도 영상(PZ는 DWI, TZ는 T2)과 상향 규칙으로 PI-RADS 1–5와 처치를 제시합니다.',
        },
      },
    ],
  }),
];
