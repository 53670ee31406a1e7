using ClientDefine;
using KVX;
using Review;
using ZodiziHouseScene;

namespace Gallery;

/// <summary>Opens the house as a player finds it on a certain day, and its dialogs.</summary>
public static class HouseSamples
{
    private static DialogManager Popups => HallPlayer.Popups;

    private static ResourceManager Records => ResourceManager.Instance;

    /// <summary>
    /// Makes a player who comes into the house on a certain day. Newcomers don't know the yard yet, so no cat minds the shop.
    /// </summary>
    public static void House(int day)
    {
        var player = HallPlayer.Make();
        player.day_progress = day;
        player.shopExp = 30;
        player.guideState_yard = day == 1 ? 0 : -1;
        if (day == 1)
            GameRule.Common.AddInifinatePowerTime(2 * CheckDataTool.Hour);

        player.dayRecommendFriendTimestamp = GameRule.Time.currentStamp;
        Records.UserData!.userId = "20001";
        Records.UserData.showKcAnimator = day == 1;
        Records.UserData.sex = day == 1 ? -1 : 1;
        Array.ForEach(["1", "7"], cat => ResourceManager.GameStore.BuyCat(cat, pAutoSave: false));
        GameRule.ShopLevelDayGift.GiveMissedTools();
        player.bag.ownedZodizi =
            [.. Records.ZodiziMenuEditData!.datas.Select(drink => new Store.ZodiziOwnedInfo { id = drink.id, isReddot = false })];
    }

    /// <summary>Makes a player with all planters: one is empty, one has just been planted, and one is ripe.</summary>
    public static void HouseWithGarden()
    {
        House(140);
        Array.ForEach(["7", "8"], planter => ResourceManager.GameStore.BuyCatPlantbox(planter, pAutoSave: false));
        Garden.Plant(Garden.Places[1], "5");
        Garden.Plant(Garden.Places[2], "3");
        Garden.Places[2].plantTimestamp = "0";
    }

    /// <summary>Makes a player to whom the keepers still have to explain the day's news.</summary>
    public static void GuidedHouse(int day)
    {
        House(day);
        QVFW.SysConfig.GuideOn = true;
        Records.UserData!.showKcAnimator = false;
        Records.UserData.sex = 1;
        Records.PlayerData!.guideState_yard = 0;
    }

    /// <summary>Opens the house with the buttons for developers.</summary>
    public static void HouseOfDeveloper()
    {
        House(40);
        QVFW.SysConfig.CheatOn = true;
    }

    /// <summary>Lets the shop assistant say something in the open house.</summary>
    public static void Speak()
    {
        var assistant = new ShopAssistantWordTool(Engine.World.Current.FindAll<MainView>()[0]);
        while (!assistant.RandomWord())
        { }
    }

    /// <summary>Shows the day's tasks: feeding snacks, which is done, and sending a bottle to a friend.</summary>
    public static TaskDialog Tasks(int day)
    {
        HallPlayer.Make().day_progress = day;
        GameRule.Task.UnlockLevelTask();
        GameRule.Task.CheckDailyTask();
        Records.Task!.daily1Progress = "5";
        Records.Task.daily2Progress = "15";
        GameRule.Task.MakeStatistics(AchievementType.Count_Yard_Snacks, 2);
        GameRule.Task.MakeStatistics(AchievementType.Count_Cat_Interact_4, 7);
        GameRule.Task.MakeStatistics(AchievementType.Count_Cat_Interact_2, 2);
        return Popups.ShowTaskDialog();
    }

    public static TaskDialog NoTasks()
    {
        HallPlayer.Make();
        GameRule.Task.CheckDailyTask();
        Records.Task!.levelList.Clear();
        Records.Task.daily1State = Records.Task.daily2State = Definition.Store.TaskOutput.Rewarded;
        return Popups.ShowTaskDialog();
    }

    public static AchieveDialog Achievements()
    {
        HallPlayer.Make();
        GameRule.Task.MakeStatistics(AchievementType.Count_Yard_Snacks, 42);
        GameRule.Task.MakeStatistics(AchievementType.Count_Cat_Interact_1, 3);
        return Popups.ShowAchieveDialog();
    }

    /// <summary>Shows the shop for a player who has learned every second of its drinks and passed the first lesson.</summary>
    public static ShopController Shop(int tab)
    {
        var player = HallPlayer.Make();
        player.bag.ownedZodiziAdvanced = ["1"];
        player.bag.ownedZodizi = [.. Records.ZodiziMenuEditData!.datas.Where(drink => drink.unlockLevel <= player.shopLevel)
            .Select(drink => new Store.ZodiziOwnedInfo { id = drink.id, isNew = drink.unlockLevel % 2 == 0 })];
        var popup = Popups.ShowShopDialog();
        popup.InitTab(tab);
        return popup;
    }

    public static ShopUpgradeDialog Upgrade(int level)
    {
        HallPlayer.Make().shopLevel = level;
        var popup = Popups.ShowShopUpgradeDialog();
        popup.InitData(Records.ZodiziMenuEditData!.datas.FindAll(drink => drink.unlockLevel == level));
        return popup;
    }

    public static TakeoutDialog Takeout(int popularity, int free, int tickets)
    {
        var player = HallPlayer.Make();
        player.takeoutPopular = popularity;
        player.takeoutFreeTicketCount = free;
        player.bag.ownedTakeoutTicket = tickets;
        return Popups.ShowTakeoutDialog();
    }

    /// <summary>Shows the cats' income for a player who was away for some hours and a half.</summary>
    public static HangUpDialog4 Idle(int hours, int foodSeconds)
    {
        var player = HallPlayer.Make();
        Array.ForEach(["1", "3", "7", "27"], cat => ResourceManager.GameStore.BuyCat(cat, pAutoSave: false));
        player.hungupCat = "5";
        player.hangupCatFoodContinue = foodSeconds;
        player.hungupTimestamp = $"{GameRule.Time.current - hours * CheckDataTool.Hour - CheckDataTool.Hour / 2}";
        var timer = new HangupTimerTool();
        timer.StartTimer(CheckDataTool.GetHangupLeftTime(CheckDataTool.GetHangupPassedTime(), 0), thisUpdate: false);
        var popup = Popups.ShowHangUpDialog();
        popup.InitData(timer, hours);
        popup.OnDismiss(timer.StopTimer);
        return popup;
    }
}
