/*
 * Fits a curated recipe into the general RecipeSheet by converting it to a local recipe and
 * supplying a layered cover and a wide add button. The parent owns what is open: a recipe shows
 * the sheet, undefined empties it, and onClose asks for that change.
 */
import { toLocalRecipe } from '../../curated/catalog/curatedRecipes'
import type { CuratedRecipe } from '../../curated/catalog/records'
import { CuratedCachedImage } from '../../curated/images/CuratedCachedImage'
import { coverLayer, NoCover, RecipeSheet } from '../../frame/recipe/RecipeSheet'
import { AddCopyButton } from './AddCopyButton'

interface CuratedDetailSheetProps {
  /** Shown for as long as there is one. */
  recipe: CuratedRecipe | undefined
  isAdded: boolean
  isAdding: boolean
  onAdd: () => void
  onClose: () => void
}

export function CuratedDetailSheet({ recipe, isAdded, isAdding, onAdd, onClose }: CuratedDetailSheetProps) {
  // RecipeSheet is returned in both cases, so React keeps the same instance when the recipe comes
  // or goes.
  if (!recipe) return <RecipeSheet recipe={undefined} onClose={onClose} />
  // Duration and description are set after the spread of toLocalRecipe, so these values replace
  // the converted ones.
  const { name, image, thumbnailImage, duration, durationDisplay, description } = recipe
  return (
    <RecipeSheet
      recipe={{ ...toLocalRecipe(recipe), duration: durationDisplay || duration, description }}
      onClose={onClose}
      cover={
        <>
          {/* Seen in the list a moment ago, it stands in until the large one is there. */}
          {thumbnailImage && (
            <CuratedCachedImage source={{ uri: thumbnailImage }} {...coverLayer} placeholder={<NoCover />} />
          )}
          {image && (
            <CuratedCachedImage
              source={{ uri: image }}
              {...coverLayer}
              placeholder={!thumbnailImage && <NoCover />}
            />
          )}
          {!thumbnailImage && !image && <NoCover />}
        </>
      }
      footer={<AddCopyButton isWide {...{ name, isAdded, isAdding }} onPress={onAdd} />}
    />
  )
}
