import type { ArticleBlock } from './articleBlocks';

/** The key is the position of the block: "3" for the fourth block, "3.0" for the first block folded into it. */
export type ArticleRow = { key: string; block: ArticleBlock } | { key: 'actions'; block?: undefined };

function flatten(blocks: readonly ArticleBlock[], open: readonly string[], prefix = ''): ArticleRow[] {
  return blocks.flatMap((block, index) => {
    const key = `${prefix}${index}`;
    const isOpenFold = block.t === 'fold' && open.includes(key);
    return [{ key, block }, ...(isOpenFold ? flatten(block.blocks, open, `${key}.`) : [])];
  });
}

/** Lists an article's rows. Buttons such as "edit" come after the last note about sources (来源), or else at the end. */
export function articleRows(blocks: readonly ArticleBlock[], open: readonly string[]): ArticleRow[] {
  const rows = flatten(blocks, open);
  if (rows.length === 0) return rows;
  const lastSourceNote = rows.findLastIndex(({ key, block }) => {
    const isInsideFold = key.includes('.');
    return !isInsideFold && block?.t === 'note' && block.text.startsWith('来源');
  });
  const actionsIndex = lastSourceNote < 0 ? rows.length : lastSourceNote + 1;
  rows.splice(actionsIndex, 0, { key: 'actions' });
  return rows;
}
