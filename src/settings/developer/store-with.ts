import type {Action} from '@reduxjs/toolkit'

import {Store} from '#/core/store/store'

/** Creates a change handler that dispatches an action with the new value. */
export const storeWith =
  <Value>(create: (value: Value) => Action) =>
  (value: Value) =>
    void Store.dispatch(create(value))
