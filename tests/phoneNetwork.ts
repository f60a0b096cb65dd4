/** The site that the phone's bundle is built for, see scripts/steps.mjs. */
const SITE = 'https://site.test';

/** Where the stand-in listens, and the session that the phone holds with it. */
export type Service = { address: string; cookie?: string };

type Body = { string?: string; base64?: string };
type Emit = (event: string, values: unknown[]) => void;

/** Android's networking, as React Native calls it and hears from it. Without a service every request fails. */
export function networking(emit: Emit, service?: Service) {
  async function exchange(id: number, method: string, url: string, headers: Headers, data: Body, asText: boolean) {
    if (!service || !url.startsWith(`${SITE}/`)) throw new Error('Unable to resolve host');
    const body = data.base64 === undefined ? data.string : Buffer.from(data.base64, 'base64');
    if (body !== undefined && !headers.has('content-type')) throw new Error('A body needs its content type');
    if (service.cookie) headers.set('cookie', service.cookie);
    // The stand-in shares its paths with the web app, and tells a request for the site's page by this.
    headers.set('sec-fetch-dest', 'empty');
    const reply = await fetch(service.address + url.slice(SITE.length), { method, headers, body });
    emit('didReceiveNetworkResponse', [id, reply.status, Object.fromEntries(reply.headers), url]);
    emit('didReceiveNetworkData', [id, Buffer.from(await reply.arrayBuffer()).toString(asText ? 'utf8' : 'base64')]);
  }

  return {
    sendRequest(method: string, url: string, id: number, headers: [string, string][], data: Body, type: string) {
      exchange(id, method, url, new Headers(headers), data, type === 'text').then(
        () => emit('didCompleteNetworkResponse', [id, null]),
        failure => emit('didCompleteNetworkResponse', [id, failure.message]),
      );
    },
  };
}
