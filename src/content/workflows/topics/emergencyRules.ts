/*
 * Provides a single workflow of bedside rules that help decide whether an injured or acutely ill
 * patient needs imaging. Most steps are inline literals, and the Ottawa subarachnoid haemorrhage
 * rule is the one imported constant, placed between the ankle rule and the children's head injury
 * rule. The export is still an array although it holds one element, which gives it the same type
 * as the other topic modules and lets another workflow be added without changing how it is
 * consumed.
 */
import { defineWorkflow } from '#/content/workflows/defineWorkflow';
import { OTTAWA_SAH_STEP } from '#/content/workflows/sharedSteps';
import type { Workflow } from '#/content/workflows/types';

/**
 * Entry conditions are part of the wording, because a decision rule says nothing reliable about
 * patients outside the group it was made for. The two head injury rules overlap without matching:
 * GCS 13 fits the Canadian text (13–15) but not PECARN (14–15), while GCS 14 fits both ranges.
 * PECARN also splits at two years, and the ≥ sign puts a child of exactly 2 in the older set.
 * NEXUS asks the reverse question, whether injury can be excluded without imaging, so its sentence
 * must not be reworded to match the others, which ask whether imaging is needed.
 */
export const EMERGENCY_RULES_WORKFLOWS: readonly Workflow[] = [
  defineWorkflow({
    key: 'ed_rules',
    title: {
      zh: '急诊决策规则',
      en: 'Emergency decision rules',
      es: 'Reglas de decisión en urgencias',
      fr: 'Règles de décision aux urgences',
      ja: '救急の臨床決定ルール',
      ko: '응급 임상 결정 규칙',
    },
    lead: '影像·颈椎·晕厥·结石等临床决策规则',
    guideline: { zh: '急诊临床决策规则', en: 'Clinical decision rules in emergency care' },
    steps: [
      {
        tool: 'canadian_ct_head',
        title: {
          zh: '头部CT规则',
          en: 'CT head rule',
          es: 'Regla de TC craneal',
          fr: 'Règle du scanner cérébral',
          ja: '頭部 CT ルール',
          ko: '두부 CT 규칙',
        },
        why: {
          zh: '轻型颅脑损伤(GCS 13–15)是否需头部 CT 的决策规则。',
          en: 'Whether a minor head injury (GCS 13–15) needs a head CT.',
          es: 'Si un traumatismo craneal leve (GCS 13–15) necesita TC craneal.',
          fr: 'Indique si un traumatisme crânien léger (GCS 13–15) nécessite un scanner.',
          ja: '軽症頭部外傷（GCS 13–15）に頭部 CT が必要かを判断します。',
          ko: '경증 두부 손상(GCS 13–15)에 두부 CT가 필요한지 판단합니다.',
        },
      },
      {
        tool: 'nexus_cspine',
        title: {
          zh: 'NEXUS颈椎',
          en: 'NEXUS C-spine',
          es: 'NEXUS cervical',
          fr: 'NEXUS rachis cervical',
          ja: 'NEXUS 頸椎',
          ko: 'NEXUS 경추',
        },
        why: {
          zh: '钝性创伤患者能否在不影像的情况下临床排除颈椎损伤。',
          en: 'Whether a cervical-spine injury after blunt trauma can be excluded clinically, without imaging.',
          es: 'Si tras un traumatismo cerrado puede descartarse clínicamente la lesión cervical, sin imagen.',
          fr: 'Indique si une lésion cervicale peut être exclue cliniquement, sans imagerie, après un traumatisme fermé.',
          ja: '鈍的外傷で画像検査なしに頸椎損傷を臨床的に除外できるかを判断します。',
          ko: '둔상 환자에서 영상 없이 경추 손상을 임상적으로 배제할 수 있는지 판단합니다.',
        },
      },
      {
        tool: 'ottawa_ankle',
        title: {
          zh: '渥太华踝',
          en: 'Ottawa ankle',
          es: 'Regla de Ottawa (tobillo)',
          fr: 'Règle d’Ottawa (cheville)',
          ja: 'オタワ足関節',
          ko: '오타와 발목',
        },
        why: {
          zh: '踝部损伤是否需要踝关节 X 线的决策规则。',
          en: 'Whether an ankle injury needs radiographs.',
          es: 'Si una lesión de tobillo necesita radiografías.',
          fr: 'Indique si un traumatisme de la cheville nécessite des radiographies.',
          ja: '足関節の外傷に X 線撮影が必要かを判断します。',
          ko: '발목 손상에 X선 촬영이 필요한지 판단합니다.',
        },
      },
      OTTAWA_SAH_STEP,
      {
        tool: 'pecarn',
        title: 'PECARN',
        why: {
          zh: '≤18 岁轻型头部外伤（GCS 14–15）是否需头颅 CT 的决策规则，分 <2 岁与 ≥2 岁两套，降低不必要 CT。',
          en: 'Head CT after minor head trauma (GCS 14–15) up to 18 years, with separate rules under and from 2 years.',
          es: 'TC tras traumatismo craneal leve (GCS 14–15) hasta los 18 años, con reglas distintas para menores de 2 años y a partir de esa edad.',
          fr: 'Scanner après traumatisme crânien léger (GCS 14–15) jusqu’à 18 ans, avec des règles distinctes avant et à partir de 2 ans.',
          ja: '18 歳以下の軽症頭部外傷（GCS 14–15）の CT 適応。2 歳未満と 2 歳以上で基準が異なります。',
          ko: '18세 이하 경증 두부 외상(GCS 14–15)의 CT 적응. 2세 미만과 2세 이상의 기준이 다릅니다.',
        },
      },
    ],
  }),
];
