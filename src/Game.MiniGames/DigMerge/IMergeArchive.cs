/*
 * Stores a merging game's scores and play time for its board, forms and commands.
 */
namespace MiniGames.Merge;

public interface IMergeArchive : IGameArchive
{
    void SaveScoreArchive(ulong best);

    /// <summary>
    /// Adds to the sum, so pass only new points.
    /// </summary>
    void SaveTotalScore(ulong gain);

    void SaveGameduration(int seconds);

    void SaveDayMaxScore(ulong score);

    ulong GetDayMaxScore();
}
