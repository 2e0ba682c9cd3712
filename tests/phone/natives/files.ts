import * as fs from 'node:fs'
import { basename, join } from 'node:path'
import { fileURLToPath, pathToFileURL } from 'node:url'
import { SharedObject } from './sharedObject'

/** Expo's files and folders, which are real. */
class FileSystemPath extends SharedObject {
  path: string
  constructor(readonly uri: string) {
    super()
    this.path = fileURLToPath(uri)
  }
  validatePath() {}
  delete() {
    fs.rmSync(this.path, { recursive: true })
  }
  async copy(to: FileSystemPath) {
    fs.copyFileSync(this.path, this.placeIn(to))
  }
  async move(to: FileSystemPath) {
    fs.renameSync(this.path, this.placeIn(to))
  }
  private placeIn(to: FileSystemPath) {
    return to instanceof FileSystemDirectory ? join(to.path, basename(this.path)) : to.path
  }
}

export class FileSystemFile extends FileSystemPath {
  get exists() {
    return !!fs.statSync(this.path, { throwIfNoEntry: false })?.isFile()
  }
  get size() {
    return fs.statSync(this.path, { throwIfNoEntry: false })?.size ?? null
  }
  create() {
    fs.writeFileSync(this.path, '')
  }
  open() {
    return new FileSystemFileHandle(this.path)
  }
}

class FileSystemFileHandle extends SharedObject {
  offset = 0
  private file: number
  constructor(path: string) {
    super()
    this.file = fs.openSync(path, 'r+')
  }
  readBytes(length: number) {
    const bytes = new Uint8Array(length)
    const read = fs.readSync(this.file, bytes, 0, length, this.offset)
    this.offset += read
    return bytes.slice(0, read)
  }
  writeBytes(bytes: Uint8Array) {
    this.offset += fs.writeSync(this.file, bytes, 0, bytes.length, this.offset)
  }
  close() {
    fs.closeSync(this.file)
  }
}

export class FileSystemDirectory extends FileSystemPath {
  get exists() {
    return !!fs.statSync(this.path, { throwIfNoEntry: false })?.isDirectory()
  }
  create() {
    fs.mkdirSync(this.path, { recursive: true })
  }
  listAsRecords() {
    return fs.readdirSync(this.path, { withFileTypes: true }).map(entry => ({
      isDirectory: entry.isDirectory(),
      uri: pathToFileURL(join(this.path, entry.name)).href,
    }))
  }
}
