/*
 * Starts the service for local use, ends the process with code 1 if the server reports an error,
 * and prints the address and demonstration accounts once it listens.
 */
import { fileURLToPath } from 'node:url';
import { ACCOUNTS } from './accounts';
import { createService } from './server';

const port = Number(process.env.PORT ?? 8040);
const server = createService({
  appRoot: fileURLToPath(new URL('../dist/web', import.meta.url)),
  appOrigin: process.env.APP_ORIGIN,
});

server.on('error', (error: NodeJS.ErrnoException) => {
  console.error(error.code === 'EADDRINUSE' ? `端口 ${port} 已被占用，可用 PORT=… npm start 换一个。` : error);
  process.exit(1);
});

// Listens on the loopback address, so other machines can't connect directly.
server.listen(port, '127.0.0.1', () => {
  const accounts = ACCOUNTS.map(
    ({ staff, phone, password }) => `  ${staff ? '工作人员' : '医生    '}  ${phone}  ${password}`,
  );
  console.log(`\nNornwick  http://127.0.0.1:${port}\n\n演示账号\n${accounts.join('\n')}\n`);
});
