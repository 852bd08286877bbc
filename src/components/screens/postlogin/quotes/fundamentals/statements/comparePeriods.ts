import type { StatementSection } from '../fundamentalsRecords';

/** A period of any statement. */
export interface Period {
  label: string;
  sections: readonly StatementSection[];
}

interface ComparisonRow {
  type: string;
  highlight: boolean;
  start: string | undefined;
  end: string | undefined;
}

export interface ComparedSection {
  name: string | undefined;
  rows: ComparisonRow[];
}

/** Converts a reply's periods to a common format, with or without sections. */
export function periodsOf<Sent extends { period: string }>(
  sent: readonly Sent[],
  figures: (period: Sent) => StatementSection | StatementSection[] | undefined,
): Period[] {
  return sent.map((each) => {
    const data = figures(each) ?? [];
    return { label: each.period, sections: Array.isArray(data) ? data : [{ nameValues: data.nameValues }] };
  });
}

export const hasNoRows = ([first]: readonly Period[]) =>
  !first?.sections.some(({ nameValues }) => nameValues?.length);

/** The first period and the picked one, or by default the second. Rows are matched by position, not by name. */
export function comparePeriods(periods: readonly Period[], picked?: string) {
  const [first, ...later] = periods;
  const other = periods.find(({ label }) => label === picked) ?? later[0];
  const sections = (first?.sections ?? []).map(
    ({ type, nameValues }, section): ComparedSection => ({
      name: type,
      rows: (nameValues ?? []).map(({ name, val, highlight }, row) => ({
        type: name,
        highlight: highlight === 'true',
        start: val,
        end: other?.sections[section]?.nameValues?.[row]?.val,
      })),
    }),
  );
  return { firstLabel: first?.label, laterLabels: [...new Set(later.map(({ label }) => label))], sections };
}
