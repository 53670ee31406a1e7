using System.Collections;
using System.Numerics;
using Engine;
using GameScene;
using static GameTypeEnum;

// The cups that the visitor gets, and how they are judged.
public sealed partial class VisitorController
{
    private const float PassingScore = 70, CupGap = 0.75f, FifthsOfCup = 5;

    private Routine? warning;

    private static AudioManager Audio => AudioManager.Instance;
    private static CustomerManager Customers => CustomerManager.Instance;

    /// <summary>Milliseconds until the visitor asks for the next cup, and between further questions.</summary>
    public uint WaringTime { get; set; } = 6000;

    private SceneObject CupRoot => Object.Need("CupRoot");

    /// <summary>Whether another cup may be handed over.</summary>
    public bool IsCanReceiveCup() => customerInfo.receiveFoodInfo?.cupInfos is not { } cups
        || customerInfo.visitorInfo.foodCount < 1 || cups.Count < customerInfo.visitorInfo.foodCount;

    /// <summary>
    /// How much of an ingredient was ordered for a cup, with the visitor's wishes, measured like <see cref="CustomerManager.aCupOfTime"/>.
    /// </summary>
    /// <param name="kind">The cup that is filled. One that nobody ordered counts as the next of the order.</param>
    public float WantedOf(CookingToolEnum tool, CookingToolEnum kind)
    {
        int served = customerInfo.receiveFoodInfo?.cupInfos?.Count ?? 0;
        var cups = order?.zodiziCup;
        var meant = cups?.Find(cup => Rule.CupSize2CookingToolEnum((int)cup.cupSize, cup.packaged) == kind);
        if ((meant ?? cups?.ElementAtOrDefault(served)) is not { } cup)
            return 0;

        float fifths = tool == CookingToolEnum.Zodizi ? FifthsOfCup : OrderCodes.PortionsOf(tool, cup);
        return fifths / FifthsOfCup * Customers.aCupOfTime;
    }

    /// <summary>Takes a cup; false when the visitor wants no more.</summary>
    public bool ReceiveCup(SceneObject cupObj, CookingCupInfo cupInfo)
    {
        customerInfo.receiveFoodInfo ??= new ReceiveFoodInfo();
        customerInfo.receiveFoodInfo.cupInfos ??= [];
        bool takes = IsCanReceiveCup();
        if (takes)
        {
            Audio.PlaySoundAsync(SoundAudioEnum.Cooking_GiveVisitorCupSound);
            PutDown(cupObj);
            customerInfo.receiveFoodInfo.cupInfos.Add(cupInfo);
        }

        if (!IsCanReceiveCup())
            StopWarning();
        else
            StartWarning();

        return takes;
    }

    /// <param name="isCheat">For developers: gives all points, whatever was served.</param>
    public void Drinking(bool isCheat)
    {
        customerInfo.gameState = VisitorStateEnum.Drinking;
        StopWarning();
        var verdict = isCheat ? new Verdict("作弊玩就是牛逼,给你100分", "", 0, 100, "") : Judge();
        bool isLearned = LevelType != UnlockZodiziLevel || verdict.Points >= PassingScore;
        if (isLearned)
            Settle(verdict, isCheat);

        if (HasStory())
        {
            Run(ShowStoryBubbleAsync(1));

            // The story waits until the player opens it, even if the game is closed meanwhile.
            CookingBaseTool.SaveCounter();
        }
        else
        {
            ShowBubbleText(verdict.Words, verdict.Seconds, showNext: false, textAnimate: true, null, null);
            Run(ShowAnimateAsync(verdict.Face, 1));

            if (!isLearned)
            {
                Level.FailedGame(GameController.BadDrink);
                return;
            }

            Leave(verdict.Seconds, isCheat);
        }

        After(1, ClearCounter);
    }

    public void Cheat() => Drinking(true);

    /// <param name="Evaluation">The written comment on the drinks, where it differs from what the visitor says.</param>
    private sealed record Verdict(string Words, string Face, float Seconds, float Points, string Evaluation);

    private Verdict Judge()
    {
        Log.Debug("CupToEvaluation begin");
        var received = customerInfo.receiveFoodInfo ??= new ReceiveFoodInfo();
        received.cupInfos = [.. received.cupInfos.OrderBy(cup => Rule.ReceiveCupSortIndex((CookingToolEnum)cup.cupType))];

        string evaluation = "";
        float points = 0f;
        if (order != null)
            Customers.CupToEvaluation(order, received,
                Day.GetTotalGameVisitorQuality(), out evaluation, out points, LevelType);

        Log.Debug("CupToEvaluation");
        string[] parts = IsSaid(evaluation) ? evaluation.Split('@') : [""];
        string line = parts[0], face = parts.ElementAtOrDefault(1) ?? "";
        Log.Debug("CupToEvaluation end");
        return LevelType == CookingLevel
            ? new Verdict(GetByeLine(), face, BubbleText.GetShowTime(GetByeLine()) + 1, points, line)
            : new Verdict(line, face, BubbleText.GetShowTime(line) + 2, points, line);
    }

    private void Settle(Verdict verdict, bool isCheat)
    {
        switch (LevelType)
        {
            case NormalLevel:
                UpdateGetFood4NormalLevel(verdict.Points, isCheat);
                break;
            case UnlockZodiziLevel:
                UpdateGetFood4UnLockLevel();
                break;
            case ChallengeLevel:
                UpdateGetFood4ChallengeLevel(verdict.Words, verdict.Points);
                break;
            case HelpLevel:
                UpdateGetFood4HelpLevel(verdict.Points, isCheat);
                break;
            case CookingLevel:
                UpdateGetFood4CookingLevel(verdict.Evaluation, verdict.Points, isCheat);
                break;
        }
    }

    private void Leave(float wait, bool isCheat)
    {
        customerInfo.gameState = VisitorStateEnum.Leaving;
        Day.UpdateCookVisitor();
        if (Day.IsLastServed)
            Level.BookWin();

        // In the other levels the visitor waits until the player takes the money.
        bool leavesAlone = LevelType is UnlockZodiziLevel or ChallengeLevel or CookingLevel;
        if (!isCheat && leavesAlone)
            Day.Run(Day.ShowNextCookVisitor(MathF.Max(wait, 2) + 0.5f));
        else if (isCheat && Counter.GetMoney(true) == 0 && leavesAlone)
            Day.Run(Day.ShowNextCookVisitor(0));
    }

    private void ClearCounter()
    {
        Counter.EndCooking();
        foreach (var cup in CupRoot.Children.ToList())
            cup.Destroy();
    }

    /// <summary>Puts a new cup in front of the visitor. Earlier cups move aside.</summary>
    private void PutDown(SceneObject cup)
    {
        foreach (var earlier in CupRoot.Children)
            earlier.LocalPosition -= new Vector3(CupGap, 0, 0);

        cup.SetParent(CupRoot, keepPlace: false);
        cup.LocalPosition = CupPosition;
        cup.LocalScale = CupScale;
    }

    private void ShowReceivedCups()
    {
        if (customerInfo.receiveFoodInfo?.cupInfos is not { Count: > 0 } received)
            return;

        foreach (var info in received)
        {
            if (Counter.CreateCup(info.cupType) is not { } cup)
                continue;

            PutDown(cup);
            cup.Get<CupLook>()?.Show(info.cupInfo, isNew: false);
            cup.Get<CookingCup>()?.IsOn = false;
            foreach (var collider in cup.GetAllBelow<Collider2D>())
                collider.IsOn = false;
        }

        if (CupRoot.Children.Count > 0 && IsCanReceiveCup())
            StartWarning();
    }

    private void StartWarning()
    {
        StopWarning();
        warning = Run(Warn());
    }

    private void StopWarning() => warning?.Stop();

    private IEnumerator Warn()
    {
        while (true)
        {
            yield return Wait.Seconds(WaringTime / 1000f);
            ShowBubbleText("下一杯 还没好吗？", 2, showNext: false, textAnimate: false, null, null);
        }
    }
}
