import type { Vector } from '../../platform/motion'
import { createContactPool, createTapPlayer, type TapStyle } from './taps'
import { applyEntryDrift } from './tileLayout'
import { INGREDIENT_ZONE, type OrbitBody, PHOTO_ZONE, stepBodies, type ZoneSize } from './tilePhysics'
import { createTiltMeter } from './tilt'

export type ZoneName = 'photo' | 'ingredient'

const STEP_OPTIONS = { photo: PHOTO_ZONE, ingredient: INGREDIENT_ZONE }

/** Less than this, in pixels, nobody sees: tiles that lean on each other would be drawn anew for ever. */
const VISIBLE_MOVE = 0.2

/** Four numbers a tile: x, y, spin and zIndex. A plain row of numbers reaches the drawing thread fastest. */
export type TilePlaces = number[]

interface Zone {
  size: ZoneSize
  bodies: OrbitBody[]
  draw: (places: TilePlaces) => void
  drawnBodies?: OrbitBody[]
  drawnPlaces: TilePlaces
}

function toPlaces(bodies: OrbitBody[]): TilePlaces {
  return bodies.flatMap(({ x, y, spin, zIndex }) => [x, y, spin, zIndex])
}

/** Loose tiles in a phone that is tilted: they slide and push each other, and hard knocks are felt. */
export function createRollingTiles(playTap: (style: TapStyle) => Promise<void>) {
  const meter = createTiltMeter()
  const tap = createTapPlayer(playTap)
  const zones = new Map<ZoneName, Zone>()
  let contactPool = createContactPool()

  return {
    /** A reading of the accelerometer in g, at a time in milliseconds. */
    feel: (reading: Vector, now: number) => meter.feel(reading, now),
    /** Puts new tiles into a zone. They sink a little from where they are. */
    layOut(name: ZoneName, bodies: OrbitBody[], size: ZoneSize, draw: Zone['draw']) {
      if (size !== zones.get(name)?.size) contactPool = createContactPool()
      zones.set(name, { size, bodies: applyEntryDrift(bodies, meter.getTilt()), draw, drawnPlaces: [] })
    },
    tick(now: number) {
      const tilt = meter.getTilt()
      const contacts = [...zones].flatMap(([name, zone]) => {
        const { bodies, hapticEvents } = stepBodies(zone.bodies, zone.size, tilt, STEP_OPTIONS[name])
        zone.bodies = bodies
        return hapticEvents.map(({ key, energy }) => ({ key: `${name}:${key}`, energy }))
      })
      const style = contactPool.feel(contacts, tilt)
      if (style) tap(style, now)
    },
    /** Draws the zones in which something moved. */
    draw() {
      for (const zone of zones.values()) {
        if (zone.bodies === zone.drawnBodies) continue
        zone.drawnBodies = zone.bodies
        const places = toPlaces(zone.bodies)
        const hasMoved = places.some((value, index) => {
          const drawn = zone.drawnPlaces[index]
          return drawn === undefined || Math.abs(value - drawn) > VISIBLE_MOVE
        })
        if (!hasMoved) continue
        zone.drawnPlaces = places
        zone.draw(places)
      }
    },
  }
}

export type RollingTiles = ReturnType<typeof createRollingTiles>
