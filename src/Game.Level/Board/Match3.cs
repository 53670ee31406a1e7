using Engine;
using Gloabal;
using LevelScene;
using MatchBoard;
using QVFW;
using Cell = MatchBoard.Cell;

/// <summary>
/// The match-3 board as scenes see it. They call <see cref="GameStart"/>, pass on the player's three choices, and call
/// <see cref="GamePlay"/>; the board answers with "PlayLevel", "NoStep" and "FinishLevel". The game itself is <see cref="Rules"/>.
/// </summary>
public sealed partial class Match3 : Component
{
    private const int Endless = 999999;

    private Board? rules;
    private BoardTouch? touch;

    private static UIManager Forms => UIManager.GetInstance();

    /// <summary>The scenes that are played on this board.</summary>
    public static IReadOnlyList<string> Scenes { get; } =
        ["LevelScene", "StallMatchScene", "GuildMatchScene", "CompetitionScene", "ChallengeScene"];

    public Camera camera_main { get; set; } = null!;

    public Matchtool matchtool { get; set; } = null!;

    public LevelCyc3D levelcyc3d { get; set; } = null!;

    /// <summary>While it is hidden, nobody is put on the stage.</summary>
    public SceneObject Obj_3D => levelcyc3d.Object;

    /// <summary>The requirement panel, the tags and the step bar.</summary>
    public SceneObject NeedUINode { get; set; } = null!;

    /// <summary>Where the chosen drink, food and cat stand.</summary>
    public SceneObject[] FoodImg { get; set; } = [];

    public SceneObject StartEffects { get; set; } = null!;

    public SceneObject winUI { get; set; } = null!;

    /// <summary>The sheet that ends a harvest.</summary>
    public SceneObject ActivitieUIobj { get; set; } = null!;

    public Template GuidePfb { get; set; } = null!;

    /// <summary>The level, visitor and steps of a board that is started without play data.</summary>
    public int TestLevel { get; set; } = 1;

    public string Testpid { get; set; } = "";

    public int TestSteps { get; set; } = 30;

    /// <summary>Sends no messages.</summary>
    public bool IsTest { get; set; }

    public Board Rules => rules ?? throw new InvalidOperationException("The board has no level yet.");

    public int GameMode => (int)Rules.Setup.Mode;

    public int level => Rules.Plan.Level;

    public int maxX => Cell.Side;

    public int maxY => Cell.Side;

    public float cellSpacing => Cell.Spacing;

    public BoardGrid cell => Rules.Grid;

    public SceneObject?[,] cellobj => matchtool.IceTiles;

    public SceneObject?[,] cellobj2 => matchtool.HoneyTiles;

    public RequreTagMgr1 requre1 => field ??= NeedUINode.GetBelow<RequreTagMgr1>()!;

    public PiecePictures kImg => new(World);

    public long[] need => Rules.Goals.need;

    public long[] Kvalue => Rules.Goals.Kvalue;

    public int[] need2type => Rules.Goals.need2type;

    public int[] need2count => Rules.Goals.need2count;

    public int Step => Rules.Step;

    public long Score => Rules.Goals.Score;

    public int TargetId => Rules.Setup.TargetId;

    public int TargetSum => Rules.Goals.TargetSum;

    /// <summary>By how much the count of a harvest is multiplied in the end.</summary>
    public float ScoreMultiple { get; private set; } = 1;

    /// <summary>The count of pieces up to which a requirement is rated easy.</summary>
    public int KDefaultNum { get; private set; }

    /// <summary>The game begins with a bomb as a gift.</summary>
    public bool StartEffectOn { get; private set; }

    public bool startok => rules is { startok: true };

    public bool gameover => rules is { gameover: true };

    public bool TouchOff => rules is { TouchOff: true };

    /// <summary>The cells of the move that a lesson waits for: two of a swap, one of a double tap.</summary>
    public IReadOnlyList<Cell> GuidePosList =>
        rules?.Lesson.Expected is not { } move ? []
        : move.IsTap ? [move.From]
        : [move.From, move.To];

    internal BoardView View { get; private set; } = null!;

    protected override void Created() => ActivitieUIobj.Need<Button>("结算单/btn_ok").Clicked.Add(ActivitieOver);

    /// <summary>Whether a level's file is there and sound.</summary>
    public static bool CanLoad(int level) => LevelFiles.Read(Engine.World.Current.Content, level, out _) != null;

    /// <summary>Sets the board up; false, after a notice to the player, when the level can't be played.</summary>
    /// <param name="TipType">What a harvest gathers, 1 to 5.</param>
    /// <param name="Multiple">What a harvest is multiplied with.</param>
    /// <param name="mode">One of <see cref="BoardMode"/>.</param>
    public bool GameStart(int mode, PlayGameData? playGameData, int TipType, float Multiple)
    {
        int number = playGameData?.level ?? TestLevel;
        if (LevelFiles.Read(World.Content, number, out string fault) is not { } plan)
        {
            Engine.Log.Warn($"Level {number} can't be played: {fault}");
            Facade.GetInstance().SendDisposableCommand<ShowTipCommand>(new TipData("关卡数据有误，暂时无法开始", BgColorEnum.Dark, LineEnum.SingleLine));
            return false;
        }

        var setup = new BoardSetup { Mode = (BoardMode)mode, Steps = TestSteps, TargetId = HarvestSign.TargetOf(TipType) };
        ScoreMultiple = Multiple;
        KDefaultNum = playGameData?.score1 ?? 0;
        StartEffectOn = playGameData?.extraReq == "33";
        View = new BoardView(this);
        rules = new Board(plan, playGameData == null ? setup : With(setup, playGameData), View);
        if (Obj_3D.Active)
        {
            levelcyc3d.CreatCustOnMode2(playGameData?.visitorId ?? Testpid);
            levelcyc3d.StandBefore(playGameData?.landscape ?? "", playGameData?.counter ?? "");
        }

        View.Hud.SetUp(playGameData);
        return true;
    }

    /// <summary>Adds what the play data say. A requirement without an amount can never be met: so the modes without any go on.</summary>
    private static BoardSetup With(BoardSetup setup, PlayGameData data)
    {
        static long First(int amount) => amount == 0 ? Endless : amount;

        return setup with
        {
            Steps = data.step,
            PKwinScore = data.winScore,
            NewObstacle = data.newObstacle,
            Stars = [data.star1Score, data.star2Score, data.star3Score],
            Amounts =
            [
                First(data.requireType1Require1LabelScore), data.requireType1Require2LabelScore,
                First(data.requireType2Require1LabelScore), data.requireType2Require2LabelScore,
                First(data.requireType3Require1LabelScore), data.requireType3Require2LabelScore,
            ],
        };
    }

    public void SelectRequire1(string id, List<SelectOwneRequireInfo> list) => View.Hud.Choose(0, id, list);

    public void SelectRequire2(string id, List<SelectOwneRequireInfo> list) => View.Hud.Choose(1, id, list);

    public void SelectRequire3(string id, List<SelectOwneRequireInfo> list)
    {
        if (Obj_3D.Active)
            levelcyc3d.CreatCatOnMode2(id);

        View.Hud.Choose(2, null, list);
    }

    /// <summary>Begins play. Each piece is worth what the chosen item brings for its label, or 1 where no items are chosen.</summary>
    public void GamePlay(List<SelectOwneRequireInfo>? zodizis, List<SelectOwneRequireInfo>? foods, List<SelectOwneRequireInfo>? cats)
    {
        if (rules == null || startok)
            return;

        long Value(List<SelectOwneRequireInfo>? item, int label) => cats != null && label < item?.Count ? item[label].experience : 1;

        rules.Start([Value(zodizis, 0), Value(zodizis, 1), Value(foods, 0), Value(foods, 1), Value(cats, 0), Value(cats, 1)],
            World.Random.Next(1, 100000));
        View.Begin();
        touch = new BoardTouch(this);
        if (StartEffectOn)
            rules.AddStartEffects(Codes.Bomb);
    }

    protected override void Tick()
    {
        if (!startok || World.Time.Delta <= 0)
            return;

        Rules.Tick();

        // The end of a game may have taken the board away.
        if (IsDestroyed)
            return;

        touch!.Tick();
        View.Tick();
    }

    /// <summary>Answers "NoStep": the steps that were bought, or 0 to give up.</summary>
    public void AddStep(int count) => Rules.AddStep(count);

    /// <summary>"33" gives the player a bomb, "34" a colour bomb.</summary>
    public void SetExtraReq(string? extra)
    {
        if (extra is "33" or "34")
            Rules.AddStartEffects(int.Parse(extra));
    }

    /// <summary>Closes the harvest's sheet and hands its count to the guild.</summary>
    public void ActivitieOver()
    {
        ActivitieUIobj.ActiveSelf = false;
        View.Report.SettleHarvest();
    }

    public void reload()
    {
        if (IsTest)
            World.Scenes.Load(World.Scenes.Active.Name);
        else
            View.Report.Abandon();
    }

    /// <summary>For developers: a board that is opened in the test scene, where nobody calls it, plays by itself.</summary>
    protected override void Started()
    {
        if (rules != null || World.Find("test") == null)
            return;

        if (!Scenes.Contains(Forms.CurrentScene))
        {
            Facade.GetInstance().SendDisposableCommand<Gloabal.StartupCommand>();
            Forms.InitUIManager("TestScene");
        }

        teststart();
    }

    public void teststart()
    {
        IsTest = true;
        if (!GameStart(0, null, 0, 1))
            return;

        GamePlay(null, null, null);
        var seedstr = Object.Need<WorldText>("seedstr");
        seedstr.Text = $"{Rules.seed}";
        seedstr.Object.ActiveSelf = true;
        View.Hud.Rate(2, BoardHud.StandInValue, KDefaultNum);
    }
}
