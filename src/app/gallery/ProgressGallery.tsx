import {useState} from 'react'
import {View} from 'react-native'

import {Button} from '#/ui/buttons/Button'
import {useTokens} from '#/ui/theme/theme-context'
import {DualProgressBar} from '#/ui/widgets/DualProgressBar'
import {Loading} from '#/ui/widgets/Loading'
import {LoadingOverlay} from '#/ui/widgets/LoadingOverlay'
import {ProgressBar} from '#/ui/widgets/ProgressBar'

import {GallerySection} from './GallerySection'

const steps = [0, 0.2, 0.5, 1]

export function ProgressGallery() {
  const tokens = useTokens()
  const [step, setStep] = useState(1)
  const [isLoading, setLoading] = useState(true)
  const progress = steps[step] ?? 0
  const trackColor = tokens.ColorBorderSeparator
  return (
    <GallerySection title="Progress and loading">
      <ProgressBar aria-label="Animated" progress={progress} animated isRounded backgroundColor={trackColor} />
      <ProgressBar aria-label="Plain" progress={progress} backgroundColor={trackColor} />
      <ProgressBar aria-label="Coloured" progress={progress} useColor={tokens.ColorTextAlert} isTransparent />
      <DualProgressBar primaryProgress={progress / 2} secondaryProgress={progress} animated />
      <Button onPress={() => setStep((step + 1) % steps.length)}>Next step</Button>
      <LoadingOverlay loading={isLoading} color={tokens.ColorTextDefault}>
        <Button>Covered while loading</Button>
      </LoadingOverlay>
      <Button onPress={() => setLoading(!isLoading)}>{isLoading ? 'Stop loading' : 'Load again'}</Button>
      <View style={{height: 160}}>
        <Loading />
      </View>
    </GallerySection>
  )
}
