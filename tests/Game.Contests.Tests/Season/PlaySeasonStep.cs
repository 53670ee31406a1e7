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
        player.WaitUntil(() => player.Dialogs.Contains(ProConst.UIForm.ShopCompetitionUIForm), "the season");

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

    private static void ReadLetters(JourneyPlayer player)
    {
        player.OpenFromSideBox("btn_mail");
        while (player.TryTap("touchArea", 1) && player.TryTap("btn_claim", 2))
        {
            while (!player.Dialogs.SequenceEqual(["MailUIForm"]) && player.Dialogs.Length > 0)
                player.PressBack();
        }

        player.Settle();
    }
}
