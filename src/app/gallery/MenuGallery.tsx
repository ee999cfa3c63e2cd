import {useState} from 'react'
import {View} from 'react-native'

import {getMoreMenuNavigationItemIcon, getShortcutsIcon} from '#/icons/icon-lookup'
import {ListIconItem} from '#/ui/list/ListIconItem'
import {ListMenuItem} from '#/ui/list/ListMenuItem'
import {WrappedList} from '#/ui/list/WrappedList'
import {useTokens} from '#/ui/theme/theme-context'

import {GallerySection} from './GallerySection'

const entries = ['Home', 'Settings', 'Notifications']

export function MenuGallery() {
  const tokens = useTokens()
  const [activeEntry, setActiveEntry] = useState('Settings')
  const createSelectHandler = (name: string) => () => setActiveEntry(name)
  return (
    <GallerySection title="Menus">
      {/* These samples open no screens. Instead, they select the entry with the same name in the menu below. */}
      <WrappedList
        scrollEnabled={false}
        style={{backgroundColor: tokens.ColorBackgroundLayer1}}
        data={[
          <ListIconItem
            key="home"
            label="Home"
            icon={getMoreMenuNavigationItemIcon('Home')}
            onPress={createSelectHandler('Home')}
          />,
          <ListIconItem
            key="settings"
            label="Settings"
            icon={getMoreMenuNavigationItemIcon('Settings')}
            onPress={createSelectHandler('Settings')}
          />,
          <ListIconItem key="search" label="Search, no arrow" icon={getShortcutsIcon('search')} hideArrow />,
          <ListIconItem key="small" label="A small one without an icon" small />,
        ]}
      />
      <View>
        {entries.map(name => (
          <ListMenuItem key={name} label={name} isActive={name === activeEntry} onPress={createSelectHandler(name)} />
        ))}
        <ListMenuItem
          label="A label that needs more than one line because the pane has a name that goes on and on"
          labelMaxLines={2}
          isActive={activeEntry === 'long'}
          onPress={createSelectHandler('long')}
        />
      </View>
    </GallerySection>
  )
}
