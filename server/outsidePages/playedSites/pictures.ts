import sharp from 'sharp'

/** Draws a plate of food; another name gives another dish. */
export function drawDish(name: string): Promise<Buffer<ArrayBuffer>> {
  let seed = 7
  for (const letter of name) seed = (seed * 31 + (letter.codePointAt(0) ?? 0)) % 65_521
  const garnish = Array.from({ length: 12 }, (_, leaf) => {
    const turn = (seed + leaf * 137) % 360
    return `<circle cx="${20 + leaf * 7}" r="9" transform="translate(240 180) rotate(${turn})"/>`
  })
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg" width="480" height="360">
    <rect width="480" height="360" fill="hsl(${seed % 360}, 30%, 85%)"/>
    <circle cx="240" cy="180" r="150" fill="#faf8f4"/>
    <circle cx="240" cy="180" r="115" fill="hsl(${(seed * 7) % 60}, 70%, 55%)"/>
    <g fill="hsl(${80 + (seed % 50)}, 60%, 40%)">${garnish.join('')}</g>
  </svg>`
  return sharp(Buffer.from(drawing)).png().toBuffer()
}
