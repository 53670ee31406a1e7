using Engine;
using KVX.Rule;
using static Definition.Store;

namespace Definition;

/// <summary>What the hall's screens remember of each other until the game is closed.</summary>
public static partial class Global
{
    private static readonly PerPlayer<float> drinksScrolled = new(() => 0);
    private static readonly PerPlayer<float> lessonsScrolled = new(() => 0);
    private static readonly PerPlayer<List<AchievementOutput>> reachedAchievements = new(() => []);
    private static readonly PerPlayer<bool> isGiftLeftToOffer = new(() => true);
    private static readonly PerWorld<bool> isScreenCurved = new(() => false);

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

    /// <summary>The levels of achievements that wait to be announced.</summary>
    public static List<AchievementOutput> g_achievementReachAwardList => reachedAchievements.Value;

    /// <summary>Whether no gift was offered yet since the start.</summary>
    public static bool g_giftTip_firstInGame
    {
        get => isGiftLeftToOffer.Value;
        set => isGiftLeftToOffer.Value = value;
    }

    /// <summary>Whether the device has a screen with curved edges.</summary>
    public static bool g_isCurveScreen
    {
        get => isScreenCurved.Value;
        set => isScreenCurved.Value = value;
    }
}
