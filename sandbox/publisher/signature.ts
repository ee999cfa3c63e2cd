import {createHash, createHmac} from 'node:crypto'

import type {Call} from '#sandbox/http/handler'

const sign = (key: string | Buffer, text: string) => createHmac('sha256', key).update(text).digest()
const digest = (text: string) => createHash('sha256').update(text).digest('hex')

/** Verifies the signature (AWS Signature Version 4) of a request to the reading-time stream. */
export function isSigned({method, path, headers, body}: Pick<Call, 'method' | 'path' | 'headers' | 'body'>, secret: string) {
  const [, scope = '', names = '', signature] =
    /Credential=[^/]+\/([^,]+), SignedHeaders=([^,]+), Signature=(\w+)/.exec(headers.authorization ?? '') ?? []
  const lines = names.split(';').map(name => `${name}:${headers[name]}`)
  const request = [method, path, '', ...lines, '', names, digest(JSON.stringify(body))].join('\n')
  const text = ['AWS4-HMAC-SHA256', headers['x-amz-date'], scope, digest(request)].join('\n')
  const key = scope.split('/').reduce<string | Buffer>(sign, `AWS4${secret}`)
  return sign(key, text).toString('hex') === signature
}
