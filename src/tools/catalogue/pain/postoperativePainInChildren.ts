/*
 * Adds up six observed behaviours after surgery in a child and reports the total without grading
 * it. The question list is a shared constant: it draws the form, decides whether the form is
 * complete and supplies the points for the sum.
 */
import { scoredAnswers, select } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { allAnswered, sumPoints } from '#/tools/kit/read';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

/**
 * The lowest answer is not 0 everywhere: crying, torso, touch and legs start at 1. The total
 * therefore runs from 1 + 0 + 0 + 1 + 1 + 1 = 4 to 3 + 2 + 2 + 2 + 2 + 2 = 13. The "/13", the
 * "4–13" and the "six" in the texts below are fixed and must follow any change to this list.
 */
const CHEOPS_BEHAVIOURS = [
  select('cry', 'Cry', scoredAnswers('No cry (1)', 'Moaning / crying (2)', 'Scream (3)')),
  select('facial', 'Facial', scoredAnswers('Smiling (0)', 'Composed (1)', 'Grimace (2)')),
  select(
    'verbal',
    'Child verbal',
    scoredAnswers('Positive (0)', 'None / other non-pain (1)', 'Pain complaints (± other) (2)'),
  ),
  select('torso', 'Torso', scoredAnswers('Neutral (1)', 'Shifting / tense / upright / restrained (2)')),
  select('touch', 'Touch', scoredAnswers('Not touching wound (1)', 'Reach / touch / grab / restrained (2)')),
  select('legs', 'Legs', scoredAnswers('Neutral (1)', 'Squirming / drawn up / standing / restrained (2)')),
];

const cheops: ClinicalTool = {
  key: 'cheops',
  name: 'CHEOPS（儿童东部安大略医院疼痛量表）',
  short: 'CHEOPS',
  icon: '🧒',
  category: '儿科',
  desc: '术后儿童行为疼痛量表（哭、面、语、躯干、触、腿）；总分常见约 4–13。',
  inputs: CHEOPS_BEHAVIOURS,
  // No band is looked up: the level is 'info' for a total of 4 as for 13, in line with the text
  // saying that no treatment threshold is given.
  compute(v) {
    // Must come before the sum, since a partial total would look like a milder score.
    if (!allAnswered(CHEOPS_BEHAVIOURS, v)) return { error: 'Select all six CHEOPS behaviors.' };

    return {
      primary: { label: 'CHEOPS', value: String(sumPoints(CHEOPS_BEHAVIOURS, v)), unit: '/13' },
      level: 'info',
      lines: [line('范围', '4–13')],
      interpret:
        '六项术后行为计分相加，范围 4–13 分。原文未给出治疗阈值；请按本院疼痛评估流程，并结合照护者的描述解读。',
    };
  },
  note: `CHEOPS postoperative pediatric pain scale. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

export const POSTOPERATIVE_PAIN_IN_CHILDREN: readonly ClinicalTool[] = [cheops];
