using System.Collections;
using Aniamte;
using Engine;
using Gloabal;
using LevelScene;
using QVFW;
using static ShopCompetitionScene.ProConst.Notify;
using static ShopCompetitionScene.ProConst.NotifyType;

namespace ShopCompetitionScene;

/// <summary>
/// The line-up: one list of cards after another below the judging stage, and a tug of war between the scores. After the third pick
/// comes the verdict.
/// </summary>
public sealed class ChallengeSetUIForm : SeasonPage
{
    private const int Picks = 3;
    private const float CardPause = 0.06f;
    private const float VerdictTime = 6;
    private const float SignTime = 2.6f;
    private const float SideOfWinner = 300;
    private const float PairDelay = 0.7f;
    private const float PairPause = 0.35f;

    private static readonly (RequireType Kind, string Button, string Prompt)[] tabs =
    [
        (RequireType.Zodizi, "ZodiziButton", "选一份饮品上场"), (RequireType.Food, "FoodButton", "选一份甜点上场"),
        (RequireType.Cat, "CatButton", "选一只猫咪上场"),
    ];

    private ShopChallengeData? playLevelData;
    private List<OwnedInfo> itemDatas = [];
    private bool areCardsAtRest = true;
    private int totalMyScore;
    private int totalOppoScore;
    private int placeIndex;

    private static UIManager Forms => UIManager.GetInstance();

    [NotASetting]
    public Gloabal.ProConst.ItemSelectAction? OwnedItemSelectedAction { get; set; }

    private RowsView Cards => Part("ScrollView_TopToBottom").Get<RowsView>()!;

    /// <summary>Whether all pairs are shown, so that the verdict is coming. Who leaves now would lose it.</summary>
    private bool IsJudged => placeIndex >= Picks;

    protected override void InitForm()
    {
        StandAsPage(UIFormLucenyType.Lucency, growsIn: false);
        Own(new ChallengeSetUIFormMediator(this));
        Own<ShowTipCommand>(Gloabal.ProConst.Notify.COMMAND_ShowTip);
        Listen<int>(ProConst.MessageName.MESSAGE_Owned, OnItemSelectHandle);
        Match3dMgr.Instance.Init();
        ShowStage(true);
        AtEnd(() => ShowStage(false));
    }

    /// <summary>The main screen would cover the stage.</summary>
    private static void ShowStage(bool isShown)
    {
        Match3dMgr.Instance.matchCyc3D.ShowCamera(isShown);
        if (isShown)
            Forms.SetHideWithoutFramework(ProConst.UIForm.ShopCompetitionUIForm);
        else
            Forms.SetShowWithoutFramework(ProConst.UIForm.ShopCompetitionUIForm);
    }

    public void ShowView(ShopChallengeData data)
    {
        playLevelData = data;
        SwitchListView(data.selectOwnedInfo.currentRequireType);
    }

    private void SwitchListView(RequireType kind)
    {
        foreach (var tab in tabs)
        {
            if (kind is RequireType.Cold)
                break;

            var light = Part(tab.Button).Need("Image");
            bool isOpen = tab.Kind == kind, wasOpen = light.ActiveSelf;
            light.ActiveSelf = isOpen;
            if (isOpen && !wasOpen)
                light.GetOrAdd<PlayButtonLabelAnimate>().PlayAnimate();
            if (isOpen)
                Object.Write("Prompt", tab.Prompt);
        }

        itemDatas = playLevelData!.ListOf(kind) ?? itemDatas;

        if (Cards.Count == 0)
            FillCards();
        else
            Run(ChangeCards(kind));
    }

    private void FillCards() => Cards.Show(itemDatas.Count, row => row.Cell<OwnedChildItem>().SetItemData(itemDatas[row.Index], row.Index));

    /// <summary>The cards slide out, and those of the next category in. They take no taps meanwhile.</summary>
    private IEnumerator ChangeCards(RequireType kind)
    {
        areCardsAtRest = false;

        // A card that is scrolled into sight would stand there as if it hadn't left.
        Cards.Draggable = false;
        yield return ForEachCard(card => card.Hide());

        if (kind != RequireType.None)
        {
            yield return Wait.Seconds(0.44f);
            var curtain = Part("GridViewBgMask");
            curtain.ActiveSelf = true;
            curtain.MoveYTo(-World.Screen.Y, 0.5f).From(0).Ease(Ease.Linear);
            FillCards();
            foreach (var row in Cards.Shown)
                row.Get<OwnedChildItem>()!.Park();

            yield return ForEachCard(card => card.Show());
            yield return Wait.Seconds(OwnedChildItem.SlideTime);
            Cards.Draggable = true;
        }

        areCardsAtRest = true;
    }

    private IEnumerator ForEachCard(Action<OwnedChildItem> move)
    {
        foreach (var row in Cards.Shown.OrderBy(row => row.Index).ToArray())
        {
            move(row.Get<OwnedChildItem>()!);
            yield return Wait.Seconds(CardPause);
        }
    }

    private void OnItemSelectHandle(int index)
    {
        if (areCardsAtRest)
            OwnedItemSelectedAction?.Invoke(index);
    }

    /// <summary>Adds the scores of a pair to the totals.</summary>
    /// <param name="kind">Is not used: pairs of all kinds count alike.</param>
    public void UpdateVSProgress(int kind, int myScore, int oppoScore)
    {
        totalMyScore += myScore;
        totalOppoScore += oppoScore;
        placeIndex++;
        Pull("SliderMyself", totalMyScore);
        Pull("SliderOppo", totalOppoScore);
        Part("t1").Get<TextProgress>()!.Play(totalMyScore);
        Part("t2").Get<TextProgress>()!.Play(totalOppoScore);
        if (!IsJudged)
            return;

        int result = totalMyScore > totalOppoScore ? 1 : 2;
        CompetResultCommand.Settle(result);
        Match3dMgr.Instance.ShowResult(result, isCat: true);
        Object.Write("Prompt", "评委正在打分……");
        ShowPairs();
        After(SignTime, () =>
        {
            AudioComponent.PlayClipAtPoint("Get_Reward");
            Object.Write("Prompt", result == 1 ? "评委为你举牌，这一局你赢了！" : "评委选了对手，下次再来！");
            World.Templates.Make("Effects/Confetti", Part("Burst")).LocalPosition = new(result == 1 ? SideOfWinner : -SideOfWinner, 0, 0);
        });
        After(VerdictTime, () => Facade.GetInstance().SendCommand(COMMAND_ShowCompetResultUI, result, COMMAND_UpdateCompetResult));
    }

    private void Pull(string slider, int score) =>
        Part(slider).Get<SliderAnimate>()!.Play(placeIndex, score, totalMyScore + totalOppoScore);

    /// <summary>Shows what was fielded against what, one pair after another.</summary>
    private void ShowPairs()
    {
        if (playLevelData?.selectOwnedInfo is not { } picks || SeasonProxies.Season.GetSelectOppoPlayer() is not { } rival)
            return;

        ShowPair(0, "Zodizi", picks.zodiziSprite, picks.zodiziTotalExperience, GoodsBigType.FoodMenu, rival.zodizitype, rival.zodiziscore);
        ShowPair(1, "Food", picks.foodSprite, picks.foodTotalExperience, GoodsBigType.FoodMenu, rival.foodtype, rival.foodscore);
        ShowPair(2, "Cat", picks.catSprite, picks.catTotalExperience, GoodsBigType.Cat, rival.cattype, rival.catscore);
    }

    private void ShowPair(int order, string name, Picture? own, long ownScore, GoodsBigType type, string? id, string? score)
    {
        var pair = Part("Duel").Need(name);
        pair.ActiveSelf = true;
        pair.Paint("own", own);

        // For what this version doesn't know, the stage shows the first of its kind.
        pair.Paint("theirs", Gloabal.Rule.LoadGoodsSpriteById(type, id ?? "") ?? Gloabal.Rule.LoadGoodsSpriteById(type, "1"));
        pair.Write("ownScore", $"{ownScore}");
        pair.Write("theirScore", score ?? "");
        pair.GetOrAdd<PopupAniamte>().ShowAnimate(delayTime: PairDelay + (order * PairPause));
    }

    public override void OnReturnEvent()
    {
        if (!IsJudged)
            Close();
    }
}
