/*
 * Puts the duel on screen and passes the player's buttons on. PinBallUIFormMediator calls the show
 * methods when notifications arrive, and the form hands counts, banner and markers to DuelHud.
 * InitForm must have run before them, as it fills the fields they use. In the other direction, the
 * overrides tell the base form how the match stands and let it hold the table through Main.IsHeld.
 */
using Engine;
using MiniGames;

namespace PinBallScene;

/// <summary>The two sides' cards, the banners and the buttons over the duel.</summary>
public sealed class PinBallUIForm : GameForm
{
    public Action? PauseAction;

    private MatchAnimation matching = null!;
    private MatchPlayerAimation rivalName = null!;
    private DuelHud hud = null!;

    public void ShowView() => hud.ClearCounts();

    public void UpdateLeftBall() => hud.UpdateLeftBall();

    public void PlayRoundAnimation() => hud.PlayRoundAnimation();

    public void PlayTurnAnimation() => hud.PlayTurnAnimation();

    /// <summary>A map's name means nothing to the player.</summary>
    public void UpDateMapLevel() => Object.Need<Text>("level").Text = "";

    public void PlayMatching()
    {
        // While turn is Nobody this hides both markers during the search.
        PlayTurnAnimation();
        matching.Play();
        rivalName.Play();
    }

    public void StopMatching()
    {
        matching.Stop();
        rivalName.Stop();
    }

    protected override void InitForm()
    {
        base.InitForm();
        hud = new DuelHud(this);
        matching = Object.Need<MatchAnimation>("Match");
        rivalName = Object.Need<MatchPlayerAimation>("names/p2/Image/name");
        Object.Need("record").ActiveSelf = false;
        LeaveNotchFree("ButtonBack", "ButtonHelp", "bg/p2", "player/p2", "names/p2", "level");
    }

    protected override void RegisterComponent()
    {
        OnClick("ButtonBack", Back);
        OnClick("ButtonHelp", () => SmallGameMgr.Instance.ShowHelp());
    }

    protected override void RegisterMediator() => Facade.GetInstance().RegisterMediator(new PinBallUIFormMediator(this));

    protected override void UnRegisterMediator() => Facade.GetInstance().RemoveMediator(PinBallUIFormMediator.NAME);

    /// <summary>
    /// A decided match no longer counts as running, though its result may still be pending.
    /// </summary>
    protected override bool HasRun => !Main.Instance.IsDecided;

    /// <summary>
    /// True in a running game while the turn isn't the player's or a ball still moves; false when
    /// the player may aim at a table at rest.
    /// </summary>
    protected override bool RunsByItself =>
        GameMgr.Instance is { curState: GameState.Game } duel && (duel.turn != duel.player1?.id || duel.CheckIsRun());

    protected override void Halt(bool halts) => Main.Instance.IsHeld = halts;

    /// <summary>
    /// Does nothing while no mediator is registered, since PauseAction is null then.
    /// </summary>
    protected override void Back() => PauseAction?.Invoke();
}
