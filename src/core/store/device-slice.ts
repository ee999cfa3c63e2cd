import {defineSlice} from '#/core/store/slice'
import {createAction, createReducer} from '@reduxjs/toolkit'

export interface DeviceState {
  /** Whether the application is in the background. */
  isBackground: boolean
}

export const setIsBackground = createAction<boolean>('SET_IS_BACKGROUND')

export const deviceReducer = createReducer<DeviceState>({isBackground: false}, builder =>
  builder.addCase(setIsBackground, (state, {payload}) => {
    state.isBackground = payload
  }),
)

export const deviceSlice = defineSlice({name: 'device', reducer: deviceReducer, stored: 'plain'})
