/** What Expo's native modules and objects have in common. Nothing happens on this phone that they would tell. */
export class SharedObject {
  addListener = () => ({ remove() {} })
}
