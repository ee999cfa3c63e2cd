import {useRef} from 'react'
import {useSelector} from 'react-redux'

import {selectPreferredReadingFormat, setPreferredFormat, type WithSettings} from '#/core/settings/reader-settings'
import {Store} from '#/core/store/store'
import {useWillBlur, useWillFocus} from '#/ui/navigation/screen-lifecycle'
import type {TextAlign} from '#/ui/theme/style-types'

import {PreferredReadingFormat} from './PreferredReadingFormat'
import {fetchPublicationLists} from './switch-reading-format'

/**
 * Stores the selected format immediately. Editions in that format are fetched when the user leaves the screen, so that switching
 * back and forth causes no requests.
 */
export function StoredReadingFormat({descriptionAlignment}: {descriptionAlignment?: TextAlign}) {
  const format = useSelector(selectPreferredReadingFormat)
  const formatOnFocus = useRef(format)
  useWillFocus(() => void (formatOnFocus.current = format))
  useWillBlur(() => {
    const state = Store.getState<WithSettings>()
    if (state && selectPreferredReadingFormat(state) !== formatOnFocus.current) void fetchPublicationLists()
  })
  return (
    <PreferredReadingFormat
      descriptionAlignment={descriptionAlignment}
      onFormatChanged={newFormat => void Store.dispatch(setPreferredFormat(newFormat))}
    />
  )
}
