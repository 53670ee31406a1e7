/*
 * Forwards play time and level index to the inherited save methods.
 */
namespace RollDownScene;

public sealed partial class RollDownArchiveProxy
{
    [PublicAPI]
    public void SaveGameduration(int seconds) => SaveTime(seconds);

    [PublicAPI]
    public void SaveScoreArchive(int level) => SaveMapIndex(level);
}
