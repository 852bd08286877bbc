/** The ways in which a call can fail, by the server or the connection. */
export type Failure =
  | { kind: 'refusal'; infoID: string; infoMsg?: string; toastMode?: string; data?: object }
  | { kind: 'status'; status: number }
  | { kind: 'brokenJSON' }
  | { kind: 'silence' }
  | { kind: 'delay'; milliseconds: number }
  | { kind: 'drop' }
  /** The call is carried out, but the connection breaks before the reply. */
  | { kind: 'lostReply' };

export type Fault = Failure & {
  /** The beginning of the paths that fail. Empty for all calls. */
  path: string;
  /** How many more calls fail. */
  times: number;
  /** Only calls of this desk ID fail. Default: all calls. */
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

  /** The fault for this call, if any. Counts the call. */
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
