import {createAction, createReducer} from '@reduxjs/toolkit'

import {defineSlice} from '#/core/store/slice'

interface DeviceState {
  isBackground: boolean
}

export const setIsBackground = createAction<boolean>('SET_IS_BACKGROUND')

const deviceReducer = createReducer<DeviceState>({isBackground: false}, builder =>
  builder.addCase(setIsBackground, (state, {payload}) => {
    state.isBackground = payload
  }),
)

export const deviceSlice = defineSlice({name: 'device', reducer: deviceReducer, stored: 'unencrypted'})
