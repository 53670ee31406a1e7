using QVFW;

namespace MiniGames;

[Serializable]
public abstract class LevelArchive : GameArchive
{
    public int mapIndex = 1; // the level that is played next
}

/// <summary>A game's save file: read when the proxy is made, written at each change.</summary>
public abstract partial class GameArchiveProxy<T> : BaseDataProxy, IGameArchive where T : GameArchive, new()
{
    private readonly string path;

    protected GameArchiveProxy(string name, string path) : base(name)
    {
        this.path = path;
        Init();
    }

    public T Archive => (T)Data!;

    public abstract GameProgress Progress { get; }

    public void Init()
    {
        SetSerializePath(path);
        SetDeserializePath(path);
        DeserializeData<T>(useThread: false);
    }

    public void SaveTime(int seconds) => Change(archive => archive.duration += seconds);

    public void SaveOpenAdTimeStamp() => Change(archive => archive.adOpenTimestamp = KVX.Rule.Time.current);

    public long GetLastOpenAdTimeStamp() => Archive.adOpenTimestamp;

    public void SaveShowHelp() => Change(archive => archive.help++);

    public int GetShowHelpTimes() => Archive.help;

    /// <summary>Changes the record and saves it.</summary>
    protected void Change(Action<T> change)
    {
        change(Archive);
        SerializeData(useThread: false);
    }
}

public interface ILevelArchive : IGameArchive
{
    void SaveMapIndex(int index);

    void SaveTime(int seconds);
}

public abstract class LevelArchiveProxy<T>(string name, string path) : GameArchiveProxy<T>(name, path), ILevelArchive
    where T : LevelArchive, new()
{
    /// <summary>The level that is played next; at least 1, whatever the file says.</summary>
    public int Level => Math.Max(1, Archive.mapIndex);

    public override GameProgress Progress => new(Level, Seconds: Archive.duration);

    public void SaveMapIndex(int index) => Change(archive => archive.mapIndex = index);
}
