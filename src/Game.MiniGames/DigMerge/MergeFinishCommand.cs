using ClientDefine;
using Dialog3D;
using Gloabal;
using QVFW;

namespace MiniGames.Merge;

/// <summary>Settles a run. Once in a visit the player may go on with it after an advert.</summary>
/// <param name="rescue">The text under the advert's button: what the player gets for it.</param>
public abstract partial class MergeFinishCommand(MergeGame game, string rescue) : LoggedCommand
{
    private const string Again = "再玩一把";

    protected sealed override void Run(INotification notification)
    {
        SmallGameMgr.Instance.UpdateFirstGameGoin();

        // A chain that was still merging when the run ended has scored since.
        game.CountForTasks();
        SendInstanceCommand<PopuCloseCommand>();
        SendInstanceCommand<CloseHelpCommand>();

        // The ranking, and a player's card that was opened from it.
        SendNotification(Dialog3D.Define.Notify.Rank_CloseUI);
        var record = game.Run.Record;
        var result = new GlobalLittleGameViewData
        {
            title = "游戏结束",
            isWon = true, // a run for points is never lost
            score = $"{record.score}",
            playtime = TimeHelper.FormatFullTime(game.Companion.playTime),
            gameCoin = MoneyCostOutput.ToText(Tickets.Owned),
            centerTxt = Again,
            confirmAction = RestartLevel,
            closeAction = GameForm.Leave,
            restart = Tickets.CanPay,
            cost = Tickets.Cost,
        };
        if (record.nWatchAdCount == 0)
        {
            result.showMode = 1;
            result.leftTxt = "继续";
            result.leftTipTxt = rescue;
            result.leftIsAdvert = true;
            result.rightTxt = Again;
            result.leftAction = OfferAdvert;
            result.rightAction = RestartLevel;
        }

        SendInstanceCommand<GlobalLittleGameOpenCommand>(GlobalLittleGameOpenCommand.Show_GlbLittleGameMessage, result);
        game.Submit();
    }

    /// <summary>Called when the advert was watched.</summary>
    protected abstract void Rescue();

    /// <summary>After a failed advert the finished board stays on the screen, until the player leaves it.</summary>
    private void RestartLevel() => Tickets.PayForReplay(game.Board.RestartLevel, leavesOnFailure: false);

    private void OfferAdvert() => SendInstanceCommand<ShowDialogCommand>(Dialog3D.Define.UIName.AdTip, new AdTipInput
    {
        adId = Constant.DIC_AD_ID.GetValueOrDefault(AdPlace.ContinueSmallGame, ""),
        adPlace = AdPlace.ContinueSmallGame,
        callback_playSuccess = () =>
        {
            game.Run.Record.nWatchAdCount++;
            Rescue();
        },
        callback_playFailure = GameForm.Leave,
        callback_Close = GameForm.Leave,
    });
}
