import type {Ref} from 'react'
import type {FlatList} from 'react-native'

import type {ManifestSection} from '#/catalogue/formats/sections'
import {config} from '#/core/config/config'
import {HorizontalSwiper} from '#/ui/swiper/HorizontalSwiper'

interface Props {
  sections: ManifestSection[]
  /** -1 marks none. */
  currentIndex: number
  onSelect: (name: string, index: number) => void
  ref?: Ref<FlatList<string>>
}

/** The strip of an edition's sections; a single one needs none. */
export function CategorySections({sections, currentIndex, onSelect, ref}: Props) {
  const {sliderType, sliderHorizontalPadding} = config.reader.categorySections
  if (sections.length < 2) return null
  return (
    <HorizontalSwiper
      ref={ref}
      data={sections.map(({name}) => name)}
      initialNumToRender={sections.length}
      activeIndex={currentIndex}
      onSelect={onSelect}
      renderType={sliderType}
      hasHorizontalPadding={sliderHorizontalPadding}
    />
  )
}
