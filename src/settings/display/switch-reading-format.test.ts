import type {Action} from '@reduxjs/toolkit'
import {expect, test} from 'vitest'

import {EProfileValues} from '#/backend/user/user-enums'
import {defaultUserInfoState} from '#/backend/user/user-info-state'
import {EReadingFormat} from '#/core/config/reading-formats'
import {defaultSettingsState} from '#/core/settings/reader-settings'
import {Store} from '#/core/store/store'

import {switchPreferredReadingFormat} from './switch-reading-format'

const dispatchedBy = async (format: EReadingFormat, supplements = '') => {
  const actions: Action[] = []
  const state = {
    settings: defaultSettingsState,
    userInfo: {...defaultUserInfoState, [EProfileValues.HORS_SERIES]: {value: {value: supplements, description: ''}}},
  }
  Store.init(
    {dispatch: async action => actions.push(action), getState: () => state as never, subscribe: () => () => undefined},
    {flush: async () => undefined},
  )
  await switchPreferredReadingFormat(format)
  return actions
}

const chosen = {type: 'SET_PREFERRED_FORMAT', payload: 'HtmlBundle'}
const fetched = (payload: string) => ({type: 'FETCH_PUB_START', payload})

test('refreshes the publication lists only if the reading format has changed', async () => {
  expect(await dispatchedBy(EReadingFormat.REPLICA)).toEqual([])
  expect(await dispatchedBy(EReadingFormat.HTML_BUNDLE)).toEqual([chosen, fetched('ORBZKMREP')])
  expect(await dispatchedBy(EReadingFormat.HTML_BUNDLE, 'EXTRA')).toEqual([chosen, fetched('ORBZKMREP'), fetched('EXTRA')])
})
