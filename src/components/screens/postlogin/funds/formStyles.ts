import { themedStyles } from '@/components/common/theme/themedStyles';

/** What the screens that move money have in common. */
export const formStyles = themedStyles((c) => ({
  form: { width: '90%', alignSelf: 'center', paddingVertical: 24 },
  button: { width: '90%', alignSelf: 'center', marginTop: 8, marginBottom: 16 },
  grey: { backgroundColor: c.GREY, borderColor: c.GREY },
}));
