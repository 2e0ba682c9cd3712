declare global {
  /** A browser installs no packages, unless its page brings something that does, as a journey's does. */
  var ApkInstaller: import('./apkInstaller').ApkInstaller | undefined
}

export const apkInstaller = () => globalThis.ApkInstaller ?? null
