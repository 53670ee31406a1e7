using System.Numerics;
using ClientDefine.Editor;
using Engine;
using GameScene;
using Order = CustomerManager.OrderOfZodizi;

/// <summary>A visitor at the counter, who comes in, orders, takes the cups, drinks, judges them and leaves.</summary>
public sealed partial class VisitorController : Component
{
    private const float FigureSize = 0.48f;

    private static GameController Level => GameController.Instance;
    private static VisitorsController Day => VisitorsController.Instance;
    private static GameCanvasController Hud => GameCanvasController.Instance;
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

    private static GameTypeEnum LevelType => Level.GetGameType();

    private ZodiziMenu? FirstDrink => order?.zodiziCup1.zodiziName is { Length: > 0 } drink ? OrderCodes.RowOf(drink) : null;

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

    public void ShowCookingFormulaDialog()
    {
        if (FirstDrink is not { sequence.Length: > 0 } drink)
            return;

        var cup = order!.zodiziCup1;

        // A recipe has a letter for each thing that is used. What the visitor drinks with comes last.
        string drinksWith = cup switch
        {
            { stickNum: >= 1 } => "z",
            { spoonNum: >= 1 } => "y",
            { strawNum: >= 1 } => "x",
            _ => "",
        };
        var things = (drink.sequence + drinksWith).Select(letter => CookingGuideHelper.TransCookingTool($"{letter}"));
        var recipe = Popups.ShowCookingFormulaDialog(new CookingFormulaInfo
        {
            zodiziName = customerInfo.visitorInfo.foodName,
            formula = drink.formula,
            toolList = [.. things.Where(tool => tool != CookingToolEnum.None)],
        }, overlayClicked: null);
        Hud.AddDialog(DialogManager.COOKINGFORMULA_POPUP_NAME);

        // Not only for a tap beside it: a tap on the recipe and the back key close it too.
        recipe.Frame.Closed.Add(CloseFormulaDialog);
    }

    public void CloseFormulaDialog()
    {
        Popups.CloseDialog(DialogManager.COOKINGFORMULA_POPUP_NAME);
        Hud.RemoveDialog(DialogManager.COOKINGFORMULA_POPUP_NAME);
        if (Guides.GetCookingGuideStep(GuideEnum.Cooking) == (int)CookingToolEnum.Formula)
            Guides.UpdateCookingGuideStep();
    }

    public void OnShowFormulaDialog() => Popups.ShowZodiziMenuDialog();

    /// <summary>Lets the visitor leave after drinking.</summary>
    public void DrinkEndLeave()
    {
        ChangeCanvas2Layer("Layer1");
        DestoryBubble();
        DoPeopleAnimate(PeopleAnimateEnum.Leave);
    }

    protected override void Enabled()
    {
        GestrueController.OnAnyTapEventHandler += OnTap;
        GameCanvasController.OnExistGameEventHandler += OnExitGame;
    }

    protected override void Disabled()
    {
        GestrueController.OnAnyTapEventHandler -= OnTap;
        GameCanvasController.OnExistGameEventHandler -= OnExitGame;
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
