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

/** The sandbox, with phones that know its address. */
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
    /** These take the place of the faults before; none ends them all. */
    breakDown: (...faults: Fault[]) => fetch(`${url}sandbox/faults`, {method: 'PUT', body: JSON.stringify(faults)}),
    expireCredentials: () => fetch(`${url}sandbox/credentials`, {method: 'DELETE'}),
    /**
     * A new version of an edition, in which a page is replaced, added or taken away ("remove"), or with another reader
     * "engine"; without a change its first pages again.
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
    /** A phone out of the box, or the same one after the application was closed. */
    async switchOn(stored?: Record<string, string>) {
      vi.resetModules()
      const {startPhone} = await import('./phone-fixture')
      const phone = await startPhone(stored)
      await phone.signOn()
      return phone
    },
  }
}
