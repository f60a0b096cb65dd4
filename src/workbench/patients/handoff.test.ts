import { expect, test } from 'vitest';
import { progressNote, sbarText, wardHandoff } from './handoff';
import { newPatient, type TimelineEvent, type WardTask } from './patient';

const NOW = Date.now();
const wardOf = (pid: string, word: string) => {
  const event = (kind: TimelineEvent['kind']): TimelineEvent => {
    const told = `${kind}-${word}`;
    return { id: told, pid, kind, title: told, text: told, at: NOW };
  };
  const task = (id: string, done: boolean): WardTask => ({ id, pid, text: id, done, doneAt: NOW, at: NOW });
  return {
    patient: newPatient(pid),
    events: [event('note'), event('calc'), event('ask')],
    tasks: [task(`todo-${word}`, false), task(`done-${word}`, true)],
  };
};

test("a patient's handoff and progress note contain no events or to-dos of another patient", () => {
  const ward = [wardOf('p1', '甲'), wardOf('p2', '乙')];
  const patients = ward.map(({ patient }) => patient);
  const events = ward.flatMap(bed => bed.events);
  const tasks = ward.flatMap(bed => bed.tasks);
  const told = (text: string) => new Set(text.match(/(?:note|calc|ask|todo|done)-./g));
  const open = ['ask-甲', 'calc-甲', 'note-甲', 'todo-甲'];

  expect(told(sbarText(patients[0]!, events, tasks, NOW))).toEqual(new Set(open));
  expect(told(progressNote(patients[0]!, events, tasks, NOW))).toEqual(new Set([...open, 'done-甲']));
  const both = wardHandoff({ patients, events, tasks, cases: [], projects: [], activeId: '' }, NOW).split('\n\n');
  expect(both.map(told)).toEqual([new Set(open), new Set(open.map(found => found.replace('甲', '乙')))]);
});
