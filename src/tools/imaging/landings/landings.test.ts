/*
 * Checks the website's landing pages across both families of tools, imaging and bone-and-joint
 * measurements, together with the separate O-RADS page. The tests go through the public functions,
 * so they cover the texts, the choice of language and the citations at once. They catch a tool
 * without a page, which the code itself would pass over silently.
 */
import { expect, test } from 'vitest';
import { IMAGING_TOOL_KEYS_2026 } from '#/tools/imaging/imagingToolDefs';
import { imagingLandings, oradsLanding } from './imagingLandings';
import { mskLandings } from './mskLandings';

/**
 * The O-RADS page is added by hand, because it has its own function and isn't part of the records
 * that the other two return.
 */
const pages = (lang?: string) => [
  oradsLanding(lang),
  ...Object.values({ ...imagingLandings(lang), ...mskLandings(lang) }),
];

test('every imaging tool has a page on the website, and the English pages contain no Chinese', () => {
  // Compares the order as well as the keys. A tool whose text is missing or filed under another
  // key is left out by imagingLandings() and fails here.
  expect(Object.keys(imagingLandings())).toEqual(IMAGING_TOOL_KEYS_2026);
  // "fr" is neither of the two languages written here. Such a code must give the full page, with
  // method and caveats.
  for (const page of pages('fr'))
    expect([page.keypoints.length, !!page.method, !!page.caveats]).toEqual([4, true, true]);
  for (const page of pages('en')) {
    // Object.keys follows the order of insertion, so this fixes the order of the properties too,
    // and it proves that no Chinese-only section reaches an English page.
    expect(Object.keys(page)).toEqual(['lead', 'use', 'formula', 'keypoints', 'refs']);
    // Serializing the page searches nested texts as well, including the key points and citations.
    expect(JSON.stringify(page)).not.toMatch(/[\u4e00-\u9fff]/);
  }
});

test("the website's English pages cite each paper in a short form: authors, journal and link", () => {
  const [zh, en] = ['zh', 'en'].map(lang => imagingLandings(lang).psa_density?.refs ?? []);
  // The page lists three sources, one of them marked `chineseOnly`, which leaves two in English.
  expect([zh?.length, en?.length]).toEqual([3, 2]);
  // The title is gone, but the link equals the Chinese one. The first entry is compared, so the
  // order of the sources matters.
  expect(en?.[0]).toEqual({ cite: 'Turkbey B, et al. Eur Urol 2019;76:340–351.', url: zh?.[0]?.url });
});

test("the website's page about measuring a curved spine explains which X-ray to take and what the angle means", () => {
  const page = mskLandings().cobb_scoliosis;
  // The first line of the formula is the first table row, written as item, space, range,
  // full-width colon and meaning.
  expect(page?.formula.split('\n')[0]).toBe('Cobb 角 <10°：脊柱不对称，不诊断侧弯');
  // The first key point is the first sentence of the method, with its closing mark kept.
  expect(page?.keypoints[0]).toBe('站立位全脊柱后前位片。');
});
