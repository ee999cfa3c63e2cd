import type {UnknownAction} from '@reduxjs/toolkit'
import isEqual from 'fast-deep-equal'
import {put, select, take} from 'redux-saga/effects'

import type {WithUserInfo} from '#/backend/user/user-info-state'
import {selectEmail, selectSubscriptionUserReference} from '#/backend/user/user-selectors'
import {stateShared} from '#/core/store/shared-state'
import {every} from '#/core/store/watchers'
import {isOtherReader, type PageReader} from '#/platform/page-view/other-reader'
import {pageReaders} from '#/platform/page-view/page-readers'
import {useExternalWebContentSessionStore} from '#/web-content/addresses/sessions'

import {otherReaderCame} from './module-state'

const selectReader = (state: WithUserInfo): PageReader => ({
  email: selectEmail(state),
  reference: selectSubscriptionUserReference(state),
})

/** Follows who is signed in, in this window or in another one. */
export function* readerFlow() {
  yield every(otherReaderCame, useExternalWebContentSessionStore.getState().startAllAnew)
  let here: PageReader = yield select(selectReader)
  let last = here
  while (true) {
    const action: UnknownAction = yield take('*')
    const now: PageReader = yield select(selectReader)
    // Another window sees to the rest of what it does.
    const isOurs = !stateShared.match(action)
    if (isOurs && isEqual(now, here)) continue
    const mayStay = isOurs ? pageReaders.change(here, now) : pageReaders.catchUp()
    // Somebody may have come and gone while a guest's window slept: his pages count as theirs.
    const isOther = isOtherReader(last, now) || (!here.email && !mayStay)
    here = now
    if (now.email) last = now
    if (isOther) yield put(otherReaderCame({mustForget: isOurs && !pageReaders.areKeptApart}))
  }
}
