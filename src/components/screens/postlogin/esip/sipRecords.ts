import type { EsipOrderRecord, Figure } from '@/utils/sips';
import type { SymbolRecord } from '@/utils/symbols';

type SipFrequency = 'Daily' | 'Weekly' | 'Fortnightly' | 'Monthly';

export interface EsipOrderRequest {
  symObj: SymbolRecord;
  transactionType: 'buy' | 'sell';
  investmentType: 'quantity';
  quantityOrValue: Figure;
  capPrice: '0';
  frequency: SipFrequency;
  prefWeek: '';
  /** Of a weekly SIP. */
  prefDay: string;
  /** DD-MM-YYYY. */
  startDate: string;
  installments: Figure;
  /** Of a monthly or fortnightly SIP. */
  specificDate: string;
  /** Only in a modification. */
  sipId?: Figure;
}

export interface EsipFrequency {
  name: SipFrequency;
  /** The days to choose from; absent where there is no choice. */
  allowedOn?: Figure[];
  maxInstallment: Figure;
}

export interface EsipOrderpadDetails {
  frequencies: EsipFrequency[];
  orderAction?: { orderAction: string }[];
  availableQty?: Figure;
  lotSize?: Figure;
}

export type SipCounts = Partial<Record<'activeCount' | 'cancelledCount' | 'pausedCount', Figure>>;

export interface SipBook {
  orders: EsipOrderRecord[];
  /** Also comes with a refusal. */
  orderCount?: SipCounts;
}

export interface Instalment {
  remarks: string;
  amount: Figure;
  /** DD-MM-YYYY. */
  transactionDate: string;
  orderQty: Figure;
  orderPrice: Figure;
}

export interface EsipTransactionDetails {
  orderDetails?: Pick<EsipOrderRecord, 'totalTradedQty' | 'avgPrice'>[];
  installmentDetails?: Instalment[];
}
