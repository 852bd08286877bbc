import type { EdisApproval } from '@/services/orders/edisCalls';
import type { EdisApprovalEntry, HoldingRecord } from '../portfolioRecords';

/** The holdings that can be authorised, and the ticked ones in the order in which they were ticked. */
export interface ApprovalChoice {
  rows: readonly EdisApprovalEntry[];
  ticked: readonly string[];
}

export const allTicked = (rows: ApprovalChoice['rows']): ApprovalChoice => ({
  rows,
  ticked: rows.map(({ token }) => token),
});

export const isAllTicked = ({ rows, ticked }: ApprovalChoice) => ticked.length === rows.length;

export function toggleAll(choice: ApprovalChoice): ApprovalChoice {
  return isAllTicked(choice) ? { ...choice, ticked: [] } : allTicked(choice.rows);
}

export function toggle(choice: ApprovalChoice, token: string): ApprovalChoice {
  const others = choice.ticked.filter((each) => each !== token);
  return { ...choice, ticked: choice.ticked.includes(token) ? others : [...others, token] };
}

/** Accepts digits, up to the quantity that isn't approved yet. */
export function changeQty(choice: ApprovalChoice, token: string, qty: string): ApprovalChoice {
  const takes = (row: EdisApprovalEntry) =>
    row.token === token && /^\d*$/.test(qty) && Number(qty) <= Number(row.totalQty);
  return { ...choice, rows: choice.rows.map((row) => (takes(row) ? { ...row, qty } : row)) };
}

/** Undefined when there is nothing to authorise, or a ticked holding has no quantity. */
export function approvalsOf(
  { rows, ticked }: ApprovalChoice,
  holdings: readonly HoldingRecord[],
): EdisApproval[] | undefined {
  const approvals = ticked.flatMap((token) => {
    const qty = String(rows.find((row) => row.token === token)?.qty ?? '');
    return holdings.flatMap(({ symObj }) => (symObj.symbolToken === token ? [{ qty, symObj }] : []));
  });
  return approvals.length > 0 && approvals.every(({ qty }) => Number(qty) > 0) ? approvals : undefined;
}
