import { reportAction } from '../backend/usageEvents'
import { randomToken } from '../domain/textToken'
import { clock } from '../platform/clock'
import { deviceInfo } from '../platform/device'
import { randomBytes } from '../platform/random'

/** Hears what a new invite comes to, step by step, so that slow and failing ones can be understood. */
export type DishInviteDiagnosticEmitter = (
  stage: string,
  fields?: Record<string, string | number | boolean>,
) => unknown

/** Tells the emitter, if there is one. Nothing that it does disturbs its caller. */
export function emitInviteDiagnostic(
  emitter: DishInviteDiagnosticEmitter | undefined,
  ...report: Parameters<DishInviteDiagnosticEmitter>
): void {
  const tell = async () => emitter?.(...report)
  tell().catch(() => {})
}

const MOST_EVENTS = 14

const isNumber = (value: unknown) => Number.isFinite(value)
const isBoolean = (value: unknown) => typeof value === 'boolean'
const isWord = (value: unknown) => typeof value === 'string' && /^[a-z0-9_-]{1,64}$/.test(value)
/** The first digits of a digest. */
const isFingerprint = (value: unknown) => typeof value === 'string' && /^[0-9a-f]{12}$/.test(value)

/** What may leave the phone, and in which form: nothing of what the user cooks. */
const FIELDS = new Map([
  ...'local_rev resolve_rev confirmed_rev record_rev captured_rev final_rev record_count selected_covered selected_missing media_count source_count recipe_count head_ms capture_ms gate_wait_ms work_ms http_status ready_count selected_count'
    .split(' ')
    .map(name => [name, isNumber] as const),
  ...'record_present device_match revision_match can_confirm head_match backup_found deleted fingerprint_match persisted'
    .split(' ')
    .map(name => [name, isBoolean] as const),
  ...'reason confirm_reason persist_reason outcome result binding_state'
    .split(' ')
    .map(name => [name, isWord] as const),
  ...'local_fp cloud_fp recipes_sha plans_sha shopping_sha cook_sha pantry_sha settings_sha'
    .split(' ')
    .map(name => [name, isFingerprint] as const),
])

/** For one new invite. Each event carries all that was learned before it; "context" only adds to that. */
export function createDishInviteDiagnostics(selectedCount: number): DishInviteDiagnosticEmitter {
  const start = clock.now()
  const operationId = randomToken(randomBytes(8))
  const context: Record<string, string | number | boolean> = {}
  let events = 0

  return (stage, fields = {}) => {
    for (const [name, value] of Object.entries(fields)) if (FIELDS.get(name)?.(value)) context[name] = value
    if (stage === 'context' || events >= MOST_EVENTS || !/^[a-z_]{1,40}$/.test(stage)) return
    events++
    const { appVersion, buildNumber } = deviceInfo()
    const params = {
      ...context,
      stage,
      operation_id: operationId,
      version: appVersion || 'unknown',
      build: buildNumber || 'unknown',
      elapsed_ms: Math.max(0, Math.round(clock.now() - start)),
      selected_count: selectedCount,
    }
    reportAction('dish_invite_diagnostic', { route: '/(modals)/DishInviteCreate', params })
  }
}
