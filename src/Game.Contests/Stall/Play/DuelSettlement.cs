using Engine;
using Gloabal;
using QVFW;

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

/// <summary>
/// Saves a win as soon as the board has decided it. The board reports only after a show of several seconds, and closing the game
/// meanwhile must lose nothing.
/// </summary>
internal sealed class DuelKeeper : Component
{
    private long savedScore = -1;

    [NotASetting]
    public DuelSettlement Settlement { get; set; } = null!;

    protected override void Tick()
    {
        var board = Get<Match3>()!;
        if (!board.gameover)
            return;

        // Only a duel that is cut off gives its power back, and this one is over, whoever has won.
        StallMatchDataArchiveProxy.Instance.Stake(0);
        if (board.Score <= board.Rules.Setup.PKwinScore || board.Score == savedScore)
            return;

        // The deciding pieces may have fallen while the player was asked about giving up.
        UIManager.GetInstance().CloseUIForms(LevelScene.ProConst.UIForm.PlayReturn_FROMS);
        Settlement.Win(savedScore = board.Score);
    }
}
