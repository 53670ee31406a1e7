using System.Numerics;
using Engine;

namespace MatchBoard;

/// <summary>The banner of a won game, and the unused steps that fly into the score.</summary>
internal sealed class WinShow(Match3 board, BoardView view)
{
    /// <summary>Between the last point of a won game and its result.</summary>
    public const float JoySeconds = 1.2f;

    private const float FlightSeconds = .4f, SecondsPerCell = .035f;

    private int paid;

    public void Announce()
    {
        board.winUI.Need<WorldText>("img/text").Text = board.Rules.Setup.Mode switch
        {
            BoardMode.Level => "心愿达成！",
            BoardMode.Duel => "比拼获胜！",
            BoardMode.Harvest => "收获满满！",
            _ => "比赛结束！",
        };
        board.winUI.ActiveSelf = true;
        view.Sounds.PlayAudio("Match_Won");
    }

    /// <summary>Paper flies, and the pieces that are left hop in a wave.</summary>
    public void Celebrate()
    {
        foreach (int x in (int[])[1, Cell.Side - 2])
        {
            var paper = board.World.Templates.Make("Effects/Confetti", board.Object);
            paper.LocalPosition = new Cell(x, 2).Place();
            paper.Get<Particles>()!.Order = BoardPlaces.FlightOrder;
        }

        foreach (var piece in board.cell.Pieces.Where(piece => piece is { isFix: false, RunAC: PieceState.Resting }))
            view.Pieces[piece]?.Hop((piece.x + piece.y) * SecondsPerCell);

        view.Sounds.PlayAudio("Match_Star", most: 1);
    }

    public void PayStep(int left)
    {
        view.Hud.ShowSteps(left);
        view.Sounds.PlayAudio("Match_Step", pitch: Math.Min(2, 1 + (.05f * paid)));
        if (view.Hud.ScorePlace is not { } bar)
            return;

        var trail = board.Object.MakeTrail(board.Object.ToLocal(view.Hud.StepPlace));
        trail.MoveLocalTo(board.Object.ToLocal(bar), FlightSeconds).Ease(Ease.InSine).Then(() => trail.Need("lz/star").ActiveSelf = false);

        // Each takes a bow of its own.
        float swing = -.6f - (paid++ * 7 % 5 * .4f);
        trail.Need("lz").MoveLocalTo(new Vector3(0, swing, 0), FlightSeconds / 2).Ease(Ease.OutSine).Loop(2, LoopMode.PingPong);
    }
}
