using static Definition.Store;

namespace Definition;

/// <summary>What the hall's screens remember of each other until the game is closed.</summary>
public static partial class Global
{
    private static readonly KVX.Rule.PerPlayer<float> drinksScrolled = new(() => 0);
    private static readonly KVX.Rule.PerPlayer<float> lessonsScrolled = new(() => 0);
    private static readonly KVX.Rule.PerPlayer<Dictionary<ClientDefine.CatToyPlace, int>> catPoints = new(() => []);
    private static readonly KVX.Rule.PerPlayer<List<ClientDefine.Store.FriendMessage>> helped = new(() => []);
    private static readonly KVX.Rule.PerPlayer<bool> giftTip = new(() => true);
    private static readonly Engine.PerWorld<bool> isCurved = new(() => false);
    private static readonly KVX.Rule.PerPlayer<List<AchievementOutput>> reachedAchievements = new(() => []);

    /// <summary>How far the shop's list of drinks was scrolled when the player left it for a level.</summary>
    public static float g_unlock_zodizi_position
    {
        get => drinksScrolled.Value;
        set => drinksScrolled.Value = value;
    }

    /// <summary>The same for the list of lessons.</summary>
    public static float g_teach_position
    {
        get => lessonsScrolled.Value;
        set => lessonsScrolled.Value = value;
    }

    /// <summary>Whether the device has a screen with curved edges.</summary>
    public static bool g_isCurveScreen
    {
        get => isCurved.Value;
        set => isCurved.Value = value;
    }

    /// <summary>The levels of achievements that wait to be announced.</summary>
    public static List<AchievementOutput> g_achievementReachAwardList => reachedAchievements.Value;

    /// <summary>How many cats can come to each place of the hall's yard.</summary>
    public static Dictionary<ClientDefine.CatToyPlace, int> g_catPoint => catPoints.Value;

    /// <summary>The requests that friends have answered.</summary>
    public static List<ClientDefine.Store.FriendMessage> g_friendHelpedMessage => helped.Value;

    /// <summary>Whether no gift was offered yet since the start.</summary>
    public static bool g_giftTip_firstInGame
    {
        get => giftTip.Value;
        set => giftTip.Value = value;
    }
}
