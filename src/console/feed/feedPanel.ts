/*
 * Loads one page of feed articles with the feed's sources, prepares their texts and builds the
 * actions on them. The screen passes the loaded records back to `entryTexts`, `entryActions` and
 * `toggleSourceAction`. Loading reads with a GET, and the actions post to the same path with the
 * name of the action in the body.
 */
import { availableActions, type ConsoleAction } from '#/console/kit/action';
import { pageCount, requireReplyBody } from '#/console/kit/replies';
import { switchLabel, timeText } from '#/console/kit/texts';
import { adminApi } from '#/core/server/adminApi';
import { asFlag, asNumber, asText, listOf, maybeTextOrNumber, recordOf } from '#/core/state/json';
import { joinWithDots } from '#/core/text/joinTexts';
import { encodeUrlPart } from '#/core/text/wellFormed';

const PATH = '/api/admin/orbisca';
/**
 * Not sent with the request. It must equal the number of articles the server puts on a page, or
 * the pager shows the wrong number of pages.
 */
const PAGE_SIZE = 20;

/**
 * A track without an entry is shown under its raw name.
 */
const TRACK_LABELS = new Map([
  ['industry', '业界'],
  ['research', '科研'],
]);

const readSource = recordOf({ code: asText, id: asText, name: asText, enabled: asFlag });

const readEntry = recordOf(
  {
    id: maybeTextOrNumber,
    title_zh: asText,
    title: asText,
    title_en: asText,
    track: asText,
    source_name: asText,
    source_code: asText,
    fetched_at: asText,
    created_at: asText,
    spec_tags: listOf(recordOf({ label: asText, spec: asText })),
  },
  ['id'],
);

type OrbiscaSource = NonNullable<ReturnType<typeof readSource>>;
export type OrbiscaPanelItem = NonNullable<ReturnType<typeof readEntry>>;

export async function loadPanel({ status, page }: { status: string; page: number }) {
  const reply = requireReplyBody(await adminApi.get(`${PATH}?op=panel&status=${encodeUrlPart(status)}&page=${page}`));
  return {
    items: listOf(readEntry)(reply.items),
    sources: listOf(readSource)(reply.sources),
    pages: pageCount(asNumber(reply.total), PAGE_SIZE),
  };
}

/**
 * The original title appears only beside a different Chinese one. With `title_zh` "A" and
 * `title_en` "B", the title is "A" and the original "B"; without `title_zh` the original stays
 * empty.
 */
export function entryTexts(entry: OrbiscaPanelItem) {
  const { title_zh, title, title_en, track, spec_tags } = entry;
  // "_none" is a marker, not a subject, so it is dropped. An article tagged only with it shows
  // 未打标, while one with an empty tag list gets no tag line at all.
  const tags = spec_tags.map(({ label, spec }) => label || spec).filter(tag => tag && tag !== '_none');
  return {
    title: title_zh || title || title_en,
    original: title_zh && title_zh !== title_en ? title_en : '',
    facts: joinWithDots(
      TRACK_LABELS.get(track) ?? track,
      entry.source_name || entry.source_code,
      timeText(entry.fetched_at || entry.created_at),
    ),
    tags: spec_tags.length > 0 ? `学科 ${tags.join('、') || '未打标'}` : '',
  };
}

export const FETCH_NOW: ConsoleAction = {
  label: '立即抓取一次',
  confirm: { message: '立即抓取一次Orbisca订阅源？' },
  send: () => adminApi.post(PATH, { action: 'ingest' }),
};

export const toggleSourceAction = ({ code, enabled }: OrbiscaSource): ConsoleAction => ({
  label: switchLabel(enabled),
  kind: 'ghost',
  // Identifies the source by `code`, not `id`, and sends the wanted state instead of a flip.
  send: () => adminApi.post(PATH, { action: 'toggleSource', code, enabled: !enabled }),
});

/** Returns the buttons for a feed article, such as "reject". `listStatus` is the status chosen above the list. */
export function entryActions({ id }: OrbiscaPanelItem, listStatus: string): ConsoleAction[] {
  const post = (action: string, fields?: object) => adminApi.post(PATH, { action, id, ...fields });
  // Refusing a pending article and taking down a published one are the same "reject" request. Only
  // the label and the question differ.
  const rejectAction = (label: string, message: string): ConsoleAction => ({
    label,
    kind: 'danger',
    confirm: { message },
    send: () => post('reject'),
  });
  // A pending article can be approved or rejected, a published one taken down or reopened, and a
  // rejected one approved or reopened. The two tag actions are offered in each case.
  return availableActions(
    listStatus !== 'published' && { label: '通过', send: () => post('approve') },
    listStatus === 'pending' && rejectAction('拒绝', '拒绝后公网不再展示。'),
    listStatus === 'published' && rejectAction('下架', '下架后公网不再展示。'),
    listStatus !== 'pending' && { label: '退回待审', kind: 'ghost', send: () => post('reopen') },
    {
      label: '改学科',
      kind: 'ghost',
      ask: { title: '学科标签', placeholder: '用逗号分开' },
      // Splits at runs of commas, full-width commas and spaces, then drops empty parts: "a, b，"
      // gives ["a", "b"]. An empty answer sends an empty list.
      send: answer => post('setTags', { tags: answer.split(/[,，\s]+/).filter(Boolean) }),
    },
    { label: '自动重打', kind: 'ghost', send: () => post('retag') },
  );
}
