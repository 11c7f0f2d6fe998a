import { BannerEditor, type BannerEditorProps } from '#online/BannerEditor.tsx';
import { BANNER_EXAMPLES } from '#online/bannerExamples.ts';

export const OnlineBannerEditor = (props: Omit<BannerEditorProps, 'examples' | 'shape'>) => (
  <BannerEditor {...props} examples={BANNER_EXAMPLES} />
);
