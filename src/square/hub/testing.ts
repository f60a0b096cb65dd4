import { type HubItem, slim } from './hubItem';

/** Makes a knowledge item for tests: an article without a date, which nobody has read. `fields` overrides this. */
export const hubItem = (id: number, fields: Partial<HubItem> = {}): HubItem => ({
  ...slim({ id, title: '', kind: 'article' }, 'imaging'),
  ...fields,
});

export const idsOf = (items: readonly { id: number }[] = []) => items.map(({ id }) => id);
