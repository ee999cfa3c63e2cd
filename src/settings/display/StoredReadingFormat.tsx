import {useRef} from 'react'
import {useSelector, useStore} from 'react-redux'

import {selectPreferredReadingFormat, setPreferredFormat, type WithSettings} from '#/core/settings/reader-settings'
import {Store} from '#/core/store/store'
import {useWillBlur, useWillFocus} from '#/ui/navigation/screen-lifecycle'
import type {TextAlign} from '#/ui/theme/style-types'

import {PreferredReadingFormat} from './PreferredReadingFormat'
import {fetchListsOfFormat} from './switch-reading-format'

/**
 * Stores the selected format immediately. Editions in that format are fetched when the user leaves the screen, so that switching
 * back and forth causes no requests.
 */
export function StoredReadingFormat({descriptionAlignment}: {descriptionAlignment?: TextAlign}) {
  const store = useStore<WithSettings>()
  const format = useSelector(selectPreferredReadingFormat)
  const formatBefore = useRef(format)
  useWillFocus(() => void (formatBefore.current = format))
  useWillBlur(() => {
    if (selectPreferredReadingFormat(store.getState()) !== formatBefore.current) void fetchListsOfFormat()
  })
  return (
    <PreferredReadingFormat
      descriptionAlignment={descriptionAlignment}
      onFormatChanged={next => void Store.dispatch(setPreferredFormat(next))}
    />
  )
}
