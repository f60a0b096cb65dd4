import { Txt } from '#/core/controls';
import { mentionsTime } from '#/workbench/patients/valueTimes';

type ToDo = { text: string; done: boolean; due?: number };

/** Stands where other to-dos have their time: one that only tells it in its words never rings. */
export const NoReminder = ({ task: { text, done, due } }: { task: ToDo }) =>
  !done && due === undefined && mentionsTime(text) ? <Txt kind="caption">未设提醒</Txt> : null;
