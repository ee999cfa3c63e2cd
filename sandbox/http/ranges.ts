import type {Call, Reply} from './handler'

/** Supports range requests, which media players send to seek. */
export function answerRange({headers: {range}}: Pick<Call, 'headers'>, body: Buffer, headers: Reply['headers']): Reply {
  const [, first, last] = /^bytes=(\d*)-(\d*)$/.exec(range ?? '') ?? []
  const common = {...headers, 'Accept-Ranges': 'bytes'}
  if (!first && !last) return {headers: common, body}
  const start = first ? Number(first) : Math.max(0, body.length - Number(last))
  const end = first && last ? Math.min(Number(last), body.length - 1) : body.length - 1
  if (start > end) return {status: 416, headers: {...common, 'Content-Range': `bytes */${body.length}`}}
  const part = {...common, 'Content-Range': `bytes ${start}-${end}/${body.length}`}
  return {status: 206, headers: part, body: body.subarray(start, end + 1)}
}
