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

    public override void OnRemove() => form.PauseAction = form.LeaveAction = form.RankAction = null;

    public override void HandleNotification(INotification notification)
    {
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
        game.Board.Pause = true;
        GameForm.AskToLeave(() => game.Board.Pause = false, beforeLeaving: game.Submit);
    }

    private void ShowRanking() => Facade.SendDisposableCommand<OpenSmallGameCommand>(form.Game.SceneName);
}
