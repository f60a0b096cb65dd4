import type { ArticleBlock } from './articleBlocks';

/** The key is the block's position, behind those of the folds around it: "3", "3.0". A fold's row is its head. */
export type ArticleRow = { key: string; block: ArticleBlock } | { key: 'actions'; block?: undefined };

function flatten(blocks: readonly ArticleBlock[], open: readonly string[], prefix = ''): ArticleRow[] {
  return blocks.flatMap((block, n) => {
    const key = `${prefix}${n}`;
    return [
      { key, block },
      ...(block.t === 'fold' && open.includes(key) ? flatten(block.blocks, open, `${key}.`) : []),
    ];
  });
}

/** The rows of an article with the given folds open. The actions follow its last note on sources, else its end. */
export function articleRows(blocks: readonly ArticleBlock[], open: readonly string[]): ArticleRow[] {
  const rows = flatten(blocks, open);
  if (rows.length === 0) return rows;
  const sources = rows.findLastIndex(
    ({ key, block }) => !key.includes('.') && block?.t === 'note' && block.text.startsWith('来源'),
  );
  rows.splice(sources < 0 ? rows.length : sources + 1, 0, { key: 'actions' });
  return rows;
}
