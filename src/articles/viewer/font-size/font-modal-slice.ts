/*
 * Keeps the flag that connects the buttons for the text size with the sheet: two actions set and
 * clear it, and a selector reads it.
 */
import {createAction, createReducer} from '@reduxjs/toolkit'

import {defineSlice} from '#/core/store/slice'

interface FontModalState {
  visible: boolean
}

export const openFontModal = createAction('OPEN_FONT_MODAL')
export const closeFontModal = createAction('CLOSE_FONT_MODAL')

const defaultFontModalState: FontModalState = {visible: false}

/**
 * `void` matters: without it the arrow functions would return the assigned boolean, and Immer
 * rejects a reducer that changes the draft and also returns another value.
 */
const fontModalReducer = createReducer(defaultFontModalState, builder =>
  builder
    .addCase(openFontModal, state => void (state.visible = true))
    .addCase(closeFontModal, state => void (state.visible = false)),
)

/**
 * The key `fontModal` must match the name of the slice below.
 */
export const selectIsFontModalVisible = (state: {fontModal: FontModalState}) => state.fontModal.visible

/** Whether the sheet for the text size is open. */
export const fontModalSlice = defineSlice({name: 'fontModal', reducer: fontModalReducer, stored: 'no'})
