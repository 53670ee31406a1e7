/*
 * Stands between a merging game's form and the rest of the game. Notifications from the run's
 * proxy become calls on the form, and the form's buttons become a pause popup, a leave prompt or
 * the ranking. The button actions exist only between OnRegister and OnRemove.
 */
using Dialog3D;
using Gloabal;
using QVFW;

namespace MiniGames.Merge;

/// <summary>Connects the form of a merging game with its board.</summary>
public abstract class MergeFormMediator(MergeForm form, string pauseText) : BaseMediator(form.Game.FormName + "Mediator", form)
{
    public override string[] ListNotificationInterests() => [MergeNotify.COMMAND_ShowMainUI];

    public override void OnRegister()
    {
        form.PauseAction = Pause;
        form.LeaveAction = AskToLeave;
        form.RankAction = ShowRanking;
    }

    /// <summary>
    /// The form invokes these only if set, so its buttons do nothing afterwards.
    /// </summary>
    public override void OnRemove() => form.PauseAction = form.LeaveAction = form.RankAction = null;

    public override void HandleNotification(INotification notification)
    {
        // Type and body must both fit: a gain boxed as an int would match no case and be dropped.
        // A whole record comes without a type and reaches the last case.
        switch (notification.Type, notification.Body)
        {
            case (MergeNotifyType.COMMAND_UpdateScore, ulong gain):
                form.UpdateScore(gain);
                break;
            case (MergeNotifyType.COMMAND_UpdateHistroyScore, ulong best):
                form.UpdateHistroyScore(best);
                break;
            case (MergeNotifyType.COMMAND_ResetScore, _):
                form.ResetScore();
                break;
            case (_, MergeData record):
                form.ShowView(record);
                break;
        }
    }

    private void Pause() => PopuInitDataCommand.Celebrate(pauseText, "继续游戏");

    private void AskToLeave()
    {
        var game = form.Game;
        // Stops the clock and the taps while the question is open; staying in the game lifts it.
        game.Board.Pause = true;
        GameForm.AskToLeave(() => game.Board.Pause = false, beforeLeaving: Settle);
    }

    /// <summary>A run that is left has no result popup. So the player is told here what it has brought, and that it's no win.</summary>
    private void Settle()
    {
        const float ReadingTime = 3;
        form.Game.Submit();
        ulong score = form.Game.Run.Record.score;
        // A run without points is submitted too, but shows no message.
        if (score > 0)
            PopupManager.Instance.ShowTipToastDialog().InitData($"按{score}分结算。这里只比得分，不分输赢", ReadingTime);
    }

    private void ShowRanking() => Facade.SendDisposableCommand<OpenSmallGameCommand>(form.Game.SceneName);
}
