/*
 * Shows and changes where logs are sent. The state is a copy of what `getLoggerConfig` returns: it
 * is read on mount and again after each selection, so the picker ends up showing the configuration
 * in effect and not merely the one requested. While an override sends logs somewhere, a debug
 * switch appears for each logging namespace, and each switch manages its own state.
 */
import {useEffect, useState} from 'react'

import {disableLoggerConfigPriority, getLoggerConfig, LoggerTestHelpers} from '#/core/logging/logger-config'
import {type Namespace, NAMESPACES_ACTIONS} from '#/core/logging/namespaces'
import {staticLoggerConfigs} from '#/core/logging/static-configs'
import {getTypedLogger} from '#/core/logging/typed-loggers'
import {RemoteConfigService} from '#/core/remote-config/remote-config-service'
import {ListItemPicker} from '#/ui/list/ListItemPicker'
import {SmallMultiLineText} from '#/ui/list/settings-texts'
import {useTheme} from '#/ui/theme/theme-context'

import {SwitchRow} from './rows'

const REMOTE = 'Remote config'
/**
 * Apart from `REMOTE`, these values are also keys of `staticLoggerConfigs`, so a new entry needs a
 * configuration under the same name.
 */
const transporters = [REMOTE, 'disabled', 'httpPost', 'kinesis'] as const

/**
 * Selects the destination of the logs. By default, the remote configuration determines it. Any other selection applies until the
 * app is closed.
 */
export function TransporterPicker() {
  const {margins} = useTheme()
  // Until the first read finishes, the undefined `hasPriorityUntil` makes the picker show "Remote
  // config".
  const [{config, hasPriorityUntil}, setState] = useState<Awaited<ReturnType<typeof getLoggerConfig>>>({
    config: staticLoggerConfigs.disabled,
    hasPriorityUntil: undefined,
  })
  // `void` keeps the promise from being returned to React, which expects a cleanup function or
  // nothing.
  useEffect(() => void getLoggerConfig().then(setState), [])

  const selectTransporter = async (transporter: (typeof transporters)[number]) => {
    if (transporter === REMOTE) {
      // Selects "Remote config" in the picker before the configuration has been fetched.
      setState({config, hasPriorityUntil: undefined})
      // If this call or the fetch rejects, the read at the end is skipped, and the picker keeps
      // the selection made above.
      await disableLoggerConfigPriority()
      await RemoteConfigService.fetch()
    } else {
      await LoggerTestHelpers.setConfigOverride(staticLoggerConfigs[transporter])
    }
    setState(await getLoggerConfig())
  }

  // A defined `hasPriorityUntil` marks an override. With the transporter `kinesis`, an override
  // selects "kinesis" in the picker, whereas without one the picker shows "Remote config" and the
  // text below it names kinesis.
  const isRemoteConfigOverridden = hasPriorityUntil !== undefined
  const selectedTransporter = isRemoteConfigOverridden ? config.transporter : REMOTE
  const debuggedNamespaces = config.logLevels.filter(({logLevel}) => logLevel === 'debug').map(({namespace}) => namespace)
  const areNamespacesShown = selectedTransporter !== REMOTE && selectedTransporter !== 'disabled'
  return (
    <>
      <ListItemPicker
        label="Transporter"
        values={transporters}
        selectedValue={selectedTransporter as (typeof transporters)[number]}
        onValueChange={transporter => void selectTransporter(transporter).catch(() => undefined)}
      />
      {selectedTransporter === REMOTE && (
        <SmallMultiLineText
          style={{margin: margins.m}}
          text={`Remote config transporter: ${config.transporter}\nDebug domains: ${debuggedNamespaces.join(', ') || 'none'}`}
        />
      )}
      {areNamespacesShown &&
        (Object.keys(NAMESPACES_ACTIONS) as Namespace[]).map(namespace => (
          <LogLevelSwitch key={namespace} namespace={namespace} />
        ))}
    </>
  )
}

function LogLevelSwitch({namespace}: {namespace: Namespace}) {
  const [isDebug, setIsDebug] = useState(false)
  // The switch is off until the severity has been read, and the read is repeated if the namespace
  // changes.
  useEffect(
    () =>
      void getTypedLogger(namespace)
        .getSeverity()
        .then(level => setIsDebug(level === 'debug')),
    [namespace],
  )
  const toggle = (shouldDebug: boolean) => {
    setIsDebug(shouldDebug)
    // Switching off sets `info`, whatever level the namespace had before it was switched to
    // `debug`.
    void LoggerTestHelpers.setSeverityOverride(namespace, shouldDebug ? 'debug' : 'info')
  }
  return <SwitchRow label={`DEBUG ${namespace}`} value={isDebug} onChange={toggle} />
}
