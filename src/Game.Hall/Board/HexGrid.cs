using System.Collections;
using System.Numerics;
using Engine;
using GameScene;
using KVX;

/// <summary>
/// The board of a level: 7 columns and 8 rows of hexagons. Places are numbered row by row from the lowest row. A
/// <see cref="MakePlain()">plain board</see> has no scene: it shows nothing, and its moves take no time.
/// <para>
/// The other parts of this class follow a level. Map lays the board, and Input takes the taps. When a material has moved, Steps calls what
/// follows in its order: Reactions, Places and Wind, then NewMaterials. Failure decides whether the level goes on.
/// </para>
/// </summary>
public sealed partial class HexGrid : SingletonMonoScene<HexGrid>
{
    public const int width = 7;
    public const int height = 8;
    public const float cellZ = -2;

    internal const int Count = width * height;

    /// <summary>Positions of the board and its background, for the first two looks of maps.</summary>
    public static readonly Vector3 P1GridBG = new(-0.54f, -0.87f, 0), P1Grid = new(-5.61f, -0.97f, 0),
        P2GridBG = new(0.08f, -0.42f, 0), P2Grid = new(-4.99f, -0.42f, 0);

    private const int CentrePlace = 31;
    private const float CentreRise = 0.54f;

    private static readonly PerWorld<OnMoveStepEvent?> moveStep = new(() => null);
    private static readonly PerWorld<bool> isAddMaterial = new(() => false);

    private readonly PlainRoutines routines = new();
    private ILevelCats? cats;
    private IBoardLevel? level;
    private IBoardItems? items;

    private static AudioManager Audio => AudioManager.Instance;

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

    /// <summary>How far the board is moved from its usual position, as the look of the map asks.</summary>
    [NotASetting]
    public Vector3 LookShift { get; private set; }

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

    /// <summary>Whether something moves or is composed, so that taps have to wait.</summary>
    [NotASetting]
    public bool isMapLocked { get; set; } = true;

    /// <summary>Whether what follows a move isn't over yet.</summary>
    [NotASetting]
    public bool isNextStepLocked { get; set; }

    /// <summary>The timer after which a hint is shown; 0 when none is running.</summary>
    [NotASetting]
    public uint HelpTimerId { get; set; }

    // Rings of places from the middle of the board outwards. Three places of the lowest row belong to no ring.
    internal static int[] round1 { get; } = [31, 24, 23, 30, 38, 32, 25];

    internal static int[] round2 { get; } = [17, 16, 22, 29, 36, 37, 45, 39, 40, 33, 26, 18];

    internal static int[] round3 { get; } = [9, 15, 43, 44, 46, 47, 19, 11];

    internal static int[] round4 { get; } = [10, 2, 8, 7, 14, 21, 28, 35, 42, 50, 51, 52, 53, 54, 48, 41, 34, 27, 20, 13, 12, 4];

    internal static int[] round5 { get; } = [0, 49, 55, 5];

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

    private bool IsPlain => Object == null;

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
        grid.LayLevel(data);
        grid.InitHexGridNextStepAddMaterial(level.StepsLeft, init: true);
        grid.CheckHexGridStateAsync(0);
        return grid;
    }

    /// <summary>A copy of the board's places, for a search that runs in the background.</summary>
    public List<HexCell> CopyCells() => [.. cells.Select(cell => cell.CopyPlain())];

    public List<HexCell> GetHexCells() => cells;

    public HexCell GetCell(int index) => cells[index];

    public Vector3 GetHexGridCenter() =>
        IsPlain ? GetHexGridCenterPositon() : World.Find("BG/BottomBGB")!.Position + (Vector3.UnitY * CentreRise);

    public Vector3 GetHexGridCenterPositon() => cells[CentrePlace].Place;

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

    /// <summary>Runs a routine of a place over the coming ticks; on a plain board it is finished at once.</summary>
    internal void Run(HexCell cell, IEnumerator steps)
    {
        if (IsPlain)
            routines.Run(steps);
        else
            cell.Run(steps);
    }

    internal static void PlayOut(IEnumerator steps) => new PlainRoutines().Run(steps);

    internal static void TellMoveStep(int step) => moveStep.Value?.Invoke(step);

    /// <summary>Runs a routine of the board itself. It ends when the player leaves the level.</summary>
    private void Begin(IEnumerator steps)
    {
        if (IsPlain)
            routines.Run(steps);
        else
            Run(steps);
    }

    private sealed class NoCats : ILevelCats;

    private sealed class NoItems : IBoardItems;
}
