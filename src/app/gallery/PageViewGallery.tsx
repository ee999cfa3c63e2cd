import {useEffect, useState} from 'react'
import {Text, View} from 'react-native'

import {getAssetPath} from '#/core/file-system/app-paths'
import {files} from '#/platform/files'
import type {ReplicaReaderPublication} from '#/catalogue/manifest/manifest.types'
import {ReplicaReader} from '#/reader/printed-pages/ReplicaReader'

const folder = `${files.documentsFolder}page-view`

/**
 * Query parameters of the page viewer. Example: `?gallery=page-view&pages=24&from=/storage/today-` loads `today-1.pdf`,
 * `today-1-large.jpg` and so on.
 */
const query = new URLSearchParams(globalThis.location?.search)
const pageFilesPrefix = query.get('from')

const fetchTo = async (url: string, target: string) => {
  const response = await fetch(url)
  if (!response.ok) return null
  await files.writeBytes(target, new Uint8Array(await response.arrayBuffer()))
  return target
}

const createTestLinkSymbol = () => ({
  symbolPath: getAssetPath('link-enrichment.png'),
  xCoordinatePage: 0.5,
  yCoordinatePage: 0.5,
  xCoordinateAlignment: 1,
  yCoordinateAlignment: 1,
})

const fetchPage = async (number: number) => {
  const urlWithoutExtension = `${pageFilesPrefix}${number}`
  return {
    publicationPageId: 1000 + number,
    pageNumber: number,
    pdfPath: await fetchTo(`${urlWithoutExtension}.pdf`, `${folder}/${number}.pdf`),
    imagePath: await fetchTo(`${urlWithoutExtension}-large.jpg`, `${folder}/${number}.jpg`),
    enrichmentCoordinates: [createTestLinkSymbol()],
  }
}

const fetchEdition = async () => {
  await files.makeFolder(folder)
  const numbers = Array.from({length: Number(query.get('pages') ?? 24)}, (_, index) => index + 1)
  return {id: 1, pages: await Promise.all(numbers.map(fetchPage))}
}

/**
 * The page viewer for printed editions, displaying test pages. The last event is shown below the viewer; all events are collected
 * in `window.pageViewReports`.
 */
export function PageViewGallery() {
  const [publication, setPublication] = useState<ReplicaReaderPublication>()
  const [lastReport, setLastReport] = useState('')
  useEffect(() => void fetchEdition().then(setPublication), [])

  const createEventListener = (name: string) => (event: unknown) => {
    const reports = ((globalThis as {pageViewReports?: unknown[]}).pageViewReports ??= [])
    reports.push({name, event})
    setLastReport(`${name} ${JSON.stringify(event)}`)
  }
  if (!publication) return null
  return (
    <View style={{flex: 1, backgroundColor: '#e8e6e1'}}>
      <ReplicaReader
        publication={publication}
        dualPageModeAllowed={!query.has('single')}
        initialPage={Number(query.get('page') ?? 1) - 1}
        pagePlaceholderPath={getAssetPath('loadingLogo.png')}
        showDebugOutlines={query.has('outlines')}
        showNormalizedGridDebugOutlines={query.has('grid')}
        onActivePageChanged={createEventListener('onActivePageChanged')}
        onPercentageInViewChanged={createEventListener('onPercentageInViewChanged')}
        onClick={createEventListener('onClick')}
        onDebugLog={createEventListener('onDebugLog')}
      />
      <Text numberOfLines={1}>{lastReport}</Text>
    </View>
  )
}
