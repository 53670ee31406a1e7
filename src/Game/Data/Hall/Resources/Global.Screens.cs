using static Definition.Store;

namespace Definition;

/// <summary>What the hall's screens remember of each other until the game is closed.</summary>
public static partial class Global
{
    private static readonly KVX.Rule.PerPlayer<float> ChallengeList = new(() => 0);
    private static readonly KVX.Rule.PerPlayer<float> LessonList = new(() => 0);
    private static readonly KVX.Rule.PerPlayer<Dictionary<ClientDefine.CatToyPlace, int>> CatPoints = new(() => []);
    private static readonly KVX.Rule.PerPlayer<List<ClientDefine.Store.FriendMessage>> Helped = new(() => []);
    private static readonly KVX.Rule.PerPlayer<bool> GiftTip = new(() => true);
    private static readonly Engine.PerWorld<bool> IsCurved = new(() => false);
    private static readonly KVX.Rule.PerPlayer<List<AchievementOutput>> ReachedAchievements = new(() => []);

    /// <summary>How far the shop's list of drinks was scrolled when the player left it for a level.</summary>
    public static float g_unlock_zodizi_position
    {
        get => ChallengeList.Value;
        set => ChallengeList.Value = value;
    }

    public static float g_teach_position
    {
        get => LessonList.Value;
        set => LessonList.Value = value;
    }

    /// <summary>Whether the device has a screen with curved edges.</summary>
    public static bool g_isCurveScreen
    {
        get => IsCurved.Value;
        set => IsCurved.Value = value;
    }

    /// <summary>The levels of achievements that wait to be announced.</summary>
    public static List<AchievementOutput> g_achievementReachAwardList => ReachedAchievements.Value;

    /// <summary>How many cats can come to each place of the hall's yard.</summary>
    public static Dictionary<ClientDefine.CatToyPlace, int> g_catPoint => CatPoints.Value;

    /// <summary>The requests that friends have answered.</summary>
    public static List<ClientDefine.Store.FriendMessage> g_friendHelpedMessage => Helped.Value;

    /// <summary>Whether no gift was offered yet since the start.</summary>
    public static bool g_giftTip_firstInGame
    {
        get => GiftTip.Value;
        set => GiftTip.Value = value;
    }
}
