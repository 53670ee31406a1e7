/*
 * Reads a level's best score from the bound chapter, or 0 without an entry.
 */
namespace LevelScene;

public partial class LevelDataArchiveProxy
{
    [PublicAPI]
    public long GetMaxScore(int smallLevel) => GetSmallLevelArchive(smallLevel)?.maxScore ?? 0;
}
