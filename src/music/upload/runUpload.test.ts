/*
 * Runs `runUpload` against a scripted page that plays both the site and the storage service, and
 * records the events and the storage requests. `parts` and `completions` are queues: each matching
 * request takes the next answer, and an empty queue means success. The length of the request list
 * therefore shows how often something was retried. The last tests check block planning and song
 * titles directly.
 */
import { expect, test } from 'vitest';
import type { MusicEvent } from '#/music/protocol';
import { musicTitleFrom } from '#/music/trackNames';
import { MUSIC_MAX_BYTES, type PartOutcome, planBlocks } from './direct';
import { runUpload } from './runUpload';

const reply = (status: number, json: unknown = null): PartOutcome => ({ status, json, kind: 'http' });
/**
 * Three equal outcomes use up all tries of one request.
 */
const thrice = (outcome: PartOutcome) => [outcome, outcome, outcome];
const STORED = reply(200, { ctx: 'c' });
const LOST: PartOutcome = { status: 0, json: null, kind: 'error' };

type Script = { size?: number; ticket?: object; parts?: PartOutcome[]; completions?: (number | 'sign-in page')[] };

/** Uploads ten bytes in blocks of four. Every request succeeds unless `Script` says otherwise. */
async function upload({ size = 10, ticket, parts = [], completions = [] }: Script) {
  const events: MusicEvent[] = [];
  const requests: string[] = [];
  await runUpload(new File([new Uint8Array(size)], '晨曲.mp3'), {
    readDuration: async () => null,
    fields: () => ({ title: '', artist: '' }),
    tell: event => events.push(event),
    async postToSite(path) {
      // `ticket` comes last so that a test can override a field. The key is chosen so that its
      // Base64 form contains a plus sign, which must be replaced in the address.
      const json = { token: 't', key: 'k?>', uploadHost: 'HTTPS://up', chunkSize: 4, ...ticket };
      // Only the completion request takes from `completions`, so the token request succeeds in
      // every test.
      const answer = path.endsWith('complete') ? (completions.shift() ?? 200) : 200;
      if (answer === 'sign-in page') return { ok: true, status: 200, json: null };
      return { ok: answer === 200, status: answer, json };
    },
    async postPart(url, request) {
      // Block bodies are binary and are left out, so only mkfile shows a body: the joined
      // contexts.
      const text = 'body' in request && typeof request.body === 'string' ? ` ${request.body}` : '';
      requests.push(url.replace('HTTPS://up', '') + text);
      // The request is already in the list, so the second one gets `c2`.
      return parts.shift() ?? reply(200, { ctx: `c${requests.length}` });
    },
  });
  return { events, requests, notice: events.find(event => event.type === 'notice') };
}

test('a song is uploaded in parts and then added to the music library', async () => {
  // The first try fails with 500 and yields no context, which is why the joined list starts at
  // `c2`. The 404 must not keep the song out of the library.
  const { events, requests } = await upload({ parts: [reply(500)], completions: [404] });
  expect(requests).toEqual(['/mkblk/4', '/mkblk/4', '/mkblk/4', '/mkblk/2', '/mkfile/10/key/az8- c2,c3,c4']);
  expect(events).toMatchObject([
    { type: 'busy', busy: true },
    ...[0.4, 0.8, 1].map(ratio => ({ type: 'progress', ratio })),
    { type: 'held', item: { key: 'k?>', title: '晨曲', artist: 'Nornwick', size: 10 } },
    { type: 'uploaded', track: null },
    { type: 'busy', busy: false },
  ]);
});

test.each([LOST, reply(200, {})])(
  'if the first part of a song cannot be uploaded, the whole song is uploaded in one request: %j',
  async outcome => {
    const { requests, notice } = await upload({ parts: thrice(outcome) });
    expect(requests).toEqual(['/mkblk/4', '/mkblk/4', '/mkblk/4', '/']);
    expect(notice).toBeUndefined();
  },
);

// Each row holds the script, the number of storage requests and the notice. One stored block plus
// three lost tries makes 4 requests, with 4 of 10 bytes sent. Three stored blocks plus three
// failed mkfile tries makes 6, with all 10 bytes sent. In the last row, three block tries and
// three form tries also make 6, but no byte counts as sent.
test.each<[Script, number, RegExp]>([
  [{ size: 0 }, 0, /^请选择音频文件$/],
  [{ size: MUSIC_MAX_BYTES + 1 }, 0, /^音频不能超过 48MB$/],
  [{ ticket: { uploadHost: 'http://up' } }, 0, /^上传地址不是 HTTPS$/],
  [{ parts: [reply(403, { error: 'expired' })] }, 1, /拒绝：expired$/],
  [{ parts: [reply(614)] }, 1, /^上传失败（HTTP 614）$/],
  [{ parts: [STORED, ...thrice(LOST)] }, 4, /^上传连接中断。.+（已发出 4\/10 字节）$/],
  [{ parts: [...thrice(STORED), ...thrice(reply(500))] }, 6, /^上传连接中断。.+10\/10/],
  [{ parts: [...thrice(LOST), ...thrice({ ...LOST, kind: 'timeout' })] }, 6, /^上传超时。.+ 0\/10/],
])('if a song cannot be uploaded, the doctor sees the reason: %j', async (script, sent, text) => {
  const { events, requests, notice } = await upload(script);
  expect(notice).toMatchObject({ text: expect.stringMatching(text), held: false });
  expect(requests).toHaveLength(sent);
  expect(events.at(-1)).toEqual({ type: 'busy', busy: false });
});

test('if an uploaded song cannot be added to the music library, the doctor can retry without a second upload', async () => {
  const { notice } = await upload({ completions: [401] });
  expect(notice).toMatchObject({ text: expect.stringMatching(/401） 文件已经传好/), held: true });
});

test('if a Wi-Fi login page answers instead of the server, the song does not count as added to the music library', async () => {
  // Three answers are queued so that repeated completion requests meet the login page, too.
  const { notice, events } = await upload({ completions: ['sign-in page', 'sign-in page', 'sign-in page'] });
  expect(notice).toMatchObject({ held: true });
  expect(events).not.toContainEqual(expect.objectContaining({ type: 'uploaded' }));
});

test('songs are uploaded in parts of at most 4 MB', () => {
  const MIB = 2 ** 20;
  for (const asked of [undefined, 0, 8 * MIB]) {
    expect(planBlocks(10 * MIB, asked).map(({ size }) => size / MIB)).toEqual([4, 4, 2]);
  }
});

// Tabs and the wide space U+3000 count as white space. Only the last extension is removed from a
// file name, and the result may be empty.
test.each([
  ['  My\tsong\u3000 ', 'a.mp3', 'My song'],
  ['', 'demo.track.mp3', 'demo.track'],
  ['\u0001', '.mp3', ''],
])('a song without a title gets the name of its file: title %j, file %s', (title, filename, expected) => {
  expect(musicTitleFrom(title, filename)).toBe(expected);
});
