import { LayoutAnimation } from 'react-native';

/** For a press that expands or collapses rows. */
export const animated = (change: () => void) => () => {
  LayoutAnimation.configureNext(LayoutAnimation.create(300, 'easeInEaseOut', 'opacity'));
  change();
};
