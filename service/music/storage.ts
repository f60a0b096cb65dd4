import { randomUUID } from 'node:crypto';

/**
 * The app sends files over HTTPS alone, which this server doesn't speak: a browser test answers this host by passing
 * its requests on to `STORAGE_PATH`.
 */
export const UPLOAD_HOST = 'https://upload.localhost';
export const STORAGE_PATH = '/storage';

export type Sound = { mime: string; bytes: Buffer<ArrayBuffer> };

/** The leave to store one file; `sound` is that file once it is whole. */
export type Ticket = {
  token: string;
  key: string;
  owner: number;
  mime: string;
  blocks: Map<string, Buffer>;
  sound?: Sound;
};

export const tickets: Ticket[] = [];

export function issueTicket(owner: number, mime: string): Ticket {
  const ticket = { token: randomUUID(), key: `music/${randomUUID()}`, owner, mime, blocks: new Map() };
  tickets.push(ticket);
  return ticket;
}
