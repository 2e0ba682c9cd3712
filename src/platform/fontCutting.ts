import { Asset } from 'expo-asset'

/** The functions of HarfBuzz that cut fonts. Numbers are addresses in its memory. */
interface HarfBuzz {
  memory: WebAssembly.Memory
  _initialize(): void
  malloc(bytes: number): number
  hb_blob_create(data: number, length: number, mode: number, userData: number, destroy: number): number
  hb_face_create(blob: number, index: number): number
  hb_subset_input_create_or_fail(): number
  hb_subset_input_unicode_set(input: number): number
  hb_set_add(set: number, letter: number): void
  hb_subset_or_fail(face: number, input: number): number
  hb_face_reference_blob(face: number): number
  hb_blob_get_data(blob: number, length: number): number
  hb_blob_get_length(blob: number): number
}

let program: Promise<WebAssembly.Module> | undefined

async function loadProgram(): Promise<WebAssembly.Module> {
  const { uri } = Asset.fromModule(require('harfbuzzjs/dist/harfbuzz-subset.wasm'))
  return WebAssembly.compile(await (await fetch(uri)).arrayBuffer())
}

/**
 * A data address of the font at `uri` with only the letters of the text: some 30 kB in place of 10 MB. Works where
 * there is WebAssembly.
 */
export async function embeddedFont(uri: string, text: string): Promise<string> {
  const cut = await cutFont(await (await fetch(uri)).arrayBuffer(), text)
  return `data:font/ttf;base64,${btoa(Array.from(cut, byte => String.fromCharCode(byte)).join(''))}`
}

async function cutFont(font: ArrayBuffer, text: string): Promise<Uint8Array<ArrayBuffer>> {
  program ??= loadProgram()
  // Each font has a memory of its own, which goes with it: nothing needs to be given back.
  const { exports } = await WebAssembly.instantiate(await program)
  const harfBuzz = exports as unknown as HarfBuzz
  harfBuzz._initialize()
  const place = harfBuzz.malloc(font.byteLength)
  new Uint8Array(harfBuzz.memory.buffer).set(new Uint8Array(font), place)
  const face = harfBuzz.hb_face_create(harfBuzz.hb_blob_create(place, font.byteLength, 1, 0, 0), 0)
  const input = harfBuzz.hb_subset_input_create_or_fail()
  const letters = harfBuzz.hb_subset_input_unicode_set(input)
  for (const letter of new Set(text)) harfBuzz.hb_set_add(letters, letter.codePointAt(0) ?? 0)
  const cut = harfBuzz.hb_subset_or_fail(face, input)
  if (!cut) throw new Error('The font could not be cut')
  const blob = harfBuzz.hb_face_reference_blob(cut)
  const start = harfBuzz.hb_blob_get_data(blob, 0)
  return new Uint8Array(harfBuzz.memory.buffer.slice(start, start + harfBuzz.hb_blob_get_length(blob)))
}
