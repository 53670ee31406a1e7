using System.Collections;
using System.Numerics;
using Engine;
using GameScene;
using static GameTypeEnum;

// The cups that the visitor gets. When the last of them is handed over, the visitor drinks, judges and pays.
public sealed partial class VisitorController
{
    private const float PassingScore = 70, Perfect = 100, CupGap = 0.75f;

    private Routine? impatience;

    /// <summary>What was wrong with the cups, in few words, or "".</summary>
    private string fault = "";

    private static AudioManager Audio => AudioManager.Instance;
    private static CustomerManager Customers => CustomerManager.Instance;

    /// <summary>Milliseconds until the visitor asks for the next cup, and between further questions.</summary>
    public uint WaringTime { get; set; } = 6000;

    private SceneObject CupRoot => Object.Need("CupRoot");

    private int CupsReceived => customerInfo.receiveFoodInfo?.cupInfos?.Count ?? 0;

    /// <summary>Whether another cup may be handed over.</summary>
    public bool IsCanReceiveCup()
    {
        int cupsOrdered = customerInfo.visitorInfo.foodCount;
        return cupsOrdered < 1 || CupsReceived < cupsOrdered;
    }

    /// <summary>Takes a cup; false when the visitor wants no more.</summary>
    public bool ReceiveCup(SceneObject cupObj, CookingCupInfo cupInfo)
    {
        if (!IsCanReceiveCup())
            return false;

        Audio.PlaySoundAsync(SoundAudioEnum.Cooking_GiveVisitorCupSound);
        PutDown(cupObj);
        customerInfo.receiveFoodInfo ??= new ReceiveFoodInfo();
        customerInfo.receiveFoodInfo.cupInfos ??= [];
        customerInfo.receiveFoodInfo.cupInfos.Add(cupInfo);

        if (IsCanReceiveCup())
            StartAsking();
        else
            StopAsking();

        return true;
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

    /// <summary>Shows the cups again that were handed over before the player left the level.</summary>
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
            StartAsking();
    }

    private void StartAsking()
    {
        StopAsking();
        impatience = Run(AskForNextCup());
    }

    private void StopAsking() => impatience?.Stop();

    private IEnumerator AskForNextCup()
    {
        while (true)
        {
            yield return Wait.Seconds(WaringTime / 1000f);
            ShowBubbleText("下一杯 还没好吗？", 2, showNext: false, textAnimate: false, null, null);
        }
    }

    /// <summary>Lets the visitor drink, judge and pay. Then the visitor tells a story, or says a last word and leaves.</summary>
    /// <param name="isCheat">For developers: gives all points, whatever was served.</param>
    public void Drinking(bool isCheat)
    {
        customerInfo.gameState = VisitorStateEnum.Drinking;
        StopAsking();
        var verdict = isCheat
            ? new Verdict(Words: "作弊玩就是牛逼,给你100分", Face: "", Seconds: 0, Points: 100, Evaluation: "")
            : Judge();
        bool hasFailedLesson = LevelType == UnlockZodiziLevel && verdict.Points < PassingScore;
        if (!hasFailedLesson)
            Settle(verdict, isCheat);

        if (HasStory())
        {
            Run(ShowStoryBubbleAsync(1));

            // The story waits until the player opens it, even if the game is closed meanwhile.
            CookingController.Save();
        }
        else
        {
            ShowBubbleText(verdict.Words, verdict.Seconds, showNext: false, textAnimate: true, null, null);
            Run(ShowAnimateAsync(verdict.Face, 1));

            if (hasFailedLesson)
            {
                Level.FailedGame(GameController.BadDrink);
                return;
            }

            Leave(verdict.Seconds, isCheat);
        }

        After(1, ClearCounter);
    }

    public void Cheat() => Drinking(true);

    /// <param name="Words">What the visitor says at the counter.</param>
    /// <param name="Seconds">How long the words are shown.</param>
    /// <param name="Evaluation">The comment on the drinks.</param>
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

        fault = order != null && points < Perfect ? Customers.FaultOf(order, received, LevelType) : "";
        Log.Debug("CupToEvaluation");
        string[] parts = IsSaid(evaluation) ? evaluation.Split('@') : [""];
        string comment = parts[0];
        string face = parts.ElementAtOrDefault(1) ?? "";
        Log.Debug("CupToEvaluation end");

        // A customer of a delivery only says goodbye here, and writes the comment afterwards.
        bool isDelivery = LevelType == CookingLevel;
        string words = isDelivery ? GetByeLine() : comment;
        return new Verdict(words, face, BubbleText.GetShowTime(words) + (isDelivery ? 1 : 2), points, comment);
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
        if (isCheat)
        {
            // Where there is money to take, that sends the visitor away, too.
            bool hasTakenMoney = Counter.GetMoney(true) == 1;
            if (leavesAlone && !hasTakenMoney)
                Day.Run(Day.ShowNextCookVisitor(0));
        }
        else if (leavesAlone)
        {
            Day.Run(Day.ShowNextCookVisitor(MathF.Max(wait, 2) + 0.5f));
        }
    }

    private void ClearCounter()
    {
        Counter.EndCooking();
        foreach (var cup in CupRoot.Children.ToList())
            cup.Destroy();
    }
}
