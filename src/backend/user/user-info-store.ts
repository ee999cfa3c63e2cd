import {create} from 'zustand'

type UserData = Record<string, unknown>

interface UserInfoStore {
  /** Data about the user for screens and for the publisher's web pages. */
  systemInfoStore: UserData
  /** Analytics data that the publisher's web pages receive. The keys are the names of analytics vendors. */
  analyticsInfoStore: Record<string, UserData>
  setUserInfoValue: (data: UserData) => void
  /** Merges the new data into the existing data of each vendor. */
  setUserAnalyticsInfoValue: (data: Record<string, UserData>) => void
}

export const USER_LOGGED_IN = 'loggedIn'
/** Key under which the publisher's web pages find `systemInfoStore` in their storage. */
export const SYSTEM_INFORMATION = 'system_information'

/** Data about the user that web pages receive. Not persisted: data that must be kept is in the Redux store. */
export const useUserInfoStore = create<UserInfoStore>(set => ({
  systemInfoStore: {},
  analyticsInfoStore: {},
  setUserInfoValue: data => set(({systemInfoStore}) => ({systemInfoStore: {...systemInfoStore, ...data}})),
  setUserAnalyticsInfoValue: data =>
    set(({analyticsInfoStore: currentData}) => {
      const mergedEntries = Object.entries(data).map(([vendor, values]) => [vendor, {...currentData[vendor], ...values}])
      return {analyticsInfoStore: {...currentData, ...Object.fromEntries(mergedEntries)}}
    }),
}))

export const {setUserInfoValue, setUserAnalyticsInfoValue} = useUserInfoStore.getState()
export const getUserInfoValue = () => useUserInfoStore.getState()
export const getUserSystemInfoValue = () => getUserInfoValue().systemInfoStore
