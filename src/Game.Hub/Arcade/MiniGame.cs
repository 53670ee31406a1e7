using Engine;

namespace MiniGames;

/// <summary>What the game machine shows of a player's progress in a game.</summary>
/// <param name="Level">The level that is played next, which may lie above the top level; 0 in a game for scores.</param>
public readonly record struct GameProgress(int Level = 0, ulong BestScore = 0, ulong TotalScore = 0, int Seconds = 0);

/// <summary>Describes one mini-game to the game machine and the host. Each game derives one class from it.</summary>
public abstract class MiniGame
{
    private static readonly PerWorld<List<MiniGame>> known = new(() => []);

    public static List<MiniGame> All => known.Value;

    /// <summary>The id of the game's row in the table GameSource; empty for a game that the machine doesn't list.</summary>
    public abstract string Id { get; }

    /// <summary>The name of the game's scene and of its content folder, which holds the template Prefabs/Root and the forms.</summary>
    public abstract string SceneName { get; }

    /// <summary>The component that starts the game.</summary>
    public abstract Type Entry { get; }

    /// <summary>The game's save; null for a game without tickets, help and progress.</summary>
    public virtual IGameArchive? Archive => null;

    /// <summary>The last level; negative in a game for scores.</summary>
    public virtual int TopLevel => -1;

    /// <summary>The number of the game's ranking on the server; 0 when it has none.</summary>
    public virtual int RankType => 0;

    /// <summary>The title of the ranking when it is opened from inside the game.</summary>
    public virtual string RankTitle => "排行榜";

    /// <summary>Today's best score, in a game with a ranking.</summary>
    public virtual ulong DayScore => 0;

    /// <summary>
    /// For a game with a place of its own in the cafe: the Unix second from which on something waits there for the player.
    /// </summary>
    public virtual long NewsTime => long.MaxValue;

    public GameProgress Progress => Archive?.Progress ?? default;

    public bool IsCompleted => TopLevel >= 0 && Progress.Level > TopLevel;

    public static MiniGame? WithId(string? id) => string.IsNullOrEmpty(id) ? null : All.Find(game => game.Id == id);

    public static MiniGame? WithScene(string? sceneName) => All.Find(game => game.SceneName == sceneName);

    protected static T Proxy<T>() where T : class, IProxy, new() => Facade.GetInstance().InstanceProxy<T>();
}
