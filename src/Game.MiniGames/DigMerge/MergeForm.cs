/*
 * Shows the score and the best score of a run and passes button clicks to actions that the
 * mediator sets. Changes come from the run's proxy as notifications, which the mediator turns into
 * calls of the methods here. InitForm must have found both texts before those calls.
 */
using Engine;

namespace MiniGames.Merge;

/// <summary>The score, the best score and the buttons over a digit merge.</summary>
public abstract class MergeForm(MergeGame game) : GameForm
{
    public Action? PauseAction;
    public Action? LeaveAction;
    public Action? RankAction;

    private static readonly string[] topRow = ["ButtonBack", "ButtonPause", "Exp", "HistroyExp", "btnrank", "ButtonHelp"];

    private RollingScore score = null!;
    private Text best = null!;

    public MergeGame Game => game;

    public void ShowView(MergeData record)
    {
        score.Show(record.score);
        best.Text = $"{record.history}";
    }

    /// <summary>
    /// Takes the points just won, not the new total.
    /// </summary>
    public void UpdateScore(ulong gain) => score.AddScore(gain);

    public void ResetScore() => score.Show(0);

    /// <summary>
    /// The proxy raises the best only in memory; it is this call that saves it.
    /// </summary>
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
        LeaveNotchFree(topRow);
    }

    protected override void RegisterComponent()
    {
        OnClick("ButtonPause", () => PauseAction?.Invoke());
        OnClick("ButtonBack", Back);
        OnClick("btnrank", () => RankAction?.Invoke());
        OnClick("ButtonHelp", () => SmallGameMgr.Instance.ShowHelp());
    }

    protected override void RegisterMediator() => Facade.GetInstance().RegisterMediator(NewMediator());

    /// <summary>
    /// Must equal the name that MergeFormMediator registers under, or the mediator stays
    /// registered.
    /// </summary>
    protected override void UnRegisterMediator() => Facade.GetInstance().RemoveMediator(game.FormName + "Mediator");

    protected override void Back() => LeaveAction?.Invoke();

    protected override void KeepScore() => game.Submit();
}
