using KVX;
using Day = GameRule.Common.Day;

namespace ZodiziHouseScene;

/// <summary>Starts the hall's levels, gives their rewards when the player is back, and updates the numbers that the house shows.</summary>
public sealed partial class GamePlayTool(MainViewMediator mMediator)
{
    private const float ShortestLoading = 1.4f;

    private static ResourceManager Records => ResourceManager.Instance;

    private static ClientDefine.Store.Player Player => Records.PlayerData!;

    /// <summary>Whether the player has enough power for a day. A level of the match costs the same.</summary>
    internal static bool HasPowerForDay => Player.power >= GameController.PowerOf(GameTypeEnum.NormalLevel);

    /// <summary>The days that friends pass for the player.</summary>
    internal FriendHelp Help { get; } = new(mMediator);

    private MainView View => mMediator.view;

    /// <summary>Begins a level. The caller has checked that the player has enough power; the level takes it.</summary>
    /// <param name="isConsumeTicket">Whether a takeout costs a ticket.</param>
    /// <param name="matchTime">The seconds that a match may take, or -1.</param>
    public void StartGame(GameTypeEnum gameType, int day, bool isConsumeTicket, int matchTime)
    {
        if (ResourceManager.FindMissingLevelFile(gameType, day) is { } file)
        {
            Log.Error($"The level {gameType}-{day} can't begin without the file {file}");
            View.ShowToast("这一关还没有布置好，先去别处看看吧");
            return;
        }

        Day.Daylight = true;
        Day.InGame = true;
        Popups.StartLoadProgress(GameManager.LevelSceneName,
            loading => AssistTool.CheckBusiness2(loading, gameType, day, isConsumeTicket, matchTime), ShortestLoading);
    }

    /// <summary>Offers power to a player who comes back from a level without enough power for another try.</summary>
    public void CheckPower()
    {
        if (ComesFromLevel && !HasPowerForDay)
            MainViewMediator.Send(MainViewMediator.MSG_KEY_SHOW_DIALOG_POWER, GameController.PowerOf(GameTypeEnum.NormalLevel));
    }

    /// <summary>Raises the shop to the level that belongs to the player's day, and announces it.</summary>
    public void CheckShopLevel()
    {
        int reached = GameRule.Business.GetShopLevelByDay();
        if (Player.shopLevel < reached)
        {
            Player.shopLevel = reached;
            ClientDefineFunction.Save(Player);
        }

        ShowShopLevel(reached);
    }

    /// <summary>Shows the shop's level, and how far the player's day is on the way to the next one.</summary>
    public void ShowShopLevel(int level)
    {
        View.SetShopLevelText(level);
        var span = Review.ShopLevelSpan.Of(level);
        if (span.Start == 0 || span.End == 0)
            Log.Error("Game min&max day converted to level is error");

        View.ShowShopLevelProgress(Player.day_progress - span.Start, span.End - span.Start);
    }

    /// <summary>Saves the player's record, and shows its numbers.</summary>
    public void UpdateUIValue(bool updateCoinAndStar)
    {
        Records.SyncPlayerData();
        ShowShopLevel(Player.shopLevel);

        if (updateCoinAndStar)
        {
            MainViewMediator.Send(MainViewMediator.MSG_KEY_UPDATE_COIN);
            MainViewMediator.Send(MainViewMediator.MSG_KEY_UPDATE_STAR);
        }

        MainViewMediator.Send(MainViewMediator.MSG_KEY_UPDATE_POWER);
        MainViewMediator.Send(MainViewMediator.MSG_KEY_UPDATE_DIAMOND);
        MainViewMediator.Send(MainViewMediator.MSG_KEY_UPDATE_VIP_DAY);
    }

    /// <summary>Sets the player's day to the one that follows from the last result.</summary>
    public void SaveDayProgress()
    {
        Player.day_progress = Results.DayResult!.day;
        ClientDefineFunction.Save(Player);
        Records.UserData!.day_progress = Player.day_progress;
        ClientDefineFunction.Save(Records.UserData);
    }

    /// <summary>Lets the house show the day that follows from the last result.</summary>
    public void SaveDayDisplayProgress2() => ShowDay(Results.DayResult!.day);

    /// <summary>Marks the stories of a won day as told.</summary>
    public void CheckDaySuccessEnd() => GameRule.Business.SettleVisitInfo();

    private static void ShowDay(int day)
    {
        Player.day_progress_display = day;
        ClientDefineFunction.Save(Player);
    }
}
