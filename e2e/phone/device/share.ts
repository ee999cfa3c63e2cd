import {showDialog} from './dialogs'
import {readFile} from './files'
import {isIos} from './host'
import {stub} from './stub'

interface Shared {
  subject?: string
  message?: string
  urls?: string[]
  filenames?: string[]
}

/** Returns the name of a shared file. Throws if the file is missing or empty. */
const describe = (url: string, name?: string) => {
  if (url.startsWith('file:') && !readFile(url).length) throw new Error(`${url} is empty`)
  return name ?? decodeURIComponent(url.replace(/^file:.*\//, '')).slice(0, 100)
}

const cancelled = {success: false, message: isIos ? '' : 'CANCELED'}

/** Simulates the share sheet with a dialog whose text lists the shared content. */
export const shareModule = stub({
  open: async ({subject, message, urls = [], filenames = []}: Shared) => {
    const things = [subject, message, ...urls.map((url, place) => describe(url, filenames[place]))]
    return new Promise(resolve =>
      showDialog(`Share: ${things.filter(Boolean).join(' | ')}`, [
        // On Android, the library reports every share as cancelled.
        ['Send', () => resolve(isIos ? {success: true, message: 'mail'} : cancelled)],
        ['Cancel', () => resolve(cancelled)],
      ]),
    )
  },
})
