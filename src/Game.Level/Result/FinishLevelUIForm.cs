/*
 * Draws the end of a level in one of three panels, chosen in ShowView from the result's state and
 * the missing pieces. Clicks run the public action properties, which FinishLevelUIFormMediator
 * fills, so the form itself decides nothing about where a button leads. The form also creates that
 * mediator and the data proxy. Data therefore comes back to it in a loop: the proxy sends its
 * news, the mediator receives it and calls ShowView.
 */
using Davo3VScene;
using Engine;
using Gloabal;
using QVFW;

namespace LevelScene;

/// <summary>The result: stars and rewards of a win, or what was missing and where to get better at it.</summary>
public sealed class FinishLevelUIForm : LevelForm
{
    private const int RewardsInRow = 5;
    private const float CardHeight = 1180;
    private const float RewardRowHeight = 168;

    /// <summary>In the order of the requirements.</summary>
    private static readonly string[] itemButtons = ["UpgradeZodiziButton", "UpgradeFoodButton", "UpgradeCatButton"];

    /// <summary>
    /// LockedAs is only the key under which the needed shop level is looked up; where a click leads
    /// is set by the mediator.
    /// </summary>
    private static readonly (string Button, RedirectType LockedAs)[] sourceButtons =
    [
        ("GetCatButton", RedirectType.GoodsShop), ("DevelopZodiziButton", RedirectType.MenuDesign),
        ("GetFormulaButton", RedirectType.GoodsShop),
    ];

    private List<RewardInfo> rewardListDataItems = [];

    public Action? RetryButtonAction { get; set; }

    public Action? OKButtonAction { get; set; }

    public Action<int>? RewardListItemSelectedAction { get; set; }

    public Action? NextLevelButtonAction { get; set; }

    public Action? UpgradeZodiziButtonAction { get; set; }

    public Action? UpgradeFoodButtonAction { get; set; }

    public Action? UpgradeCatButtonAction { get; set; }

    public Action? GetCatButtonAction { get; set; }

    public Action? DevelopZodiziButtonAction { get; set; }

    public Action? GetFormulaButtonAction { get; set; }

    public Action? ShopUpgradeButtonAction { get; set; }

    public void ShowView(FinishLevelData data)
    {
        AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.Level_Winresult);
        bool isWon = data.finishLevelInfo.state == FinishLevelState.Win;
        // Either label of any requirement is enough. A loss with an empty list, or with all counts
        // at 0, goes to the panel "Failed2", which gets no further data here.
        bool lacksItems = !isWon && data.finishLevelInfo.gameInfoDataList.Exists(item => item.lackCount > 0 || item.secondLackCount > 0);
        Object.Show("Win", isWon);
        Object.Show("Failed", lacksItems);
        Object.Show("Failed2", !isWon && !lacksItems);
        if (isWon)
            ShowWin(Part("Win"), data);
        if (lacksItems)
            ShowLack(Part("Failed"), data);
    }

    protected override void InitForm()
    {
        StandAsPage();
        Own(new FinishLevelUIFormMediator(this));
        // FinishLevelCommand opens this form before it hands over the data, because the proxy that
        // takes the data is created here.
        Own(new FinishLevelDataProxy());
        Listen<int>(ProConst.MessageName.MESSAGE_Reward, index => RewardListItemSelectedAction?.Invoke(index));
    }

    protected override void RegisterComponent()
    {
        // These two button names occur in all three panels, so they are looked up within each
        // panel and not on the form.
        foreach (var panel in (SceneObject[])[Part("Win"), Part("Failed"), Part("Failed2")])
        {
            // The property is read at the click, so the mediator may fill it after this
            // registration. It is also read before CloseAnd runs, so the action still runs if
            // closing the form clears the property.
            RegisterGameObjectEvent(panel.Part("RetryButton"), PointerKinds.Click, _ => CloseAnd(RetryButtonAction), CloseSound);
            RegisterGameObjectEvent(panel.Part("OKButton"), PointerKinds.Click, _ => CloseAnd(OKButtonAction), CloseSound);
        }

        OnClick("NextLevelButton", CloseSound, () => NextLevelButtonAction?.Invoke());
        OnClick("UpgradeZodiziButton", OpenSound, () => UpgradeZodiziButtonAction?.Invoke());
        OnClick("UpgradeFoodButton", OpenSound, () => UpgradeFoodButtonAction?.Invoke());
        OnClick("UpgradeCatButton", OpenSound, () => UpgradeCatButtonAction?.Invoke());
        OnClick("shopLevelItem", OpenSound, () => ShopUpgradeButtonAction?.Invoke());
        OnSource("GetCatButton", () => GetCatButtonAction);
        OnSource("DevelopZodiziButton", () => DevelopZodiziButtonAction);
        OnSource("GetFormulaButton", () => GetFormulaButtonAction);
    }

    /// <summary>As the OK button, so that a new customer isn't missed.</summary>
    public override void OnReturnEvent() => CloseAnd(OKButtonAction);

    /// <summary>
    /// Takes a function rather than the action itself, so that the property is read at the click
    /// and not at registration, when it may still be null. The "Lock" part that ShowLack switches
    /// is both the picture and the gate: while it is active, a click does nothing more.
    /// </summary>
    private void OnSource(string button, Func<Action?> action) => OnClick(button, OpenSound, () =>
    {
        if (!Part(button).Part("Lock").ActiveSelf)
            action()?.Invoke();
    });

    private void ShowWin(SceneObject panel, FinishLevelData data)
    {
        // A quick pass carries the saved best score and stars instead of a new play's, so these
        // parts are hidden and no score is counted up.
        Array.ForEach(["Right", "ImageLabel", "RetryButton"], part => panel.Show(part, !data.isQuickFinish));
        if (!data.isQuickFinish)
            panel.Part("ScoreText").Get<ScoreCompoent>()!.SetScore(0, data.finishLevelInfo.score);

        panel.Part("ScorePanel/Left").Get<StarComponent>()!.SetStar(data.finishLevelInfo.starCount, showAnimate: true);
        if (data.finishedPlace.Length > 0)
            panel.Write("Card/Title", $"{data.finishedPlace}走完了");
        // Must come after the chapter's title: the last level of a map is also the last of its
        // chapter, so both are set and the map's name has to overwrite the chapter's.
        if (data.finishedMap > 0)
            ShowEndOfMap(panel, data.finishedMap);

        // The field must be set before the grid is shown, because the cells read their rewards
        // from it by row index. Only rewards with a goodId are counted, which works as long as the
        // empty ones stand at the end.
        rewardListDataItems = data.rewardList;
        ShowRewards(panel, rewardListDataItems.Count(reward => reward.goodId.Length > 0));
    }

    /// <summary>The last place of a map says farewell.</summary>
    private static void ShowEndOfMap(SceneObject panel, int map)
    {
        panel.Show($"End{map}", true);
        panel.Write("Card/Title", $"{LevelProxies.Maps.GetMapName(map)}走完了");
    }

    /// <summary>The list ends with empty cells, which aren't shown. The card is as high as the rewards need.</summary>
    private void ShowRewards(SceneObject panel, int count)
    {
        panel.Part("GridView_TopLeftToBottomRight").Get<RowsView>()!.Show(count, OnGetItemByRowColumn);
        var card = panel.Part("Card").Rect!;
        // The upper edge is noted before the height changes and restored afterwards, so the card
        // shrinks or grows at its lower edge only. Going from 1180 to 1012 moves Offset.Y up by
        // 84, half the difference.
        float top = card.Offset.Y + (card.Height / 2);
        // Up to 5 rewards fit in one row and give 1012; from 6 on the card has its full 1180 and
        // grows no further.
        card.SetHeight(count > RewardsInRow ? CardHeight : CardHeight - RewardRowHeight);
        card.Offset = card.Offset with { Y = top - (card.Height / 2) };
    }

    private void OnGetItemByRowColumn(ListRow row) => row.Cell<RewardChildItem>().SetItemData(rewardListDataItems[row.Index], row.Index);

    private void ShowLack(SceneObject panel, FinishLevelData data)
    {
        // Paired by position, so the list must be in the order of itemButtons. Zip ends with the
        // shorter side: with fewer items, the remaining buttons keep what they showed.
        foreach (var (button, item) in itemButtons.Zip(data.finishLevelInfo.gameInfoDataList))
            SetButtonState(item, Part(button));

        // A shop level equal to the needed one already unlocks. This runs on each showing, so the
        // locks follow the current shop level.
        foreach (var (button, lockedAs) in sourceButtons)
            Part(button).Show("Lock", data.shopLv < Gloabal.ProConst.DIC_Redirect_Level[lockedAs]);

        panel.Paint("shopLevelItem/icon", data.shopIcon);
        panel.Paint("shopLevelItem/iconBg", data.shopLvBg);
        panel.Write("shopLevelItem/Image/level", $"Lv.{data.shopLv}");
    }

    private static void SetButtonState(GameInfoData item, SceneObject button)
    {
        button.Paint("Icon", item.icon);
        button.Write("Level", $"{item.level}");
        button.Paint("RarityLevel", item.rarityLevelSprite);
        Gloabal.Rule.AddShiny(button.Part("RarityLevel"), item.rarityLevel);
        ShowLacks(button, item);
    }

    /// <summary>Names the label that was left, with its pieces. Where two were, both counts stand side by side.</summary>
    private static void ShowLacks(SceneObject button, GameInfoData item)
    {
        bool lacksFirst = item.lackCount > 0;
        bool lacksSecond = item.secondLackCount > 0;
        bool lacksBoth = lacksFirst && lacksSecond;
        // The single label stands for the first requirement unless only the second is left. Counts
        // 3 and 0 show the first with 3, 0 and 2 show the second with 2, 3 and 2 switch to the
        // pair, and 0 and 0 show the mark "Done".
        bool showsSecond = lacksSecond && !lacksFirst;
        bool isDone = !lacksFirst && !lacksSecond;
        button.Show("Label", !lacksBoth);
        button.Show("Labels", lacksBoth);
        button.Paint("Label", showsSecond ? item.secondFg : item.fg);
        button.Show("Label/Done", isDone);
        button.Show("Label/Text", !isDone);
        button.Write("Label/Text", $"{(showsSecond ? item.secondLackCount : item.lackCount)}");
        // The pair is filled in every case, but seen only when both are lacking.
        button.Paint("Labels/First", item.fg);
        button.Write("Labels/First/Text", $"{item.lackCount}");
        button.Paint("Labels/Second", item.secondFg);
        button.Write("Labels/Second/Text", $"{item.secondLackCount}");
        button.Write("Text/Text", lacksBoth ? "两样不足"
            : lacksFirst ? item.labelName + "不足"
            : lacksSecond ? item.secondLabelName + "不足"
            : "目标达成");
        button.Show("Text/Image", !isDone);
    }
}
