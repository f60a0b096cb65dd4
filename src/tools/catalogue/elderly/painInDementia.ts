/*
 * Scores observed pain behaviour in people who cannot report pain themselves, and exports the
 * scale as a one-item list. Each of five selects adds 0, 1 or 2 points; `pointScore` sums them,
 * and the band found for the sum sets the level and the cue.
 */
import { scored, select } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

/**
 * The 1–3 and 4–6 bands share the warn level, so just the cue text tells them apart: 3 reads as
 * mild and 6 as moderate. One point in each domain with 2 for the face makes 6; raising body
 * language to 2 as well makes 7, the start of high. The last band is reached by a total of 0
 * alone, since no answer is negative.
 */
const painad = pointScore({
  key: 'painad',
  name: 'PAINAD（晚期痴呆疼痛观察）',
  short: 'PAINAD',
  icon: '🧓',
  category: '老年',
  desc: '五维观察量表（0–10），用于无法自评的晚期痴呆患者疼痛相关行为。',
  inputs: [
    select(
      'breathing',
      'Breathing',
      scored(
        'Normal (0)',
        'Occasional labored / short hyperventilation (1)',
        'Noisy labored / long hyperventilation / Cheyne-Stokes (2)',
      ),
    ),
    select(
      'vocal',
      'Negative vocalization',
      scored(
        'None (0)',
        'Occasional moan/groan / low speech (1)',
        'Repeated troubled calling out / loud moaning / crying (2)',
      ),
    ),
    select(
      'face',
      'Facial expression',
      scored('Smiling / inexpressive (0)', 'Sad / frightened / frown (1)', 'Facial grimacing (2)'),
    ),
    select(
      'body',
      'Body language',
      scored(
        'Relaxed (0)',
        'Tense / pacing / fidgeting (1)',
        'Rigid / fists clenched / knees pulled up / striking / pulling (2)',
      ),
    ),
    select(
      'console',
      'Consolability',
      scored(
        'No need to console (0)',
        'Distracted / reassured by voice/touch (1)',
        'Unable to console, distract, or reassure (2)',
      ),
    ),
  ],
  missing: 'Score all five PAINAD domains.',
  primary: 'PAINAD',
  value: String,
  unit: '/10',
  bands: [
    { from: 7, level: 'high', text: '7–10 — severe behaviors; prompt analgesia + workup' },
    { from: 4, level: 'warn', text: '4–6 — moderate; consider analgesia trial' },
    { from: 1, level: 'warn', text: '1–3 — mild pain behaviors; nonpharmacologic first' },
    { from: -Infinity, level: 'ok', text: '0 — no observed pain behaviors' },
  ],
  lines: (_, { text }) => [line('Cue', text)],
  interpret:
    'Breathing, negative vocalisation, facial expression, body language and consolability are rated 0–2 each (total 0–10). Higher totals suggest more pain-related distress in advanced dementia. Always exclude delirium, hunger and positioning. The score alone is not an opioid protocol.',
  note: `PAINAD pain assessment in advanced dementia (Warden). ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
});

export const PAIN_IN_DEMENTIA: readonly ClinicalTool[] = [painad];
