using KVX;

namespace MiniGames.Merge;

[Serializable]
public abstract class MergeArchive : GameArchive
{
    public ulong nHistroyScore; // the best run

    /// <summary>The points of all runs together.</summary>
    public ulong TotleScore;

    /// <summary>The best run of the last day that was played, and when it was.</summary>
    public ulong dayMaxScore;
    public long dayMaxscoreTime;
}

/// <summary>Saves the scores of a merging game: the best one, that of the day, and the sum.</summary>
public abstract class MergeArchiveProxy<T>(string name, string path) : GameArchiveProxy<T>(name, path), IMergeArchive
    where T : MergeArchive, new()
{
    public override GameProgress Progress => new(0, Archive.nHistroyScore, Archive.TotleScore, Archive.duration);

    public void SaveScoreArchive(ulong best) => Change(archive => archive.nHistroyScore = best);

    public void SaveTotalScore(ulong gain) => Change(archive => archive.TotleScore += gain);

    public void SaveGameduration(int seconds) => SaveTime(seconds);

    public void SaveDayMaxScore(ulong score)
    {
        if (score > GetDayMaxScore())
        {
            Change(archive =>
            {
                archive.dayMaxScore = score;
                archive.dayMaxscoreTime = KVX.Rule.Time.current;
            });
        }
    }

    public ulong GetDayMaxScore() => TimeUtil.IsSameDay(Archive.dayMaxscoreTime, KVX.Rule.Time.current) ? Archive.dayMaxScore : 0;
}
