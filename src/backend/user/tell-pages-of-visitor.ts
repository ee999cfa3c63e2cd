import {setUserAnalyticsInfoValue, setUserInfoValue} from './user-info-store'

/** Hosted pages read the experience platform's marker under this name, among the reader's facts and the vendor's. */
export function tellPagesOfVisitor(adobe_mc: string) {
  setUserInfoValue({adobe_mc})
  setUserAnalyticsInfoValue({ADOBE: {adobe_mc}})
}
