using System.Numerics;
using Engine;
using QVFW;

namespace MatchBoard;

/// <summary>
/// Turns the pointer into moves. A pressed piece comes along with the pointer; half a cell from its place it is swapped, and released
/// earlier it springs back. Two taps on a special piece set it off; a second press that moves away is a drag and swaps it.
/// </summary>
internal sealed class BoardTouch(Match3 board)
{
    private const float DoubleTapSeconds = .5f, SwapDistance = .5f, TapReach = .3f;

    private readonly List<PointerHit> hits = [];
    private Cell downPos = Cell.None;
    private Vector2 pressed;
    private Cell doubleClick = Cell.None;
    private double tappedAt;
    private bool isSecondTap;

    /// <summary>The piece that was pressed, also one that was still falling. Null for an empty cell.</summary>
    private KAni? pressedPiece;

    /// <summary>The piece in the player's hand.</summary>
    private KAni? held;

    /// <summary>Whether a popup keeps touches from the board. Escape opens one also while a piece is in hand.</summary>
    private static bool HasMask =>
        UIManager.GetInstance().FrontPopup is { CurrentUIType.UIForm_LucencyType: not UIFormLucenyType.Pentrate };

    /// <summary>Goes through each event, so that a flick within one tick counts too.</summary>
    public void Tick()
    {
        DeldoubleClick();

        if (downPos != Cell.None && HasMask)
        {
            downPos = Cell.None;
            doubleClick = Cell.None;
            PutDown();
        }

        var events = board.World.Input.Events;
        for (int i = 0; i < events.Count; i++)
        {
            if (events[i] is InputEvent.Press press)
                Press(press.At);
            if (events[i] is InputEvent.Move move)
                Drag(move.At);
            if (events[i] is not InputEvent.Release release)
                continue;

            Drag(release.At);
            PutDown();
            if (!release.IsElsewhere)
                EndTap();

            downPos = Cell.None;
        }
    }

    private void DeldoubleClick()
    {
        if (board.World.Time.Now - tappedAt > DoubleTapSeconds)
            doubleClick = Cell.None;
    }

    private void Press(Vector2 point)
    {
        downPos = Cell.None;
        PutDown();
        if (!board.Rules.TakesMoves || IsCovered(point) || board.View.HasUnreadWords)
            return;

        board.View.Hints.HelpStop();
        board.Rules.Lesson.Dismiss();
        pressed = InCells(point);
        var at = new Cell((int)MathF.Floor(pressed.X + .5f), (int)MathF.Floor(pressed.Y + .5f));
        if (!at.IsOnBoard)
            return;

        var piece = board.cell[at].Piece;

        // Another piece may have fallen into the cell since the first tap.
        isSecondTap = at == doubleClick && piece == pressedPiece;
        downPos = at;
        doubleClick = at;
        tappedAt = board.World.Time.Now;
        pressedPiece = piece;
        TakeUp();
    }

    /// <summary>Takes what lies in the pressed cell by now: another piece may have fallen in since the press.</summary>
    private void TakeUp()
    {
        var piece = board.cell[downPos].Piece;
        if (piece == held)
            return;

        PutDown();
        if (piece == null || !IsInHand(piece))
            return;

        held = piece;
        board.View.Pieces[held]?.Lift();
    }

    private void Drag(Vector2 point)
    {
        if (downPos == Cell.None)
            return;

        var way = InCells(point) - pressed;
        var (dx, dy) = (MathF.Abs(way.X), MathF.Abs(way.Y));
        if (Math.Max(dx, dy) > TapReach)
        {
            // Whoever has dragged too short and tries again at once doesn't tap twice.
            doubleClick = Cell.None;
            isSecondTap = false;
        }

        if (Math.Max(dx, dy) <= SwapDistance)
        {
            TakeUp();
            if (held != null && IsInHand(held))
                board.View.Pieces[held]?.Follow(way);

            return;
        }

        var from = downPos;
        downPos = Cell.None;
        PutDown();
        var to = dx > dy ? from.Plus(MathF.Sign(way.X), 0) : from.Plus(0, MathF.Sign(way.Y));
        if (board.Rules.Moves.IsStuck(from) || board.Rules.Moves.IsStuck(to))
            board.View.Sounds.PlayAudio("Match_Stuck", most: 1);

        board.Rules.Moves.Change(from, to);
    }

    private void EndTap()
    {
        if (isSecondTap && downPos != Cell.None && board.cell[downPos].Piece == pressedPiece && board.Rules.Moves.Fire(downPos))
            doubleClick = Cell.None;

        isSecondTap = false;
    }

    private void PutDown()
    {
        if (held != null && IsInHand(held))
            board.View.Pieces[held]?.PutDown();

        held = null;
    }

    /// <summary>Whether a piece rests and could be moved.</summary>
    private bool IsInHand(KAni piece) =>
        piece is { isFix: false, IsFree: true, RunAC: PieceState.Resting }
        && board.cell[piece.At] is { honey: < 1 } cell && cell.Piece == piece;

    /// <summary>The scene's own screen lies over the board and lets touches through; popups with a mask don't.</summary>
    private bool IsCovered(Vector2 point)
    {
        hits.Clear();
        board.World.Pointer.HitsAt(point, hits);
        return HasMask || (hits.Count > 0 && hits[0].Object.GetAbove<Control>() != null);
    }

    private Vector2 InCells(Vector2 point) => board.Object.ToLocal(board.camera_main.ScreenToWorld(point)).AsVector2() / Cell.Spacing;
}
