/*
 * Shows the level's caption and turns the buttons into pauses of the running game. The mediator
 * supplies the data and sets PauseAction, so Back does nothing while that is null. Help and the
 * leave prompt hold the game through Main.IsHeld, while Halt switches the physics off as well.
 */
using Engine;
using MiniGames;

namespace RollDownScene;

/// <summary>The level's caption and the buttons over the roll-down game.</summary>
public sealed class RollDownUIForm : GameForm
{
    public Action? PauseAction;

    private Text levelText = null!;
    private Text histroyText = null!;

    /// <summary>
    /// "level12" becomes 第12关. A name without a number after the prefix gives 第0关, and an empty one
    /// no caption.
    /// </summary>
    public static string MapName(string? map) => string.IsNullOrEmpty(map) ? "" : $"第{LevelConfig.NumberOf(map)}关";

    public void ShowView(RollDownData record)
    {
        UpDateMapLevel(record.map);
        histroyText.Text = $"{record.histroyFloor}层";
    }

    public void UpDateMapLevel(string map) => levelText.Text = MapName(map);

    protected override void InitForm()
    {
        base.InitForm();
        levelText = Object.Need<Text>("Levelid");
        histroyText = Object.Need<Text>("ScoreHistroy/ScoreHistroy");
    }

    protected override void RegisterComponent()
    {
        OnClick("pause/Button", Back);
        OnClick("BtnHelp", () => ShowHelp(pause: halts => Main.Instance.IsHeld = halts));
    }

    protected override void RegisterMediator() => Facade.GetInstance().RegisterMediator(new RollDownUIFormMediator(this));

    protected override void UnRegisterMediator() => Facade.GetInstance().RemoveMediator(RollDownUIFormMediator.NAME);

    protected override void Back() => PauseAction?.Invoke();

    /// <summary>
    /// False until the first tap of a level has started the physics.
    /// </summary>
    protected override bool RunsByItself => !RollDownMgr.Instance.bPause && Main.Instance.Physics.Automatic;

    /// <summary>A ball may be on its way to the cactus, so the tower stands still, too.</summary>
    protected override void Halt(bool halts)
    {
        Main.Instance.IsHeld = halts;
        Main.Instance.Physics.Enabled = !halts;
    }
}
