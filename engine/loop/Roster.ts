/**
 * A set that is iterated every frame while members come and go. A member added during an iteration waits for the next.
 */
export class Roster<T> {
  private readonly members: (T | null)[] = [];
  private readonly places = new Map<T, number>();

  has(member: T): boolean {
    return this.places.has(member);
  }

  add(member: T): void {
    if (!this.places.has(member)) this.places.set(member, this.members.push(member) - 1);
  }

  delete(member: T): void {
    const place = this.places.get(member);
    if (place === undefined) return;
    this.members[place] = null;
    this.places.delete(member);
  }

  /**
   * The members in order of joining, with null for removed ones. Iterate only up to the length that the list has now.
   */
  beginWalk(): readonly (T | null)[] {
    const { members, places } = this;
    if (members.length > places.size * 1.25 + 8) {
      let kept = 0;
      for (const member of members) {
        if (member === null) continue;
        places.set(member, kept);
        members[kept++] = member;
      }
      members.length = kept;
    }
    return members;
  }
}
