import { randomUUID } from 'node:crypto';

/**
 * The app uploads only over HTTPS. The browser tests catch requests to this host and forward them to `STORAGE_PATH`.
 */
export const UPLOAD_HOST = 'https://upload.localhost';
export const STORAGE_PATH = '/storage';

export type Sound = { mime: string; bytes: Buffer<ArrayBuffer> };

/** The permission to upload one file. `sound` is the file, once it has arrived completely. */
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
