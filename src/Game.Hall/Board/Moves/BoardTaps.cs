using System.Numerics;
using Engine;

namespace GameScene;

/// <summary>
/// Takes the taps on the board. A tap uses the picked item or an organ, selects a material, or moves the selected one; a double tap puts a
/// material into the cup. While something moves or is composed, taps do nothing.
/// </summary>
internal sealed class BoardTaps(HexGrid grid)
{
    private const string CellTag = "HexCell";

    private static GuideController Guides => GuideController.Instance;

    private World World => grid.World;

    /// <summary>
    /// A tap counts a moment after it, when no second one has followed. Until then the touched material shows that it was felt.
    /// </summary>
    public void ShowTouch()
    {
        bool isOpen = !grid.IsMapLocked() || (grid.Lesson.IsRunning && Guides.GivesWayToPlay);
        if (!World.Input.IsPressed || !isOpen || GestrueController.Instance.IsExistDialogPopup())
            return;

        int touched = PlaceAt(World.Input.Position);
        if (touched >= 0 && HexCellCommonMethod.IsCanClicked(grid.cells[touched], HexCellCommonMethod.Tap))
            grid.cells[touched].kuaiChild?.GiveWay();
    }

    /// <summary>The place under a point of the screen, or -1.</summary>
    public int PlaceAt(Vector2 screenPosition)
    {
        var at = GameUtility.ScreenPoint2WorldPoint(new Vector3(screenPosition, 0));
        var hits = new List<Collider2D>();
        World.Physics.AllAt(new Vector2(at.X, at.Y), hits);
        return hits.Find(hit => hit.Object.Tag == CellTag)?.Object.Get<HexCell>()?.Index ?? -1;
    }

    /// <summary>Whether a tap there selects a material or moves the selected one, once taps are let in.</summary>
    public bool IsMove(Vector2 screenPosition)
    {
        int index = PlaceAt(screenPosition);
        return index >= 0 && HexCellCommonMethod.IsCanClicked(grid.cells[index], HexCellCommonMethod.Tap)
            && (grid.cells[index].GetCellType(0) != 0 || HexCell.previousSelected != null);
    }

    /// <summary>Whether a tap there puts the selected material back down, once taps are let in.</summary>
    public bool IsSelected(Vector2 screenPosition) =>
        HexCell.previousSelected is { } selected && PlaceAt(screenPosition) == selected.Index;

    public void OnClicked(Vector2 screenPosition)
    {
        if (!grid.IsMapLocked() && !Guides.SaysLastWords)
            Tap(PlaceAt(screenPosition));
    }

    /// <summary>Uses the picked item or an organ on a place, selects its material, or moves the selected one there.</summary>
    public void Tap(int index)
    {
        if (index is < 0 or >= HexGrid.Count || grid.IsMapLocked())
            return;

        var cell = grid.cells[index];
        if (!HexCellCommonMethod.IsCanClicked(cell, HexCellCommonMethod.Tap) || grid.Level.StepsLeft <= 0 || cell.IsHoldOn4Clear())
        {
            // Without steps only the machine answers. Whoever has missed that goes on tapping the board.
            bool isToldToServe = grid.Level.StepsLeft <= 0 && grid.Loss.AskToServe();
            if (!isToldToServe && cell.GetCellType(0) != 0)
                grid.Tools.ExplainRefusal(cell);

            return;
        }

        bool isDone = grid.Tools.Use(cell) || grid.Organs.Tap(cell);
        if (isDone || !grid.Lesson.AllowsTap(cell))
            return;

        cell.OnClicked();
        if (grid.Lesson.AsksFor(HexCellCommonMethod.Tap))
            grid.Begin(grid.UpdateGuide(false));
    }

    public void OnDoubleClicked(Vector2 screenPosition)
    {
        if (grid.IsMapLocked() || Guides.SaysLastWords)
            return;

        int index = PlaceAt(screenPosition);
        if (index < 0 || grid.Items.Picked != PropertyEnum.None || HexCellCommonMethod.IsBasic(grid.cells[index]))
        {
            DoubleTap(index);
            return;
        }

        // Only the materials of drinks know a double tap. On organs and empty places it is the tap of a hasty player, but a colour ball
        // turns to its next colour at each tap. The secondary button stands for a double tap, and is pressed once.
        Tap(index);
        if (!World.Input.IsSecondaryPressed && ColourBalls.IsBall(grid.cells[index]))
            Tap(index);
    }

    /// <summary>Puts the material of a place into the cup, if the drink needs it.</summary>
    public void DoubleTap(int index)
    {
        if (index is < 0 or >= HexGrid.Count || grid.IsMapLocked())
            return;

        var cell = grid.cells[index];
        if (HexCellCommonMethod.IsCanClicked(cell, HexCellCommonMethod.DoubleTap) && !cell.IsHoldOn4Clear()
            && grid.Items.Picked == PropertyEnum.None && grid.Lesson.Allows(cell, HexCellCommonMethod.DoubleTap))
            PutIntoCup(cell);
    }

    private void PutIntoCup(HexCell cell)
    {
        int answer = grid.Cup.Put(cell);
        if (!CupMaterials.IsTaken(answer))
        {
            grid.PlaySound(SoundAudioEnum.Zodizi_UnPutSound);
            return;
        }

        grid.isMapLocked = true;
        grid.Places.Act([cell], MapNegativeEffectEnum.HPUnAddMaterial, isStep: true);
        bool isTaught = grid.Lesson.IsRunning;
        if (grid.Lesson.AsksFor(HexCellCommonMethod.DoubleTap))
            grid.Begin(grid.UpdateGuide(false));
        else
            grid.Begin(grid.Cup.FillBoard(isComplete: answer == CupMaterials.CupFull));

        if (isTaught)
            grid.isMapLocked = false;
    }
}
