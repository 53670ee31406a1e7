/*
 * Fills the page shown before a level and turns its buttons into commands. InitForm registers the
 * mediator, which calls ShowView for a new level and ShowButtons or ShowBest for smaller changes.
 * ShowView also keeps the level's price, against which PowerChanged later compares the player's
 * power. Clicks that start a level pass through OnButton and go out as messages, so the form
 * itself decides nothing about the play.
 */
using Dialog3D;
using Engine;
using QVFW;
using static LevelScene.ProConst.Notify;
using static LevelScene.ProConst.NotifyType;

namespace LevelScene;

/// <summary>What a level asks for and gives, and the ways to start it.</summary>
public sealed partial class PrepareLevelUIForm : PowerForm
{
    private static readonly string[] plainStarts = ["StartGameButton1", "StartGameButton2"];
    private static readonly string[] quickStarts = ["QuickGameButton1", "QuickGameButton2"];
    private static readonly string[] starts = [.. plainStarts, .. quickStarts, "PlayCardStartButton", "ADPlayButton"];

    /// <summary>
    /// The power that the shown level costs. It is 0 until the first ShowView.
    /// </summary>
    private int price;

    /// <summary>The pictures of the kinds of requirement, by their numbers.</summary>
    public string[] kindSprites { get; set; } = [];

    /// <summary>
    /// Set by the mediator while it is registered and null otherwise, in which case the power
    /// button only does nothing.
    /// </summary>
    public Action? BuyPowerAction { get; set; }

    private static Facade Messages => Facade.GetInstance();

    public void ShowView(PrepareLevelData data)
    {
        var order = data.levelRequireInfo;
        Object.Write("Top/Image/TitleText", data.levelTitle);
        Object.Write("Top/Image/TitleLevelText", $"{data.bigLevel} - {data.smallLevel}");
        Object.Write("VisitorName", order.gameVisitorName);
        Object.Paint("VisitorImage", order.gameVisitorImage);

        // The index starts at 0 and the labels in the scene at 1, so the first requirement goes to
        // Requires/Label1.
        foreach (var (index, require) in order.All.Index())
            ShowRequirement(Part($"Requires/Label{index + 1}"), require);

        foreach (string button in starts)
            Part(button).Write("Power/Text", $"-{data.power}");

        // Must be set before PowerChanged runs, or the buttons would be judged by the price of the
        // level shown before.
        price = data.power;
        PowerChanged(LevelProxies.Player.power);

        ShowButtons(data);
        ShowBest(data.finishLevelInfo);
        Part("GridView_TopLeftToBottomRight").Get<RowsView>()!.Show(data.rewardList.Count, row => ShowReward(row, data));
    }

    public void ShowButtons(PrepareLevelData data)
    {
        var state = data.prepareButtonState;
        // Shows what is left, not what was used: with a maximum of 5 and 2 plays taken, it reads
        // 3/5.
        Object.Write("ADPlayTimesText", $"今日剩余{data.maxADPlayTimes - data.adPlayTimes}/{data.maxADPlayTimes}");
        Object.Show("StartGameButton1", state.showStart1Button);
        Object.Show("StartGameButton2", state.showStart2Button);
        Object.Show("ADPlayButton", state.showADStartButton);
        Object.Show("BuyPlayCardButton", state.showBuyPlayCardButton);
        Object.Show("PlayCardStartButton", state.showPlayCardStartButton);
    }

    /// <summary>Fills the rewards anew, which the play card marks as doubled.</summary>
    public void RefreshRewards() => Part("GridView_TopLeftToBottomRight").Get<RowsView>()!.Refresh();

    public void ShowBest(FinishLevelInfo best)
    {
        // A level without a result leaves the score area as it is.
        if (best.state == FinishLevelState.None)
            return;

        Object.Show("Bottom/Image", true);
        Object.Write("ScoreText", $"{best.score}");
        Part("Bottom/Image/Left").Get<StarComponent>()!.SetStar(best.starCount, showAnimate: false);
    }

    /// <summary>Without the power for the level, a start only offers some.</summary>
    protected override void PowerChanged(int power) =>
        Array.ForEach(starts, button => Part(button).Get<Button>()!.LooksOff = power < price);

    protected override void InitForm()
    {
        StandAsPage();
        // The command is bound ahead of the mediator and the day hook, which both send it.
        Own<BuyPlayCardCommand>(COMMAND_BuyPlayCard);
        Own(new PrepareLevelUIFormMediator(this));
        AtEachDay(() => Messages.SendCommand(COMMAND_BuyPlayCard));
        Listen<int>(ProConst.MessageName.MESSAGE_Reward, index =>
            Messages.SendCommand(COMMAND_RewardDetail, index, COMMAND_RewardDetailPrepare));
        Object.Show("CheatFinishButton", SysConfig.CheatOn);
    }

    protected override void RegisterComponent()
    {
        OnClick("CloseButton", CloseSound, () => CloseUIForm());
        OnClick("PowerButton", OpenSound, () => BuyPowerAction?.Invoke());
        // Plain, quick and play card starts share COMMAND_CheckPlay. A quick start differs by its
        // type and a play card start by its body, while the ad start goes to COMMAND_PrepareLevel
        // instead.
        Array.ForEach(plainStarts, button => OnButton(button, () => Messages.SendCommand(COMMAND_CheckPlay)));
        Array.ForEach(
            quickStarts, button => OnButton(button, () => Messages.SendCommand(COMMAND_CheckPlay, null, COMMAND_QuickFinishLevel)));
        OnButton("PlayCardStartButton", () => Messages.SendCommand(COMMAND_CheckPlay, CheckPlayCommand.StartBonus));
        OnButton("ADPlayButton", () => Messages.SendCommand(COMMAND_PrepareLevel, null, COMMAND_LevelStartAD));
        OnButton("BuyPlayCardButton", () =>
            Messages.SendInstanceCommand<ShowDialogCommand>(Define.UIName.VIPCard, RMBShopType.SpecialCard));
        OnButton("CheatFinishButton", () =>
        {
            // The form is closed, where the level asks for it, before the finish command goes out.
            if (LevelProxies.Prepared.closeForm)
                CloseUIForm();

            Messages.SendCommand(COMMAND_FinishLevel, null, COMMAND_CheatFinishLevel);
        });
    }

    private static void ShowReward(ListRow row, PrepareLevelData data)
    {
        var card = row.Cell<RewardChildItem>();
        // Normal rewards come first in the list, and the rest are for three stars. With
        // normalRewardCount 3 and five rewards, rows 0 to 2 use SetItemData and rows 3 and 4 use
        // SetItemDataStar3.
        Action<RewardInfo, int> fill = row.Index < data.normalRewardCount ? card.SetItemData : card.SetItemDataStar3;
        fill(data.rewardList[row.Index], row.Index);
    }

    private void ShowRequirement(SceneObject shown, GameRequireInfo require)
    {
        shown.Get<Image>()!.Source = kindSprites[(int)require.requireType];
        // Null or empty labels end here: the picture is already set, but the texts keep what they
        // had.
        if (require.requireLabels is not [var first, .. var others])
            return;

        shown.Write("Label1/Text", Rule.GetLabelString(require.requireType, first));
        shown.Write("Label1/Image/Score", $"{require.socre}");
        // Hidden when there is a single label. Its text is written all the same, from the default
        // value.
        shown.Show("Label2", others.Count > 0);
        shown.Write("Label2/Text", Rule.GetLabelString(require.requireType, others.FirstOrDefault()));
    }

    /// <summary>
    /// Whether the button is enabled is asked at each click, not when the listener is added, so
    /// later changes by EnableStartGameButton count.
    /// </summary>
    private void OnButton(string name, Action action) => OnClick(name, OpenSound, () =>
    {
        if (IsButtonEnable(Part(name).Get<Button>()!))
            action();
    });
}
