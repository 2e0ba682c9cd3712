import { StyleSheet, View } from 'react-native'
import { Icon } from '../../frame/controls/Icon'
import { CardPhoto } from '../cards/CardPhoto'
import { inRows } from './photoRows'

interface SharePhotoMosaicProps {
  imageUris: string[]
  /** The picture to show for a photo, by photo. */
  imageSources?: Record<string, string>
  emptyVariant?: 'light' | 'dark'
  emptyIconSize?: number
}

/** All photos of a meal beside each other, or a drawing where there is none. */
export function SharePhotoMosaic({
  imageUris,
  imageSources = {},
  emptyVariant = 'light',
  emptyIconSize = 36,
}: SharePhotoMosaicProps) {
  const { ground, icon } = EMPTY_COLORS[emptyVariant]
  const empty = (
    <View style={[styles.empty, { backgroundColor: ground }]}>
      <Icon name="restaurant-menu" size={emptyIconSize} color={icon} />
    </View>
  )
  if (imageUris.length === 0) return empty
  return (
    <View style={styles.mosaic}>
      {inRows(imageUris).map((row, index) => (
        <View key={index} style={styles.row}>
          {row.map((uri, place) => (
            <View key={place} style={[styles.cell, { backgroundColor: ground }]}>
              {!!uri && (
                <CardPhoto
                  uri={imageSources[uri] ?? uri}
                  style={StyleSheet.absoluteFill}
                  placeholder={empty}
                />
              )}
            </View>
          ))}
        </View>
      ))}
    </View>
  )
}

const EMPTY_COLORS = {
  light: { ground: '#E9E6E1', icon: '#B3B0AA' },
  dark: { ground: '#1D2027', icon: '#6C7281' },
}

const styles = StyleSheet.create({
  empty: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  mosaic: { ...StyleSheet.absoluteFill, gap: 2, backgroundColor: '#FFFFFF' },
  row: { flex: 1, flexDirection: 'row', gap: 2 },
  cell: { flex: 1 },
})
