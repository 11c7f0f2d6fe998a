import { BuildChip, type BuildChipProps } from '#platform/apps/BuildChip.tsx';
import { BuildFile } from '#platform/apps/BuildFile.tsx';

/** An app's newest build in one line: how it ended, and its file. */
export function LatestBuild(props: BuildChipProps) {
  return (
    <span className="flex items-center gap-2">
      <BuildChip {...props} />
      <BuildFile build={props.build} />
    </span>
  );
}
