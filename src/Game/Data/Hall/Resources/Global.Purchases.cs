using Engine;
using KVX.Rule;
using static ClientDefine.Store;

namespace Definition;

/// <summary>What the hall remembers of purchases and matches until the game is closed.</summary>
public static partial class Global
{
    private static readonly PerPlayer<bool> newToy = new(() => false);
    private static readonly PerWorld<bool> noLimitsForMinors = new(() => true);
    private static readonly PerPlayer<List<UserFriend>> matchPlayers = new(() => []);
    private static readonly PerWorld<int> matchLevel = new(() => 1);

    /// <summary>Which of the match's levels is played, from 1.</summary>
    public static int g_zodizi_match_level
    {
        get => matchLevel.Value;
        set => matchLevel.Value = value;
    }

    /// <summary>Who was seen in the rankings of the match.</summary>
    public static List<UserFriend> g_zodizi_match_rankPlayerInfo => matchPlayers.Value;

    /// <summary>A toy or cat house that the player hasn't seen yet.</summary>
    public static bool g_newCatToyOrHouse_Reddot
    {
        get => newToy.Value;
        set => newToy.Value = value;
    }

    /// <summary>Whether the player may play at any hour and for as long as they like.</summary>
    public static bool g_idCardCertification_child_timePointAndLength_Ignore
    {
        get => noLimitsForMinors.Value;
        set => noLimitsForMinors.Value = value;
    }
}
