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
const choices = [REMOTE, 'disabled', 'httpPost', 'kinesis'] as const

/**
 * Selects the destination of the logs. By default, the remote configuration determines it. Any other selection applies until the
 * app is closed.
 */
export function TransporterPicker() {
  const {margins} = useTheme()
  const [{config, hasPriorityUntil}, setState] = useState<Awaited<ReturnType<typeof getLoggerConfig>>>({
    config: staticLoggerConfigs.disabled,
    hasPriorityUntil: undefined,
  })
  useEffect(() => void getLoggerConfig().then(setState), [])

  const choose = async (choice: (typeof choices)[number]) => {
    if (choice === REMOTE) {
      setState({config, hasPriorityUntil: undefined})
      await disableLoggerConfigPriority()
      await RemoteConfigService.fetch()
    } else {
      await LoggerTestHelpers.setConfigOverride(staticLoggerConfigs[choice])
    }
    setState(await getLoggerConfig())
  }

  const selected = hasPriorityUntil === undefined ? REMOTE : config.transporter
  const debugged = config.logLevels.filter(({logLevel}) => logLevel === 'debug').map(({namespace}) => namespace)
  return (
    <>
      <ListItemPicker
        label="Transporter"
        values={choices}
        selectedValue={selected as (typeof choices)[number]}
        onValueChange={choice => void choose(choice).catch(() => undefined)}
      />
      {selected === REMOTE && (
        <SmallMultiLineText
          style={{margin: margins.m}}
          text={`Remote config transporter: ${config.transporter}\nDebug domains: ${debugged.join(', ') || 'none'}`}
        />
      )}
      {selected !== REMOTE &&
        selected !== 'disabled' &&
        (Object.keys(NAMESPACES_ACTIONS) as Namespace[]).map(namespace => (
          <LogLevelSwitch key={namespace} namespace={namespace} />
        ))}
    </>
  )
}

function LogLevelSwitch({namespace}: {namespace: Namespace}) {
  const [isDebug, setDebug] = useState(false)
  useEffect(
    () =>
      void getTypedLogger(namespace)
        .getSeverity()
        .then(level => setDebug(level === 'debug')),
    [namespace],
  )
  const toggle = (next: boolean) => {
    setDebug(next)
    void LoggerTestHelpers.setSeverityOverride(namespace, next ? 'debug' : 'info')
  }
  return <SwitchRow label={`DEBUG ${namespace}`} value={isDebug} onChange={toggle} />
}
