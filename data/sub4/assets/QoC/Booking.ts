/** What a result popup is given. */
export interface Outcome<Result, Taken = unknown> {
  readonly result: Result;
  readonly booking: Booking<Taken>;
}

/**
 * The second half of saving a battle's result. The report is sent when the battle is decided, so that nothing is lost if
 * the app is closed before the result popup opens. Until it opens, the battle and the popup need `userData` as it was;
 * the first call of the booking then copies the reply into it. So what the report changes must be out of the player's
 * reach meanwhile: no diamonds where a task can be claimed. Rejects if the report has failed.
 */
export type Booking<Taken = unknown> = () => Promise<Taken>;

export function booked<Reply, Taken>(report: Promise<Reply>, copy: (reply: Reply) => Taken): Booking<Taken> {
  let taken: Promise<Taken> | null = null;
  // The booking passes a failure on to its caller. Until it is called, an unhandled rejection would be reported.
  report.catch(() => {});
  return () => (taken ??= report.then(copy));
}
