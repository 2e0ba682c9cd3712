import { beforeEach, expect, test, vi } from 'vitest'
import { type ScriptedReply, scriptBackEnd } from '../../backend/scriptedBackEnd'
import { passTime } from '../../platform/clock.node'
import { getImportV2Capabilities } from './capabilities'

const MINUTE = 60_000

beforeEach(() => {
  vi.stubEnv('EXPO_PUBLIC_BACKEND_URL', 'https://kitchen.example')
  passTime(11 * MINUTE)
})

const OFF = {
  importV2Enabled: false,
  xiachufangDeterministicEnabled: false,
  douyinArtifactV2Enabled: false,
  xiaohongshuArtifactV2Enabled: false,
  bilibiliArtifactV2Enabled: false,
  admissionEnabled: false,
  userRatePerMinute: 3,
  videoRatePerHour: 30,
  xiachufangRatePerHour: 60,
}
const FEATURES = {
  xiachufang_deterministic_enabled: true,
  douyin_artifact_v2_enabled: true,
  xiaohongshu_artifact_v2_enabled: true,
  bilibili_artifact_v2_enabled: 1,
}

test.each<[string, ScriptedReply, Partial<typeof OFF>]>([
  [
    'counts features and rates as they are given',
    [
      200,
      {
        ...FEATURES,
        import_v2_enabled: true,
        admission: { enabled: true, user_rate_per_minute: 5, video_rate_per_hour: 2.5 },
      },
    ],
    {
      importV2Enabled: true,
      xiachufangDeterministicEnabled: true,
      douyinArtifactV2Enabled: true,
      xiaohongshuArtifactV2Enabled: true,
      admissionEnabled: true,
      userRatePerMinute: 5,
    },
  ],
  ['has no feature without the main switch', [200, { ...FEATURES, import_v2_enabled: 'true' }], {}],
  ['takes a list for no answer', [200, []], {}],
  ['takes a page for no answer', [200, '<html>'], {}],
  ['takes an error for no answer', [503, { ...FEATURES, import_v2_enabled: true }], {}],
  ['does without a network', new Error('offline'), {}],
])('%s', async (_, reply, expected) => {
  scriptBackEnd(reply)
  expect(await getImportV2Capabilities()).toEqual({ ...OFF, ...expected })
})

test('the back end is asked once for all callers, and again after ten minutes', async () => {
  const sent = scriptBackEnd([503], [200, { import_v2_enabled: true }])
  const [first, second] = await Promise.all([getImportV2Capabilities(), getImportV2Capabilities()])
  expect(first).toBe(second)
  passTime(9 * MINUTE)
  expect((await getImportV2Capabilities()).importV2Enabled).toBe(false)
  expect(sent.map(({ url }) => url)).toEqual(['https://kitchen.example/api/import/v2/capabilities'])
  passTime(MINUTE)
  expect((await getImportV2Capabilities()).importV2Enabled).toBe(true)
})
