import { expect, test } from 'vitest';
import { HOUR } from '#/core/time/durations';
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

test('a handoff keeps an urgent result of the morning until the same calculator is used again', () => {
  const result = (ref: string, hoursAgo: number, level?: TimelineEvent['level']): TimelineEvent => {
    const id = `${ref}-${hoursAgo}`;
    return { id, pid: 'p', kind: 'calc', title: id, text: '', at: NOW - hoursAgo * HOUR, ref, level };
  };
  const harmless = [6, 5, 4, 3, 2].map(hoursAgo => result(`harmless${hoursAgo}`, hoursAgo, 'ok'));
  const urgent = result('urgent', 9, 'high');
  const kept = (events: TimelineEvent[]) =>
    sbarText(newPatient('p'), events, [], NOW).match(/(?:urgent|harmless\d)-\d/g);

  expect(kept([urgent, ...harmless])).toEqual(['urgent-9', 'harmless5-5', 'harmless4-4', 'harmless3-3', 'harmless2-2']);
  expect(kept([urgent, ...harmless, result('urgent', 1, 'ok')])).toEqual([
    'harmless5-5',
    'harmless4-4',
    'harmless3-3',
    'harmless2-2',
    'urgent-1',
  ]);
});

test('a handoff mentions the fetal heart rate only for a pregnant woman', () => {
  const handoffOf = (dx: string) => sbarText({ ...newPatient('p', NOW, 'obgyn'), dx }, [], [], NOW);
  expect(handoffOf('孕28周')).toContain('胎心');
  expect(handoffOf('子宫肌瘤')).not.toContain('胎心');
});
