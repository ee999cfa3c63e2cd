import {Fragment, useEffect, useState} from 'react'

import type {ExternalLink} from '#/core/config/groups/web-content'
import {isTablet} from '#/core/device/device-info'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {RemoteConfigService} from '#/core/remote-config/remote-config-service'
import {useOpeningEvent} from '#/settings/rows/use-opening-event'
import {ExternalLinkIcon} from '#/ui/icons/icons'
import {ScrollWrap} from '#/ui/layout/wraps'
import {ListItemLargeWithValue} from '#/ui/list/ListItemLargeWithValue'
import {ItemSeparator, ItemSeparatorWrap} from '#/ui/list/separators'
import {DefaultText} from '#/ui/text/DefaultText'
import {makeStyles} from '#/ui/theme/make-styles'

import {openExternalLink} from './open-external-link'

/** A list of the publisher's links from the remote configuration. */
export default function ExternalLinksSettings() {
  const styles = useStyles()
  const [links, setLinks] = useState<ExternalLink[]>([])
  useOpeningEvent(EAnalyticsEvent.OPENED_EXTERNAL_LINKS)
  useEffect(() => void RemoteConfigService.getExternalLinks().then(remoteLinks => setLinks(remoteLinks ?? [])), [])
  // `ItemSeparatorWrap` is the same line as `ItemSeparator`, but on the background colour of the rows.
  return (
    <ScrollWrap contentContainerStyle={styles.list}>
      {links.length > 1 && <ItemSeparator />}
      {links.map((link, index) => (
        <Fragment key={index}>
          {index > 0 && <ItemSeparatorWrap />}
          <LinkRow {...link} isFirst={index === 0} isLast={index === links.length - 1} />
        </Fragment>
      ))}
      {links.length > 1 && <ItemSeparator />}
    </ScrollWrap>
  )
}

function LinkRow({title, subtitle, url, fallbackUrl, ...rowPosition}: ExternalLink & {isFirst: boolean; isLast: boolean}) {
  const styles = useStyles()
  // The type "list" rounds the outer corners of the first and the last row. By default, rows have no round corners.
  const rowType = isTablet() ? 'list' : undefined
  return (
    <ListItemLargeWithValue
      {...rowPosition}
      role="link"
      type={rowType}
      onPress={() => void openExternalLink(url, fallbackUrl)}
      leftComponent={() => (
        <>
          <DefaultText text={title} numberOfLines={1} style={styles.title} />
          {!!subtitle && <DefaultText text={subtitle} style={styles.subtitle} />}
        </>
      )}
      rightComponent={() => <ExternalLinkIcon />}
    />
  )
}

const useStyles = makeStyles(({tokens, margins, fontSizes, weights}) => ({
  list: {paddingVertical: margins.m},
  title: {fontWeight: weights.bold, color: tokens.ColorTextDefault},
  subtitle: {fontSize: fontSizes.s, color: tokens.ColorTextDefault},
}))
