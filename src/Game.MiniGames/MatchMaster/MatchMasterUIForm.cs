/*
 * Shows the level and the tiles left, and turns button clicks into two actions that the mediator
 * fills in. InitForm finds the texts and RegisterComponent wires the buttons. After that LateTick
 * polls the game and rewrites the texts only when a number has changed.
 */
using Engine;
using MiniGames;

namespace RedidAdidovOzara;

/// <summary>The level's caption and the buttons over the tile match.</summary>
public sealed class MatchMasterUIForm : GameForm
{
    public Action? BackAction;
    public Action? StartAction;

    private Text Level = null!;
    private Text left = null!;
    /// <summary>
    /// No tile count is -1, so the first LateTick differs from this and writes both texts.
    /// </summary>
    private (int Level, int Tiles) shown = (-1, -1);

    private static SmallGameMgr Host => SmallGameMgr.Instance;
    private static Main Root => Main.Instance;
    private static GameMgr Game => GameMgr.Instance;

    /// <summary>Later games of an opening start from the result popup.</summary>
    public void HideStartBtn() => Object.Need("Welcome").ActiveSelf = false;

    protected override void InitForm()
    {
        base.InitForm();
        Level = Object.Need<Text>("Level");
        left = Object.Need<Text>("Left");
    }

    protected override void RegisterComponent()
    {
        OnClick("BtnBack", Back);
        OnClick("BtnHelp", () => Host.ShowHelp());
        OnClick("BtnStart", () =>
        {
            // Does nothing while no mediator has set the action, but the welcome panel is hidden
            // all the same.
            StartAction?.Invoke();
            HideStartBtn();
        });
    }

    protected override void RegisterMediator() => Facade.GetInstance().RegisterMediator(new MatchMasterUIFormMediator(this));

    protected override void UnRegisterMediator() => Facade.GetInstance().RemoveMediator(MatchMasterUIFormMediator.NAME);

    protected override bool HasRun => Game.isBegin;

    protected override void Back() => BackAction?.Invoke();

    protected override void LateTick()
    {
        var now = (Level: Root.NowLevel, Tiles: Game.Board.mapKuaiCount);
        if (now == shown)
            return;

        shown = now;
        Level.Text = $"第{now.Level}关";
        left.Text = $"剩余 {now.Tiles}";
        // The count disappears at zero, as on a cleared board.
        left.Object.ActiveSelf = now.Tiles > 0;
    }
}
