import {useEffect, useState} from 'react'
import {useSelector} from 'react-redux'

import {selectSubscriptionId} from '#/backend/user/user-selectors'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {RemoteConfigService} from '#/core/remote-config/remote-config-service'
import {useOpeningEvent} from '#/settings/rows/use-opening-event'
import {ScrollWrap} from '#/ui/layout/wraps'

import {LoggedIn} from './LoggedIn'
import {NotLoggedIn} from './NotLoggedIn'

/** Who reads, and the publisher's pages about his account. */
export default function AccountSettings() {
  const isSubscriber = useSelector(selectSubscriptionId) !== 0
  const [deleteAccountUrl, setDeleteAccountUrl] = useState<string>()
  const [manageAccountUrl, setManageAccountUrl] = useState<string>()
  useOpeningEvent(EAnalyticsEvent.OPENED_MANAGE_ACCOUNT_SETTINGS)
  useEffect(() => {
    void RemoteConfigService.getDeleteAccountUrl().then(setDeleteAccountUrl)
    void RemoteConfigService.getManageAccountUrl().then(setManageAccountUrl)
  }, [])
  return (
    <ScrollWrap>
      {isSubscriber ? (
        <LoggedIn deleteAccountUrl={deleteAccountUrl} />
      ) : (
        <NotLoggedIn accountManagementUrl={manageAccountUrl ?? deleteAccountUrl} />
      )}
    </ScrollWrap>
  )
}
