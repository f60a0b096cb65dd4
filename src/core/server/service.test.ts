/*
 * Runs the request helpers, the two API objects and the picture upload against a fake network. A
 * test sets `network.answer`, makes a call, and then checks either the result or what
 * `network.requests` has recorded. The reset before each test matters because several tests
 * compare the whole list of recorded requests. Failures are compared as plain message and status
 * pairs, where status 0 stands for a failure without a usable reply from the service.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { mediaUrl } from '#/core/site/addresses';
import { files } from '#/platform/testing/files';
import { type Answer, network } from '#/platform/testing/http';
import { adminApi } from './adminApi';
import { api } from './api';
import { type ApiError, request } from './request';
import { guessMime, uploadImage } from './uploadImage';

beforeEach(() => network.reset());

/**
 * Gives the same reply to every request until the next call replaces it. Replacing it keeps the
 * requests recorded so far. Without `init` the reply counts as a success.
 */
const answer = (body: unknown, init: Omit<Answer, 'body'> = {}) => {
  network.answer = () => ({ body, ...init });
};
/**
 * Turns a rejection into a plain object that `toEqual` can compare. A call that succeeds gives
 * null, so an unexpected success fails the comparison instead of passing unnoticed.
 */
const failureOf = (call: Promise<unknown>) =>
  call.then(
    () => null,
    ({ message, status }: ApiError) => ({ message, status }),
  );

test('if a request fails, the doctor sees a message', async () => {
  // The HTML check in `request` applies only to good statuses. This page therefore keeps its
  // status 502 and, having no JSON `error`, gets the general message.
  answer('<h1>Bad gateway</h1>', { status: 502 });
  expect(await failureOf(request('/api/x'))).toEqual({ message: '请求失败（502）', status: 502 });
  answer('{"error":"请先登录"}', { status: 401 });
  expect(await failureOf(request('/api/x'))).toEqual({ message: '请先登录', status: 401 });
  // An error thrown by the network itself never reaches the caller: `fetchReply` replaces it with
  // the offline text and status 0.
  network.answer = () => {
    throw new TypeError('Network request failed');
  };
  expect(await failureOf(request('/api/x'))).toEqual({ message: '网络不可用，请检查连接后重试', status: 0 });
  // An empty body with a good status is not a failure. It gives null.
  answer('');
  expect(await request('/api/x')).toBeNull();
});

test.each([
  ['sign-in', () => api.login('13800000001', 'x')],
  ['document', () => api.toolMd('egfr')],
])('a request fails after 20 seconds if the server does not answer: %s', async (_, ask) => {
  // The fake clock must be in place before the call, or the timeout would be set on the real one.
  vi.useFakeTimers();
  network.answer = () => new Promise(() => {});
  // The handlers are attached before the clock moves, so the rejection is already handled when the
  // timeout fires.
  const failure = failureOf(ask());
  await vi.advanceTimersByTimeAsync(20_000);
  expect(await failure).toMatchObject({ status: 0 });
  vi.useRealTimers();
});

test.each([
  ['signed-in doctor', () => api.me()],
  ['sign-out', () => api.logout()],
  ['document', () => api.toolMd('egfr')],
  ['music library', () => request('/api/doctor/music')],
  ['reply to a post', () => api.reply(1, { content: '同意', isAnon: false, parentId: null })],
  ['repost', () => api.repost(1, '', false)],
  ['change in the staff console', () => adminApi.post('/api/admin/x')],
  ['deletion in the staff console', () => adminApi.del('/api/admin/x')],
])("a request fails if the hospital's network answers with its own sign-in page: %s", async (_, ask) => {
  // The status is good here, so only the leading "<" shows that the reply did not come from the
  // service.
  answer('<html>请先登录院内网络</html>');
  expect(await failureOf(ask())).toMatchObject({ status: 0 });
});

test('when the app loads posts, it sends only the filters that the doctor has set', async () => {
  answer('{}');
  // The type "all" and the offset 0 mean no filter, so neither appears in the first address.
  await api.posts({ type: 'all', offset: 0 });
  await api.posts({ mine: true, type: 'share', anchorType: 'tool', anchorKey: 'a&b', offset: 20, limit: 20 });
  // Slashes and question marks in an id are encoded, so the id stays one part of the path.
  await api.like('7/../8?x');
  expect(network.requests.map(({ url }) => url)).toEqual([
    '/api/posts',
    '/api/posts?mine=1&type=share&anchorType=tool&anchorKey=a%26b&offset=20&limit=20',
    '/api/posts/7%2F..%2F8%3Fx/like',
  ]);
  expect(mediaUrl('a/b c')).toBe('/api/square/media?key=a%2Fb%20c');
  // A lone surrogate would make `encodeURIComponent` throw. It becomes U+FFFD, which is EF BF BD
  // in UTF-8.
  expect(mediaUrl('a\ud800.png')).toBe('/api/square/media?key=a%EF%BF%BD.png');
});

test('a large photo is uploaded in parts of 4 MB, without its file name and the place where it was taken', async () => {
  // Both parts get this reply. It has no `url`, `mime` or `size`, so the result below shows what
  // `uploadImage` fills in for them.
  answer('{"uploadId":"u1","done":true,"key":"k"}');
  const place = 'GPS 31.2N 121.5E';
  // One byte more than 4 × 1024 × 1024, so the second part holds exactly one byte.
  const photo = Buffer.alloc(4194305);
  // The first bytes of a JPEG file, and a segment with 16 bytes of metadata.
  photo.write(`\xff\xd8\xff\xe1\0\x12${place}`, 'latin1');
  expect(await uploadImage({ uri: '', file: new Blob([photo]), fileName: '张三_20261234_CT.jpg' })).toEqual({
    key: 'k',
    url: '',
    mime: 'image/jpeg',
    name: 'image.jpg',
    size: 4194305,
  });
  const [first, second, ...more] = network.requests;
  expect(more).toEqual([]);
  // The first part has no upload id yet. The second one must repeat the id from the first reply.
  expect(first?.headers).toMatchObject({ 'X-Upload-Id': '' });
  expect(Buffer.from(first?.body as Uint8Array).includes(place)).toBe(false);
  expect(second?.headers).toMatchObject({
    'Content-Type': 'application/octet-stream',
    'X-Upload-Id': 'u1',
    'X-Upload-Size': '4194305',
    'X-Upload-Offset': '4194304',
  });
  expect(second?.body).toHaveLength(1);
});

test('a video over 80 MB is refused before it is read into memory', async () => {
  // One byte over 80 × 1024 × 1024. The asset has no `file`, so the size comes from `files.size`.
  vi.spyOn(files, 'size').mockResolvedValueOnce(83886081);
  const readBytes = vi.spyOn(files, 'readBytes');
  expect(await failureOf(uploadImage({ uri: 'file:///a.mp4' }))).toEqual({
    message: '视频过大（上限 80MB）',
    status: 413,
  });
  expect(readBytes).not.toHaveBeenCalled();
});

test('if an upload fails, the doctor sees the reason', async () => {
  // The reply lacks `done` and `key`, so even an accepted part does not complete an upload.
  answer('{"uploadId":"u1"}');
  const upload = (size: number, fileName: string) =>
    failureOf(uploadImage({ uri: '', fileName, file: new Blob([new Uint8Array(size)]) }));
  expect(await upload(83886081, 'a.mp4')).toEqual({ message: '视频过大（上限 80MB）', status: 413 });
  expect(await upload(0, 'a.png')).toEqual({ message: '读取图片失败，请重新选择', status: 0 });
  // The first two files were refused on the phone. Only the one-byte file below reaches the
  // network.
  expect(network.requests).toEqual([]);
  expect(await upload(1, 'a.png')).toEqual({ message: '图片上传失败', status: 0 });
});

test.each([
  ['video/quicktime', 'a.mov', 'video/mp4'],
  ['video/webm', 'a.webm', 'video/webm'],
  ['', 'a.MOV', 'video/mp4'],
  ['image/jpg', 'a.PNG', 'image/png'],
  ['image/heic', 'a.png', 'image/heic'],
  ['', '', 'image/gif'],
  ['', 'a.b', 'image/jpeg'],
])(
  'the app recognises the file type of a photo or video: MIME type "%s" and file name "%s" give %s',
  (mimeType, fileName, mime) => {
    // The address ends in ".png" only after the question mark. With an empty file name, the query
    // is cut off and "gif" remains.
    expect(guessMime({ uri: 'file:///x/y.gif?v=1.png', mimeType, fileName })).toBe(mime);
  },
);

test('the staff console shows the error in a reply, even if the reply has status 200', async () => {
  answer('{"ok":false,"error":"无权操作"}');
  expect(await failureOf(adminApi.post('/api/admin/x'))).toEqual({ message: '无权操作', status: 200 });
  await failureOf(adminApi.del('/api/admin/x'));
  // A post without a value still sends an empty JSON object, while a deletion sends no body.
  expect(network.requests.map(({ body }) => body)).toEqual(['{}', undefined]);
});

test('a picture that the staff console downloads keeps its file type, such as SVG', async () => {
  // Bytes that are not valid UTF-8 show that the picture is not read as text on the way. The
  // charset after the semicolon must not end up in the data URL.
  answer(new Uint8Array([0, 255, 128]), { headers: { 'Content-Type': 'image/svg+xml; charset=utf-8' } });
  expect(await adminApi.dataUrl('/qr')).toBe('data:image/svg+xml;base64,AP+A');
  answer(new Uint8Array([1]));
  expect(await adminApi.dataUrl('/qr')).toBe('data:image/png;base64,AQ==');
  answer('', { status: 404 });
  expect(await failureOf(adminApi.dataUrl('/qr'))).toEqual({ message: '二维码获取失败', status: 404 });
});
