/** What goes wrong with a call, as a broker's server or the line to it may do. */
export type Failure =
  | { kind: 'refusal'; infoID: string; infoMsg?: string; toastMode?: string; data?: object }
  | { kind: 'status'; status: number }
  | { kind: 'brokenJSON' }
  | { kind: 'silence' }
  | { kind: 'delay'; milliseconds: number }
  | { kind: 'drop' }
  /** The call is carried out, and then the connection drops. */
  | { kind: 'lostReply' };

export type Fault = Failure & {
  /** Concerns paths that begin like this; empty for every call. */
  path: string;
  /** How many calls it still meets. */
  times: number;
  /** The window it concerns; without one it concerns all. */
  desk?: string;
};

export class Faults {
  private faults: Fault[] = [];

  add(fault: Fault): void {
    this.faults.push(fault);
  }

  clear(desk?: string): void {
    this.faults = desk === undefined ? [] : this.faults.filter((fault) => fault.desk !== desk);
  }

  list(desk?: string): Fault[] {
    return this.faults.filter((fault) => desk === undefined || concerns(fault, desk));
  }

  /** The fault that meets this call, if one waits; it has then met one call more. */
  take(path: string, deskID: string): Fault | undefined {
    const fault = this.faults.find((each) => concerns(each, deskID) && path.startsWith(each.path));
    if (fault) {
      fault.times -= 1;
      this.faults = this.faults.filter((each) => each.times > 0);
    }
    return fault;
  }
}

function concerns(fault: Fault, deskID: string): boolean {
  return fault.desk === undefined || fault.desk === deskID;
}
