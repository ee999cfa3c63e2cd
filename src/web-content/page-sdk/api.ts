import type {WebviewContext} from '#/web-content/page-context/page-context.types'

import {addListener} from './context-listener'
import {messageOrbel, request} from './messages'
import {EVENT, dispatchPageEvent} from './page-globals'

type Fields = Record<string, unknown>
type Track = Fields & {id: string; url: string}

const requestConfirmation = async (type: string, payload?: unknown) => {
  await request(type, payload)
  return 'SUCCESS'
}

/** The JavaScript API that web pages in the app can use. Publishers rely on these names. */
export const createApi = () => ({
  storage: {
    set: async (key: string, value: unknown, attributes: Fields = {}) =>
      (await request('SET_VALUE_REQUEST', {key, attributes, value})).metadata,
    get: async (key: string) => {
      const {value, attributes} = await request('GET_VALUE_REQUEST', {key})
      return {value, attributes}
    },
    listKeys: async () => (await request('LIST_KEYS_REQUEST')).all_keys,
    remove: async (keys: string[]) => void (await request('REMOVE_VALUES_REQUEST', {keys})),
  },
  context: {settings: {fontScale: undefined, notificationsAllowed: undefined}} as unknown as WebviewContext,
  addListener,
  editionReading: {
    goToPage: (pageReference: string, options?: Fields) => messageOrbel('GO_TO_PAGE_REQUEST', {pageReference, options}),
  },
  imageViewer: {
    openImageViewer: (images: {path: string; caption?: string}[], activeIndex?: number) =>
      messageOrbel('OPEN_IMAGE_VIEWER_REQUEST', {images, activeIndex}),
  },
  paywall: {
    refreshToken: async (type: string, force?: boolean) => {
      const {token, expiresIn} = await request('TOKEN_REQUEST', {type, state: force ? 'FORCE_REFRESH' : 'REFRESH'})
      return {token, expiresIn}
    },
    triggerLogin: async (prompt = 'login') => void (await request('LOGIN_REQUEST', {prompt})),
  },
  cmp: {
    show: () => requestConfirmation('SHOW_CMP_REQUEST'),
    refresh: () => requestConfirmation('REFRESH_CMP_REQUEST'),
  },
  navigation: {
    setTabBarVisibility: (visible: boolean) => messageOrbel('SHOW_GLOBAL_NAVIGATION', visible),
  },
  socialSharing: {
    openSharingDialog: (shareData: Fields) => requestConfirmation('DISPLAY_SHARING_DIALOG', shareData),
  },
  audioPlayer: {
    play: () => messageOrbel('AUDIO_PLAYER_PLAY', {}),
    pause: () => messageOrbel('AUDIO_PLAYER_PAUSE', {}),
    setQueue: (tracks: Track[], startIndex?: number) => messageOrbel('AUDIO_PLAYER_SET_QUEUE', {tracks, startIndex}),
    removeFromQueue: (id: string) => messageOrbel('AUDIO_PLAYER_REMOVE_FROM_QUEUE', {id}),
    playNext: (track: Track) => messageOrbel('AUDIO_PLAYER_PLAY_NEXT', {track}),
  },
  /** The app calls this to pass the initial context to the page. */
  init(context: WebviewContext) {
    window.OrbelAppSDK.context = context
    dispatchPageEvent(EVENT.status, 'ready')
  },
})

export type OrbelAppSDK = ReturnType<typeof createApi>
