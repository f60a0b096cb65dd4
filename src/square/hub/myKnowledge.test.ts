/*
 * Runs the stored list of contributions through a rename, two additions and a removal, then checks
 * its order and its limit.
 */
import { expect, it } from 'vitest';
import { memory } from '#/platform/testing/storage';
import { forgetMine, rememberMine, renameMine } from './myKnowledge';

it('the app remembers the last 100 articles that the doctor has submitted to the knowledge library, without duplicates', async () => {
  const stored = () => JSON.parse(memory.texts.get('qv.kb.mine.v1')!);
  const entries = Array.from({ length: 100 }, (_, id) => ({ id, title: '旧', agent: 'resp', kind: 'link', at: 1 }));
  // The extra entry is dropped on reading because its id is text, which leaves ids 0 to 99.
  memory.texts.set('qv.kb.mine.v1', JSON.stringify([{ id: '7' }, ...entries]));
  await renameMine(0, '改名');
  await rememberMine({ id: 5, title: '再投', agent: 'resp', kind: 'qa' });
  // This would be the 101st entry, so id 99 falls off the end.
  await rememberMine({ id: 200, title: '新', agent: 'resp', kind: 'qa' });
  await forgetMine(1);
  expect(stored().slice(0, 4)).toMatchObject([
    { id: 200 },
    { id: 5, title: '再投' },
    { id: 0, title: '改名' },
    { id: 2 },
  ]);
  expect(stored().at(-1).id).toBe(98);
});
