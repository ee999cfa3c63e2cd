import {mkdtempSync} from 'node:fs'
import {tmpdir} from 'node:os'
import {vi} from 'vitest'

import type {Fault} from '#sandbox/faults'
import {startSandbox} from '#sandbox/server'

interface Recorded {
  method: string
  path: string
  status: number
  body: Record<string, unknown>
}

interface EditionOnOffer {
  publicationId: number
  version: number
  pages: number[]
}

export const newFilesRoot = () => mkdtempSync(`${tmpdir()}/phone-`)

/** Starts the sandbox (the demo publisher). Returns functions to control it and to create simulated phones that use it. */
export async function startPublisher() {
  const {url, close} = await startSandbox()
  process.env.API_ENDPOINT = `${url}zkm-zkq/`
  process.env.API_KEY_SUFFIX = '-'.repeat(18)
  process.env.FILES_ROOT = newFilesRoot()

  async function getRequests(part: string) {
    const all: Recorded[] = await (await fetch(`${url}sandbox/requests`)).json()
    return all.filter(request => request.path.includes(part))
  }
  return {
    close,
    /** Replaces the faults that the sandbox simulates. Without an argument there are none. */
    breakDown: (...faults: Fault[]) => fetch(`${url}sandbox/faults`, {method: 'PUT', body: JSON.stringify(faults)}),
    expireCredentials: () => fetch(`${url}sandbox/credentials`, {method: 'DELETE'}),
    /**
     * Publishes a new version of an edition with a changed page ("replace", "add", "remove") or another reader engine ("engine").
     * Without `change`, the first version is published again.
     */
    async bringOut(publicationId: string, change?: string) {
      const body = change && JSON.stringify({publicationId: Number(publicationId), change})
      const reply = await fetch(`${url}sandbox/versions`, {method: change ? 'PUT' : 'DELETE', body})
      const editions: EditionOnOffer[] = await reply.json()
      return editions.find(edition => String(edition.publicationId) === publicationId)!
    },
    forgetRequests: () => fetch(`${url}sandbox/requests`, {method: 'DELETE'}),
    getRequests,
    getReports: async () => (await getRequests('Confirm_Download')).map(({body}) => body.DownloadStatus),
    /** Starts a new simulated phone, or restarts one with its stored values. */
    async switchOn(stored?: Record<string, string>) {
      vi.resetModules()
      const {startPhone} = await import('./phone-fixture')
      const phone = await startPhone(stored)
      await phone.signOn()
      return phone
    },
  }
}
