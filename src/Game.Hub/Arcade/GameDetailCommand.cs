using MiniGames;
using QVFW;
using Names = Davo3VScene.Define.Notify;

namespace Davo3VScene;

/// <summary>Shows progress and rewards of the game whose id is the body.</summary>
public sealed class GameDetailCommand : LoggedCommand
{
    protected override void Run(INotification notification)
    {
        if (SmallGameMgr.RowOf((string?)notification.Body) is not { } row)
            return;

        var game = MiniGame.WithId(row.id);
        var progress = game?.Progress ?? default;
        SendNotification(Names.Game_Detail, new GameItemViewData(row)
        {
            currentLevel = Math.Min(progress.Level, Math.Max(0, game?.TopLevel ?? 0)),
            singleScore = progress.BestScore,
            totalScore = progress.TotalScore,
            totalTime = progress.Seconds,
        }, "TypeUI");
        SendCommand(Names.GameReward_Init);
    }
}
