/** "2:06", "42", "07". The whole time is rounded up before it is split, so 59.5 seconds read "1:00". */
export function countdownText(seconds: number): string {
  const whole = Math.ceil(seconds);
  const rest = String(whole % 60).padStart(2, '0');
  return whole < 60 ? rest : `${Math.floor(whole / 60)}:${rest}`;
}
