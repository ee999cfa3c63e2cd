import {once} from 'node:events'
import {type AddressInfo, connect, createServer, type Socket} from 'node:net'

interface Pace {
  /** Bytes per second from the server, shared by all connections. */
  rate: number
  /** Latency in milliseconds, in each direction. */
  latency: number
}

/** Packet size in bytes. */
const PIECE = 4 * 1460

/** Maximum number of unacknowledged packets per connection. */
const PIECES_ON_THEIR_WAY = 5

const wait = (milliseconds: number) => new Promise(resolve => setTimeout(resolve, milliseconds))

/**
 * Starts a proxy for the local port `to`. It runs at full speed until `slowDown` is called. Unlike the browser's own throttling,
 * it also slows down workers and frames.
 */
export async function startThrottledProxy(to: number) {
  let pace: Pace = {rate: Infinity, latency: 0}
  let freeAt = 0

  /** Resolves when the connection, which all requests share, has transferred this many bytes. */
  function carry(bytes: number) {
    freeAt = Math.max(freeAt, Date.now()) + (1000 * bytes) / pace.rate
    return wait(freeAt - Date.now())
  }

  async function relay(from: Socket, target: Socket, isFromServer: boolean) {
    const onTheirWay: Promise<unknown>[] = []
    for await (const chunk of from as AsyncIterable<Buffer>) {
      for (let start = 0; start < chunk.length; start += PIECE) {
        const piece = chunk.subarray(start, start + PIECE)
        if (isFromServer) await carry(piece.length)
        const before = onTheirWay.at(-1)
        onTheirWay.push(Promise.all([wait(pace.latency), before]).then(() => target.write(piece)))
        if (onTheirWay.length > PIECES_ON_THEIR_WAY) await onTheirWay.shift()
      }
    }
    await onTheirWay.at(-1)
    target.end()
  }

  const server = createServer(async client => {
    await wait(2 * pace.latency)
    const upstream = connect(to, '127.0.0.1')
    const end = () => [client, upstream].forEach(socket => socket.destroy())
    relay(client, upstream, false).catch(end)
    relay(upstream, client, true).catch(end)
  }).listen(0, '127.0.0.1')
  await once(server, 'listening')
  return {
    url: `http://127.0.0.1:${(server.address() as AddressInfo).port}/`,
    slowDown: (next: Pace) => void (pace = next),
  }
}
