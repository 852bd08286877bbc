import { moreCompanies } from './moreCompanies';

/** What the sandbox trades. Every company and index is invented. */

export interface Listing {
  /** Stock, index, currency or commodity. */
  type: 'STK' | 'IDX' | 'CUR' | 'COM';
  symbol: string;
  name: string;
  /** Yesterday's closing price. */
  price: number;
  /** How far the price usually moves in a day, in percent. */
  swing: number;
  /** From 1, a sleepy one, to 5. */
  activity: number;
  /** Units in one futures or options contract; 0 when there are none. */
  lot: number;
  /** Percent by which today opens away from yesterday's close. */
  gap?: number;
}

type Row = [
  symbol: string,
  name: string,
  price: number,
  swing: number,
  activity: number,
  lot: number,
  gap?: number,
];

const listing = (type: Listing['type'], [symbol, name, price, swing, activity, lot, gap]: Row): Listing => ({
  type,
  symbol,
  name,
  price,
  swing,
  activity,
  lot,
  gap,
});

const listings = (type: Listing['type'], rows: Row[]) => rows.map((row) => listing(type, row));

const WELL_KNOWN = listings('STK', [
  ['ARUNVI', 'Arunvi Bank', 1642.35, 1, 5, 550],
  ['BHAVYOM', 'Bhavyom Finance', 7120.5, 1.5, 4, 125],
  ['CHITRANK', 'Chitrank Paints', 2985.1, 1.1, 3, 0],
  ['DEVSAGRA', 'Devsagra Power', 342.75, 1.3, 4, 1500],
  ['EKLAVIM', 'Eklavim Software', 3874.2, 1.1, 5, 175, 4],
  ['GIRIVANT', 'Girivant Steel', 148.6, 1.9, 5, 5500],
  ['HARSHADRI', 'Harshadri Cement', 9815, 1, 3, 100],
  ['INDRAVEL', 'Indravel Textiles', 486.9, 1.7, 2, 0],
  ['JALVIRA', 'Jalvira Shipping', 1128.45, 1.8, 3, 0],
  ['KAVINDRO', 'Kavindro Chemicals', 2410.8, 1.5, 2, 0],
  ['LAVANYOM', 'Lavanyom Foods', 24318.55, 0.9, 2, 0],
  ['MAYURAK', 'Mayurak Ceramics', 764.3, 1.6, 2, 0],
  ['NAVDHRUM', 'Navdhrum Motors', 968.15, 1.6, 5, 1425],
  ['OMKESHA', 'Omkesha Sugar', 58.74, 2.6, 2, 0],
  ['PRITHVAK', 'Prithvak Mining', 431.2, 1.7, 4, 0],
  ['QAMRIND', 'Qamrind Leather', 214.65, 2.1, 1, 0],
  ['RAJVANTI', 'Rajvanti Hotels', 592.4, 1.4, 3, 0],
  ['SARAYUKA', 'Sarayuka Pharma', 1517.95, 1.1, 4, 350],
  ['TEJASVAR', 'Tejasvar Energy', 2876.25, 1.1, 5, 250],
  ['UDAYANTA', 'Udayanta Bank', 27.18, 2.3, 4, 0],
  ['VINDHYAR', 'Vindhyar Cement', 356.8, 1.5, 2, 0],
  ['YAMUNIKA', 'Yamunika Beverages', 1689.7, 1.2, 3, 0],
  ['ZARIKESH', 'Zarikesh Jewellers', 3462.05, 1.4, 4, 0],
  ['AMBARVI', 'Ambarvi Airlines', 4215.6, 1.6, 3, 0],
  ['BANJARIK', 'Banjarik Retail', 3948.35, 1.3, 3, 0],
  ['CHANDRIV', 'Chandriv Electronics', 6327.9, 2, 3, 0],
  ['DHANVITRA', 'Dhanvitra Insurance', 718.55, 1.2, 3, 0],
  ['GAGANVI', 'Gaganvi Telecom', 1284.1, 1.1, 4, 0],
  ['HIMAVANK', 'Himavank Tea', 189.35, 2.4, 1, 0],
  ['ISHANYOM', 'Ishanyom Infotech', 1497.6, 1.2, 5, 0],
  ['JYOTVARI', 'Jyotvari Lighting', 1346.75, 1.4, 2, 0],
  ['KIRANVEL', 'Kiranvel Solar', 64.92, 3, 3, 0],
  ['LOHITAKS', 'Lohitaks Forge', 1213.4, 1.8, 2, 0],
  ['MANDAKIR', 'Mandakir Paper', 412.05, 2.2, 1, 0],
  ['NEELVANT', 'Neelvant Dyes', 327.5, 2, 1, 0],
  ['PAVANIKA', 'Pavanika Wind', 41.36, 3, 4, 0],
  ['RUDRAVEN', 'Rudraven Tyres', 41275.2, 0.8, 1, 0],
  ['SAMUDRIK', 'Samudrik Ports', 1362.85, 1.7, 4, 0],
  ['TARANGVI', 'Tarangvi Media', 138.25, 2.5, 2, 0],
  ['URVASHIL', 'Urvashil Cosmetics', 187.1, 1.9, 3, 0],
  ['VARUNESK', 'Varunesk Pumps', 876.45, 1.6, 1, 0],
  ['VISHWADRI', 'Vishwadri Engineering', 3521.3, 1.2, 4, 0],
  ['ASHWAMIK', 'Ashwamik Logistics', 398.9, 1.9, 2, 0],
  ['BHUMIVAR', 'Bhumivar Fertilisers', 253.15, 1.8, 2, 0],
  ['CHAKRIVA', 'Chakriva Bearings', 4982.75, 1.3, 1, 0],
  ['DRUMAVAN', 'Drumavan Plywood', 692.6, 1.5, 1, 0],
  ['GULMOHIR', 'Gulmohir Realty', 812.95, 2, 4, 0],
  ['KALPAVEN', 'Kalpaven Housing Finance', 634.5, 1.4, 2, 0],
  ['MEGHVARI', 'Meghvari Irrigation', 92.84, 4, 1, 0],
  ['NADIVELA', 'Nadivela Fisheries', 237.8, 2.1, 1, 0],
  ['PUSHKARIM', 'Pushkarim Snacks', 451.65, 1.3, 2, 0],
  ['RATNAKSHI', 'Ratnakshi Gems', 16.43, 5, 1, 0],
  ['SURYAMIK', 'Suryamik Glass', 543.2, 1.6, 1, 0],
  ['TRISHAKT', 'Trishakt Cables', 5874.85, 1.7, 3, 0],
  ['VAYUDRUT', 'Vayudrut Couriers', 1076.3, 1.5, 1, 0],
  ['MEHRAV&CO', 'Mehrav & Company Engineering', 1843.5, 1.3, 3, 0],
]);

export const COMPANIES: Listing[] = [
  ...WELL_KNOWN,
  ...moreCompanies().map((company) => ({ ...company, type: 'STK' as const })),
];

export const NSE_INDICES = listings('IDX', [
  ['DHRUVA 50', 'Dhruva 50', 22147.9, 0.2, 5, 50],
  ['DHRUVA BANK', 'Dhruva Bank', 47286.35, 0.4, 5, 15],
  ['DHRUVA IT', 'Dhruva IT', 35872.6, 0.6, 4, 0],
  ['DHRUVA AUTO', 'Dhruva Auto', 21034.25, 0.6, 3, 0],
  ['DHRUVA PHARMA', 'Dhruva Pharma', 18967.4, 0.5, 3, 0],
  ['DHRUVA METAL', 'Dhruva Metal', 8214.75, 0.9, 3, 0],
  ['DHRUVA MIDCAP', 'Dhruva Midcap 100', 48715.1, 0.4, 4, 0],
  ['DHRUVA 500', 'Dhruva 500', 20318.65, 0.2, 4, 0],
]);

export const BSE_INDICES = listings('IDX', [
  ['SETU 30', 'Setu 30', 73142.8, 0.2, 5, 0],
  ['SETU 200', 'Setu 200', 10286.45, 0.3, 4, 0],
  ['SETU BANK', 'Setu Bank', 53864.2, 0.4, 4, 0],
]);

export const CURRENCIES = listings('CUR', [
  ['USDINR', 'US Dollar - Indian Rupee', 83.1275, 0.15, 5, 1000],
  ['EURINR', 'Euro - Indian Rupee', 90.4325, 0.35, 4, 1000],
  ['GBPINR', 'Pound Sterling - Indian Rupee', 105.6675, 0.4, 3, 1000],
  ['JPYINR', 'Japanese Yen - Indian Rupee', 55.7825, 0.45, 2, 1000],
]);

export interface Commodity extends Listing {
  exch: 'MCX' | 'NCDEX';
  tick: number;
}

const commodity = (exch: Commodity['exch'], tick: number, ...row: Row): Commodity => ({
  ...listing('COM', row),
  exch,
  tick,
});

export const COMMODITIES = [
  commodity('MCX', 1, 'GOLD', 'Gold', 72418, 0.6, 4, 100),
  commodity('MCX', 1, 'SILVER', 'Silver', 84736, 1.1, 4, 30),
  commodity('MCX', 1, 'CRUDEOIL', 'Crude Oil', 6584, 1.5, 5, 100),
  commodity('MCX', 0.1, 'NATURALGAS', 'Natural Gas', 187.4, 2.2, 4, 1250),
  commodity('MCX', 0.05, 'COPPER', 'Copper', 864.35, 1, 3, 2500),
  commodity('MCX', 0.05, 'ZINC', 'Zinc', 261.7, 1.1, 2, 5000),
  commodity('MCX', 0.05, 'ALUMINIUM', 'Aluminium', 233.85, 0.9, 2, 5000),
  commodity('NCDEX', 2, 'TURMERIC', 'Turmeric', 17842, 1.6, 2, 50),
  commodity('NCDEX', 5, 'JEERA', 'Cumin Seed', 26715, 1.4, 2, 30),
  commodity('NCDEX', 1, 'GUARSEED', 'Guar Seed', 5436, 0.9, 1, 50),
  commodity('NCDEX', 1, 'CASTOR', 'Castor Seed', 5879, 0.8, 1, 50),
];
