import {constants, createHmac, generateKeyPairSync, type KeyObject, sign} from 'node:crypto'
import {expect, test} from 'vitest'

import {validateJwtIntegrity} from './manifest-token'

const encode = (value: unknown) => Buffer.from(JSON.stringify(value)).toString('base64url')
const payload = {downloadUrl: 'https://quillet.invalid/ü.zip'}
const toLine = (key: KeyObject) => key.export({type: 'spki', format: 'pem'}).toString().replace(/\n/g, '')

const rsa = generateKeyPairSync('rsa', {modulusLength: 2048})
const ec = generateKeyPairSync('ec', {namedCurve: 'P-256'})
const rsaKey = toLine(rsa.publicKey)
const ecKey = toLine(ec.publicKey)
const otherCurve = generateKeyPairSync('ec', {namedCurve: 'P-384'})

const {RSA_PKCS1_PSS_PADDING: padding, RSA_PSS_SALTLEN_DIGEST: saltLength} = constants
const ways: Record<string, (text: Buffer) => Buffer> = {
  RS256: text => sign('sha256', text, rsa.privateKey),
  PS512: text => sign('sha512', text, {key: rsa.privateKey, padding, saltLength}),
  ES256: text => sign('sha256', text, {key: ec.privateKey, dsaEncoding: 'ieee-p1363'}),
  'ES256 on another curve': text => sign('sha256', text, {key: otherCurve.privateKey, dsaEncoding: 'ieee-p1363'}),
  'RS256 of another text': () => sign('sha256', Buffer.from('another'), rsa.privateKey),
  zeros: () => Buffer.alloc(256),
  // Anyone who knows the public key can create this signature.
  HS256: text => createHmac('sha256', rsaKey).update(text).digest(),
  none: () => Buffer.alloc(0),
}

function makeToken(alg: string, signsAs = alg) {
  const text = `${encode({alg})}.${encode(payload)}`
  return `${text}.${ways[signsAs]!(Buffer.from(text)).toString('base64url')}`
}
const [head, , seal] = makeToken('RS256').split('.')

test.each([
  [true, 'RS256', makeToken('RS256'), rsaKey],
  [true, 'PS512', makeToken('PS512'), rsaKey],
  [true, 'ES256', makeToken('ES256'), ecKey],
  [false, 'a key of another type', makeToken('RS256'), ecKey],
  [false, 'an algorithm that doesn’t fit the key', makeToken('ES256', 'RS256'), rsaKey],
  [false, 'a shared secret', makeToken('HS256'), rsaKey],
  [false, 'the algorithm "none"', makeToken('none'), rsaKey],
  [false, 'a missing signature', makeToken('RS256', 'none'), rsaKey],
  [false, 'a signature of zeros', makeToken('RS256', 'zeros'), rsaKey],
  [false, 'the signature of another text', makeToken('RS256', 'RS256 of another text'), rsaKey],
  [false, 'a curve that doesn’t fit the algorithm', makeToken('ES256', 'ES256 on another curve'), toLine(otherCurve.publicKey)],
  [false, 'a signature with invalid characters', `${makeToken('RS256')}=`, rsaKey],
  [false, 'a damaged key', makeToken('RS256'), rsaKey.replace('MII', 'MIX')],
  [false, 'a key without its markers', makeToken('RS256'), rsaKey.replace(/-----[A-Z ]+-----/g, '')],
  [false, 'a replaced payload', `${head}.${encode({downloadUrl: 'https://elsewhere.invalid'})}.${seal}`, rsaKey],
  [false, 'a fourth part', `${makeToken('RS256')}.e30`, rsaKey],
])('isValid is %s for a JWT with %s', (isValid, _, token, key) => {
  expect(validateJwtIntegrity(token, key)).toMatchObject({isValid})
})

test('throws if a JWT has no header', () => {
  expect(validateJwtIntegrity(makeToken('RS256'), rsaKey).payload).toEqual(payload)
  expect(() => validateJwtIntegrity('<html>', rsaKey)).toThrow(expect.objectContaining({code: 'D11001'}))
})
