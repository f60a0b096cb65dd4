import { Txt } from '#/core/controls';
import { mentionsTime } from '#/workbench/patients/valueTimes';

type ToDo = { text: string; done: boolean; due?: number };

/** Says that a to-do has no reminder, if its text mentions a time: the doctor might expect the phone to ring then. */
export const NoReminder = ({ task: { text, done, due } }: { task: ToDo }) =>
  !done && due === undefined && mentionsTime(text) ? <Txt kind="caption">未设提醒</Txt> : null;
