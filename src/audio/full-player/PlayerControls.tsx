import type {ComponentType} from 'react'
import {StyleSheet, View} from 'react-native'

import {playerActions} from '#/audio/player/player-actions'
import {useHasNext, useHasPrevious} from '#/audio/widgets/use-player'
import {config} from '#/core/config/config'
import {t} from '#/i18n/translate'
import {
  MediaPlayerJumpBackwardIcon,
  MediaPlayerJumpForwardIcon,
  MediaPlayerSkipToNextIcon,
  MediaPlayerSkipToPreviousIcon,
} from '#/ui/icons/icons'
import type {IconProps} from '#/ui/icons/themed-icon'

import {ControlIconWrapper} from './ControlIconWrapper'
import {PlayPauseButton} from './PlayPauseButton'

export function PlayerControls() {
  const hasNext = useHasNext()
  const hasPrevious = useHasPrevious()
  const {backwardJumpInterval, forwardJumpInterval} = config.audioPlayer
  return (
    <View style={styles.row}>
      <Control
        name="previous"
        Icon={MediaPlayerSkipToPreviousIcon}
        onPress={playerActions.skipPrevious}
        disabled={!hasPrevious}
      />
      <Control
        name="rewind"
        Icon={MediaPlayerJumpBackwardIcon}
        interval={backwardJumpInterval}
        onPress={playerActions.jumpBackward}
      />
      <PlayPauseButton size="big" playerType="full" />
      <Control
        name="forward"
        Icon={MediaPlayerJumpForwardIcon}
        interval={forwardJumpInterval}
        onPress={playerActions.jumpForward}
      />
      <Control name="next" Icon={MediaPlayerSkipToNextIcon} onPress={playerActions.skipNext} disabled={!hasNext} />
    </View>
  )
}

interface ControlProps {
  name: 'previous' | 'rewind' | 'forward' | 'next'
  Icon: ComponentType<IconProps>
  interval?: number
  onPress: () => void
  disabled?: boolean
}

const Control = ({name, Icon, interval, ...props}: ControlProps) => (
  <ControlIconWrapper {...props} size="small" aria-label={t(`modals.mediaPlayer.buttons.${name}.aLabel`)}>
    <Icon interval={interval} />
  </ControlIconWrapper>
)

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', width: '100%'},
})
