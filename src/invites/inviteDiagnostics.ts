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
