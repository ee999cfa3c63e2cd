import {type ReactNode, useEffect, useRef, useState} from 'react'
import {View} from 'react-native'
import {useSelector} from 'react-redux'

import {selectSubscriptionId} from '#/backend/user/user-selectors'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {RemoteConfigService} from '#/core/remote-config/remote-config-service'
import {useOpeningEvent} from '#/settings/rows/use-opening-event'
import {ScrollWrap} from '#/ui/layout/wraps'
import {useReplacementFocus} from '#/ui/navigation/use-replacement-focus'

import {LoggedIn} from './LoggedIn'
import {NotLoggedIn} from './NotLoggedIn'

/** The user's account, and links to the publisher's account pages. */
export default function AccountSettings() {
  // Users who aren't signed in have the subscription id 0.
  const isLoggedIn = useSelector(selectSubscriptionId) !== 0
  const [deleteAccountUrl, setDeleteAccountUrl] = useState<string>()
  const [manageAccountUrl, setManageAccountUrl] = useState<string>()
  useOpeningEvent(EAnalyticsEvent.OPENED_MANAGE_ACCOUNT_SETTINGS)
  useEffect(() => {
    void RemoteConfigService.getDeleteAccountUrl().then(setDeleteAccountUrl)
    void RemoteConfigService.getManageAccountUrl().then(setManageAccountUrl)
  }, [])
  // Users can also manage or delete their account on the publisher's website without signing in to the app.
  const publicAccountUrl = manageAccountUrl ?? deleteAccountUrl
  return (
    <ScrollWrap>
      {/* The `key` remounts the content when the user signs in or out. The new content then receives the focus. */}
      <AccountContent key={String(isLoggedIn)}>
        {isLoggedIn ? <LoggedIn deleteAccountUrl={deleteAccountUrl} /> : <NotLoggedIn accountManagementUrl={publicAccountUrl} />}
      </AccountContent>
    </ScrollWrap>
  )
}

/** Moves the focus to its content if it replaces a pressed control. */
function AccountContent({children}: {children: ReactNode}) {
  const contentRef = useRef<View>(null)
  useReplacementFocus(contentRef)
  return <View ref={contentRef}>{children}</View>
}
