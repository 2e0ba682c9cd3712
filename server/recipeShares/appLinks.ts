import appConfig from '../../app.config'
import type { Routes } from '../http'

/**
 * Android asks here, when the app is installed, whether it may open links to this host by itself.
 *
 * @param certificate the fingerprint of the one that the app is signed with
 */
export const createAppLinks = (certificate: string | undefined): Routes => ({
  'GET /.well-known/assetlinks.json': () => [
    {
      relation: ['delegate_permission/common.handle_all_urls'],
      target: {
        namespace: 'android_app',
        package_name: appConfig.android?.package,
        sha256_cert_fingerprints: certificate ? [certificate] : [],
      },
    },
  ],
})
