import { sameValue } from '@/components/common/live/sameValue';
import { Asking } from '@/components/common/load/asking';
import { failureOf, type Load, type LoadReason } from '@/components/common/load/DataLoader';
import type { SegmentType } from '@/utils/marketFilters';
import { Observable } from '@/utils/Observable';
import { loadFilters } from '../filterLists';
import { MOVERS, type MoverName } from '../movers/moverCalls';
import type { MoverRow } from '../movers/moverRecords';
import { PAGES } from './pages';

/** A section is missing until it has had an outcome. */
export type SectionData = Partial<Record<MoverName, readonly MoverRow[]>>;
type SectionName = keyof SectionData;

interface Sections {
  data: SectionData;
  /** A load that the client sees: of a page that has no section yet, or a pull. */
  pending: 'first' | 'pull' | undefined;
}

/**
 * What stands below the indices of a page. Each section shows as soon as its own reply has come, and fails alone and
 * without a message. Its newest request wins; a cancelled one changes nothing.
 */
export class SectionLoader extends Observable<Sections> {
  private readonly askings = new Map<SectionName | 'filters', Asking>();

  constructor(private readonly segmentType: SegmentType) {
    super({ data: {}, pending: undefined });
  }

  load(reason: LoadReason): void {
    const { segmentType } = this;
    const isFirst = Object.keys(this.snapshot.data).length === 0;
    this.change({ pending: reason === 'pull' ? 'pull' : isFirst ? 'first' : undefined });
    for (const name of PAGES[segmentType].movers) {
      this.ask(
        name,
        (ask) => ask(MOVERS[name].overview, { segmentType }),
        (reply) => this.settle(name, reply?.marketData ?? []),
      );
    }
    this.ask(
      'filters',
      (ask) => loadFilters(ask, segmentType),
      () => {},
    );
  }

  cancel(): void {
    for (const asking of this.askings.values()) asking.cancel();
    this.askings.clear();
    this.change({ pending: undefined });
  }

  /** A failure is told as no reply. */
  private ask<Reply>(
    name: SectionName | 'filters',
    load: (ask: Load['ask']) => Promise<Reply>,
    onOutcome: (reply: Reply | undefined) => void,
  ): void {
    const asking = new Asking();
    this.askings.get(name)?.cancel();
    this.askings.set(name, asking);
    void load(asking.ask)
      .catch((error: unknown) => void failureOf(error))
      .then((reply) => {
        if (asking.canceled) return;
        this.askings.delete(name);
        onOutcome(reply);
        // The section that the page waits for may never have been asked for.
        if (name === PAGES[this.segmentType].loadedWith || this.askings.size === 0)
          this.change({ pending: undefined });
      });
  }

  private settle<Name extends SectionName>(name: Name, value: SectionData[Name]): void {
    const { data } = this.snapshot;
    if (!sameValue(data[name], value)) this.change({ data: { ...data, [name]: value } });
  }

  private change(change: Partial<Sections>): void {
    const next = { ...this.snapshot, ...change };
    if (!sameValue(next, this.snapshot)) this.show(next);
  }
}
