import {setUserAnalyticsInfoValue, setUserInfoValue} from './user-info-store'

/** Passes the analytics visitor id to hosted pages, which read it in two places. */
export function passVisitorIdToPages(adobe_mc: string) {
  setUserInfoValue({adobe_mc})
  setUserAnalyticsInfoValue({ADOBE: {adobe_mc}})
}
