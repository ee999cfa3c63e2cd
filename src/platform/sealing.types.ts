export type Sealing = {
  /** Encrypts a text with a key of this device. */
  encryptOnPhone: (text: string) => Promise<string>
  /** Decrypts a text. A text that isn't encrypted is returned unchanged. */
  decryptOnPhone: (text: string) => Promise<string>
}

export const SEALED_PREFIX = 'sealed:'
