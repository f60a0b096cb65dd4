import { type HubItem, slim } from './hubItem';

/** Makes an item for tests: an undated imaging article without views. `fields` overrides its fields. */
export const hubItem = (id: number, fields: Partial<HubItem> = {}): HubItem => ({
  ...slim({ id, title: '', kind: 'article' }, 'imaging'),
  ...fields,
});

export const idsOf = (items: readonly { id: number }[] = []) => items.map(({ id }) => id);
