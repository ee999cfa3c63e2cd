import {createAction, createReducer} from '@reduxjs/toolkit'

import type {ExternalCard, ExternalCardCredential} from '#/backend/card-lists/card-list.types'
import {deleteSavedCredentials} from '#/backend/login/logout-flow'
import {changeBrandproduct, logout} from '#/backend/user/user-info-actions'
import type {OpenLinkedContent, OpenSubCardList} from '#/card-lists/opening/opening.types'
import {listOf, record} from '#/core/lenient-schema'
import {reset, switchEnvironments} from '#/core/store/root-actions'
import {defineSlice} from '#/core/store/slice'

/** A card that is opened after the user has signed in. */
export interface PendingCard {
  cardInfo: ExternalCard
  openLinkedContent: OpenLinkedContent
}
export interface PendingSubList {
  openSubCardList: OpenSubCardList
  name: string
  url: string
}

export interface RejectedOpening {
  /** Whether to sign the user out first, because their login is no longer valid. */
  logout: boolean
  /** Whether the user is still waiting for the card or list. */
  canStillOpen: () => boolean
}

export const saveCredentials = createAction<ExternalCardCredential[]>('SAVE_CREDENTIALS')
export const logoutShowLoginForCredentials = createAction<RejectedOpening & {processCredentials: PendingCard}>(
  'LOGOUT_SHOW_LOGIN_FOR_CREDENTIALS',
)
export const logoutShowLoginForEndPoint = createAction<RejectedOpening & {processEndpoint: PendingSubList}>(
  'LOGOUT_SHOW_LOGIN_FOR_ENDPOINT',
)
export const continueCredentials = createAction<PendingCard>('CONTINUE_CREDENTIALS')
export const continueOpenSubCardLists = createAction<PendingSubList>('CONTINUE_OPEN_SUB_CARDLIST')

interface CardListState {
  /** The credentials of the card that was opened last. */
  allCredentials: ExternalCardCredential[]
}

export interface WithCardList {
  cardList: CardListState
}

const initialState: CardListState = {allCredentials: []}

/** Stores the secrets that were needed to load the content of the last opened card. They are reused until they expire. */
export const cardListSlice = defineSlice({
  name: 'cardList',
  stored: 'encrypted',
  parseStored: record<CardListState>({allCredentials: listOf(record())}),
  reducer: createReducer(initialState, builder => {
    builder.addCase(saveCredentials, (_, {payload}) => ({allCredentials: [...payload]}))
  }),
  clearedBy: [deleteSavedCredentials, logout, changeBrandproduct, reset, switchEnvironments],
})

export const selectCredentials = ({cardList = initialState}: Partial<WithCardList>) => cardList.allCredentials
