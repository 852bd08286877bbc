import { seededRandom } from './random';

const BEGINNINGS =
  'Adit Bhad Chand Dhar Ekam Falg Gand Hem Ind Jag Kes Lal Madh Nand Ojas Parv Rukm Sarv Tilak Ujj Vas Yash Zor Kaush Mrid'.split(
    ' ',
  );
const ENDINGS =
  'avik orin elya umar ivan esta ovar anik urel ikom asha enor ulya irax onik avel ishk uvan emra olin axa yom'.split(
    ' ',
  );

/** The last word of a company's name tells its sector. */
export const TRADES = {
  Banking: ['Bank'],
  Finance: ['Finance', 'Insurance', 'Capital'],
  Technology: ['Software', 'Infotech', 'Electronics', 'Telecom'],
  Automobile: ['Motors', 'Tyres', 'Bearings', 'Forge'],
  Healthcare: ['Pharma', 'Hospitals', 'Labs'],
  Metals: ['Steel', 'Mining', 'Alloys'],
  Energy: ['Power', 'Energy', 'Solar', 'Wind'],
  Chemicals: ['Chemicals', 'Paints', 'Dyes', 'Fertilisers'],
  Construction: ['Cement', 'Realty', 'Ceramics', 'Plywood', 'Glass'],
  Industrials: ['Engineering', 'Pumps', 'Cables', 'Irrigation', 'Lighting', 'Paper'],
  Transport: ['Shipping', 'Airlines', 'Ports', 'Logistics', 'Couriers'],
  Consumer: ['Foods', 'Textiles', 'Retail', 'Hotels', 'Beverages'],
};

const WITH_CONTRACTS = 50;

/** The breadth of the market: enough companies for the longest lists, the same ones on every start. */
export function moreCompanies() {
  const random = seededRandom(2024);
  const trades = Object.values(TRADES).flat();
  return ENDINGS.flatMap((_, round) =>
    BEGINNINGS.map((beginning, row) => beginning + ENDINGS[(round + row) % ENDINGS.length]),
  ).map((word, row) => {
    const hasContracts = row < WITH_CONTRACTS;
    const activity = hasContracts ? 3 + (row % 2) : 1 + (row % 3);
    const price = Math.round(20 * (hasContracts ? 200 * 20 ** random() : 25 * 120 ** random())) / 20;
    // Some of the sleepy ones open on news that takes them to a circuit limit.
    const gap = activity === 1 && row % 7 === 0 ? (row % 2 ? 14 : -14) : 0;
    return {
      symbol: word.toUpperCase(),
      name: `${word} ${trades[Math.floor(random() * trades.length)]}`,
      price,
      swing: 1 + random() * (gap ? 1 : 2.5),
      activity,
      lot: hasContracts ? 25 * Math.ceil(600_000 / price / 25) : 0,
      gap,
    };
  });
}
