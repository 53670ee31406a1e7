using System.Collections;
using Dialog3D;
using Engine;
using KVX;
using LevelScene;
using QVFW;
using static LevelScene.ProConst.Notify;

namespace StallMatchScene;

/// <summary>The tower of stalls: the player's floor, the next one with the rivals to challenge, and what lies below and above.</summary>
public sealed class StallMatchMainUIForm : PowerForm
{
    private const float ClimbDelay = 1.8f; // while the player and the rival change places
    private const float FadeTime = 2;

    private StallInfoItem[] floors = [];
    private float? restY;

    public Action? NavigationReturnButtonAction { get; set; }

    public Action? RewardButtonAction { get; set; }

    public Action? HelpButtonAction { get; set; }

    public Action? BuyPowerAction { get; set; }

    public Gloabal.ProConst.ItemSelectAction? PlayerMatchAction { get; set; }

    /// <summary>What stands at the foot of the tower, and is out of sight from above.</summary>
    public SceneObject[] bottomHideTransforms { get; set; } = [];

    /// <summary>Whether the tower has come to rest, so that a rival can be chosen.</summary>
    public bool IsAnimateFinish { get; private set; }

    private SceneObject Content => Part("Content");

    public void ShowView(StallMatchListData data)
    {
        Run(ShowViewAsync(data, 0));
        ShowReward(data.rewardInfo, data.isShowReddot);
    }

    public void UpdateShowList(StallMatchListData data)
    {
        IsAnimateFinish = false;
        Run(ShowViewAsync(data, ClimbDelay));
    }

    public void ShowReward(StallMatchRewardDataInfo? reward, bool isShowReddot)
    {
        var button = Part("RewardButton");
        button.ActiveSelf = reward != null;
        if (reward != null)
            button.Get<StallMatchRewardButton>()!.SetItemData(reward, isShowReddot);
    }

    public void HideBottomTransforms(bool isAnimated)
    {
        foreach (var decoration in bottomHideTransforms.Where(decoration => decoration.ActiveSelf))
        {
            if (isAnimated)
                decoration.FadeTo(0, FadeTime);
            else
                decoration.ActiveSelf = false;
        }
    }

    /// <summary>A screen that is taller than the design shows more of the floors below.</summary>
    public void ResetBottom()
    {
        var tower = Content.Rect!;
        tower.Offset = tower.Offset with { Y = ResolutionManager.Screen.Y > ResolutionManager.DESIGN_HEIGHT ? -600 : -868 };
    }

    public override void OnReturnEvent() => NavigationReturnButtonAction?.Invoke();

    protected override void InitForm()
    {
        StandAsPage(UIFormLucenyType.Lucency, growsIn: false);
        Broadcast.Send(DialogBroadcast.ShowSceneCamera, false);
        AtEnd(() => Broadcast.Send(DialogBroadcast.ShowSceneCamera, true));
        Listen<PlayerMatchInfo>(ProConst.MessageName.MESSAGE_StallMatch, stall => PlayerMatchAction?.Invoke(stall));
        Own<PrepareStallMatchCommand>(COMMAND_PrepareLevel);
        Own<StallMatchRewardCommand>(ProConst.Notify.COMMAND_StallReward);
        Own<IncomeSettlementCommand>(ProConst.Notify.COMMAND_ShowIncomeSettlement);
        Own<ConditionNotEnoughCommand>(COMMAND_ConditionNotEnough);
        Own(new StallMatchListDataProxy());
        Own(new StallMatchPrepareDataProxy());
        Own(new StallMatchMainUIFormMediator(this));
        floors = [.. Content.GetAllBelow<StallInfoItem>()];
        ResetBottom();
    }

    protected override void RegisterComponent()
    {
        OnClick("BackButton", CloseSound, OnReturnEvent);
        OnClick("RewardButton", OpenSound, () => RewardButtonAction?.Invoke());
        OnClick("Title", OpenSound, () => HelpButtonAction?.Invoke());
        OnClick("PowerButton", OpenSound, () => BuyPowerAction?.Invoke());
    }

    /// <summary>The tower sinks by a floor when the player enters and when they have climbed; on the top floor it stays.</summary>
    private IEnumerator ShowViewAsync(StallMatchListData data, float delay)
    {
        bool isFirst = delay == 0;
        if (!isFirst)
            yield return Wait.Seconds(delay);

        // Only above the roof is it seen, and drawing it takes time.
        Object.Show("Sky", data.stallInfoList[4].level == 0);
        foreach (var (row, floor) in floors.Index())
            floor.SetItemData(data.stallInfoList[row], row, data.isScrollAniamte);

        if (isFirst || data.isScrollAniamte)
        {
            Layout.Now(Object);
            float rest = restY ??= Content.LocalPosition.Y;
            Content.LocalPosition = Content.LocalPosition with { Y = rest + floors[0].Object.Rect!.Height };
            yield return Content.MoveYTo(rest, isFirst ? 0.5f : 1).After(0.3f).Ease(Ease.InSine);
        }

        IsAnimateFinish = true;
    }
}
