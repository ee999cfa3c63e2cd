import type {Action} from '@reduxjs/toolkit'

import {Store} from '#/core/store/store'

/** Creates a change handler that dispatches an action with the new value. */
export const createChangeHandler =
  <Value>(createAction: (value: Value) => Action) =>
  (value: Value) =>
    void Store.dispatch(createAction(value))
