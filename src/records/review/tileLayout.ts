import type { MonthlyFoodPhoto, MonthlyIngredientStat } from '../monthlyFood'
import { INGREDIENT_ZONE, type OrbitBody, PHOTO_ZONE, type ZoneSize } from './tilePhysics'
import { clamp, type Tilt } from './tilt'

/** Photos start below the upper wall, ingredients above the lower one. */
const PHOTO_HEADROOM = 38
const INGREDIENT_MARGIN = 10

const PHOTO_GAP = 8
const PHOTO_ROW_HEIGHT = 54
/** Width to height, one after another, so that no two neighbours look alike. */
const PHOTO_SHAPES = [1.08, 0.78, 1.34, 0.92, 1.18, 0.72, 1.48, 0.86, 1.02]

const CHIP_GAP = 4
const CHIPS_PER_ROW = 5
const CHIP_HEIGHT = { least: 26, most: 32 }

type Tile = Pick<OrbitBody, 'id' | 'width' | 'height'>

/** How many tiles each row holds, the first ones at most one more than the others. */
export function distributeRows(count: number, rows: number): number[] {
  const rowCount = clamp(rows, 1, Math.max(1, count))
  const least = Math.floor(count / rowCount)
  return Array.from({ length: rowCount }, (_, row) => least + (row < count % rowCount ? 1 : 0)).filter(
    Boolean,
  )
}

/** As many rows as it takes for photos to stay large without running out at the sides. */
export function chooseTightRows(count: number, width: number, height: number): number {
  if (count === 0 || width <= 0 || height <= 0) return 1
  const fairShare = Math.ceil(Math.sqrt((count * height) / Math.max(1, width)))
  const wideEnough = Math.ceil((count * PHOTO_ROW_HEIGHT * 2.15) / Math.max(1, width))
  return Math.min(Math.max(fairShare, wideEnough), Math.max(1, Math.floor(height / PHOTO_ROW_HEIGHT)), count)
}

/** Cuts a list into rows of the given lengths. */
function cutIntoRows<T>(items: T[], rows: number[]): T[][] {
  let start = 0
  return rows.map(length => {
    start += length
    return items.slice(start - length, start)
  })
}

function getRowWidth(tiles: Tile[], gap: number): number {
  return tiles.reduce((sum, { width }) => sum + width, gap * (tiles.length - 1))
}

/** Puts a row's tiles side by side in the middle of the zone, each from the top that is right for it. */
function centreRow(
  tiles: Tile[],
  {
    gap,
    zoneWidth,
    row,
    getTop,
  }: { gap: number; zoneWidth: number; row: number; getTop(tile: Tile): number },
): OrbitBody[] {
  let x = Math.max(0, (zoneWidth - getRowWidth(tiles, gap)) / 2)
  return tiles.map((tile, place) => {
    const body = { ...tile, x, y: getTop(tile), vx: 0, vy: 0, spin: 0, zIndex: 10 + 12 * row + place }
    x += tile.width + gap
    return body
  })
}

/** Lays the photos out in rows, of sizes that differ but are always the same for the same photos. */
export function buildPhotoBodies(
  photos: Pick<MonthlyFoodPhoto, 'id'>[],
  { width: zoneWidth, height: zoneHeight }: ZoneSize,
): OrbitBody[] {
  const top = PHOTO_ZONE.topInset + PHOTO_HEADROOM
  const height = Math.max(0, zoneHeight - top)
  const rows = distributeRows(photos.length, chooseTightRows(photos.length, zoneWidth, height))
  const rowHeight = height / rows.length

  const getTile = (id: string, position: number, rowLength: number): Tile => {
    const fairWidth = (zoneWidth - PHOTO_GAP * (rowLength - 1)) / rowLength
    const usualWidth = clamp(fairWidth, 48, Math.min(128, 0.42 * zoneWidth))
    const variation = 0.72 + 0.62 * ((Math.sin((position + 1) * 12.9898) + 1) / 2)
    const width = clamp(usualWidth * variation, 42, Math.min(138, 0.44 * zoneWidth))
    const shape = PHOTO_SHAPES[position % PHOTO_SHAPES.length] ?? 1
    return { id, width, height: clamp(width / shape, 46, Math.max(46, Math.min(118, rowHeight - 8))) }
  }

  let position = 0
  return cutIntoRows(photos, rows).flatMap((rowPhotos, row) => {
    const tiles = rowPhotos.map(({ id }) => getTile(id, position++, rowPhotos.length))
    const scale = Math.min(1, zoneWidth / getRowWidth(tiles, PHOTO_GAP))
    const fitting = tiles.map(({ id, width, height }) =>
      scale < 1
        ? { id, width: Math.max(42, width * scale), height: Math.max(44, height * scale) }
        : { id, width, height },
    )
    return centreRow(fitting, {
      gap: PHOTO_GAP,
      zoneWidth,
      row,
      getTop: tile => top + row * rowHeight + Math.max(0, (rowHeight - tile.height) / 2),
    })
  })
}

/** The width of an ingredient's chip: by the length of its name and by how often it was used. */
export function getIngredientSize(
  { name, count }: Pick<MonthlyIngredientStat, 'name' | 'count'>,
  highestCount: number,
  zoneWidth: number,
): number {
  const width = 8 + clamp(16 * name.length, 34, 104) + 20 * Math.sqrt(count / Math.max(1, highestCount))
  return clamp(width, 42, Math.min(150, 0.48 * zoneWidth))
}

/** Lays the ingredients out in rows in the middle of their zone. */
export function buildIngredientBodies(
  ingredients: Pick<MonthlyIngredientStat, 'name' | 'count'>[],
  { width: zoneWidth, height: zoneHeight }: ZoneSize,
): OrbitBody[] {
  const top = INGREDIENT_ZONE.topInset
  const height = Math.max(0, zoneHeight - top - INGREDIENT_MARGIN)
  const rows = distributeRows(
    ingredients.length,
    Math.min(
      Math.max(1, Math.ceil(ingredients.length / CHIPS_PER_ROW)),
      Math.max(1, Math.floor(height / CHIP_HEIGHT.least)),
    ),
  )
  const rowHeight = clamp(height / rows.length, CHIP_HEIGHT.least, CHIP_HEIGHT.most)
  const firstTop = top + Math.max(0, (height - rows.length * rowHeight) / 2)
  const highestCount = Math.max(...ingredients.map(({ count }) => count))

  return cutIntoRows(ingredients, rows).flatMap((rowIngredients, row) => {
    const widths = rowIngredients.map(stat => getIngredientSize(stat, highestCount, zoneWidth))
    const gaps = CHIP_GAP * (widths.length - 1)
    const wanted = widths.reduce((sum, width) => sum + width, 0)
    const scale = wanted + gaps > zoneWidth ? Math.max(1, zoneWidth - gaps) / Math.max(1, wanted) : 1
    const tiles = rowIngredients.map(({ name }, place) => ({
      id: name,
      width: Math.max(48, (widths[place] ?? 0) * scale),
      height: rowHeight,
    }))
    return centreRow(tiles, { gap: CHIP_GAP, zoneWidth, row, getTop: () => firstTop + row * rowHeight })
  })
}

/** Lets new tiles sink as they appear, each a little differently. */
export function applyEntryDrift(bodies: OrbitBody[], tilt: Tilt): OrbitBody[] {
  const sinking = Math.max(0.1, Math.abs(tilt.y) > 0.06 ? tilt.y : 0.56)
  return bodies.map((body, index) => {
    const spread = (((37 * index) % 11) - 5) / 5
    return { ...body, vx: 0.004 * spread, vy: Math.max(0.05, 0.72 * sinking - 0.012 * spread) }
  })
}
