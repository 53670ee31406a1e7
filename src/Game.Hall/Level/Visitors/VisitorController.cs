using System.Numerics;
using Engine;
using GameScene;
using static GameTypeEnum;
using Order = CustomerManager.OrderOfZodizi;

/// <summary>
/// A visitor at the counter, who comes in, orders, takes the cups, drinks, judges them, pays and leaves. Here they come, order, and wait
/// while it is made.
/// </summary>
public sealed partial class VisitorController : Component
{
    private const float FigureSize = 0.48f, BetweenGlances = 15;

    private static GameController Level => GameController.Instance;
    private static VisitorsController Day => VisitorsController.Instance;
    private static GameCanvasController Hud => GameCanvasController.Instance;
    private static GuideController Guides => GuideController.Instance;
    private static DialogManager Popups => DialogManager.Instance;

    /// <summary>Where a received cup stands.</summary>
    public Vector3 CupPosition { get; set; } = new(0, -0.8f, -2.2f);

    public Vector3 CupScale { get; set; } = new(0.5f);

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
        else if (order != null && GuideController.IsCookingGuideLevel() && Guides.IsBeingCookingGuide())
            Guides.InitGuide(GuideEnum.Cooking, Ordered.Lesson);

        if (LevelType == UnlockZodiziLevel)
            Counter.ShowUnLockZodizi(Ordered.NewDrinks, 0);

        LookAround();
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

    private void OnTap(Vector2 screenPosition)
    {
        if (!GameUtility.IsClicked(new Vector3(screenPosition, 0), Object))
            return;

        if (bubble.Alive()?.Tag == StoryTag)
            OnClickStoryBubble();
        else if (customerInfo.gameState != VisitorStateEnum.Drinking && Hud.IsCheat)
            Cheat();
    }

    /// <summary>Lets the visitor leave after drinking.</summary>
    public void DrinkEndLeave()
    {
        ChangeCanvas2Layer("Layer1");
        DestoryBubble();
        DoPeopleAnimate(PeopleAnimateEnum.Leave);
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

    /// <summary>Removes the visitor's bubble.</summary>
    public new void Destroy() => DestoryBubble();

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
