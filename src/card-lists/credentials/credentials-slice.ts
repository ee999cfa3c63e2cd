import {createAction, createReducer} from '@reduxjs/toolkit'

import type {ExternalCard, ExternalCardCredential} from '#/backend/card-lists/card-list.types'
import {deleteSavedCredentials} from '#/backend/login/logout-flow'
import {changeBrandproduct, logout} from '#/backend/user/user-info-actions'
import type {OpenLinkedContent, OpenSubCardList} from '#/card-lists/opening/opening.types'
import {listOf, record} from '#/core/lenient-schema'
import {reset, switchEnvironments} from '#/core/store/root-actions'
import {defineSlice} from '#/core/store/slice'

/** A card that is opened after the user has signed in. */
export interface WaitingCard {
  cardInfo: ExternalCard
  openLinkedContent: OpenLinkedContent
}
export interface WaitingSubList {
  openSubCardList: OpenSubCardList
  name: string
  url: string
}

export interface RefusedOpening {
  /** Whether to sign the user out first, because their login is no longer valid. */
  logout: boolean
  /** Whether the user is still waiting for the card or list. */
  isStillWanted: () => boolean
}

export const saveCredentials = createAction<ExternalCardCredential[]>('SAVE_CREDENTIALS')
export const logoutShowLoginForCredentials = createAction<RefusedOpening & {processCredentials: WaitingCard}>(
  'LOGOUT_SHOW_LOGIN_FOR_CREDENTIALS',
)
export const logoutShowLoginForEndPoint = createAction<RefusedOpening & {processEndpoint: WaitingSubList}>(
  'LOGOUT_SHOW_LOGIN_FOR_ENDPOINT',
)
export const continueCredentials = createAction<WaitingCard>('CONTINUE_CREDENTIALS')
export const continueOpenSubCardLists = createAction<WaitingSubList>('CONTINUE_OPEN_SUB_CARDLIST')

interface CardListState {
  /** The credentials of the card that was opened last. */
  allCredentials: ExternalCardCredential[]
}

export interface WithCardList {
  cardList: CardListState
}

const empty: CardListState = {allCredentials: []}

export const cardListSlice = defineSlice({
  name: 'cardList',
  stored: 'sealed',
  usable: record<CardListState>({allCredentials: listOf(record())}),
  reducer: createReducer(empty, builder => {
    builder.addCase(saveCredentials, (_, {payload}) => ({allCredentials: [...payload]}))
  }),
  clearedBy: [deleteSavedCredentials, logout, changeBrandproduct, reset, switchEnvironments],
})

export const selectCredentials = ({cardList = empty}: Partial<WithCardList>) => cardList.allCredentials
