using System.Collections;
using Aniamte;
using Engine;
using Gloabal;
using LevelScene;
using QVFW;
using SkiaSharp;
using static ShopCompetitionScene.ProConst.Notify;
using static ShopCompetitionScene.ProConst.NotifyType;

namespace ShopCompetitionScene;

/// <summary>
/// The line-up of a match, below the judging stage. The player picks a drink, a dessert and a cat from one list of cards after another.
/// Each pick is compared with the rival's and pulls at the scores, and after the third comes the verdict.
/// <para>
/// A tap goes out through <see cref="OwnedItemSelectedAction"/> to <see cref="ChalleneSetCommand"/>. That fields the piece and answers with
/// two calls: <see cref="ShowView"/> opens the next list, and <see cref="UpdateVSProgress"/> brings the scores.
/// </para>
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
    private const float MedalShift = 50;

    private static readonly SKColor beaten = new(0xb9, 0x9d, 0x84);

    private static readonly (RequireType Kind, string Button, string Prompt)[] tabs =
    [
        (RequireType.Zodizi, "ZodiziButton", "选一份饮品上场"), (RequireType.Food, "FoodButton", "选一份甜点上场"),
        (RequireType.Cat, "CatButton", "选一只猫咪上场"),
    ];

    private ShopChallengeData? playLevelData;
    private List<OwnedInfo> offered = [];
    private bool areCardsAtRest = true;
    private int ownTotal;
    private int rivalTotal;
    private int pairsCompared;

    private static UIManager Forms => UIManager.GetInstance();

    [NotASetting]
    public Gloabal.ProConst.ItemSelectAction? OwnedItemSelectedAction { get; set; }

    private RowsView Cards => Part("ScrollView_TopToBottom").Get<RowsView>()!;

    /// <summary>Whether all pairs are shown, so that the verdict is coming. Whoever leaves now would lose it.</summary>
    private bool IsJudged => pairsCompared >= Picks;

    protected override void InitForm()
    {
        StandAsPage(UIFormLucenyType.Lucency, growsIn: false);
        Own(new ChallengeSetUIFormMediator(this));
        Own<ShowTipCommand>(Gloabal.ProConst.Notify.COMMAND_ShowTip);
        Listen<int>(ProConst.MessageName.MESSAGE_Owned, OnItemSelectHandle);
        Match3dMgr.Instance.Init();
        ShowStage(true);
        ClosingWindow.Question = HoldsWindow;
        AtEnd(() =>
        {
            ClosingWindow.Question = null;
            ShowStage(false);
        });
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
        if (SeasonProxies.Season.GetSelectOppoPlayer() is { } rival)
            Object.Write("Board/rival", $"对手约{Odds.WorstOf(rival)}-{Odds.BestOf(rival)}分");

        SwitchListView(data.selectOwnedInfo.currentRequireType);
    }

    /// <param name="kind">None after the last pick: the cards leave, and no others come.</param>
    private void SwitchListView(RequireType kind)
    {
        // Cold drinks have no tab of their own.
        if (kind != RequireType.Cold)
            LightTab(kind);

        offered = playLevelData!.ListOf(kind) ?? offered;

        if (Cards.Count == 0)
            FillCards();
        else
            Run(ChangeCards(kind));
    }

    private void LightTab(RequireType kind)
    {
        foreach (var tab in tabs)
        {
            var light = Part(tab.Button).Need("Image");
            bool wasOpen = light.ActiveSelf;
            bool isOpen = tab.Kind == kind;
            light.ActiveSelf = isOpen;
            if (!isOpen)
                continue;

            Prompt("得分高的排在最上面");
            if (!wasOpen)
                light.GetOrAdd<PlayButtonLabelAnimate>().PlayAnimate();
        }
    }

    /// <summary>Asks for the next pick, whose list is open by now.</summary>
    /// <param name="standing">What the player should know before it.</param>
    private void Prompt(string standing)
    {
        var next = playLevelData?.selectOwnedInfo.currentRequireType;
        Object.Write("Prompt", $"{standing}，{Array.Find(tabs, tab => tab.Kind == next).Prompt}");
    }

    private void FillCards() => Cards.Show(offered.Count, row => row.Cell<OwnedChildItem>().SetItemData(offered[row.Index], row.Index));

    /// <summary>
    /// The cards slide out, and those of the next category in. They take no taps before the last one is on its way, so that nobody picks
    /// from a list by the second half of a double tap.
    /// </summary>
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
    /// <param name="kind">Sent with each pair, but all kinds count alike.</param>
    public void UpdateVSProgress(int kind, int myScore, int oppoScore)
    {
        ownTotal += myScore;
        rivalTotal += oppoScore;
        pairsCompared++;
        Pull("SliderMyself", ownTotal);
        Pull("SliderOppo", rivalTotal);
        Part("t1").Get<TextProgress>()!.Play(ownTotal);
        Part("t2").Get<TextProgress>()!.Play(rivalTotal);

        int lead = ownTotal - rivalTotal;
        if (IsJudged)
            ShowVerdict(hasWon: lead > 0);
        else
            Prompt(lead == 0 ? "现在打平" : lead > 0 ? $"你领先{lead}分" : $"你落后{-lead}分");
    }

    private void Pull(string slider, int score) =>
        Part(slider).Get<SliderAnimate>()!.Play(pairsCompared, score, ownTotal + rivalTotal);

    /// <summary>The judges look at all pairs once more, hold up their sign, and then the result opens.</summary>
    private void ShowVerdict(bool hasWon)
    {
        int result = hasWon ? CompetResultCommand.Won : CompetResultCommand.Lost;
        CompetResultCommand.Settle(result);
        Match3dMgr.Instance.ShowResult(result, isCat: true);
        Object.Write("Prompt", "评委正在打分……");
        ShowPairs();
        After(SignTime, () =>
        {
            AudioComponent.PlayClipAtPoint("Get_Reward");
            Object.Write("Prompt", hasWon ? "评委为你举牌，这一局你赢了！" : "评委选了对手，下次再来！");
            World.Templates.Make("Effects/Confetti", Part("Burst")).LocalPosition = new(hasWon ? SideOfWinner : -SideOfWinner, 0, 0);
        });
        After(VerdictTime, () => Facade.GetInstance().SendCommand(COMMAND_ShowCompetResultUI, result, COMMAND_UpdateCompetResult));
    }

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

        // The medal goes to the better one, and the other's points fade.
        int lead = ownScore.CompareTo(Cell.Long(score));
        var medal = pair.Part("kind");
        medal.ActiveSelf = lead != 0;
        medal.LocalPosition = medal.LocalPosition with { X = lead * MedalShift };
        if (lead != 0)
            pair.Part(lead > 0 ? "theirScore" : "ownScore").Get<Text>()!.Tint = beaten;

        pair.GetOrAdd<PopupAniamte>().ShowAnimate(delayTime: PairDelay + (order * PairPause));
    }

    public override void OnReturnEvent()
    {
        if (!IsJudged)
            KVX.Rule.Base.PopupMessage("现在离开就算放弃这一场，比赛券不会退回。", "放弃", "继续比赛", Close, null, LossButton.Left);
    }

    private bool HoldsWindow() =>
        !IsJudged && KVX.Rule.Base.AskBeforeClosing("这一场还没比完，\n现在退出游戏，就算放弃这一场。\n比赛券不会退回。", "继续比赛");
}
