using System.Collections;
using System.Numerics;
using Engine;
using GameScene;
using static GameTypeEnum;
using Order = CustomerManager.OrderOfZodizi;

/// <summary>
/// A visitor at the counter. They come in and order, wait and take the cups, and drink when they have all. Then they judge the cups and
/// pay, tell a story if they have one, and leave.
/// </summary>
public sealed partial class VisitorController : Component
{
    private const float FigureSize = 0.48f, BetweenGlances = 15, CupGap = 0.75f, PassingScore = 70;

    private Routine? impatience;

    private static GameController Level => GameController.Instance;
    private static VisitorsController Day => VisitorsController.Instance;
    private static GameCanvasController Hud => GameCanvasController.Instance;
    private static GuideController Guides => GuideController.Instance;
    private static DialogManager Popups => DialogManager.Instance;
    private static CookingController Counter => CookingController.Instance;
    private static AudioManager Audio => AudioManager.Instance;

    /// <summary>Where a received cup stands.</summary>
    public Vector3 CupPosition { get; set; } = new(0, -0.8f, -2.2f);

    public Vector3 CupScale { get; set; } = new(0.5f);

    /// <summary>Milliseconds until the visitor asks for the next cup, and between further questions.</summary>
    public uint WaringTime { get; set; } = 6000;

    /// <summary>The parent of the figure.</summary>
    public Sprite? headImage { get; set; }

    /// <summary>Shows the visitor's id to developers.</summary>
    public WorldText? customerIdTextMesh { get; set; }

    [NotASetting]
    public CookVisitorInfo customerInfo { get; private set; } = new();

    [NotASetting]
    public Order? order { get; private set; }

    [NotASetting]
    public people? People { get; private set; }

    internal VisitorOrder Ordered => new(customerInfo, order);

    private static GameTypeEnum LevelType => Level.GetGameType();

    private SceneObject CupRoot => Object.Need("CupRoot");

    private int CupsReceived => customerInfo.receiveFoodInfo?.cupInfos?.Count ?? 0;

    protected override void Enabled()
    {
        GestrueController.OnAnyTapEventHandler += OnTap;
        GameCanvasController.OnExistGameEventHandler += OnExitGame;
    }

    /// <summary>Lets a visitor come in and order. When a level is continued, the visitor goes on from where it was left.</summary>
    /// <param name="isFirstOne">Is not used.</param>
    public void SetInfo(CookVisitorInfo info, bool isFirstOne)
    {
        customerInfo = info;
        order = Day.GetOrder($"{info.visitorInfo.visitOrder}");
        headImage?.Picture = null;
        customerIdTextMesh?.Text = info.visitorInfo.customerId;
        ShowPeople();

        var money = info.cookingData;
        Counter.InitAccount(money.currentIncome, money.currentCost, money.totalIncome,
            money.totalCost, (int)(order?.zodiziCup1.cupSize ?? 0));
        Counter.InitCup(money.cupsInfo);

        if (info.visitorInfo.isOnlyStory == 1 || info.gameState == VisitorStateEnum.WillStory)
            Run(ShowStoryBubbleAsync(1));
        else if (info.gameState == VisitorStateEnum.Ordering)
            SayOrder(1);
        else if (info.gameState == VisitorStateEnum.MakingZodizi)
            StartCooking(isArchving: true);
    }

    /// <summary>Lets the visitor's figure come in.</summary>
    public void ShowPeople()
    {
        People = Day.PersonOf(customerInfo.visitorInfo.customerId);
        if (headImage == null || People.Alive()?.Object is not { } figure)
            return;

        Audio.PlaySoundAsync(SoundAudioEnum.Visitor_ComeSound);
        figure.SetParent(headImage.Object, keepPlace: false);
        figure.LocalPosition = Vector3.Zero;

        // A figure is enlarged when it is first shown, and keeps its size for a second visit.
        if (!People!.HasBeenShown)
            figure.LocalScale = new Vector3(FigureSize);

        figure.ActiveSelf = true;
        DoPeopleAnimate(PeopleAnimateEnum.Come);
    }

    private void SayOrder(float delay)
    {
        var info = customerInfo.visitorInfo;
        if (!IsSaid(info.orderLines))
        {
            // A visitor without words for the order gets the drink all the same.
            After(delay, ConfirmOrder);
            return;
        }

        bool saysMore = LevelType != CookingLevel && IsSaid(info.cookingZodiziLines);
        Action? confirm = LevelType == CookingLevel || saysMore ? null : ConfirmOrder;
        Run(ShowBubbleTextAsync(info.orderLines, Keep, delay, saysMore, textAnimate: true, confirm, saysMore ? SayHowToCook : null));
        if (LevelType == CookingLevel)
            StartCooking(isArchving: false);

        Run(ShowAnimateAsync(info.animateOrder, delay));
    }

    private static bool IsSaid(string line) => line is not ("" or "null");

    private void SayHowToCook()
    {
        ShowBubbleText(customerInfo.visitorInfo.cookingZodiziLines, Keep, showNext: false, textAnimate: true, ConfirmOrder, null);
        Run(ShowAnimateAsync(customerInfo.visitorInfo.animateCookingZodizi, 1));
    }

    private void ConfirmOrder()
    {
        DestoryBubble();
        DoPeopleAnimate(PeopleAnimateEnum.Yes);
        StartCooking(isArchving: false);
        CookingController.Save();
    }

    /// <summary>Lets the player begin to make the order.</summary>
    /// <param name="isArchving">Whether the level is continued, and the order was being made when it was left.</param>
    public void StartCooking(bool isArchving)
    {
        var info = customerInfo.visitorInfo;
        customerInfo.gameState = VisitorStateEnum.MakingZodizi;
        Counter.StartCooking(isArchving, info.food, info.foodLevel, info.price, Ordered.Ticket, customerInfo.cookingData);

        if (isArchving)
            ShowReceivedCups();
        else
            StartGuide();

        if (LevelType == UnlockZodiziLevel)
            Counter.ShowUnLockZodizi(Ordered.NewDrinks, 0);

        LookAround();
    }

    /// <summary>Begins the lesson at the counter, in the levels that have one.</summary>
    public void StartGuide()
    {
        if (order != null && GuideController.IsCookingGuideLevel() && Guides.IsBeingCookingGuide())
            Guides.InitGuide(GuideEnum.Cooking, Ordered.Lesson);
    }

    /// <summary>Lets the waiting visitor look around.</summary>
    private void LookAround()
    {
        if (customerInfo.gameState != VisitorStateEnum.MakingZodizi)
            return;

        DoPeopleAnimate(World.Random.Next(2) == 0 ? PeopleAnimateEnum.Left : PeopleAnimateEnum.Right);
        After(BetweenGlances, LookAround);
    }

    public void ShowCookingFormulaDialog()
    {
        if (Ordered.Recipe is not { } recipe)
            return;

        var popup = Popups.ShowCookingFormulaDialog(recipe, overlayClicked: null);
        Hud.AddDialog(DialogManager.COOKINGFORMULA_POPUP_NAME);

        // Not only for a tap beside it: a tap on the recipe and the back key close it too.
        popup.Frame.Closed.Add(CloseFormulaDialog);
    }

    public void CloseFormulaDialog()
    {
        GameSceneBaseDialog.ClosePopup(DialogManager.COOKINGFORMULA_POPUP_NAME);
        if (Guides.GetCookingGuideStep(GuideEnum.Cooking) == (int)CookingToolEnum.Formula)
            Guides.UpdateCookingGuideStep();
    }

    public void OnShowFormulaDialog() => Popups.ShowZodiziMenuDialog();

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

    /// <summary>Lets the visitor leave after drinking.</summary>
    public void DrinkEndLeave()
    {
        ChangeCanvas2Layer("Layer1");
        DestoryBubble();
        DoPeopleAnimate(PeopleAnimateEnum.Leave);
    }

    private void OnTap(Vector2 screenPosition)
    {
        if (!GameUtility.IsClicked(new Vector3(screenPosition, 0), Object))
            return;

        if (bubble.Alive()?.Tag == StoryTag)
            OnClickStoryBubble();
        else if (customerInfo.gameState != VisitorStateEnum.Drinking && Hud.IsCheat)
            Cheat();
    }

    private void OnExitGame()
    {
        StopAsking();
        StopRoutines();
    }

    protected override void Disabled()
    {
        GestrueController.OnAnyTapEventHandler -= OnTap;
        GameCanvasController.OnExistGameEventHandler -= OnExitGame;
    }

    public int GetPrice(bool original) => original ? customerInfo.visitorInfo.price : customerInfo.getPrice;

    /// <summary>The lines of <see cref="GetLine"/>: the order, and the words before the making.</summary>
    internal const int OrderLine = 1, MakingLine = 2;

    /// <inheritdoc cref="VisitorsController.GetLine"/>
    public string GetLine(int lineType) => lineType switch
    {
        OrderLine => customerInfo.visitorInfo.orderLines,
        MakingLine => customerInfo.visitorInfo.cookingZodiziLines,
        _ => "",
    };

    public string GetByeLine() => order?.sayBye ?? "";

    public SceneObject? GetGameObject() => People.Alive()?.Object;
}
