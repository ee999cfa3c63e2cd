import type {Action} from '@reduxjs/toolkit'

import {Store} from '#/core/store/store'

/** For rows: stores what was chosen. */
export const storeWith =
  <Value>(create: (value: Value) => Action) =>
  (value: Value) =>
    void Store.dispatch(create(value))
