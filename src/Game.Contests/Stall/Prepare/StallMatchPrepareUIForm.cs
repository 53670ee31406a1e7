using Davo3VScene;
using Dialog3D;
using Engine;
using Gloabal;
using LevelScene;
using QVFW;
using static LevelScene.ProConst.Notify;

namespace StallMatchScene;

/// <summary>The rival of a duel, and what both sides field.</summary>
public sealed class StallMatchPrepareUIForm : PowerForm
{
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
        foreach (var (slot, wish) in data.holdPlayerPlan.All.Index())
        {
            Object.Write($"UI/Middle/Middle/Label{slot + 1}/Text", LevelScene.Rule.GetLabelString(wish.requireType, wish.label));
        }
        Part("UI/Middle/Left").Get<PrepareUsePlanItem>()!.SetItemData(data.userPlan);
        Part("UI/Middle/Right").Get<PrepareUsePlanItem>()!.SetItemData(data.holdPlayerPlan);
        Part("UI/Button").Get<Button>()!.Interactive = data.isHighLevel;
        Object.Show("Neighbour", !data.isHighLevel);
        if (data.isOnTop) Object.Write("Neighbour", "你已登上顶层。等有人抢走摊位，再赢回来");
        Object.Write("UI/Button/Power/Text", $"-{data.power}");
    }

    protected override void InitForm()
    {
        StandAsPage();
        Own<PlayLevelCommand>(COMMAND_PlayLevel);
        Own<QuiteLevelCommand>(COMMAND_QuiteLevel);
        Own<FinishLevelCommand>(COMMAND_FinishLevel);
        Own<CheckPlayCommand>(COMMAND_CheckPlay);
        Own(new StallMatchPrepareUIFormMediator(this));
    }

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

public sealed class StallMatchPrepareUIFormMediator(StallMatchPrepareUIForm form) : LevelMediator<StallMatchPrepareUIForm>(NAME, form)
{
    public new const string NAME = nameof(StallMatchPrepareUIFormMediator);

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [COMMAND_PrepareLevel] = note => Form.ShowView((StallMatchPrepareData)note.Body!),
        [COMMAND_UpdatePower] = Form.FollowPower,
    };

    public override void OnRegister()
    {
        Form.StartGameButtonAction = () =>
        {
            if (StallProxies.Prepared.isHighLevel) SendCommand(COMMAND_CheckPlay);
        };
        Form.UpgradeRequire1ButtonAction = () => GoYard(StallProxies.Prepared.userPlan.require1);
        Form.UpgradeRequire2ButtonAction = () => GoYard(StallProxies.Prepared.userPlan.require2);
        Form.UpgradeRequire3ButtonAction = () => GoYard(StallProxies.Prepared.userPlan.require3);
        Form.BuyPowerAction = BuyPowerCommand.Open;
    }

    public override void OnRemove()
    {
        Form.StartGameButtonAction = Form.BuyPowerAction = null;
        Form.UpgradeRequire1ButtonAction = Form.UpgradeRequire2ButtonAction = Form.UpgradeRequire3ButtonAction = null;
    }

    /// <summary>Opens the item's page in the hub. When it closes, the player is back before the same rival.</summary>
    private static void GoYard(UseGameData item)
    {
        var rival = StallProxies.Prepared.holdPlayerInfo;
        StallProxies.InterruptedDuel = new PlayerMatchInfo { level = rival.level, index = rival.index };
        var page = item.requireType == RequireType.Cat ? RedirectType.CatDetail : RedirectType.ZodiziDetail;
        LevelScene.EndGameCommand.GoYard(page, item.id, returnScene: Gloabal.ProConst.GameScene.SCENE_StallMatch);
    }
}

/// <summary>The three items that one side fields.</summary>
public sealed class PrepareUsePlanItem : Component
{
    public SceneObject[] requires { get; set; } = [];

    public void SetItemData(UsePlan plan)
    {
        foreach (var (slot, item) in requires.Zip(plan.All)) SetItem(slot, item);
    }

    private static void SetItem(SceneObject slot, UseGameData item)
    {
        slot.Paint("RarityLevel", item.rarityIcon);
        Gloabal.Rule.AddShiny(slot.Part("RarityLevel"), item.rarityLevel);
        slot.Paint("HeadImage", item.icon);
        slot.Write("Level/LevelText", $"{item.lv}级");
        if (slot.FindDeep("Exp") is { } value)
        {
            value.Write("Text", $"{item.exp}");
        }
        else if (item.isShowWinOrFail)
        {
            slot.Show("WinExp", item.isWin);
            slot.Show("FailExp", !item.isWin);
            slot.Part(item.isWin ? "WinExp" : "FailExp").Write("Text", $"{item.exp}");
        }
    }
}
