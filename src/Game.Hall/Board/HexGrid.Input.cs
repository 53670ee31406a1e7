using System.Numerics;
using Engine;
using GameScene;

// Makes the places of the board, and handles the taps on them. While something moves or is composed, taps are locked out.
public sealed partial class HexGrid
{
    private const string CellTag = "HexCell";
    private const int TapOperation = HexCellCommonMethod.Tap, DoubleTapOperation = HexCellCommonMethod.DoubleTap;
    private const int InCup = 1, CupFull = 2;

    private static readonly MaterialEnum[] colourBalls =
        [MaterialEnum.ColorBall, MaterialEnum.ColorBallZodizi, MaterialEnum.ColorBallWater, MaterialEnum.ColorBallMilk];

    private static GuideController Guides => GuideController.Instance;

    private bool IsTaught => !IsPlain && Guides.IsBeingGameGuide();

    protected override void Created()
    {
        // Levels without a board still ask for this object. It has no places then.
        if (cellPrefab == null || GameController.Instance.GetGameType() == GameTypeEnum.CookingLevel)
            return;

        isMapLocked = true;
        IsAddMaterial = false;
        RemoveHelpTimer();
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

    // A tap counts a moment after it, when no second one has followed. Until then the touched material shows that it was felt.
    protected override void Tick()
    {
        bool isOpen = !IsMapLocked() || (IsTaught && Guides.GivesWayToPlay);
        if (!World.Input.IsPressed || !isOpen || GestrueController.Instance.IsExistDialogPopup())
            return;

        int touched = TranlateScreenPointToCellIndex(World.Input.Position);
        if (touched >= 0 && HexCellCommonMethod.IsCanClicked(cells[touched], TapOperation))
            cells[touched].kuaiChild?.GiveWay();
    }

    public void OnClicked(Vector2 screenPosition)
    {
        if (!IsMapLocked() && !Guides.SaysLastWords)
            Tap(TranlateScreenPointToCellIndex(screenPosition));
    }

    /// <summary>The place under a point of the screen, or -1.</summary>
    public int TranlateScreenPointToCellIndex(Vector2 screenPosition)
    {
        var at = GameUtility.ScreenPoint2WorldPoint(new Vector3(screenPosition, 0));
        var hits = new List<Collider2D>();
        World.Physics.AllAt(new Vector2(at.X, at.Y), hits);
        return hits.Find(hit => hit.Object.Tag == CellTag)?.Object.Get<HexCell>()?.Index ?? -1;
    }

    /// <summary>Whether a tap there selects a material or moves the selected one, once taps are let in.</summary>
    internal bool IsMove(Vector2 screenPosition) => TranlateScreenPointToCellIndex(screenPosition) is >= 0 and var index
        && HexCellCommonMethod.IsCanClicked(cells[index], TapOperation)
        && (cells[index].GetCellType(0) != 0 || HexCell.previousSelected != null);

    /// <summary>Whether a tap there puts the selected material back down, once taps are let in.</summary>
    internal bool IsSelected(Vector2 screenPosition) => HexCell.previousSelected is { } selected
        && TranlateScreenPointToCellIndex(screenPosition) == selected.Index;

    /// <summary>Whether taps do nothing now, be it because something is moving or because the level keeps them out.</summary>
    public bool IsMapLocked() => IsBusy || Level.KeepsTapsOut;

    /// <summary>Whether something is moving, or about to.</summary>
    internal bool IsBusy => isMapLocked || isNextStepLocked || HexCell.IsAnyCellComposing() || HexCell.IsAnyCellMoving();

    /// <summary>
    /// Handles a tap on a place: uses the picked item, selects a material or moves the selected one. While the board is busy nothing
    /// happens.
    /// </summary>
    public void Tap(int index)
    {
        if (index is < 0 or >= Count || IsMapLocked())
            return;

        var cell = cells[index];
        if (!HexCellCommonMethod.IsCanClicked(cell, TapOperation) || Level.StepsLeft <= 0 || cell.IsHoldOn4Clear())
        {
            if (cell.GetCellType(0) != 0)
                PropertyInvalid(cell);

            return;
        }

        bool isDone = ClickProperty(cell) || ClickSkillMaterial(cell);
        if (isDone || (IsTaught && !IsCanClick4GameGuide(index, TapOperation)))
            return;

        cell.OnClicked();
        if (IsTaught && Guides.GetCurrentOperate4Game() == TapOperation)
            Begin(UpdateGuide(false));
    }

    public void OnDoubleClicked(Vector2 screenPosition)
    {
        if (IsMapLocked() || Guides.SaysLastWords)
            return;

        int index = TranlateScreenPointToCellIndex(screenPosition);
        if (index < 0 || Items.Picked != PropertyEnum.None || HexCellCommonMethod.IsBasic(cells[index]))
        {
            DoubleTap(index);
            return;
        }

        // Only the materials of drinks know a double tap. On organs and empty places it is the tap of a hasty player, but a colour ball
        // turns to its next colour at each tap. The secondary button stands for a double tap, and is pressed once.
        Tap(index);
        if (!World.Input.IsSecondaryPressed && colourBalls.Contains(HexCellCommonMethod.TypeOf(cells[index])))
            Tap(index);
    }

    /// <summary>Handles a double tap on a place: puts its material into the cup, if the drink needs it.</summary>
    public void DoubleTap(int index)
    {
        if (index is < 0 or >= Count || IsMapLocked())
            return;

        var cell = cells[index];
        if (!HexCellCommonMethod.IsCanClicked(cell, DoubleTapOperation) || cell.IsHoldOn4Clear()
            || Items.Picked != PropertyEnum.None
            || (IsTaught && !IsCanClick4GameGuide(index, DoubleTapOperation)))
            return;

        int answer = PutMaterial2Zodizi(cell);
        if (answer is not (InCup or CupFull))
        {
            PlaySound(SoundAudioEnum.Zodizi_UnPutSound);
            return;
        }

        isMapLocked = true;
        GetAndUpdateMapEffectCells4Clear([cell], MapNegativeEffectEnum.HPUnAddMaterial, startDoing: true);
        bool isTaught = IsTaught;
        if (isTaught && Guides.GetCurrentOperate4Game() == DoubleTapOperation)
            Begin(UpdateGuide(false));
        else
            Begin(AddCellIfNoMoving4PutCupAsync(isMaking: answer == CupFull));

        if (isTaught)
            isMapLocked = false;
    }

    /// <summary>Turns a colour ball to its next colour.</summary>
    /// <param name="skill">Is not used.</param>
    public void UpdateCell4Click(HexCell cell, int skill)
    {
        PlaySound(SoundAudioEnum.Material_ColorBallTapSound);
        int at = Array.IndexOf(colourBalls, HexCellCommonMethod.TypeOf(cell));
        if (at < 0)
            return;

        int next = (int)colourBalls[(at + 1) % colourBalls.Length];
        cell.ChangeCellType(next);
        cell.SetCellType(next);
    }

    public void OnEnterGame() { }

    public void OnReturnGame()
    {
        RemoveHelpTimer();
        StopRoutines();
    }
}
