import {playerActions} from '#/audio/player/player-actions'
import {useIsPlaying} from '#/audio/widgets/use-player'
import {t} from '#/i18n/translate'
import {PauseIcon, PlayIcon} from '#/ui/icons/icons'
import {useTokens} from '#/ui/theme/theme-context'

import {ControlIconWrapper} from './ControlIconWrapper'

interface Props {
  size: 'big' | 'small'
  playerType: 'full' | 'queue'
}

export function PlayPauseButton({size, playerType}: Props) {
  const tokens = useTokens()
  const isPlaying = useIsPlaying()
  const Icon = isPlaying ? PauseIcon : PlayIcon
  const iconSize = {
    big: tokens.SizeFullMediaPlayerControlsIconSizeBig,
    small: tokens.SizeFullMediaPlayerControlsIconSizeSmall,
  }[size]
  return (
    <ControlIconWrapper
      size={size}
      circled={tokens.ParamMediaplayerCircled}
      aria-label={t(`modals.mediaPlayer.buttons.${isPlaying ? 'pause' : 'play'}.aLabel`)}
      onPress={() => playerActions.toggle(playerType)}
    >
      <Icon size={iconSize} color={tokens.ColorIconMediaplayerFill} />
    </ControlIconWrapper>
  )
}
