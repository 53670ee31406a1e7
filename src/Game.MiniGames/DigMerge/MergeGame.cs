using Engine;
using Gloabal;

namespace MiniGames.Merge;

/// <summary>One of the two digit merges. Their commands and forms are the same, and find the parts of their game here.</summary>
public abstract class MergeGame : MiniGame
{
    public abstract string FormName { get; }

    public abstract IMergeArchive Saved { get; }

    public abstract MergeDataProxy Run { get; }

    public abstract IMergeBoard Board { get; }

    public abstract MergeCompanion Companion { get; }

    public abstract IMergeAudio Audio { get; }

    public sealed override IGameArchive Archive => Saved;

    public sealed override ulong DayScore => Saved.GetDayMaxScore();

    public abstract MergeData NewRecord();

    /// <summary>The proxies that hold the run and the save while the game is open.</summary>
    public abstract IProxy[] NewProxies();

    /// <summary>
    /// Counts the score of a run that has ended, less what was counted already: after an advert the run goes on, and ends again.
    /// </summary>
    public void CountForTasks()
    {
        var record = Run.Record;
        if (record.score == record.countedScore)
            return;

        long gained = long.CreateSaturating(record.score - record.countedScore);
        record.countedScore = record.score;
        KVX.Rule.Task.MakeHistoryStatistics(TaskType.History_SmallGame_TotalScore, Id, gained);
    }

    /// <summary>Offers the run's score as the day's best, here and to the ranking.</summary>
    public void Submit()
    {
        Saved.SaveDayMaxScore(Run.Record.score);
        SmallGameMgr.Instance.UpLoadData(Run.Record.score);
    }
}

/// <summary>Finds the records of a digit merge by their types.</summary>
/// <typeparam name="TRecord">What is known of a run.</typeparam>
/// <typeparam name="TRun">The proxy that holds that record.</typeparam>
/// <typeparam name="TSave">The proxy of the saved scores.</typeparam>
public abstract class MergeGame<TRecord, TRun, TSave> : MergeGame
    where TRecord : MergeData, new() where TRun : MergeDataProxy, new() where TSave : class, IMergeArchive, IProxy, new()
{
    public sealed override IMergeArchive Saved => Proxy<TSave>();

    public sealed override MergeDataProxy Run => Proxy<TRun>();

    public sealed override MergeData NewRecord() => new TRecord();

    public sealed override IProxy[] NewProxies() => [new TRun(), new TSave()];
}

public abstract class MergeCompanion<T> : MergeCompanion where T : MergeCompanion<T>, new()
{
    private static readonly PerWorld<T> known = new(() => new T());

    public static T Instance => known.Value;
}

public enum MusicType { Bg, Fail, Click, LowHp, Hecheng, Tnt }

public interface IMergeAudio
{
    void PlayMusic(MusicType type, float? pitch = null);

    void StopBgMusic();
}
