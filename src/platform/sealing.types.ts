export type Sealing = {
  /** Locks a text with a key of this device. */
  seal: (text: string) => Promise<string>
  /** Opens it again; a text that was never sealed comes back as it is. */
  unseal: (text: string) => Promise<string>
}

export const SEAL = 'sealed:'
