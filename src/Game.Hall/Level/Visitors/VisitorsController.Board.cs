/*
 * Runs the queue of visitors at the board: loading it, showing whose turn it is and passing the
 * turn on. LoadLevelInfo fills gameCustomerList and, on a fresh level, sets the first visitor to
 * Doing. ShowGameVisitor builds the controller for whoever is Doing, and UpdateGameVisitor sets
 * that one to Finish and the next to Doing. The position is kept only in these states, so the
 * order of the list matters. The tip cost is handed from visitor to visitor, and from the last one
 * to the first visitor at the counter.
 */
using System.Globalization;
using ClientDefine.Editor;
using Engine;
using GameScene;
using KVX;
using static GameTypeEnum;

// The visitors at the board.
public sealed partial class VisitorsController
{
    private GameVisitorController? gameVisitor;

    /// <summary>Marks the visitor at the board as served. True after the last one.</summary>
    public bool UpdateGameVisitor()
    {
        int served = gameCustomerList.FindIndex(visitor => visitor.gameState == VisitorGameStateEnum.Doing);
        // Nobody being served also counts as the end, so an empty list gives true. With three
        // visitors, index 2 gives true and index 1 false.
        bool isLast = served < 0 || served == gameCustomerList.Count - 1;
        if (served >= 0)
        {
            var visitor = gameCustomerList[served];
            visitor.gameState = VisitorGameStateEnum.Finish;
            if (!isLast)
            {
                var next = gameCustomerList[served + 1];
                next.gameState = VisitorGameStateEnum.Doing;
                next.tipStepCost = visitor.tipStepCost;
                // Takes the cost reached so far, not the previous visitor's own basic cost, so the
                // next one builds on the running total.
                next.tipStepCostBasic = visitor.tipStepCost;
            }

            Level.SaveArchiving(ArchivingEnum.All);
            Level.SaveAdvancedLevelData(Level.GetLevel(), visitor.visitorInfo.visitOrder);
        }

        ShowGameList("--");

        if (!isLast)
            Cats.ResetCatSkillAndTalent4NewRound();
        else if (cookCustomerList is [var first, ..] && gameCustomerList is [.., var last])
            first.cookingData.totalCost = float.Parse(last.tipStepCost, CultureInfo.InvariantCulture)
                .ToString(CultureInfo.InvariantCulture);

        Level.SaveArchiving(ArchivingEnum.GameVisitor);
        Level.SaveArchiving2Config(false);
        return isLast;
    }

    /// <summary>Books a level that ends at the board, as soon as the machine has all that the last visitor wants.</summary>
    internal void BookLevelWithoutCounter()
    {
        // IsLastAtBoard needs the last visitor to be Doing. UpdateGameVisitor ends that state, so
        // a second call stops here and the win isn't booked twice.
        if (!EndsAtBoard || !IsLastAtBoard)
            return;

        UpdateGameVisitor();
        Level.BookWin();
    }

    /// <summary>Shows the next visitor at the board. Returns their place in the day, or -1 when nobody is left.</summary>
    public int ShowGameVisitor()
    {
        int order = -1;
        if (gameCustomerList.Find(one => one.gameState == VisitorGameStateEnum.Doing) is { } visitor)
        {
            var wish = visitor.visitorInfo;
            order = wish.visitOrder;
            // The old controller must be released before the field is overwritten, since this
            // field is how the class reaches it.
            gameVisitor?.ReleaseGameVisitor();
            gameVisitor = new GameVisitorController();
            gameVisitor.SetInfo(visitor, Level.IsCanSkip4AdvancedLevel(Level.GetLevel(), order));
            changeScene.Alive()?.PlayChangeGameScene(order, KindOf(wish), wish.zodiziLevel, 0.5f);

            if (Level.GetGameType() == UnlockZodiziLevel)
            {
                Hud.InitUnLockZodiziVisitorInfoBar(
                    [.. Common.GetIntegerArray(KindOf(wish)).Select(kind => (MaterialEnum)kind)]);
                return order;
            }
        }

        // With nobody left, order is -1 and becomes 0 here; MarkServed then goes by the last
        // visitor's state.
        MarkServed(Math.Max(order, 0));
        return order;
    }

    private static string KindOf(LevelVisitorInfo wish) => wish.zodiziKind.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// Takes the place of the visitor now shown as the number served before them. With four
    /// visitors, place 2 marks index 1; once the last is Finish, the count is 4 and index 3 is
    /// marked. This needs visitOrder to count from 0 in list order.
    /// </summary>
    private void MarkServed(int shown)
    {
        int served = gameCustomerList is [.., { gameState: VisitorGameStateEnum.Finish }] ? gameCustomerList.Count : shown;
        if (served == 0)
            return;

        int score = Level.GetGameType() == GameMatchLevel ? Rule.GameMatchScore(gameCustomerList[served - 1].currentStep) : -1;
        Hud.UpdateVisitorInfomationIndex(served - 1, score);
    }

    /// <summary>
    /// Loads the visitors of a level's board. A level that is continued keeps the visitors and wishes with which it began.
    /// </summary>
    public void LoadLevelInfo(int level)
    {
        BasicCost = Rule.PlayBasicValue(Level.GetDayProgress());
        BasicQuality = 100;
        gameCustomerList.Clear();
        // An empty saved list counts as none, and the level's table is read instead.
        gameCustomerList.AddRange(LeftVisitors is { Count: > 0 } left ? left : ReadBoardVisitors(level).ConvertAll(NewVisitor));
        ShowGameList("-");
        Engine.Log.Info($"BasicCost = {BasicCost}");

        // One visitor who is Doing or Finish shows that the level had begun, so its turn and costs
        // stay as saved. BasicCost must be set before this.
        if (gameCustomerList is [var first, ..]
            && !gameCustomerList.Exists(one => one.gameState is VisitorGameStateEnum.Doing or VisitorGameStateEnum.Finish))
        {
            first.gameState = VisitorGameStateEnum.Doing;
            first.tipStepCost = first.tipStepCostBasic = BasicCost.ToString(CultureInfo.InvariantCulture);
        }

        Hud.InitVisitorInfomationBar([.. gameCustomerList.Select(visitor => new VisitorInfomation
        {
            food = KindOf(visitor.visitorInfo),
            level = visitor.visitorInfo.zodiziLevel,
            index = visitor.visitorInfo.visitOrder,
            state = visitor.gameState,
        })]);
    }

    /// <summary>
    /// Empty text is logged as an error and gives an empty list, as does text without data, so
    /// callers never get null.
    /// </summary>
    internal static List<LevelVisitorInfo> ReadBoardVisitors(int level)
    {
        string text = Level.GetGameType() switch
        {
            UnlockZodiziLevel => ResourceManager.LoadZodiziVisitorMap(level),
            ChallengeLevel => ResourceManager.LoadMasterVisitorMap(level),
            GameAdvancedLevel => ResourceManager.LoadGameAdvancedVisitorMap(level),
            GameMatchLevel => ResourceManager.LoadGameMatchVisitorMap(level),
            _ => ResourceManager.LoadLevelVisitorMap(level),
        };
        if (text.Length == 0)
            Engine.Log.Error($"Nobody is named who visits the board of level {level}");

        return text.Length == 0 ? [] : ObjectJson.Read<EditorData<LevelVisitorInfo>>(text)?.datas ?? [];
    }

    /// <summary>The visitors of a level that is continued. By now its table may name others, who don't suit that board.</summary>
    private static List<GameVisitorInfo>? LeftVisitors => Level.IsPlayByArchiving ? Level.g_archiving?.gameVisitors : null;

    /// <summary>
    /// The steps left start at the full waitingTime. Unknow marks a visitor whose turn hasn't come,
    /// which LoadLevelInfo relies on to recognise a fresh list.
    /// </summary>
    private static GameVisitorInfo NewVisitor(LevelVisitorInfo row) =>
        new() { visitorInfo = row, gameState = VisitorGameStateEnum.Unknow, currentStep = row.waitingTime };

    private void ShowGameList(string between) =>
        ShowList(TotalGameVistorListText, "当天游戏顾客列表: " + string.Concat(gameCustomerList.Select(visitor =>
            $"{visitor.visitorInfo.roleId}{between}{visitor.currentStep}步"
                + $"{(visitor.gameState == VisitorGameStateEnum.Finish ? " 完成" : " 未完成")}     ")));
}
