import {createCipheriv, createDecipheriv, randomBytes} from 'node:crypto'

import {SEAL, type Sealing} from './sealing.types'

const ALGORITHM = 'aes-256-gcm'
const NONCE = 12
const TAG = 16
const key = randomBytes(32)

export const seal: Sealing['seal'] = async text => {
  const nonce = randomBytes(NONCE)
  const cipher = createCipheriv(ALGORITHM, key, nonce)
  const content = Buffer.concat([cipher.update(text, 'utf8'), cipher.final()])
  return SEAL + Buffer.concat([nonce, content, cipher.getAuthTag()]).toString('base64')
}

export const unseal: Sealing['unseal'] = async text => {
  if (!text.startsWith(SEAL)) return text
  const bytes = Buffer.from(text.slice(SEAL.length), 'base64')
  const decipher = createDecipheriv(ALGORITHM, key, bytes.subarray(0, NONCE))
  decipher.setAuthTag(bytes.subarray(-TAG))
  return Buffer.concat([decipher.update(bytes.subarray(NONCE, -TAG)), decipher.final()]).toString('utf8')
}
