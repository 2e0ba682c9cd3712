import sharp from 'sharp'

/** A photo as a camera writes it, with the place where it was taken. Its width tells it from others. */
export const takeTestPhoto = (width: number) =>
  sharp({ create: { width, height: 8, channels: 3, background: 'red' } })
    .withExif({ IFD3: { GPSLatitude: '52/1 30/1 0/1' } })
    .jpeg()
    .toBuffer()

/** The width of the photo at an address, and what the camera wrote into it; the status when there is none. */
export async function lookAtPhoto(address: string) {
  const answer = await fetch(address)
  if (!answer.ok) return answer.status
  const { width, exif } = await sharp(await answer.arrayBuffer()).metadata()
  return { width, ...(exif && { exif }) }
}
