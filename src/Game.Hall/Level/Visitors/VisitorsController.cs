using System.Collections;
using System.Numerics;
using Engine;
using GameScene;
using KVX;
using static GameTypeEnum;

/// <summary>The visitors of a level's day: first those at the board, one after another, then those at the counter.</summary>
public sealed partial class VisitorsController : SingletonMonoScene<VisitorsController>
{
    private const float PlaceY = -0.35f;
    private const float ArrivalSeconds = 0.5f, DepartureSeconds = 1, TakeoutCardSeconds = 4;

    private static CatsController Cats => CatsController.Instance;
    private static GuideController Guides => GuideController.Instance;
    private static HexGrid Board => HexGrid.Instance;

    /// <summary>The day's quality before the first drink.</summary>
    public static int BasicQuality { get; set; } = 100;

    /// <summary>What an extra step costs at first.</summary>
    public static float BasicCost { get; set; }

    /// <summary>Covers the room behind the counter while no visitor stands there.</summary>
    public SceneObject? TopBGMask { get; set; }

    public ChangeSceneController? changeScene { get; set; }

    /// <summary>Shows developers the ids of the visitors at the counter.</summary>
    public TextVisual? TotalCookingVistorListText { get; set; }

    /// <summary>Shows developers the ids of the visitors at the board.</summary>
    public TextVisual? TotalGameVistorListText { get; set; }

    public Template visitorPrefab { get; set; } = null!;

    /// <summary>The visitor at the counter.</summary>
    public VisitorController? cookVisitor { get; private set; }

    public List<CookVisitorInfo> cookCustomerList { get; } = [];

    /// <summary>The orders of the whole plan, also of those who don't come.</summary>
    public List<CustomerManager.OrderOfZodizi> orders { get; } = [];

    public List<GameVisitorInfo> gameCustomerList { get; } = [];

    private static GameController Level => GameController.Instance;

    /// <summary>Whether nobody comes to the counter any more.</summary>
    internal bool IsLastServed => IsTimeOver || NextAtCounter == null;

    private CookVisitorInfo? NextAtCounter => cookCustomerList.Find(visitor => visitor.visitorInfo.customerType is 0 or 1
        && visitor.gameState is VisitorStateEnum.Ordering or VisitorStateEnum.MakingZodizi or VisitorStateEnum.WillStory);

    private static GameCanvasController Hud => GameCanvasController.Instance;

    private static bool EndsAtBoard => Level.GetGameType() is GameAdvancedLevel or GameMatchLevel;

    // No more customers come then.
    private static bool IsTimeOver => Level.GetGameType() == CookingLevel && Hud.IsTimeout4CookingLevel();

    /// <summary>Begins the day.</summary>
    public IEnumerator InitVisitorAsync(float delay)
    {
        if (GuideController.IsGameGuideLevel() && Guides.IsBeingGameGuide())
            Guides.InitGuide(GuideEnum.Game, null);

        yield return Wait.Seconds(delay);

        if (ShowGameVisitor() >= 0)
        {
            Level.SetGameState(GameStateEnum.Playing);
            Cats.UpdateCatSkillAndTalent4NewRound();
            Board.InitHexGridNextStepAddMaterial(GetGameVisitorAllStepCount(), init: true);
            yield break;
        }

        bool isTakeout = Level.GetGameType() == CookingLevel;
        Level.SetGameState(GameStateEnum.Cooking);
        CamaraController.ShowCookingAsync(!Level.IsPlayByArchiving && !isTakeout);
        Cats.ChangeScene();

        if (isTakeout)
        {
            changeScene.Alive()?.PlayTakeoutScene(0);
            yield return Wait.Seconds(TakeoutCardSeconds);
            Hud.StartTimer4CookingLevel();
        }

        if (ShowCookVisitor(true) is >= 0 and var order)
            Hud.InitCookVisitorInfomation(OrdersFrom(order));
        else
            Level.WinGame();
    }

    /// <summary>Brings the next visitor after one at the board was served, or goes on at the counter.</summary>
    public IEnumerator ShowNextGameVisitor(float time)
    {
        var machine = MakeZodiziController.Instance;
        machine.SetZodiziReady(false);
        yield return Wait.Seconds(time);

        if (ShowGameVisitor() >= 1)
        {
            Cats.UpdateCatSkillAndTalent4NewRound();
            yield return Wait.Seconds(2);
            machine.SetZodiziReady(true);
            yield break;
        }

        if (EndsAtBoard)
        {
            Level.WinGame();
            yield break;
        }

        Level.SetGameState(GameStateEnum.Cooking);
        float delay = CamaraController.ShowCookingAsync(true);
        changeScene.Alive()?.PlayChangeCookingScene(delay);
        yield return Wait.Seconds(delay);
        Cats.ChangeScene();
        yield return Wait.Seconds(1);
        WelcomeNextOrWin();
    }

    /// <summary>Sends the visitor at the counter away and brings the next one, or wins the day.</summary>
    public IEnumerator ShowNextCookVisitor(float time)
    {
        // The level is won when the last visitor turns to leave, not when they are gone.
        if (IsLastServed)
            Level.WinGame(time + DepartureSeconds);

        yield return Wait.Seconds(time);

        if (cookVisitor.Alive() is { } leaving)
        {
            leaving.DrinkEndLeave();
            GameUtility.SetAllChildLayer(Object, "Layer1");
            TopBGMask.Alive()?.FadeTo(1, DepartureSeconds).Ease(Ease.Linear);
        }

        yield return Wait.Seconds(DepartureSeconds);
        if (cookCustomerList.FindIndex(IsLastToFinish) is >= 0 and var gone)
            DismissPerson(cookCustomerList[gone].visitorInfo.customerId);

        cookVisitor.Alive()?.Object.DestroyNow();
        cookVisitor = null;

        if (IsTimeOver)
            Level.WinGame();
        else
            WelcomeNextOrWin();
    }

    /// <summary>Marks the visitor at the counter as gone. True after the last one.</summary>
    public bool UpdateCookVisitor()
    {
        int gone = cookCustomerList.FindIndex(visitor => visitor.gameState == VisitorStateEnum.Leaving);
        if (gone >= 0)
            cookCustomerList[gone].gameState = VisitorStateEnum.Finish;

        bool isLast = gone < 0 || gone == cookCustomerList.Count - 1;
        if (!isLast)
        {
            var served = cookCustomerList[gone];

            // A visitor who comes a second time that day remembers this visit.
            foreach (var later in cookCustomerList.Skip(gone + 1).Where(one => one.visitorInfo.customerId == served.visitorInfo.customerId))
                later.like = later.visitorInfo.likeValue = served.like;

            var from = served.cookingData;
            var to = cookCustomerList[gone + 1].cookingData;
            to.totalIncome = from.totalIncome;
            to.totalCost = from.totalCost;
            to.cupsInfo = CookingController.Instance.CupsThatStay;
        }

        CookingBaseTool.SaveCounter();
        return isLast;
    }

    /// <inheritdoc cref="ShowGameVisitor"/>
    /// <param name="isFirstOne">Is not used.</param>
    public int ShowCookVisitor(bool isFirstOne)
    {
        if (cookVisitor.Alive() != null)
            return -1;
        if (NextAtCounter is not { } next)
            return -1;

        var place = visitorPrefab.Make(Object);
        place.LocalPosition = new Vector3(CamaraController.CounterX, PlaceY, 0);
        cookVisitor = place.Get<VisitorController>()!;
        cookVisitor.SetInfo(next, isFirstOne);
        GameUtility.SetAllChildLayer(Object, "Layer1");
        TopBGMask.Alive()?.FadeTo(0, ArrivalSeconds).Ease(Ease.Linear);
        After(ArrivalSeconds, () => GameUtility.SetAllChildLayer(Object, "Layer2"));
        return next.visitorInfo.visitOrder;
    }

    // Not in Created, as the interface and the counter are still inactive then.
    protected override void Started()
    {
        TopBGMask ??= World.Find("CookingArea/BG/TopBGMask");
        changeScene ??= World.Find("ChangeScene")?.Get<ChangeSceneController>();
        var type = Level.GetGameType();
        if (!EndsAtBoard)
            LoadCookVisitors();
        if (type != CookingLevel)
            LoadLevelInfo(Level.GetLevel());
    }

    private static void ShowList(TextVisual? place, string text)
    {
        Engine.Log.Info(text);
        place?.Text = text;
    }

    private bool IsLastToFinish(CookVisitorInfo visitor)
    {
        int next = cookCustomerList.IndexOf(visitor) + 1;
        return visitor.gameState == VisitorStateEnum.Finish
            && (next == cookCustomerList.Count || cookCustomerList[next].gameState != VisitorStateEnum.Finish);
    }

    private int OrdersFrom(int order) => cookCustomerList.Count - order + 1;

    private void WelcomeNextOrWin()
    {
        int order = ShowCookVisitor(false);
        Hud.UpdateCookVisitorInfomation(order >= 0 ? OrdersFrom(order) : 0);
        if (order < 0)
            Level.WinGame();
    }
}
