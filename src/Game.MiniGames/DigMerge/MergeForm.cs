using Dialog3D;
using Engine;
using Gloabal;
using QVFW;

namespace MiniGames.Merge;

/// <summary>The score, the best score and the buttons over a digit merge.</summary>
public abstract class MergeForm(MergeGame game) : GameForm
{
    public Action? PauseAction;
    public Action? LeaveAction;
    public Action? RankAction;

    private static readonly string[] TopRow = ["ButtonBack", "ButtonPause", "Exp", "HistroyExp", "btnrank", "ButtonHelp"];

    private RollingScore score = null!;
    private Text best = null!;

    public MergeGame Game => game;

    public void ShowView(MergeData record)
    {
        score.Show(record.score);
        best.Text = $"{record.history}";
    }

    public void UpdateScore(ulong gain) => score.AddScore(gain);

    public void ResetScore() => score.Show(0);

    public void UpdateHistroyScore(ulong record)
    {
        best.Text = $"{record}";
        game.Saved.SaveScoreArchive(record);
    }

    protected abstract IMediator NewMediator();

    protected override void InitForm()
    {
        base.InitForm();
        score = Object.Need<RollingScore>("Exp/Text");
        best = Object.Need<Text>("HistroyExp/Text");
        LeaveNotchFree(TopRow);
    }

    protected override void RegisterComponent()
    {
        OnClick("ButtonPause", () => PauseAction?.Invoke());
        OnClick("ButtonBack", Back);
        OnClick("btnrank", () => RankAction?.Invoke());
        OnClick("ButtonHelp", () => SmallGameMgr.Instance.ShowHelp());
    }

    protected override void RegisterMediator() => Facade.GetInstance().RegisterMediator(NewMediator());

    protected override void UnRegisterMediator() => Facade.GetInstance().RemoveMediator(game.FormName + "Mediator");

    protected override void Back() => LeaveAction?.Invoke();
}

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
            case (MergeNotifyType.COMMAND_UpdateScore, ulong gain): form.UpdateScore(gain); break;
            case (MergeNotifyType.COMMAND_UpdateHistroyScore, ulong best): form.UpdateHistroyScore(best); break;
            case (MergeNotifyType.COMMAND_ResetScore, _): form.ResetScore(); break;
            case (_, MergeData record): form.ShowView(record); break;
        }
    }

    private void Pause() => PopuInitDataCommand.Show(pauseText, "继续游戏");

    private void AskToLeave()
    {
        var game = form.Game;
        game.Board.Pause = true;
        GameForm.AskToLeave(() => game.Board.Pause = false, beforeLeaving: game.Submit);
    }

    private void ShowRanking() => Facade.SendDisposableCommand<OpenSmallGameCommand>(form.Game.SceneName);
}
