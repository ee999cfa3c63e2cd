import {selectContentPackagePublicationsForDownloadToken} from '#/catalogue/publication-lists/list-lookups'
import {fetchPublicationsSuccess} from '#/catalogue/publication-lists/publication-list-actions'
import {edition, startPhone} from '#/downloads/phone-fixture'
import {getReceivedBytes} from '#/downloads/transfer/transfers'
import {files} from '#/platform/files'

const id = edition(5100, 7100)
const {downloadToken} = id

/**
 * Starts a simulated phone with `editions` editions in its publication lists. Returns a function that downloads one of them and
 * reports how much text was written to storage.
 */
export async function prepareDownload(editions: number) {
  const phone = await startPhone()
  await phone.signOn()
  const list = phone.read(selectContentPackagePublicationsForDownloadToken(downloadToken))!
  const models = Object.values(list)
  const older = Array.from({length: editions - models.length}, (_, index) => [700_000 + index, models[index % models.length]!])
  await phone.dispatch(
    fetchPublicationsSuccess({
      contentPackagePublications: {...list, ...Object.fromEntries(older)},
      downloadToken,
      currentSelectedDownloadTokens: new Set([downloadToken]),
      downloadedPublications: [],
    }),
  )
  await phone.persistor.flush()

  return async () => {
    const texts: number[] = []
    const {writeParts} = files
    files.writeParts = (uri, parts) => {
      texts.push(parts.join('').length)
      return writeParts(uri, parts)
    }
    await phone.download(id)
    await phone.persistor.flush()
    files.writeParts = writeParts
    if (process.env.VERBOSE) console.log(texts)
    const written = texts.reduce((sum, length) => sum + length, 0)
    return {written, writes: texts.length, received: getReceivedBytes(id.publicationId)}
  }
}
