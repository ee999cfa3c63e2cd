import {EPaymentMethod, EProfileValues} from '#/backend/user/user-enums'
import type {InternalToken, TokenCache, UserInfoState} from '#/backend/user/user-info-state'
import {config} from '#/core/config/config'
import {buildSettings} from '#/platform/build-settings'

export {selectIsDeveloper} from '#/core/settings/developer-user'

/** If `userInfo` is missing, the selectors return default values. */
interface State {
  userInfo?: UserInfoState
}

const NO_TOKENS: TokenCache = {}
const NO_TOKEN_LIST: InternalToken[] = []
const NO_PROFILE_VALUES: Record<string, string> = {}

const session = (state: State) => state.userInfo?.session
const subscription = (state: State) => state.userInfo?.subscription
const user = (state: State) => state.userInfo?.user
const profileValue = (state: State, type: EProfileValues) => state.userInfo?.[type]?.value?.value || ''

export const selectUserId = (state: State) => session(state)?.userId || 0
export const selectIsSessionLoading = (state: State) => session(state)?.isLoading ?? true
export const selectIsPreview = (state: State) => Boolean(session(state)?.preview)
export const selectIsTechnical = (state: State) => Boolean(session(state)?.technical)
export const selectSurveyDisplayProbability = (state: State) => session(state)?.surveyDisplayProbability

export const selectBrandproductCode = (state: State) =>
  config.brandproduct.multiTitleApp ? profileValue(state, EProfileValues.BRANDPRODUCT) : buildSettings.BRAND

const regionDescription = (state: State) => state.userInfo?.[EProfileValues.REGION].value?.description || ''
export const selectRegionDescription = (state: State) => (config.region.multiRegionApp ? regionDescription(state) : '')
/** Download token for the publication lists of the region. */
export const selectRegionCode = (state: State) =>
  config.region.multiRegionApp ? profileValue(state, EProfileValues.REGION) : config.region.downloadToken
export const selectRegionName = (state: State) =>
  config.region.multiRegionApp ? regionDescription(state) : config.region.downloadToken
/** Download token for the lists of supplements. */
export const selectHorsSeriesCode = (state: State) => profileValue(state, EProfileValues.HORS_SERIES)
export const selectShareUrl = (state: State) => profileValue(state, EProfileValues.SHARE_URL)
export const selectFeedbackUrl = (state: State) => profileValue(state, EProfileValues.CONTACT_FORM_URL)

export const selectEmail = (state: State) => user(state)?.email || ''
export const selectName = (state: State) => user(state)?.name || ''
export const selectLoggedIn = (state: State) => Boolean(user(state)?.loggedIn)
export const selectUserProfileValues = (state: State) => user(state)?.accountInfo?.profileValues ?? NO_PROFILE_VALUES

export const selectSubscriptionId = (state: State) => subscription(state)?.subscriptionID || 0
export const selectSubscriptionReference = (state: State) => subscription(state)?.subscriptionReference || ''
export const selectSubscriptionUserReference = (state: State) => subscription(state)?.subscriptionUserReference || ''
export const selectSubscriptionType = (state: State) => subscription(state)?.subscriptionType || ''
export const selectAuthenticationProvider = (state: State) => subscription(state)?.authenticationProvider
export const selectSubscriptionError = (state: State) => subscription(state)?.error
/**
 * A failed login removes the payment method from the state, even if a user is still logged in. That user counts as a subscriber
 * anyway.
 */
export const selectPaymentMethod = (state: State) =>
  subscription(state)?.paymentMethod || selectLoggedIn(state) ? EPaymentMethod.SUBSCRIPTION : EPaymentMethod.EMPTY

export const selectTokens = (state: State) => subscription(state)?.tokens ?? NO_TOKENS
export const selectTokensForResource = (tokenResource: string) => (state: State) =>
  selectTokens(state)[tokenResource] ?? NO_TOKEN_LIST
