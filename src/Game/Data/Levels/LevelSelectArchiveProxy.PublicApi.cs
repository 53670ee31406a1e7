/*
 * Lets callers swap in a whole archive at once through Replace.
 */
namespace LevelScene;

public partial class LevelSelectArchiveProxy
{
    [PublicAPI]
    public void SaveArchive(LevelSelectArchive archive) => Replace(archive);
}
