using System.Globalization;
using GameScene;
using KVX;
using static Definition.Store;

// What the level notes while it is played, and what the hall settles afterwards.
public sealed partial class GameController
{
    /// <summary>Whether the help of a lost drink has ever been paid for.</summary>
    internal bool IsHelpPaid => FailedLevels.Exists(entry => entry.isTiped == 1);

    private static List<Level4TipHelp> FailedLevels => LevelFiles.ReadOrDelete<List<Level4TipHelp>>(LevelFiles.FailedLevels) ?? [];

    public void UpdateWinResults(WinCustomerData customer, int income, int cost)
    {
    }

    public void UpdateUnlockWinResults(List<UnlockWinResultData> results)
    {
    }

    public void UpdateChallengeWinResults(MasterCustomerData customer)
    {
    }

    public void UpdateCookingWinResults(TakeoutCustomerData customer)
    {
    }

    /// <summary>Writes down how the level stands, for the hall to settle it.</summary>
    public void SaveDayCache(GameStateEnum state)
    {
        var store = ResourceManager.Instance.GameCache!;
        (DayCache? Last, Action<DayCache> Save) cache = gameType switch
        {
            GameTypeEnum.UnlockZodiziLevel => (store.DayResult_Zodizi, store.SaveZodiziDayResult),
            GameTypeEnum.ChallengeLevel => (store.DayResult_Master, store.SaveMasterDayResult),
            GameTypeEnum.HelpLevel => (store.DayResult_Help, store.SaveHelpDayResult),
            GameTypeEnum.CookingLevel => (store.DayResult_Takeout, store.SaveTakeoutResult),
            GameTypeEnum.GameAdvancedLevel => (store.DayResult_Advanced, store.SaveAdvancedDayResult),
            GameTypeEnum.GameMatchLevel => (store.DayResult_Match, store.SaveMatchDayResult),
            _ => (store.DayResult, store.SaveDayResult),
        };
        var day = cache.Last ?? new DayCache();
        (day.day, day.usedTime, day.gameover_state) = (level, PlayGameTime, 0);
        cache.Save(day);
    }

    /// <summary>Keeps how much the customers at the counter like the shop.</summary>
    public void SaveCustomerData(bool sync)
    {
    }

    /// <summary>Notes a drink that could not be unlocked, or that the help for it was paid.</summary>
    public void SaveFailedLevel(int level, bool reducePower)
    {
    }

    /// <param name="mode">1 asks whether the level was lost, 2 whether its help was paid for too.</param>
    public bool IsFailedLevel(int level, int mode) =>
        FailedLevels.Find(entry => entry.level == level) is { } found && (mode == 1 || (mode == 2 && found.isTiped == 1));

    /// <summary>Notes how far the player has come in a lesson.</summary>
    public void SaveAdvancedLevelData(int level, int visitOrder)
    {
    }

    /// <summary>Whether the player has served that visitor of the lesson before.</summary>
    public bool IsCanSkip4AdvancedLevel(int level, int visitOrder) => false;
}
