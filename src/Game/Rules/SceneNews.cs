using Engine;
using Gloabal;

namespace KVX.Rule;

/// <summary>
/// What the rules ask of scenes that keep archives of their own. Each scene registers its answers here. By default nothing waits,
/// nothing is won and nothing was chosen.
/// </summary>
public static class SceneNews
{
    private static readonly PerWorld<Dictionary<RedDot.DesktopPlace, Func<bool>>> places = new(() => []);
    private static readonly PerWorld<Dictionary<string, Func<long>>> games = new(() => []);
    private static readonly PerWorld<Func<int, int, int, bool>> levels = new(() => (_, _, _) => false);
    private static readonly PerWorld<Func<ShopType, LastChosen>> level = new(() => _ => LastChosen.Nothing);
    private static readonly PerWorld<Func<ShopType, LastChosen>> competition = new(() => _ => LastChosen.Nothing);
    private static readonly PerWorld<Func<int>> powerNow = new(() => () => ProxyCollection.playerProxy.Player_DataArchive!.power);
    private static readonly PerWorld<Action<SceneObject, int, int, int>> replay = new(() => (_, _, _, _) => { });

    /// <summary>Whether something waits at a place of the hub.</summary>
    public static Dictionary<RedDot.DesktopPlace, Func<bool>> Waiting => places.Value;

    /// <summary>How far the player is in a mini-game: the sum of scores for some, the level for others.</summary>
    public static Dictionary<string, Func<long>> GameProgress => games.Value;

    /// <summary>Whether a level is won: its map, chapter and number.</summary>
    public static Func<int, int, int, bool> IsLevelWon
    {
        get => levels.Value;
        set => levels.Value = value;
    }

    /// <summary>Opens a level's preparation over the hub: the button that was tapped, the map, the chapter and the number.</summary>
    public static Action<SceneObject, int, int, int> StartLevel4Task
    {
        get => replay.Value;
        set => replay.Value = value;
    }

    /// <summary>
    /// How much power the player has. What has come back since the last count is added first: it stops at a limit, which gifts may exceed.
    /// </summary>
    public static Func<int> CountPower
    {
        get => powerNow.Value;
        set => powerNow.Value = value;
    }

    /// <summary>Who played the last level in a shop.</summary>
    public static Func<ShopType, LastChosen> LastOfLevel
    {
        get => level.Value;
        set => level.Value = value;
    }

    /// <inheritdoc cref="LastOfLevel"/>
    public static Func<ShopType, LastChosen> LastOfCompetition
    {
        get => competition.Value;
        set => competition.Value = value;
    }

    /// <summary>The cat and the dishes that were chosen last.</summary>
    public sealed record LastChosen(string Cat, IReadOnlyList<string> Dishes)
    {
        public static LastChosen Nothing { get; } = new("", []);
    }
}
