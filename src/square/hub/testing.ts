import { type HubItem, slim } from './hubItem';

/** An undated imaging article without views, but for the given fields. */
export const hubItem = (id: number, fields: Partial<HubItem> = {}): HubItem => ({
  ...slim({ id, title: '', kind: 'article' }, 'imaging'),
  ...fields,
});

export const idsOf = (items: readonly { id: number }[] = []) => items.map(({ id }) => id);
