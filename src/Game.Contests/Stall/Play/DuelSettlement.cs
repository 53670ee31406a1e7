using Gloabal;

namespace StallMatchScene;

/// <summary>What a won duel changes in the saves.</summary>
internal sealed class DuelSettlement(StallMatchPlayData duel)
{
    private bool isWon;
    private long paid;

    /// <summary>Saves the win. Called again, it adds only what the score and the gold have grown by.</summary>
    public void Win(long score)
    {
        int floor = duel.playerInfo.level;
        if (isWon)
        {
            ShowStallMainCommand.pKScript.UpdateScore(score);
        }
        else
        {
            isWon = true;
            ShowStallMainCommand.pKScript.Win(duel.playerInfo.index, score);
            StallMatchDataArchiveProxy.Instance.UpdateMaxLevel(floor);
            KVX.Rule.Task.MakeStatistics(TaskType.Count_StallMatch, 1);
            KVX.Rule.Task.MakeHistoryStatistics(TaskType.History_StallMatch_Level, $"{floor}", 1);
        }

        ProxyCollection.bagProxy.UpdateMoney(MoneyType.Gold, duel.userInfo.income - paid);
        paid = duel.userInfo.income;
    }
}
