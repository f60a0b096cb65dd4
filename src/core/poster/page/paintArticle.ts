import { ARTICLE, articleBlocks, visibleText } from './article';
import type { Site } from './compose';
import { drawPoster } from './draw';

/** For each agent, a word in the paths of its pages, and the agent's name. */
const AGENT_NAMES = [
  ['jizhen', '急诊重症智能体'],
  ['yingxiang', '影像医生智能体'],
  ['xinnei', '心内科智能体'],
  ['huxi', '呼吸科智能体'],
  ['neifenmi', '内分泌科智能体'],
  ['fuchan', '妇产科智能体'],
  ['erke', '儿科智能体'],
  ['shenjing', '神经科智能体'],
] as const;

const MAX_PICTURES = 12;
const PICTURE_TIMEOUT_MS = 8000;

function loadPicture(src: string): Promise<HTMLImageElement> {
  return new Promise(resolve => {
    const picture = new Image();
    const finish = () => resolve(picture);
    // With this setting, a picture is left out if its site forbids the use. Otherwise the whole drawing would fail.
    picture.crossOrigin = 'anonymous';
    picture.onload = finish;
    picture.onerror = finish;
    setTimeout(finish, PICTURE_TIMEOUT_MS);
    picture.src = new URL(src, document.baseURI).href;
  });
}

async function loadPictures(addresses: readonly string[]): Promise<Map<string, HTMLImageElement>> {
  const loaded = await Promise.all(
    addresses.map(async src => [src, await loadPicture(src).catch(() => null)] as const),
  );
  return new Map(loaded.flatMap(([src, picture]) => (picture?.naturalWidth ? [[src, picture] as const] : [])));
}

/** Draws an article as a tall picture for sharing. Returns the data URL of a JPEG. */
export async function paintArticle(article: Element, site: Site): Promise<string> {
  const blocks = articleBlocks(article);
  const pictures = await loadPictures(
    blocks.flatMap(block => (block.t === 'img' ? block.src : [])).slice(0, MAX_PICTURES),
  );
  const payload = {
    title: visibleText(article.querySelector('h1')),
    source: visibleText(article.querySelector('.agd-src')),
    brand: AGENT_NAMES.find(([word]) => location.pathname.includes(word))?.[1],
    url: location.href.replace(/[?#].*$/, ''),
    blocks,
  };
  try {
    return drawPoster(payload, site, pictures);
  } catch {
    const noPictures = new Map();
    return drawPoster(payload, site, noPictures);
  }
}

/** Draws the page's first article as a picture, and returns the picture's data URL. */
export async function paintPage(site: Site): Promise<string> {
  const article = document.querySelector(ARTICLE);
  if (!article) throw new Error('no-article');
  return paintArticle(article, site);
}
