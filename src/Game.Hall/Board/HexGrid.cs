using System.Collections;
using System.Numerics;
using ClientDefine;
using Engine;
using GameScene;
using KVX;

/// <summary>
/// The board of a level: 7 columns and 8 rows of hexagons. Places are numbered row by row from the lowest row. A
/// <see cref="MakePlain()">plain board</see> has no scene: it shows nothing, and its moves take no time.
/// <para>
/// This class keeps the places, and knows whether the board lets taps in. All else is the work of the parts that it owns, each a class of
/// its own. To follow a move, begin with <see cref="BoardTaps"/> and go on with <see cref="MoveSteps"/>.
/// </para>
/// </summary>
public sealed partial class HexGrid : SingletonMonoScene<HexGrid>
{
    public const int width = 7;
    public const int height = 8;
    public const float cellZ = -2;

    internal const int Count = width * height;

    /// <summary>
    /// Positions of the board and its background, for the first two looks of maps. The board lies on the tray as it is drawn, which keeps
    /// clear of the sign.
    /// </summary>
    public static readonly Vector3 P1GridBG = new(-0.54f, -0.87f, 0), P1Grid = new(-5.61f, -0.85f, 0),
        P2GridBG = new(0.08f, -0.42f, 0), P2Grid = new(-4.99f, -0.8f, 0);

    private const int CentrePlace = 31;
    private const float CentreRise = 0.54f;

    private static readonly PerWorld<OnMoveStepEvent?> moveStep = new(() => null);
    private static readonly PerWorld<bool> isAddMaterial = new(() => false);

    private readonly PlainRoutines routines = new();
    private ILevelCats? cats;
    private IBoardLevel? level;
    private IBoardItems? items;

    public HexGrid()
    {
        Layout = new LevelLayout(this);
        Coming = new ComingMaterials(this);
        Free = new FreePlaces(this);
        Refill = new Refill(this);
        Needed = new NeededMaterials(this);

        Taps = new BoardTaps(this);
        Cup = new CupMaterials(this);
        Steps = new MoveSteps(this);
        Materials = new MaterialReactions(this);
        Covers = new CoverReactions(this);
        Places = new PlaceReactions(this);
        Bombs = new Bombs(this);
        Wind = new Wind(this);
        Boxes = new StorageBoxes(this);
        Loss = new LossCheck(this);

        Hints = new BoardHints(this);
        Lesson = new BoardLesson(this);
        Supply = new DaySupply(this);

        Tools = new ItemUse(this);
        Skills = new CatSkills(this);
        Talents = new CatTalents(this);
        Organs = new Organs(this);
        ColourBalls = new ColourBalls(this);
        Factory = new MaterialFactory(this);
        Pause = new BellPause(this);
    }

    public delegate void OnMoveStepEvent(int moveStep);

    public static event OnMoveStepEvent? OnMoveStepEventHandler
    {
        add => moveStep.Value += value;
        remove => moveStep.Value -= value;
    }

    /// <summary>Whether a step is under way that may bring new materials.</summary>
    public static bool IsAddMaterial
    {
        get => isAddMaterial.Value;
        set => isAddMaterial.Value = value;
    }

    public Vector4 defaultColor { get; set; } = Vector4.One;

    public SceneObject? cellPrefab { get; set; }

    /// <summary>The template of the object that carries a material across the board.</summary>
    public SceneObject? MoveCellPrefab { get; set; }

    /// <summary>Is not used.</summary>
    public SceneObject? ComposeChildCellPrefab { get; set; }

    public Template? BubbleTipPrefab { get; set; }

    /// <summary>Holds the objects that fill the holes of the board.</summary>
    public SceneObject? GridBG { get; set; }

    /// <summary>The template of the objects that fill the holes.</summary>
    public SceneObject? HexCellMapBGPrefab { get; set; }

    /// <summary>The places in the order of their indexes.</summary>
    [NotASetting]
    public List<HexCell> cells { get; } = [];

    /// <summary>The objects that fill the holes of the board.</summary>
    [NotASetting]
    public SceneObject?[] HexCellMapBG { get; } = new SceneObject?[Count];

    [NotASetting]
    public HexMesh? hexMesh { get; set; }

    /// <summary>
    /// Set by whoever works on the board, so that taps have to wait. Whether they really do depends on more: ask
    /// <see cref="IsMapLocked"/>.
    /// </summary>
    [NotASetting]
    public bool isMapLocked { get; set; } = true;

    /// <summary>Whether what follows a move isn't over yet.</summary>
    [NotASetting]
    public bool isNextStepLocked { get; set; }

    [NotASetting]
    public ILevelCats Cats
    {
        get => cats ??= IsPlain ? new NoCats() : CatsController.Instance;
        set => cats = value;
    }

    [NotASetting]
    public IBoardLevel Level
    {
        get => level ??= IsPlain ? new PlainLevel() : new LevelOfScene();
        set => level = value;
    }

    [NotASetting]
    public IBoardItems Items
    {
        get => items ??= IsPlain ? new NoItems() : PropertyController.Instance;
        set => items = value;
    }

    // Rings of places from the middle of the board outwards, in which new materials are laid and spoilt ones searched. Their order decides
    // which places come first. Three places of the lowest row belong to no ring.
    internal static int[] round1 { get; } = [31, 24, 23, 30, 38, 32, 25];

    internal static int[] round2 { get; } = [17, 16, 22, 29, 36, 37, 45, 39, 40, 33, 26, 18];

    internal static int[] round3 { get; } = [9, 15, 43, 44, 46, 47, 19, 11];

    internal static int[] round4 { get; } = [10, 2, 8, 7, 14, 21, 28, 35, 42, 50, 51, 52, 53, 54, 48, 41, 34, 27, 20, 13, 12, 4];

    internal static int[] round5 { get; } = [0, 49, 55, 5];

    internal static int[][] Rounds { get; } = [round1, round2, round3, round4, round5];

    internal bool IsPlain => Object == null;

    // The board of a level, and the materials that come.
    internal LevelLayout Layout { get; }

    internal ComingMaterials Coming { get; }

    internal FreePlaces Free { get; }

    internal Refill Refill { get; }

    internal NeededMaterials Needed { get; }

    // A move, and what it sets off.
    internal BoardTaps Taps { get; }

    internal CupMaterials Cup { get; }

    internal MoveSteps Steps { get; }

    internal MaterialReactions Materials { get; }

    internal CoverReactions Covers { get; }

    internal PlaceReactions Places { get; }

    internal Bombs Bombs { get; }

    internal Wind Wind { get; }

    internal StorageBoxes Boxes { get; }

    internal LossCheck Loss { get; }

    // What leads the player.
    internal BoardHints Hints { get; }

    internal BoardLesson Lesson { get; }

    internal DaySupply Supply { get; }

    // What the player's items and cats do on the board.
    internal ItemUse Tools { get; }

    internal CatSkills Skills { get; }

    internal CatTalents Talents { get; }

    internal Organs Organs { get; }

    internal ColourBalls ColourBalls { get; }

    internal MaterialFactory Factory { get; }

    internal BellPause Pause { get; }

    private static AudioManager Audio => AudioManager.Instance;

    /// <summary>Makes a board without a scene, for calculations.</summary>
    public static HexGrid MakePlain()
    {
        var grid = new HexGrid();
        for (int index = 0; index < Count; index++)
        {
            grid.cells.Add(new HexCell { coordinates = new(index % width, index / width), Grid = grid });
            grid.cells[index].RemoveAll();
        }

        return grid;
    }

    /// <summary>
    /// Makes a level's board without a scene, or the saved one, ready for the first move. Its visitor waits for as many moves as the level
    /// has.
    /// </summary>
    public static HexGrid MakePlain(LevelMapData data, PlainLevel level)
    {
        HexCell.InitStaticParam();
        var grid = MakePlain();
        grid.Level = level;
        grid.Layout.Lay(data);
        grid.InitHexGridNextStepAddMaterial(level.StepsLeft, init: true);
        grid.Begin(grid.Steps.Prepare(0));
        return grid;
    }

    protected override void Created()
    {
        // Levels without a board still ask for this object. It has no places then.
        if (cellPrefab == null || GameController.Instance.GetGameType() == GameTypeEnum.CookingLevel)
            return;

        isMapLocked = true;
        IsAddMaterial = false;
        Hints.RemoveHelpTimer();
        hexMesh = Object.GetBelow<HexMesh>();
        for (int index = 0; index < Count; index++)
            cells.Add(MakeCell(cellPrefab, new HexCoordinates(index % width, index / width)));

        hexMesh?.Triangulate(cells);
        InitCells();
    }

    private HexCell MakeCell(SceneObject template, HexCoordinates coordinates)
    {
        var made = template.Clone(Object);
        made.LocalPosition = coordinates.ToPosition(cellZ);
        var cell = made.Get<HexCell>()!;
        cell.coordinates = coordinates;
        cell.color = defaultColor;
        cell.Grid = this;
        Label("Pos", $"{coordinates.x}-{coordinates.y}");
        Label("Index", $"{cell.Index}");
        return cell;

        void Label(string name, string text)
        {
            if (made.Find(name) is { ActiveSelf: true } label)
                label.Get<WorldText>()?.Text = text;
        }
    }

    protected override void Enabled()
    {
        GestrueController.OnTapEventHandler += OnClicked;
        GestrueController.OnMultiTapEventHandler += OnDoubleClicked;
        GameCanvasController.OnExistGameEventHandler += OnReturnGame;
        GameCanvasController.OnEnterGameEventHandler += OnEnterGame;
    }

    protected override void Disabled()
    {
        GestrueController.OnTapEventHandler -= OnClicked;
        GestrueController.OnMultiTapEventHandler -= OnDoubleClicked;
        GameCanvasController.OnExistGameEventHandler -= OnReturnGame;
        GameCanvasController.OnEnterGameEventHandler -= OnEnterGame;
    }

    protected override void Tick() => Taps.ShowTouch();

    public void OnEnterGame() { }

    public void OnReturnGame()
    {
        Hints.RemoveHelpTimer();
        StopRoutines();
    }

    public List<HexCell> GetHexCells() => cells;

    public HexCell GetCell(int index) => cells[index];

    /// <summary>A copy of the board's places, for a search that runs in the background.</summary>
    public List<HexCell> CopyCells() => [.. cells.Select(cell => cell.CopyPlain())];

    /// <summary>The middle of the drawn tray, where skills show their signs.</summary>
    public Vector3 GetHexGridCenter() =>
        IsPlain ? GetHexGridCenterPositon() : World.Find("BG/BottomBGB")!.Position + (Vector3.UnitY * CentreRise);

    /// <summary>The middle of the places.</summary>
    public Vector3 GetHexGridCenterPositon() => cells[CentrePlace].Place;

    /// <summary>All neighbours of a place, also the empty ones.</summary>
    internal List<HexCell> Around(HexCell cell) =>
        HexGridCommonMethod.GetAroundCells(cells, cell.coordinates.x, cell.coordinates.y, isAll: true, isBlock: false);

    /// <summary>The neighbours of a place on which materials lie.</summary>
    internal List<HexCell> Beside(HexCell cell) =>
        HexGridCommonMethod.GetAroundCells(cells, cell.coordinates.x, cell.coordinates.y, isAll: false, isBlock: false);

    /// <summary>Whether taps do nothing now, be it because something is moving or because the level keeps them out.</summary>
    public bool IsMapLocked() => IsBusy || Level.KeepsTapsOut;

    /// <summary>Whether something is moving, or about to.</summary>
    internal bool IsBusy => isMapLocked || IsMoving;

    /// <summary>Whether a move, or what follows it, is still under way.</summary>
    internal bool IsMoving => isNextStepLocked || HexCell.IsAnyCellComposing() || HexCell.IsAnyCellMoving();

    public void SetMapLock(bool isLock) => isMapLocked = isLock;

    /// <summary>Keeps taps out while an item or a cat is at work. <see cref="ReleaseBoard"/> ends that.</summary>
    internal void HoldBoard()
    {
        SetMapLock(true);
        SetAllCellsHideHelp(false);
        SetAllCellsNoHightLight(true);
    }

    /// <summary>Accepts taps again and saves the level.</summary>
    internal void ReleaseBoard()
    {
        Level.Save(isMove: false);
        SetMapLock(false);
        StartHelpTimer();
    }

    public void SetAllCellsNoHightLight(bool deselect)
    {
        foreach (var cell in cells)
        {
            cell.HightLight(false);
            if (deselect)
                cell.Deselect(true);
        }
    }

    public void SetCellHighLight4SameSprite(HexCell cell, bool isHighLight)
    {
        foreach (var other in cells)
        {
            other.HightLight(isHighLight && HexCellCommonMethod.IsCellActive(other)
                && other.GetCellLevel(0) == cell.GetCellLevel(0) && other.GetCellType(0) == cell.GetCellType(0));
        }
    }

    /// <param name="isAlone">Whether the sound replaces the last one that was played with this set.</param>
    internal void PlaySound(string name, bool isAlone = false)
    {
        if (!IsPlain)
            Audio.PlaySoundAsync(name, isAlone);
    }

    internal void CountForTasks(AchievementType deed)
    {
        if (!IsPlain)
            GameRule.Task.MakeStatistics(deed, 1);
    }

    internal static void TellMoveStep(int step) => moveStep.Value?.Invoke(step);

    /// <summary>Runs a routine of the board itself. It ends when the player leaves the level.</summary>
    internal void Begin(IEnumerator steps)
    {
        if (IsPlain)
            routines.Run(steps);
        else
            Run(steps);
    }

    /// <summary>Runs a routine of a place over the coming ticks; on a plain board it is finished at once.</summary>
    internal void Run(HexCell cell, IEnumerator steps)
    {
        if (IsPlain)
            routines.Run(steps);
        else
            cell.Run(steps);
    }

    internal static void PlayOut(IEnumerator steps) => new PlainRoutines().Run(steps);

    private sealed class NoCats : ILevelCats;

    private sealed class NoItems : IBoardItems;
}
