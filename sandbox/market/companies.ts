/*
 * Sorts companies by sector and size, and picks the members of each index from them. The sector
 * comes from the last word of a company's name, the size from its activity.
 */
import type { Listing } from './listings';
import { TRADES } from './moreCompanies';

export type Sector = keyof typeof TRADES;
export type CapClass = 'Large Cap' | 'Mid Cap' | 'Small Cap';

/**
 * Turns the table round, from trade to sector; a trade listed under two sectors would keep the
 * later one.
 */
const SECTOR_OF_TRADE = new Map(
  Object.entries(TRADES).flatMap(([sector, trades]) => trades.map((trade) => [trade, sector as Sector])),
);

/**
 * "Arunvi Bank" is looked up as "Bank"; a name without spaces is looked up whole.
 */
export function sectorOf({ name }: Listing): Sector {
  return SECTOR_OF_TRADE.get(name.slice(name.lastIndexOf(' ') + 1)) ?? 'Consumer';
}

export function capClassOf({ activity }: Listing): CapClass {
  return activity >= 4 ? 'Large Cap' : activity === 3 ? 'Mid Cap' : 'Small Cap';
}

type Choice = (companies: Listing[]) => Listing[];

/**
 * Takes companies in the order given, so that order decides who is in.
 */
const first: (count: number) => Choice = (count) => (companies) => companies.slice(0, count);
const ofSector: (sector: Sector) => Choice = (sector) => (companies) =>
  companies.filter((company) => sectorOf(company) === sector).slice(0, 15);

/** Which of its exchange's companies each index takes. */
export const INDEX_MEMBERS: Record<string, Choice> = {
  'DHRUVA 50': first(50),
  'DHRUVA 500': first(500),
  'DHRUVA BANK': ofSector('Banking'),
  'DHRUVA IT': ofSector('Technology'),
  'DHRUVA AUTO': ofSector('Automobile'),
  'DHRUVA PHARMA': ofSector('Healthcare'),
  'DHRUVA METAL': ofSector('Metals'),
  'DHRUVA MIDCAP': (companies) => companies.filter((each) => capClassOf(each) === 'Mid Cap').slice(0, 100),
  'SETU 30': first(30),
  'SETU 200': first(200),
  'SETU BANK': ofSector('Banking'),
};
