/*
 * Receives music files, either in blocks or as one form, and attaches them to the ticket issued
 * for the upload. For blocks, `mkblk` stores each one and returns its id, and `mkfile` then joins
 * the blocks it names. Both ways end in `storeFile`, which sets the `sound` that completing a
 * track requires.
 */
import { randomUUID } from 'node:crypto';
import { STORAGE_PATH, type Ticket, tickets } from '../music/storage';
import { failure, json } from '../replies';
import type { Context, Handler, Routes } from '../types';

const ticketOf = (token: unknown) => tickets.find(ticket => ticket.token === token);

const withTicket =
  (answer: (ticket: Ticket, body: Buffer, params: Context['params']) => Response): Handler =>
  async (request, { params }) => {
    // The whole body is read into memory before the token is checked.
    const body = Buffer.from(await request.arrayBuffer());
    // A missing or malformed header leaves the token undefined, which leads to the 401.
    const ticket = ticketOf(/^UpToken (.+)$/.exec(request.headers.get('authorization') ?? '')?.[1]);
    return ticket ? answer(ticket, body, params) : failure(401, 'bad token');
  };

function storeFile(ticket: Ticket, key: unknown, parts: readonly Buffer[]): Response {
  // A token is good for one key only, so it can't be used to store a file under another.
  if (key !== ticket.key) return failure(403, 'the token is for another key');
  ticket.sound = { mime: ticket.mime, bytes: Buffer.concat(parts) };
  return json({ key });
}

/** The storage to which the app uploads music. It checks the upload's token, not the login. */
export const musicStorageRoutes: Routes = {
  [`POST ${STORAGE_PATH}/mkblk/:size`]: withTicket(({ blocks }, body, { size }) => {
    // A block cut short on the way is refused here instead of spoiling the joined file.
    if (body.length !== Number(size)) return failure(400, 'the block has another size');
    const ctx = randomUUID();
    // Blocks are kept with their ticket, so an upload can't name blocks sent with another token.
    blocks.set(ctx, body);
    return json({ ctx });
  }),

  [`POST ${STORAGE_PATH}/mkfile/:size/key/:key`]: withTicket((ticket, body, { size, key = '' }) => {
    // The body lists block ids separated by commas, and their order is the order of the bytes in
    // the file. An unknown id adds nothing.
    const blocks = String(body)
      .split(',')
      .flatMap(ctx => ticket.blocks.get(ctx) ?? []);
    // This is how a missing block is noticed: with blocks of 4 and 2 bytes and a size of 6, losing
    // the second leaves 4.
    const isComplete = blocks.reduce((sum, { length }) => sum + length, 0) === Number(size);
    return isComplete
      ? storeFile(ticket, String(Buffer.from(key, 'base64url')), blocks)
      : failure(400, 'blocks are missing');
  }),

  [`POST ${STORAGE_PATH}/`]: async request => {
    // TypeScript takes this for React Native's FormData, whose values can't be read.
    const form = (await request.formData()) as unknown as FormData;
    const [ticket, file] = [ticketOf(form.get('token')), form.get('file')];
    if (!ticket) return failure(401, 'bad token');
    // A form field can also be plain text, which has no bytes to read.
    if (!(file instanceof Blob)) return failure(400, 'no file');
    return storeFile(ticket, form.get('key'), [Buffer.from(await file.arrayBuffer())]);
  },
};
