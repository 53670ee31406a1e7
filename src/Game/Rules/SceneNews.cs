using Engine;
using Gloabal;

namespace KVX.Rule;

/// <summary>
/// What the rules ask of scenes that keep archives of their own. Each scene registers its answers here. By default nothing waits,
/// nothing is won and nothing was chosen.
/// </summary>
public static class SceneNews
{
    private static readonly PerWorld<Dictionary<RedDot.DesktopPlace, Func<bool>>> Places = new(() => []);
    private static readonly PerWorld<Dictionary<string, Func<long>>> Games = new(() => []);
    private static readonly PerWorld<Func<int, int, int, bool>> Levels = new(() => (_, _, _) => false);
    private static readonly PerWorld<Func<ShopType, LastChosen>> Level = new(() => _ => LastChosen.Nothing);
    private static readonly PerWorld<Func<ShopType, LastChosen>> Competition = new(() => _ => LastChosen.Nothing);
    private static readonly PerWorld<Action> Stakes = new(() => () => { });
    private static readonly PerWorld<Func<int>> PowerNow = new(() => () => ProxyCollection.playerProxy.Player_DataArchive!.power);
    private static readonly PerWorld<Action<SceneObject, int, int, int>> Replay = new(() => (_, _, _, _) => { });

    /// <summary>Whether something waits at a place of the hub.</summary>
    public static Dictionary<RedDot.DesktopPlace, Func<bool>> Waiting => Places.Value;

    /// <summary>How far the player is in a mini-game: the sum of scores for some, the level for others.</summary>
    public static Dictionary<string, Func<long>> GameProgress => Games.Value;

    /// <summary>Whether a level is won: its map, chapter and number.</summary>
    public static Func<int, int, int, bool> IsLevelWon
    {
        get => Levels.Value;
        set => Levels.Value = value;
    }

    /// <summary>Opens a level's preparation over the hub: the button that was tapped, the map, the chapter and the number.</summary>
    public static Action<SceneObject, int, int, int> StartLevel4Task
    {
        get => Replay.Value;
        set => Replay.Value = value;
    }

    /// <summary>Gives back what the player has paid for a level that was cut off when the game was closed.</summary>
    public static Action ReturnStake
    {
        get => Stakes.Value;
        set => Stakes.Value = value;
    }

    /// <summary>
    /// How much power the player has. What has come back since the last count is added first: it stops at a limit, which gifts may exceed.
    /// </summary>
    public static Func<int> CountPower
    {
        get => PowerNow.Value;
        set => PowerNow.Value = value;
    }

    /// <summary>Who played the last level in a shop.</summary>
    public static Func<ShopType, LastChosen> LastOfLevel
    {
        get => Level.Value;
        set => Level.Value = value;
    }

    /// <inheritdoc cref="LastOfLevel"/>
    public static Func<ShopType, LastChosen> LastOfCompetition
    {
        get => Competition.Value;
        set => Competition.Value = value;
    }

    /// <summary>The cat and the dishes that were chosen last.</summary>
    public sealed record LastChosen(string Cat, IReadOnlyList<string> Dishes)
    {
        public static LastChosen Nothing { get; } = new("", []);
    }
}
