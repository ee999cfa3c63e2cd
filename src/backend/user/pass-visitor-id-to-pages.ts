import {setUserAnalyticsInfoValue, setUserInfoValue} from './user-info-store'

/** Passes the analytics visitor id to the publisher's web pages. They read it from either of these two objects. */
export function passVisitorIdToPages(adobe_mc: string) {
  setUserInfoValue({adobe_mc})
  setUserAnalyticsInfoValue({ADOBE: {adobe_mc}})
}
