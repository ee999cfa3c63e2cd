/*
 * Reads single values out of the `userInfo` part of the state, so that callers needn't know its
 * nesting or check for missing branches. Small getters step into the session, subscription, user
 * and profile values, and the exported selectors build on them and add defaults. The brandproduct
 * and the region also depend on the app's configuration: the state supplies them just in apps that
 * offer several.
 */
import {EPaymentMethod, EProfileValues} from '#/backend/user/user-enums'
import type {InternalToken, TokenCache, UserInfoState} from '#/backend/user/user-info-state'
import {config} from '#/core/config/config'
import {buildSettings} from '#/platform/build-settings'

export {selectIsDeveloper} from '#/core/settings/developer-user'

/** If `userInfo` is missing, the selectors return default values. */
interface State {
  userInfo?: UserInfoState
}

/**
 * Shared constants give the selectors the same reference on every call while data is missing. A
 * new `{}` or `[]` each time would look like a change to code that compares results by reference,
 * and cause needless renders.
 */
const NO_TOKENS: TokenCache = {}
const NO_TOKEN_LIST: InternalToken[] = []
const NO_PROFILE_VALUES: Record<string, string> = {}

const getSession = (state: State) => state.userInfo?.session
const getSubscription = (state: State) => state.userInfo?.subscription
const getUser = (state: State) => state.userInfo?.user
/**
 * The inner `value` is an object with a code and a description. For `{value: {value: 'a',
 * description: 'B'}}` this returns 'a', while `getRegionDescription` reads 'B' from the same
 * place.
 */
const getProfileValue = (state: State, type: EProfileValues) => state.userInfo?.[type]?.value?.value || ''

export const selectUserId = (state: State) => getSession(state)?.userId || 0
/**
 * A missing session counts as loading. `??` is needed here because `||` would turn a stored
 * `false` into `true`.
 */
export const selectIsSessionLoading = (state: State) => getSession(state)?.isLoading ?? true
export const selectIsPreview = (state: State) => Boolean(getSession(state)?.preview)
export const selectIsTechnical = (state: State) => Boolean(getSession(state)?.technical)
/**
 * Has no default, so a missing probability stays `undefined` and differs from 0.
 */
export const selectSurveyDisplayProbability = (state: State) => getSession(state)?.surveyDisplayProbability

export const selectBrandproductCode = (state: State) =>
  config.brandproduct.multiTitleApp ? getProfileValue(state, EProfileValues.BRANDPRODUCT) : buildSettings.BRAND

const getRegionDescription = (state: State) => state.userInfo?.[EProfileValues.REGION].value?.description || ''
export const selectRegionDescription = (state: State) => (config.region.multiRegionApp ? getRegionDescription(state) : '')
/** Download token for the publication lists of the region. */
export const selectRegionCode = (state: State) =>
  config.region.multiRegionApp ? getProfileValue(state, EProfileValues.REGION) : config.region.downloadToken
export const selectRegionName = (state: State) =>
  config.region.multiRegionApp ? getRegionDescription(state) : config.region.downloadToken
/** Download token for the lists of supplements. */
export const selectHorsSeriesCode = (state: State) => getProfileValue(state, EProfileValues.HORS_SERIES)
export const selectShareUrl = (state: State) => getProfileValue(state, EProfileValues.SHARE_URL)
export const selectFeedbackUrl = (state: State) => getProfileValue(state, EProfileValues.CONTACT_FORM_URL)

export const selectEmail = (state: State) => getUser(state)?.email || ''
export const selectName = (state: State) => getUser(state)?.name || ''
export const selectLoggedIn = (state: State) => Boolean(getUser(state)?.loggedIn)
export const selectUserProfileValues = (state: State) => getUser(state)?.accountInfo?.profileValues ?? NO_PROFILE_VALUES

export const selectSubscriptionId = (state: State) => getSubscription(state)?.subscriptionID || 0
export const selectSubscriptionReference = (state: State) => getSubscription(state)?.subscriptionReference || ''
export const selectSubscriptionUserReference = (state: State) => getSubscription(state)?.subscriptionUserReference || ''
export const selectSubscriptionType = (state: State) => getSubscription(state)?.subscriptionType || ''
export const selectAuthenticationProvider = (state: State) => getSubscription(state)?.authenticationProvider
export const selectSubscriptionError = (state: State) => getSubscription(state)?.error
/**
 * A link can open the login form while a user is logged in. If this login fails, the payment method is removed from the state, but
 * the user stays logged in and still counts as a subscriber.
 */
export const selectPaymentMethod = (state: State) => {
  // The payment method counts as soon as it is set, whatever its value. With none set and
  // `loggedIn` true, the result is still SUBSCRIPTION; with neither, it is EMPTY.
  const isSubscriber = Boolean(getSubscription(state)?.paymentMethod) || selectLoggedIn(state)
  return isSubscriber ? EPaymentMethod.SUBSCRIPTION : EPaymentMethod.EMPTY
}

export const selectTokens = (state: State) => getSubscription(state)?.tokens ?? NO_TOKENS
/**
 * Each outer call creates a new selector function, but the list it returns keeps its reference as
 * long as the state does.
 */
export const selectTokensForResource = (tokenResource: string) => (state: State) =>
  selectTokens(state)[tokenResource] ?? NO_TOKEN_LIST
