import { shrinkPicture } from '#ui/fields/shrinkPicture.ts';

const LARGEST = 2 * 1024 * 1024;
const LARGEST_PHOTO = 300_000;
const LONGEST_SIDE = 1200;

/**
 * A cheap phone loads dozens of these at once for the cashier's tiles: as the camera made them, they would take
 * minutes on a slow network and all of its memory. Other pictures than a camera's may be see-through, and stay so.
 */
export const shrinkProductPhoto = (photo: File): Promise<File> =>
  photo.type === 'image/jpeg'
    ? shrinkPicture(photo, LARGEST_PHOTO, LONGEST_SIDE)
    : shrinkPicture(photo, LARGEST);
