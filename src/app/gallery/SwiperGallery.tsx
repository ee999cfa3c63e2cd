import {useState} from 'react'

import {HorizontalSwiper} from '#/ui/swiper/HorizontalSwiper'
import {DefaultText} from '#/ui/text/DefaultText'

import {GallerySection} from './GallerySection'

const sections = [
  'Front page',
  'Home news',
  'World',
  'Business',
  'Comment',
  'Culture',
  'Science',
  'Travel',
  'Obituaries',
  'Sport',
]

export function SwiperGallery() {
  const [active, setActive] = useState(5)
  const [lastSelection, setLastSelection] = useState('none')
  const handleSelect = (text: string, index: number) => {
    setActive(index)
    setLastSelection(`${text} ${index}`)
  }
  return (
    <GallerySection title="Strips of tabs">
      <DefaultText text={`Last tab pressed: ${lastSelection}`} />
      <HorizontalSwiper
        data={sections}
        activeIndex={active}
        onSelect={handleSelect}
        renderType="bold"
        hasHorizontalPadding
        initialNumToRender={sections.length}
      />
      <HorizontalSwiper data={sections} activeIndex={active} onSelect={handleSelect} renderType="pill" hasHorizontalPadding />
      <HorizontalSwiper
        data={sections.slice(0, 3)}
        activeIndex={active % 3}
        onSelect={handleSelect}
        renderType="underline"
        center
      />
    </GallerySection>
  )
}
