import { type HubItem, slim } from './hubItem';

/** Makes a knowledge article for tests. It has the kind "article", no date and no readers. `fields` overrides this. */
export const hubItem = (id: number, fields: Partial<HubItem> = {}): HubItem => ({
  ...slim({ id, title: '', kind: 'article' }, 'imaging'),
  ...fields,
});

export const idsOf = (items: readonly { id: number }[] = []) => items.map(({ id }) => id);
