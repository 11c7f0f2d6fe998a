import { createHash, type KeyObject, verify } from 'node:crypto';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import type { Duplex } from 'node:stream';

/** A stand-in for the desktop print agent on a local port: it keeps the jobs it is sent. */

interface AgentJob {
  printer: string;
  flavor: string;
  data: string;
  signed: boolean;
}

interface AgentMessage {
  uid?: string;
  call?: string;
  // biome-ignore lint/suspicious/noExplicitAny: each call has parameters of its own
  params?: any;
  timestamp?: number;
  signature?: string;
  certificate?: string | null;
}

const TEXT = 1;

function frame(text: string): Buffer {
  const payload = Buffer.from(text);
  const short = payload.length < 126;
  const head = Buffer.alloc(short ? 2 : 4);
  head.writeUInt8(0x80 | TEXT, 0);
  head.writeUInt8(short ? payload.length : 126, 1);
  if (!short) head.writeUInt16BE(payload.length, 2);
  return Buffer.concat([head, payload]);
}

/** Calls back with every whole text message of a browser. */
function readMessages(socket: Duplex, onMessage: (text: string) => void) {
  let received = Buffer.alloc(0);
  let message = Buffer.alloc(0);
  socket.on('data', (chunk: Buffer) => {
    received = Buffer.concat([received, chunk]);
    while (received.length >= 6) {
      const size = received[1]! & 0x7f;
      const maskAt = size < 126 ? 2 : size === 126 ? 4 : 10;
      if (received.length < maskAt + 4) return;
      const length =
        size < 126 ? size : size === 126 ? received.readUInt16BE(2) : Number(received.readBigUInt64BE(2));
      const end = maskAt + 4 + length;
      if (received.length < end) return;
      const mask = received.subarray(maskAt, maskAt + 4);
      const payload = received.subarray(maskAt + 4, end).map((byte, index) => byte ^ mask[index % 4]!);
      const [isLast, opcode] = [received[0]! >= 0x80, received[0]! & 0x0f];
      received = received.subarray(end);
      if (opcode > 2) return void socket.end();
      message = Buffer.concat([message, payload]);
      if (!isLast) continue;
      onMessage(message.toString());
      message = Buffer.alloc(0);
    }
  });
}

export async function startPrintAgent(
  printers: string[],
  options: { port?: number; publicKey?: KeyObject } = {},
) {
  const jobs: AgentJob[] = [];
  const certificates: (string | null)[] = [];
  const sockets = new Set<Duplex>();

  const isSigned = ({ call, params, timestamp, signature }: AgentMessage) => {
    if (!signature || !options.publicKey) return false;
    const hash = createHash('sha256').update(JSON.stringify({ call, params, timestamp })).digest('hex');
    return verify('sha512', Buffer.from(hash), options.publicKey, Buffer.from(signature, 'base64'));
  };

  const answer = (message: AgentMessage): { result?: unknown; error?: string } => {
    if (message.certificate !== undefined) certificates.push(message.certificate);
    if (message.call === 'getVersion') return { result: '2.2.5' };
    if (message.call === 'printers.find') return { result: printers };
    if (message.call !== 'print') return { result: null };
    const printer = message.params.printer.name;
    if (!printers.includes(printer)) return { error: `Cannot find printer with name "${printer}"` };
    const [{ flavor, data }] = message.params.data;
    jobs.push({ printer, flavor, data, signed: isSigned(message) });
    return { result: null };
  };

  const server = createServer();
  server.on('upgrade', (request, socket) => {
    sockets.add(socket);
    socket.on('error', () => {}).on('close', () => sockets.delete(socket));
    const key = `${request.headers['sec-websocket-key']}258EAFA5-E914-47DA-95CA-C5AB0DC85B11`;
    const accept = createHash('sha1').update(key).digest('base64');
    socket.write(
      `HTTP/1.1 101 Switching Protocols\r\nUpgrade: websocket\r\nConnection: Upgrade\r\nSec-WebSocket-Accept: ${accept}\r\n\r\n`,
    );
    readMessages(socket, (text) => {
      if (text === 'ping') return;
      const message: AgentMessage = JSON.parse(text);
      socket.write(frame(JSON.stringify({ uid: message.uid, ...answer(message) })));
    });
  });
  await new Promise<void>((resolve) => server.listen(options.port ?? 0, '127.0.0.1', resolve));
  return {
    port: (server.address() as AddressInfo).port,
    jobs,
    /** What each connection showed as its certificate. */
    certificates,
    async close() {
      for (const socket of sockets) socket.destroy();
      await new Promise((resolve) => server.close(resolve));
    },
  };
}
