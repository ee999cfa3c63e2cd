import {create} from 'zustand'

type Facts = Record<string, unknown>

interface UserInfoStore {
  /** Flat facts about the reader, for screens and hosted pages. */
  systemInfoStore: Facts
  /** What hosted pages are told, by analytics vendor. */
  analyticsInfoStore: Record<string, Facts>
  setUserInfoValue: (facts: Facts) => void
  /** Adds to the facts of each vendor named. */
  setUserAnalyticsInfoValue: (facts: Record<string, Facts>) => void
}

/** The key of the logged-in flag. */
export const USER_LOGGED_IN = 'loggedIn'
/** Under this key hosted pages read the facts in their storage. */
export const SYSTEM_INFORMATION = 'system_information'

/** Empty at every start; the state store keeps what has to last. */
export const useUserInfoStore = create<UserInfoStore>(set => ({
  systemInfoStore: {},
  analyticsInfoStore: {},
  setUserInfoValue: facts => set(({systemInfoStore}) => ({systemInfoStore: {...systemInfoStore, ...facts}})),
  setUserAnalyticsInfoValue: facts =>
    set(({analyticsInfoStore: known}) => {
      const merged = Object.entries(facts).map(([vendor, values]) => [vendor, {...known[vendor], ...values}])
      return {analyticsInfoStore: {...known, ...Object.fromEntries(merged)}}
    }),
}))

export const {setUserInfoValue, setUserAnalyticsInfoValue} = useUserInfoStore.getState()
export const getUserInfoValue = () => useUserInfoStore.getState()
export const getUserSystemInfoValue = () => getUserInfoValue().systemInfoStore
