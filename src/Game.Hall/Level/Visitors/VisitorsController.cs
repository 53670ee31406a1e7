using System.Collections;
using System.Numerics;
using ClientDefine;
using Engine;
using GameScene;
using KVX;
using static GameTypeEnum;

/// <summary>The visitors of a level's day: first those at the board, one after another, then those at the counter.</summary>
public sealed partial class VisitorsController : SingletonMonoScene<VisitorsController>
{
    private const float PlaceY = -0.35f;
    private const float ArrivalSeconds = 0.5f, DepartureSeconds = 1, TakeoutCardSeconds = 4;

    private static GameController Level => GameController.Instance;
    private static GameCanvasController Hud => GameCanvasController.Instance;
    private static CatsController Cats => CatsController.Instance;
    private static GuideController Guides => GuideController.Instance;
    private static HexGrid Board => HexGrid.Instance;

    /// <summary>Whether today's visitors are known.</summary>
    private bool isPrepared;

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

    /// <summary>Whether nobody comes to the counter any more.</summary>
    internal bool IsLastServed => IsTimeOver || NextAtCounter == null;

    private CookVisitorInfo? NextAtCounter => cookCustomerList.Find(visitor =>
        visitor.visitorInfo.customerType is (int)RoleType.Story or (int)RoleType.Passerby
        && visitor.gameState is VisitorStateEnum.Ordering or VisitorStateEnum.MakingZodizi or VisitorStateEnum.WillStory);

    private static bool EndsAtBoard => Level.GetGameType() is GameAdvancedLevel or GameMatchLevel;

    /// <summary>Whether the time for deliveries is up. No more customers come then.</summary>
    private static bool IsTimeOver => Level.GetGameType() == CookingLevel && Hud.IsTimeout4CookingLevel();

    // Not in Created, as the interface and the counter are still inactive then.
    protected override void Started()
    {
        TopBGMask ??= World.Find("CookingArea/BG/TopBGMask");
        changeScene ??= World.Find("ChangeScene")?.Get<ChangeSceneController>();
        if (!EndsAtBoard)
            LoadCookVisitors();
        if (Level.GetGameType() != CookingLevel)
            LoadLevelInfo(Level.GetLevel());

        isPrepared = true;
    }

    /// <summary>Begins the day at the board, or at the counter when nobody is left at the board.</summary>
    public IEnumerator InitVisitorAsync(float delay)
    {
        if (GuideController.IsGameGuideLevel() && Guides.IsBeingGameGuide())
            Guides.InitGuide(GuideEnum.Game, null);

        yield return Wait.Seconds(delay);

        // A file of theirs can't be read. A day without visitors would count as won.
        if (!isPrepared)
        {
            LevelOutcome.ReturnToHouse();
            yield break;
        }

        int atBoard = ShowGameVisitor();
        if (atBoard >= 0)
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

        int atCounter = ShowCookVisitor(true);
        if (atCounter >= 0)
            Hud.InitCookVisitorInfomation(OrdersFrom(atCounter));
        else
            Level.WinGame();
    }

    /// <summary>Brings the next visitor after one at the board was served, or goes on at the counter.</summary>
    public IEnumerator ShowNextGameVisitor(float time)
    {
        var machine = MakeZodiziController.Instance;
        machine.SetZodiziReady(false);
        yield return Wait.Seconds(time);

        int atBoard = ShowGameVisitor();
        if (atBoard >= 1)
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

    private void WelcomeNextOrWin()
    {
        int atCounter = ShowCookVisitor(false);
        Hud.UpdateCookVisitorInfomation(atCounter >= 0 ? OrdersFrom(atCounter) : 0);
        if (atCounter < 0)
            Level.WinGame();
    }

    /// <summary>Brings the next visitor to the counter. Returns their place in the day, or -1 when nobody comes.</summary>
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

    /// <summary>The number of orders that are left, with that of the visitor at this place of the day.</summary>
    private int OrdersFrom(int order) => cookCustomerList.Count - order + 1;

    /// <summary>Marks the visitor at the counter as gone, and prepares the next visit. True after the last one.</summary>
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

            // The next one finds the counter as it is now, and the day's account goes on.
            var next = cookCustomerList[gone + 1].cookingData;
            next.totalIncome = served.cookingData.totalIncome;
            next.totalCost = served.cookingData.totalCost;
            next.cupsInfo = CookingController.Instance.CupsThatStay;
        }

        CookingController.Save();
        return isLast;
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
        if (cookCustomerList.Find(HasJustLeft) is { } gone)
            DismissPerson(gone.visitorInfo.customerId);

        cookVisitor.Alive()?.Object.DestroyNow();
        cookVisitor = null;

        if (IsTimeOver)
            Level.WinGame();
        else
            WelcomeNextOrWin();
    }

    /// <summary>Whether a visitor has left, and the next one hasn't yet.</summary>
    private bool HasJustLeft(CookVisitorInfo visitor)
    {
        int next = cookCustomerList.IndexOf(visitor) + 1;
        return visitor.gameState == VisitorStateEnum.Finish
            && (next == cookCustomerList.Count || cookCustomerList[next].gameState != VisitorStateEnum.Finish);
    }

    private static void ShowList(TextVisual? place, string text)
    {
        Engine.Log.Info(text);
        place?.Text = text;
    }
}
