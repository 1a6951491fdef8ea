/** What a result popup is given. */
export interface Outcome<Result, Taken = unknown> {
  readonly result: Result;
  readonly booking: Booking<Taken>;
}

/**
 * The second half of saving a battle's result. The report is sent when the battle is decided, so that nothing is lost if
 * the app is closed before the result popup opens. Until it opens, the battle and the popup need `userData` as it was;
 * the first call of the booking then copies the reply into it. So `copy` must leave alone what the player can still
 * change meanwhile, such as diamonds by claiming a task. Rejects if the report has failed.
 */
export type Booking<Taken = unknown> = () => Promise<Taken>;

export function booked<Reply, Taken>(report: Promise<Reply>, copy: (reply: Reply) => Taken): Booking<Taken> {
  let taken: Promise<Taken> | null = null;
  // The booking passes a failure on to its caller. Until it is called, an unhandled rejection would be reported.
  report.catch(() => {});
  return () => (taken ??= report.then(copy));
}
