import {create} from 'zustand'

type Facts = Record<string, unknown>

interface UserInfoStore {
  /** Data about the user for screens and for the publisher's web pages. */
  systemInfoStore: Facts
  /** Analytics data that the publisher's web pages receive. The keys are the names of analytics vendors. */
  analyticsInfoStore: Record<string, Facts>
  setUserInfoValue: (facts: Facts) => void
  /** Merges the new data into the existing data of each vendor. */
  setUserAnalyticsInfoValue: (facts: Record<string, Facts>) => void
}

export const USER_LOGGED_IN = 'loggedIn'
/** Key under which the publisher's web pages find `systemInfoStore` in their storage. */
export const SYSTEM_INFORMATION = 'system_information'

/** Not persisted. Data that must be kept is in the Redux store. */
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
