import {createCipheriv, createDecipheriv, randomBytes} from 'node:crypto'

import {SEALED_PREFIX, type Sealing} from './sealing.types'

const ALGORITHM = 'aes-256-gcm'
const NONCE_LENGTH = 12
const TAG_LENGTH = 16
const key = randomBytes(32)

export const encryptOnPhone: Sealing['encryptOnPhone'] = async text => {
  const nonce = randomBytes(NONCE_LENGTH)
  const cipher = createCipheriv(ALGORITHM, key, nonce)
  const content = Buffer.concat([cipher.update(text, 'utf8'), cipher.final()])
  return SEALED_PREFIX + Buffer.concat([nonce, content, cipher.getAuthTag()]).toString('base64')
}

export const decryptOnPhone: Sealing['decryptOnPhone'] = async text => {
  if (!text.startsWith(SEALED_PREFIX)) return text
  const bytes = Buffer.from(text.slice(SEALED_PREFIX.length), 'base64')
  const decipher = createDecipheriv(ALGORITHM, key, bytes.subarray(0, NONCE_LENGTH))
  decipher.setAuthTag(bytes.subarray(-TAG_LENGTH))
  return Buffer.concat([decipher.update(bytes.subarray(NONCE_LENGTH, -TAG_LENGTH)), decipher.final()]).toString('utf8')
}
