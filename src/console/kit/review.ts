/*
 * Defines the review states and builds the buttons that move an item between them. A button is
 * left out if the item already has the state it leads to: a pending item gets approve, reject and
 * delete, an approved one gets reject, reopen and delete.
 */
import { availableActions, type ConsoleAction } from './action';

const REJECTION_NOTE = { title: '拒绝原因', placeholder: '选填' };

export const REVIEW_STATES = [
  { key: 'pending', label: '待审核' },
  { key: 'approved', label: '已通过' },
  { key: 'rejected', label: '已拒绝' },
];

/**
 * Returns the review actions for an item. Built-in items have none. `deletionText` is the warning before a deletion.
 */
export function reviewActions(
  { sourceType, status }: { sourceType: string; status: string },
  post: (action: string, fields?: object) => Promise<unknown>,
  deletionText: string,
): ConsoleAction[] {
  const isBuiltIn = sourceType === 'seed';
  if (isBuiltIn) return [];
  return availableActions(
    status !== 'approved' && { label: '通过', send: () => post('approve') },
    status !== 'rejected' && {
      label: '拒绝',
      kind: 'danger',
      ask: REJECTION_NOTE,
      // The note is optional: `needed` isn't set, so an empty answer still sends the rejection.
      send: note => post('reject', { note }),
    },
    status !== 'pending' && { label: '退回待审', kind: 'ghost', send: () => post('reopen') },
    { label: '删除', kind: 'ghost', confirm: { message: deletionText }, send: () => post('delete') },
  );
}
