using System.Numerics;
using Engine;
using QVFW;

namespace MatchBoard;

/// <summary>Turns the pointer into moves: a drag of more than half a cell is a swap, two taps on a cell set a special piece off.</summary>
internal sealed class BoardTouch(Match3 board)
{
    private const float DoubleTapSeconds = .5f;

    private readonly List<PointerHit> hits = [];
    private Cell downPos = Cell.None;
    private Vector2 MousePos;
    private Cell doubleClick = Cell.None;
    private double tappedAt;

    /// <summary>Goes through each event, so that a flick within one tick counts too.</summary>
    public void Tick()
    {
        DeldoubleClick();
        var events = board.World.Input.Events;
        for (int i = 0; i < events.Count; i++)
        {
            if (events[i] is InputEvent.Press press) Press(press.At);
            if (events[i] is InputEvent.Move move) Drag(move.At);
            if (events[i] is not InputEvent.Release release) continue;
            Drag(release.At);
            downPos = Cell.None;
        }
    }

    private void DeldoubleClick()
    {
        if (board.World.Time.Now - tappedAt > DoubleTapSeconds) doubleClick = Cell.None;
    }

    private void Press(Vector2 point)
    {
        downPos = Cell.None;
        if (!board.Rules.TakesMoves || IsCovered(point)) return;
        board.View.Hints.HelpStop();
        board.Rules.Lesson.Dismiss();
        MousePos = InCells(point);
        var at = new Cell((int)MathF.Floor(MousePos.X + .5f), (int)MathF.Floor(MousePos.Y + .5f));
        if (!at.IsOnBoard) return;
        if (at == doubleClick && board.Rules.Moves.Fire(at))
        {
            doubleClick = Cell.None;
            return;
        }
        downPos = at;
        doubleClick = at;
        tappedAt = board.World.Time.Now;
        if (board.cell[at].Piece is { isFix: false, IsFree: true } piece) board.View.Pieces[piece]?.Press();
    }

    private void Drag(Vector2 point)
    {
        if (downPos == Cell.None) return;
        var way = InCells(point) - MousePos;
        var (dx, dy) = (MathF.Abs(way.X), MathF.Abs(way.Y));
        if (Math.Max(dx, dy) <= .5f) return;
        var from = downPos;
        downPos = doubleClick = Cell.None;
        board.Rules.Moves.Change(from, dx > dy ? from.Plus(MathF.Sign(way.X), 0) : from.Plus(0, MathF.Sign(way.Y)));
    }

    /// <summary>The scene's own screen lies over the board and lets touches through; popups with a mask don't.</summary>
    private bool IsCovered(Vector2 point)
    {
        hits.Clear();
        board.World.Pointer.HitsAt(point, hits);
        return UIManager.GetInstance().FrontPopup is { CurrentUIType.UIForm_LucencyType: not UIFormLucenyType.Pentrate }
            || (hits.Count > 0 && hits[0].Object.GetAbove<Control>() != null);
    }

    private Vector2 InCells(Vector2 point) => board.Object.ToLocal(board.camera_main.ScreenToWorld(point)).AsVector2() / Cell.Spacing;
}
