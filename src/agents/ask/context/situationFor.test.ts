/*
 * Checks whom `situationFor` takes a question to be about when the current patient is 76 years old
 * and a second one lies in bed 15. Each row combines a wording, its origin and the doctor's
 * choices.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import type { About } from '#/agents/ask/useAsking';
import { getAgent } from '#/agents/registry/registry';
import { workbench } from '#/workbench/document/workbench';
import { newPatient } from '#/workbench/patients/patient';
import { situationFor } from './situationFor';

vi.mock('#/platform/foreground', () => ({ foreground: { subscribe: () => () => {} } }));

const patients = [
  { ...newPatient('p1'), alias: '12床王建国', age: '76' },
  { ...newPatient('p2'), alias: '15床' },
];

beforeEach(() => workbench.document.change(doc => ({ ...doc, patients, activeId: 'p1' })));

type Case = [
  question: string,
  origin: Parameters<typeof situationFor>[3],
  chosen: { apart?: number; insisted?: boolean },
  about: About | undefined,
];

// A 5-year-old can't be the current patient, so the question stands alone unless the doctor
// insists. Insisting doesn't help if the question names bed 15 or is ready-made.
it.each<Case>([
  ['能出院吗', 'typed', {}, undefined],
  ['5 岁，惊厥', 'typed', {}, 'alone'],
  ['5 岁，惊厥', 'typed', { insisted: true }, undefined],
  ['15床血钾 6.5', 'typed', { insisted: true }, 'alone'],
  ['那 12床呢', 'typed', { apart: 1 }, 'ticked'],
  ['那 12床呢', 'elsewhere', { apart: 1 }, undefined],
  ['5 岁惊厥怎么处理', 'readyMade', { insisted: true }, 'alone'],
  ['【工作流·与旧片对比】\n本次检查：5 岁，胸片', 'elsewhere', {}, undefined],
])('"%s", %s for %j, turns out to be about: %s', (question, origin, { apart, insisted }, about) => {
  const ticks = { attach: true, withPatient: !apart, apart };
  const found = situationFor(getAgent('imaging')!, question, { ticks, ticked: true, insisted }, origin);
  expect(found.about).toBe(about);
  // A detected subject overrides the tick: "ticked" clears `apart: 1`. Without one, the doctor's
  // own choice must survive.
  expect(Boolean(found.situation.apart)).toBe(about ? about === 'alone' : Boolean(apart));
});
