using Dialog3D;
using Game.Tests.Levels;
using Gloabal;
using LevelScene;
using StallMatchScene;

namespace Game.Tests.Contests;

/// <summary>Challenges the weakest of the rivals one floor up.</summary>
public sealed class StallMatchStep : TaskStep
{
    public override bool Does(TaskOutput task) => KindOf(task) is TaskType.Count_StallMatch or TaskType.History_StallMatch_Level;

    public override void Work(JourneyPlayer player, TaskOutput task)
    {
        const int PowerOfDuel = 5;
        if (LevelStage.Power < PowerOfDuel)
            player.ComeBackAfter(TimeSpan.FromHours(1));

        player.EnterTower();
        player.Challenge();
        player.PlayDuel();
    }
}

/// <summary>Takes what the stall has earned, and duels for a better place while there is power to spare.</summary>
public sealed class StallHabit : Habit
{
    private const int SparePower = 20;

    /// <summary>Whether the player's stall is on the last floor, from where nobody can be challenged until somebody takes it.</summary>
    private static bool IsOnTop
    {
        get
        {
            var tower = Facade.GetInstance().InstanceProxy<CookingScene.CookingSaveProxy>().data;
            bool isTaken = tower.PK_nexttime > 0 && tower.PK_nexttime < KVX.Rule.Time.current;
            return tower.PK_floor >= KVX.Rule.StallIncome.Floors.StallMatchSource_Data!.datas.Count && !isTaken;
        }
    }

    public override void Indulge(JourneyPlayer player)
    {
        if (!KVX.Rule.ShopUnlock.IsEntrancenOpened(UnlockEntranceType.StallMatch))
            return;

        player.EnterTower();
        if (!IsNewDay(player) || LevelStage.Power < SparePower || IsOnTop)
            return;

        player.Challenge();
        player.PlayDuel();
    }
}

/// <summary>What a player does in the stall match, by taps and drags alone.</summary>
public static class StallPlay
{
    private static StallMatchListData Tower => LevelProxies.Need<StallMatchListDataProxy>().StallMatchList_Data;

    public static void EnterTower(this JourneyPlayer player)
    {
        player.Tap("btn_stallMatch");
        player.WaitUntil(() => player.World.FindAny<StallMatchMainUIForm>() is { IsAnimateFinish: true }, "the tower");
        const string Income = "StallIncomeSettlementUIForm(Clone)/UI/";
        if (player.IsGreedy && player.TryAdvert(Income + "ADButton"))
            return;

        player.TryTap(Income + "CloseButton");
    }

    /// <summary>Starts a duel with the weakest rival above the player.</summary>
    public static void Challenge(this JourneyPlayer player)
    {
        int weakest = Tower.stallInfoList[3].stallPlayerInfoList.Index().MinBy(stall => stall.Item.score).Index;
        player.Tap($"ItemPrefab3/Body/Stalls/Stall{weakest + 1}");
        player.Tap("UI/Button", 1);
    }

    /// <summary>Plays to the end, without buying steps, and confirms the result.</summary>
    public static void PlayDuel(this JourneyPlayer player)
    {
        player.PlayBoard(until: () => LevelStage.IsOpen("StallMatchFinishUIForm"));
        player.Wait(0.5); // the offer of more steps takes no taps while it grows
        player.TryTap("NoStepUIForm(Clone)/Card/CloseButton");
        player.WaitUntil(() => LevelStage.IsOpen("StallMatchFinishUIForm"), "the result");
        player.Wait(1);
        player.Tap("ConfirmButton");
    }
}
