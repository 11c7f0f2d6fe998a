import { once } from 'node:events';
import { type AddressInfo, createServer } from 'node:net';
import { UserError } from './run.ts';

/** Checks that the chosen port is free, or finds one that is. */
export async function freePort(chosen = '0'): Promise<number> {
  const server = createServer();
  try {
    server.listen(Number(chosen));
    await once(server, 'listening');
  } catch (error) {
    const isTaken = (error as NodeJS.ErrnoException).code === 'EADDRINUSE';
    throw new UserError(
      `Port ${chosen} ${isTaken ? 'is taken: stop what runs there or' : 'cannot be used:'} choose another port.`,
    );
  }
  const { port } = server.address() as AddressInfo;
  server.close();
  await once(server, 'close');
  return port;
}
