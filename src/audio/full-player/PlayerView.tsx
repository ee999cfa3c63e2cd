import {useState} from 'react'
import {Pressable, ScrollView, useWindowDimensions, View} from 'react-native'

import {useAudioPlayerStore} from '#/audio/audio-player-store'
import {getTrackSubtitle, getTrackTitle} from '#/audio/player/track-texts'
import {Artwork} from '#/audio/widgets/Artwork'
import {MediaPlayerTitle} from '#/audio/widgets/MediaPlayerTitle'
import {isAndroid, isTablet} from '#/core/device/device-info'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {t} from '#/i18n/translate'
import {FullMediaPlayerQueueIcon} from '#/ui/icons/icons'
import {makeStyles} from '#/ui/theme/make-styles'
import {HeaderButton} from '#/ui/widgets/HeaderButton'

import {PlayerControls} from './PlayerControls'
import {RateSelector} from './RateSelector'
import {TrackProgress} from './TrackProgress'

/** Limits the height of the artwork, so that the controls below it stay visible. */
function useArtworkHeight() {
  const {width, height} = useWindowDimensions()
  return (isAndroid() && isTablet()) || width > height ? 0.45 * height : undefined
}

/** The minimum height of the content without artwork. Text grows with the system's font scale, controls don't. */
const MIN_HEIGHT = {controls: 300, texts: 100}

interface Props {
  isRateListOpen: boolean
  setIsRateListOpen: (isOpen: boolean) => void
  onOpenQueue: () => void
}

export function PlayerView({isRateListOpen, setIsRateListOpen, onOpenQueue}: Props) {
  const styles = useStyles()
  const track = useAudioPlayerStore(state => state.track)
  const [room, setRoom] = useState(0)
  const least = MIN_HEIGHT.controls + MIN_HEIGHT.texts * Math.max(1, useWindowDimensions().fontScale)
  // If there isn't enough space, the artwork and the padding at the bottom are omitted.
  const isLow = room > 0 && room < least
  const maxHeight = useArtworkHeight()
  return (
    <ScrollView
      bounces={false}
      scrollEnabled={isLow}
      onLayout={({nativeEvent}) => setRoom(nativeEvent.layout.height)}
      contentContainerStyle={isLow ? {minHeight: room} : {height: Math.max(room, least)}}
    >
      <Pressable
        accessible={false}
        tabIndex={-1}
        style={[styles.view, isLow && styles.low]}
        onPress={() => setIsRateListOpen(false)}
      >
        <View style={styles.top}>
          {!isLow && (
            <View style={[styles.artworkBox, {maxHeight}]}>
              <Artwork source={track?.inAppArtwork} style={styles.artwork} />
            </View>
          )}
          <TrackProgress />
          <MediaPlayerTitle title={getTrackTitle(track)} subTitle={getTrackSubtitle(track)} isFullMediaPlayer />
        </View>
        <PlayerControls />
        <View style={styles.bottom}>
          <RateSelector room={room} isOpen={isRateListOpen} setIsOpen={setIsRateListOpen} />
          <HeaderButton
            icon={<FullMediaPlayerQueueIcon />}
            aria-label={t('modals.mediaPlayer.buttons.queue.aLabel')}
            onPress={() => {
              onOpenQueue()
              reportEvent(EAnalyticsEvent.CLICKED_MEDIAPLAYER_QUEUE_OPEN)
            }}
          />
        </View>
      </Pressable>
    </ScrollView>
  )
}

const useStyles = makeStyles(({tokens, margins}) => ({
  view: {
    flex: 1,
    justifyContent: 'space-between',
    gap: margins.m,
    paddingBottom: tokens.SizeFullMediaPlayerWrapperBottomPadding,
    cursor: 'auto',
  },
  low: {paddingBottom: 0},
  top: {flexShrink: 1, gap: tokens.SizeFullMediaPlayerSheetGap},
  artworkBox: {
    width: '100%',
    aspectRatio: 1,
    flexShrink: 1,
    marginTop: tokens.SizeFullMediaPlayerImageMarginTop,
    alignSelf: 'center',
  },
  artwork: {width: '100%', height: '100%', borderRadius: tokens.SizeFullMediaPlayerImageBorderRadius},
  bottom: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', width: '100%', zIndex: 1},
}))
