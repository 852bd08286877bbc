/*
 * Answers requests for the IPO, pledge and profile pages with links built on the base address of
 * the request.
 */
import { answer } from '@sandbox/answer';
import { getIPO, getMyProfLink, getPledge } from '@/services/accountCalls';

export const pageLinkAnswers = [
  answer(getIPO).by((_data, { base }) => ({ url: `${base}/pages/ipo` })),
  answer(getPledge).by((_data, { base }) => ({ url: `${base}/pages/pledge` })),
  answer(getMyProfLink).by((_data, { base }) => ({ url: `${base}/pages/profile` })),
];
