/*
 * Connects the month's stats to two trays of loose tiles and remembers which tile was touched
 * last. The layout functions turn photos and ingredients into bodies that carry little more than
 * an id and a place, and the render functions look the rest up by that id. A touch replaces the
 * selection, from which the emphasis of the tiles in both trays is worked out anew on the next
 * render.
 */
import { useState } from 'react'
import { Pressable, StyleSheet } from 'react-native'
import type { CookRecord } from '../../domain/records'
import { useLanguage } from '../../frame/LanguageProvider'
import { useTheme } from '../../frame/theme/ThemeProvider'
import type { MonthlyFoodStats } from '../monthlyFood'
import { dishLabel } from '../recordLabels'
import { IngredientChip } from './IngredientChip'
import {
  createEmphasis,
  fitFontSize,
  getCategoryInk,
  getIngredientFontSize,
  type Selection,
} from './monthReview'
import { PhotoTile } from './PhotoTile'
import { TileZone } from './TileZone'
import { buildIngredientBodies, buildPhotoBodies } from './tileLayout'
import type { OrbitBody } from './tilePhysics'
import { useRollingTiles, useTileZone } from './useRollingTiles'

interface ReviewStageProps {
  month: Date
  records: CookRecord[]
  stats: MonthlyFoodStats
  shuffleNonce: number
}

/** The month's photos and ingredients to play with: a touched one shows what it belongs to. */
export function ReviewStage({ month, records, stats, shuffleNonce }: ReviewStageProps) {
  const { t } = useLanguage()
  const { colorScheme } = useTheme()

  // Names the deal that a selection belongs to. Another month or another shuffle number gives
  // another string.
  const occasion = `${month.getTime()} ${shuffleNonce}`
  const [selection, setSelection] = useState<Selection & { occasion: string }>({ occasion })
  // Setting state while rendering makes React render again at once, before the old selection can
  // appear on the new tiles. The condition ends the loop, since the new state carries the current
  // occasion.
  if (selection.occasion !== occasion) setSelection({ occasion })
  const emphasis = createEmphasis(stats, selection)

  const tiles = useRollingTiles()
  // Both zones get the same tiles object but different names, as rollingTiles keeps one zone per
  // name.
  const photoZone = useTileZone(tiles, 'photo', stats.photos, buildPhotoBodies, shuffleNonce)
  const ingredientZone = useTileZone(
    tiles,
    'ingredient',
    stats.ingredients,
    buildIngredientBodies,
    shuffleNonce,
  )

  const photosById = new Map(stats.photos.map(photo => [photo.id, photo]))
  const ingredientsByName = new Map(stats.ingredients.map(stat => [stat.name, stat]))
  const dishes = new Map(records.map(({ id, recipeName }) => [id, dishLabel(recipeName, t)]))
  // The 1 keeps the maximum finite when there are no ingredients; without it, it would be
  // -Infinity.
  const highestCount = Math.max(1, ...stats.ingredients.map(({ count }) => count))

  function renderPhoto({ id }: OrbitBody) {
    const photo = photosById.get(id)
    // A body whose id is not among the current photos renders nothing instead of failing.
    return (
      photo && (
        <PhotoTile
          uri={photo.uri}
          dish={dishes.get(photo.recordId) ?? ''}
          emphasis={emphasis.ofPhoto(id)}
          isSelected={selection.photoId === id}
          onPress={() => setSelection({ occasion, photoId: id })}
        />
      )
    )
  }

  function renderIngredient({ id, width }: OrbitBody) {
    const stat = ingredientsByName.get(id)
    // The 8 leaves room at the sides of the name. In a chip 56 wide, three Chinese characters get
    // 48 / 3 = 16 at most, even if their count alone would give 19.
    return (
      stat && (
        <IngredientChip
          name={id}
          color={getCategoryInk(stat.category, colorScheme)}
          fontSize={fitFontSize(id, getIngredientFontSize(stat, highestCount), width - 8)}
          emphasis={emphasis.ofIngredient(id)}
          isSelected={selection.ingredient === id}
          onPress={() => setSelection({ occasion, ingredient: id })}
        />
      )
    )
  }

  // A press beside the tiles lands here and clears the selection; a press on a tile is handled by
  // the tile's own Pressable. It is kept out of accessibility and keyboard focus so that the tiles
  // inside stay reachable one by one.
  return (
    <Pressable
      accessible={false}
      tabIndex={-1}
      onPress={() => setSelection({ occasion })}
      style={styles.stage}
    >
      <TileZone
        title={t('record.statsPhotos')}
        drawing="camera"
        height={272}
        zone={photoZone}
        renderTile={renderPhoto}
        empty={stats.photos.length === 0 && { icon: 'photo-library', text: t('record.statsNoPhotos') }}
      />
      <TileZone
        title={t('record.statsIngredients')}
        drawing="carrot"
        height={176}
        zone={ingredientZone}
        renderTile={renderIngredient}
        empty={stats.ingredients.length === 0 && { icon: 'grain', text: t('record.statsNoIngredients') }}
      />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  stage: { gap: 16 },
})
