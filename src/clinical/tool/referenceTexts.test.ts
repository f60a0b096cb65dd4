/*
 * Checks how documents are cleaned, stored and fetched again, using storage in memory and a fake
 * network. Both are shared by all the tests here, so they are reset before each one. The number of
 * recorded requests shows whether a text came from storage or was fetched.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { network } from '#/platform/testing/http';
import { memory } from '#/platform/testing/storage';
import { cleanDoc, loadDoc } from './referenceTexts';

const HOUR = 3_600_000;

beforeEach(() => {
  memory.clear();
  network.reset();
});

test("a calculator's description is shown without its title and its list of inputs", () => {
  // Covers edge cases: a carriage return, an attribute in small letters, a second first-level
  // title that goes with the input list around it, a heading with a trailing space, and three
  // blank lines that shrink to one. "Pearls and tips" stays English, because only whole headings
  // are translated.
  const md = [
    '# eGFR\r',
    '- HTML: /linchuang/egfr',
    '- brand: x',
    '- 要点一',
    '## Inputs',
    '- scr',
    '# 不是标题的第二个一级标题',
    '### Formula ',
    '',
    '',
    '',
    '142 × …',
    '## Pearls and tips',
  ].join('\n');
  expect(cleanDoc(md)).toBe('- 要点一\n### 公式\n\n142 × …\n## Pearls and tips');
});

/**
 * Stores a text with a chosen age, so that 71 and 73 hours lie on either side of the 72-hour
 * limit.
 */
function store(key: string, hoursAgo: number) {
  memory.texts.set(`qv.doc.tool.${key}`, JSON.stringify({ at: Date.now() - hoursAgo * HOUR, md: '旧' }));
}

test('the stored description of a calculator is shown at once, and loaded again if it is older than 72 hours', async () => {
  store('fresh', 71);
  expect(await loadDoc('tool', 'fresh')).toBe('旧');

  store('old', 73);
  network.answer = () => ({ body: '# 标题\n新' });
  const shown = vi.fn();
  expect(await loadDoc('tool', 'old', shown)).toBe('新');
  expect(shown).toHaveBeenCalledExactlyOnceWith('旧');
  expect(JSON.parse(memory.texts.get('qv.doc.tool.old') ?? '')).toMatchObject({ md: '新' });
  // Counts both loads above: the fresh text caused no request, the old one caused one.
  expect(network.requests).toHaveLength(1);
});

test("if the new description of a calculator can't be loaded, the stored one is shown and kept", async () => {
  store('missing', 73);
  network.answer = () => ({ status: 404 });
  const shown = vi.fn();
  await expect(loadDoc('tool', 'missing', shown)).rejects.toThrow('暂无说明文档');
  expect(shown).toHaveBeenCalledWith('旧');
  expect(memory.texts.get('qv.doc.tool.missing')).toContain('旧');
});

test("a calculator's stored description is loaded again if it is damaged, but not if it is empty", async () => {
  memory.texts.set('qv.doc.scene.pe', '{"md":');
  network.answer = () => ({ body: '' });
  expect(await loadDoc('scene', 'pe')).toBe('');
  // Finds the empty text that the first call stored, so the number of requests stays at one.
  expect(await loadDoc('scene', 'pe')).toBe('');
  expect(network.requests).toHaveLength(1);
});
