import { clamp, type Tilt } from './tilt'

/** A tile that lies loose in its zone. Lengths are in pixels, velocities in pixels a tick. */
export interface OrbitBody {
  id: string
  x: number
  y: number
  vx: number
  vy: number
  width: number
  height: number
  zIndex: number
  /** Its turn, in degrees. */
  spin: number
}

export interface ZoneSize {
  width: number
  height: number
}

export interface OrbitStepOptions {
  /** Velocity that a full tilt adds each tick. */
  force: number
  /** Share of the velocity that a tick leaves. */
  damping: number
  /** Share of the speed that a wall or another tile gives back. */
  bounce: number
  /** No tile goes higher than this. */
  topInset: number
  /** Below 1, tiles may lie a little over each other. */
  collisionScale: number
}

/** How hard a tile met a wall or another tile in a tick; the key names the two. */
export interface Contact {
  key: string
  energy: number
}

export const PHOTO_ZONE: OrbitStepOptions = {
  force: 3.25,
  damping: 0.965,
  bounce: 0.18,
  topInset: 18,
  collisionScale: 0.92,
}
export const INGREDIENT_ZONE: OrbitStepOptions = {
  force: 3.55,
  damping: 0.96,
  bounce: 0.16,
  topInset: 10,
  collisionScale: 1,
}

const TOP_SPEED = 4.9
/** Without a tilt, what is slower than this lies still. */
const RESTING_SPEED = 0.16
const RESTING_DAMPING = 0.82
/** Slower impacts don't bounce. */
const BOUNCING_SPEED = 2.7
/** How far tiles may overlap before they part. */
const OVERLAP = 1.2
const COLLISION_PASSES = 7

type AddEnergy = (key: string, energy: number) => void

function forEachPair(bodies: OrbitBody[], meet: (a: OrbitBody, b: OrbitBody) => void) {
  bodies.forEach((body, index) => {
    for (let other = index + 1; other < bodies.length; other++) meet(body, bodies[other] as OrbitBody)
  })
}

/** Tiles that are close to each other drift apart. */
function repel(a: OrbitBody, b: OrbitBody) {
  const x = b.x - a.x + (b.width - a.width) / 2
  const y = b.y - a.y + (b.height - a.height) / 2
  const reach = Math.max(56, ((a.width + b.width + a.height + b.height) / 2) * 1.24)
  const distance = Math.sqrt(x * x + y * y)
  if (distance <= 0.01 || distance >= reach) return
  const strength = 0.3 * (1 - distance / reach) ** 2
  a.vx -= (x / distance) * strength
  a.vy -= (y / distance) * strength
  b.vx += (x / distance) * strength
  b.vy += (y / distance) * strength
}

/** A tile's way along one axis. */
interface Course {
  position: number
  /** Before the tick. */
  oldVelocity: number
  /** In this tick. */
  velocity: number
  pull: number
}

/** Moves a tile along one axis, up to a wall. `side` is -1 or 1 when it met one. */
function moveBetweenWalls(
  { position, oldVelocity, velocity, pull }: Course,
  [low, high]: [number, number],
  bounce: number,
) {
  const next = position + velocity
  const side = next < low ? -1 : next > high ? 1 : 0
  if (side === 0) return { position: next, velocity, side, energy: 0 }
  const wall = side < 0 ? low : high
  const impact = Math.max(0, velocity * side)
  const wasLeaning = Math.abs(position - wall) <= 1.2
  const isKnock = impact > 2.9 && (!wasLeaning || oldVelocity * side > 0.62)
  const staysThere = pull * side >= 0 || impact < BOUNCING_SPEED
  return {
    position: wall,
    velocity: staysThere ? 0 : -side * impact * bounce,
    side,
    energy: isKnock ? (impact - 2.9) * 1.15 : 0,
  }
}

/** Parts two tiles that overlap, along the axis on which that is the shorter way. */
function createCollision(
  zone: ZoneSize,
  { bounce, topInset, collisionScale }: OrbitStepOptions,
  addEnergy: AddEnergy,
) {
  return (a: OrbitBody, b: OrbitBody) => {
    // Most pairs end here, thousands of times a second: these lines call nothing.
    const x = b.x - a.x + (b.width - a.width) / 2
    const overlapX = ((a.width + b.width) * collisionScale) / 2 - (x < 0 ? -x : x)
    if (overlapX <= OVERLAP) return
    const y = b.y - a.y + (b.height - a.height) / 2
    const overlapY = ((a.height + b.height) * collisionScale) / 2 - (y < 0 ? -y : y)
    if (overlapY <= OVERLAP) return

    const isSideways = overlapX < overlapY
    const velocity = isSideways ? 'vx' : 'vy'
    const overlap = isSideways ? overlapX : overlapY
    const side = (isSideways ? x : y) >= 0 ? 1 : -1
    const closing = Math.max(0, (a[velocity] - b[velocity]) * side)
    if (closing > 3.2 && overlap > 3) addEnergy(`pair:${a.id}|${b.id}`, (closing - 3.2) * 1.85)

    const shift = (overlap - OVERLAP) * 0.36 * side
    if (isSideways) {
      a.x = clamp(a.x - shift, 0, Math.max(0, zone.width - a.width))
      b.x = clamp(b.x + shift, 0, Math.max(0, zone.width - b.width))
    } else {
      a.y = clamp(a.y - shift, topInset, Math.max(topInset, zone.height - a.height))
      b.y = clamp(b.y + shift, topInset, Math.max(topInset, zone.height - b.height))
    }

    if (closing < BOUNCING_SPEED) {
      if (a[velocity] * side > 0) a[velocity] = 0
      if (b[velocity] * side < 0) b[velocity] = 0
    } else {
      const rebound = closing * bounce * 0.5 * side
      a[velocity] = (a[velocity] - rebound) * 0.88
      b[velocity] = (b[velocity] + rebound) * 0.88
    }
  }
}

/** One tick of a zone. A zone at rest hands back the very list that it was given. */
export function stepBodies(
  bodies: OrbitBody[],
  zone: ZoneSize,
  tilt: Tilt,
  options: OrbitStepOptions,
): { bodies: OrbitBody[]; hapticEvents: Contact[] } {
  const isTilted = Math.abs(tilt.x) + Math.abs(tilt.y) > 0.02
  const isMoving = bodies.some(({ vx, vy }) => Math.abs(vx) + Math.abs(vy) > RESTING_SPEED)
  if (zone.width <= 0 || zone.height <= 0 || (!isTilted && !isMoving)) return { bodies, hapticEvents: [] }

  const energies = new Map<string, number>()
  const addEnergy: AddEnergy = (key, energy) => energies.set(key, (energies.get(key) ?? 0) + energy)
  const pullX = clamp(tilt.x, -1.35, 1.35) * options.force
  const pullY = clamp(tilt.y, -1.35, 1.35) * options.force
  const damping = isTilted ? options.damping : RESTING_DAMPING

  const pushed = bodies.map(body => ({ ...body }))
  forEachPair(pushed, repel)
  const moved = bodies.map((body, index) => {
    const { vx, vy } = pushed[index] ?? body
    let velocityX = (vx + pullX) * damping
    let velocityY = (vy + pullY) * damping
    const speed = Math.hypot(velocityX, velocityY)
    const share = speed > TOP_SPEED ? TOP_SPEED / speed : !isTilted && speed < RESTING_SPEED ? 0 : 1
    velocityX *= share
    velocityY *= share

    const x = moveBetweenWalls(
      { position: body.x, oldVelocity: body.vx, velocity: velocityX, pull: pullX },
      [0, Math.max(0, zone.width - body.width)],
      options.bounce,
    )
    const y = moveBetweenWalls(
      { position: body.y, oldVelocity: body.vy, velocity: velocityY, pull: pullY },
      [options.topInset, Math.max(options.topInset, zone.height - body.height)],
      options.bounce,
    )
    if (x.energy > 0) addEnergy(`wall:${body.id}:${x.side < 0 ? 'L' : 'R'}`, x.energy)
    if (y.energy > 0) addEnergy(`wall:${body.id}:${y.side < 0 ? 'T' : 'B'}`, y.energy)
    return {
      ...body,
      x: x.position,
      y: y.position,
      vx: x.velocity,
      vy: y.velocity,
      spin: isTilted ? clamp(body.spin + 0.006 * x.velocity, -6, 6) : body.spin,
    }
  })
  const collide = createCollision(zone, options, addEnergy)
  for (let pass = 0; pass < COLLISION_PASSES; pass++) forEachPair(moved, collide)
  moved.forEach((body, index) => {
    body.zIndex = 10 + Math.round(body.y + body.height) + index
  })
  return {
    bodies: moved,
    hapticEvents: [...energies].map(([key, energy]) => ({ key, energy })),
  }
}
