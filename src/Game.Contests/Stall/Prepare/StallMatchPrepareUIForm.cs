/*
 * Fills the page that compares the player with a rival before a duel, and forwards its buttons to
 * callbacks that the mediator sets. InitForm makes the page own the duel's commands and the
 * mediator, and the mediator calls ShowView once a duel has been prepared. ShowView keeps the
 * price, so that a later change of power can restyle the start button without the duel's data.
 */
using Dialog3D;
using Engine;
using LevelScene;
using static LevelScene.ProConst.Notify;

namespace StallMatchScene;

/// <summary>The rival of a duel, and what both sides field.</summary>
public sealed class StallMatchPrepareUIForm : PowerForm
{
    /// <summary>
    /// The power that the shown duel costs. It is 0 until ShowView runs, and until then no power
    /// from 0 up makes the button look off.
    /// </summary>
    private int price;

    public Action? StartGameButtonAction { get; set; }

    public Action? UpgradeRequire1ButtonAction { get; set; }

    public Action? UpgradeRequire2ButtonAction { get; set; }

    public Action? UpgradeRequire3ButtonAction { get; set; }

    public Action? BuyPowerAction { get; set; }

    public void ShowView(StallMatchPrepareData data)
    {
        var rival = data.holdPlayerInfo;
        Object.Write("UI/Top/text", rival.playerName + "的摊位");
        Part("UI/Middle/Top/Head/Viewport/Image").Get<PlayerHeadImage>()!.SetItemData(rival);
        Object.Write("UI/Middle/Top/Info/Score/Text", $"{rival.score}");
        Object.Write("UI/Middle/Top/Info/Time/Text", TimeHelper.GetSecondString(rival.time));
        Object.Write("UI/Middle/Top/Info/Gold/Text", MoneyCostOutput.ToText(rival.income));

        // Slots count from 0 but the scene's labels from 1, so require1 fills Label1 and require3
        // fills Label3.
        foreach (var (slot, wish) in data.holdPlayerPlan.All.Index())
            Object.Write($"UI/Middle/Middle/Label{slot + 1}/Text", LevelScene.Rule.GetLabelString(wish.requireType, wish.label));

        Part("UI/Middle/Left").Get<PrepareUsePlanItem>()!.SetItemData(data.userPlan);
        Part("UI/Middle/Right").Get<PrepareUsePlanItem>()!.SetItemData(data.holdPlayerPlan);
        // The mediator tests the same flag again before it sends anything. With neither flag set,
        // the text in Neighbour stays as it was.
        Part("UI/Button").Get<Button>()!.Interactive = data.isHighLevel;
        if (data.isHighLevel)
            Object.Write("Neighbour", "赢了按比分分这些金币，领先越多，拿得越多");
        else if (data.isOnTop)
            Object.Write("Neighbour", "你已登上顶层。等有人抢走摊位，再赢回来");

        Object.Write("UI/Button/Power/Text", $"-{data.power}");
        // Must be stored before PowerChanged, which compares with it: at a price of 5, a power of
        // 4 makes the button look off and 5 does not.
        price = data.power;
        PowerChanged(LevelProxies.Player.power);
    }

    /// <summary>Without the power for the duel, its button only offers some.</summary>
    protected override void PowerChanged(int power) => Part("UI/Button").Get<Button>()!.LooksOff = power < price;

    /// <summary>
    /// FinishLevelCommand means the class of this namespace here, because C# searches the enclosing
    /// namespace before the using directives.
    /// </summary>
    protected override void InitForm()
    {
        StandAsPage();
        Own<PlayLevelCommand>(COMMAND_PlayLevel);
        Own<QuiteLevelCommand>(COMMAND_QuiteLevel);
        Own<FinishLevelCommand>(COMMAND_FinishLevel);
        Own<CheckPlayCommand>(COMMAND_CheckPlay);
        Own(new StallMatchPrepareUIFormMediator(this));
    }

    /// <summary>
    /// The callbacks are looked up at the click, so the mediator can set or clear them after this
    /// has run. A null one makes the click do nothing.
    /// </summary>
    protected override void RegisterComponent()
    {
        OnClick("CloseButton", CloseSound, () => CloseUIForm());
        OnClick("PowerButton", OpenSound, () => BuyPowerAction?.Invoke());
        OnClick("UI/Button", CloseSound, () => StartGameButtonAction?.Invoke());
        OnClick("Require1UpgradeButton", OpenSound, () => UpgradeRequire1ButtonAction?.Invoke());
        OnClick("Require2UpgradeButton", OpenSound, () => UpgradeRequire2ButtonAction?.Invoke());
        OnClick("Require3UpgradeButton", OpenSound, () => UpgradeRequire3ButtonAction?.Invoke());
    }
}
