export type Sealing = {
  /** Encrypts a text with a key of this device. */
  seal: (text: string) => Promise<string>
  /** Decrypts a text. Returns texts unchanged that were not encrypted. */
  unseal: (text: string) => Promise<string>
}

export const SEAL = 'sealed:'
