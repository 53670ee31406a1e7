using Dialog3D;
using Gloabal;
using ShopCompetitionScene;

namespace Game.Tests.Seasons;

/// <summary>Plays a match of the season. The tickets come with a letter each week.</summary>
public sealed class PlaySeasonStep : TaskStep
{
    private static int Tickets => ProxyCollection.bagProxy.GetGoodsCount(GoodsType.Match_Tickect);

    public override bool Does(TaskOutput task) =>
        KindOf(task) is TaskType.Count_Reset_Join_StageMatch or TaskType.Count_Reset_StageMatch_Success or TaskType.Count_Reset_Competition;

    public override void Work(JourneyPlayer player, TaskOutput task)
    {
        if (Tickets == 0)
            ReadLetters(player);

        if (Tickets == 0)
        {
            player.ComeBackAfter(TimeSpan.FromDays(1));
            return;
        }

        player.GoToTask();
        PlayMatch(player);
    }

    /// <summary>Plays against the first opponent, who is the safest, with what lies on top of each list.</summary>
    public static void PlayMatch(JourneyPlayer player)
    {
        player.WaitUntil(() => player.Dialogs.Contains(nameof(ShopCompetitionUIForm)), "the season");

        // Each season begins with the ranking of the last one.
        player.Wait(3);
        player.TryTap("Btn_Confirm", 1);
        player.Tap("ButtonStart", 1);
        player.Tap("oppoitem0/Button", 1);
        for (int pick = 0; pick < 3; pick++)
            player.Tap("OwnedItemPrefab(Clone)", 3);

        player.WaitUntil(() => player.Dialogs.Contains("CompetResultUIForm"), "the result");
        player.Wait(2);
        player.Tap("UI");
    }

    public static void ReadLetters(JourneyPlayer player)
    {
        if (!player.TryTap("btn_mail", 1))
        {
            player.Tap("btn_arrow", 1);
            player.Tap("btn_mail", 1);
        }

        while (player.TryTap("touchArea", 1) && player.TryTap("btn_claim", 2))
        {
            while (player.Dialogs.Length > 1)
                player.PressBack();
        }

        player.Settle();
    }
}

/// <summary>Uses some of the week's tickets each evening, once the shop has its last level and leaves the time for it.</summary>
public sealed class SeasonHabit : Habit
{
    private const int MatchesOfEvening = 3;

    private static int Tickets => ProxyCollection.bagProxy.GetGoodsCount(GoodsType.Match_Tickect);

    public override void Indulge(JourneyPlayer player)
    {
        if (!KVX.Rule.ShopUnlock.IsAtTop || !IsNewDay(player))
            return;

        if (Tickets == 0)
            PlaySeasonStep.ReadLetters(player);

        for (int matches = 0; matches < MatchesOfEvening && Tickets > 0; matches++)
        {
            KVX.Broadcast.Send(DialogBroadcast.Redirect, new RedirectInfo(RedirectionType.GradeGame));
            PlaySeasonStep.PlayMatch(player);
            player.Settle();
        }
    }
}

public sealed class PlaySeasonStepTests
{
    [Fact]
    public void The_main_task_leads_to_the_season_and_counts_a_match_that_was_played_there()
    {
        using var hub = new HubStage(shopLevel: 30, online: true);
        KVX.Rule.Task.UnlockShopTask();
        PlayerProgress.FinishTasksBefore("312");
        hub.World.Advance(2);
        Journey.Finish(new JourneyPlayer(hub.World), new PlaySeasonStep());
        Assert.Equal("312", KVX.Rule.Task.GetFirstMainTask().id);
    }
}
