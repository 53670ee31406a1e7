/*
 * Turns the going off of special pieces into effects, sounds and a shake in the board's view.
 * Blast picks the show by effect code, through Play for a single effect or Cut for rows and
 * columns. A colour bomb takes longer and needs three calls in order, tied together by a run
 * number: Raise makes the ball and stores it, Aim sends a ray from it to a target, and Sink takes
 * it out of the dictionary and ends it.
 */
using System.Numerics;
using Engine;

namespace MatchBoard;

/// <summary>What is seen and heard when special pieces go off.</summary>
internal sealed class BlastShow(BoardView view)
{
    private readonly Dictionary<int, Matchanimation> colourBombs = [];

    public void Pair(KAni one, KAni other, int effectId)
    {
        view.Effects.PlayEffectAnimation(one.At.Place(), Effect.Flash, Moves.SwapSeconds);

        // Their effect shows two bombs as one that swells.
        if (effectId != Codes.TwoBombs)
            return;

        // A fade of zero seconds works as a switch: both pictures vanish at once when .2 seconds
        // are over.
        view.Pieces[one]?.img.FadeTo(0, 0).After(.2f);
        view.Pieces[other]?.img.FadeTo(0, 0).After(.2f);
    }

    public void Blast(Cell at, int effectId)
    {
        switch (effectId)
        {
            case Codes.RowClearer:
                Cut(at, rows: 1, columns: 0);
                break;
            case Codes.ColumnClearer:
                Cut(at, rows: 0, columns: 1);
                break;
            case Codes.TwoRows or Codes.RowAndColumn or Codes.TwoColumns:
                Cut(at, rows: 1, columns: 1);
                break;
            case Codes.RowAndBomb or Codes.BombAndColumn:
                Cut(at, rows: 3, columns: 3);
                break;
            case Codes.Bomb or Codes.BombFlash:
                Play(at, Effect.Blast);
                break;
            case Codes.TwoBombs:
                Play(at, Effect.GreatBlast);
                break;
            case Codes.TwoColourBombs:
                Play(at, Effect.Rainbow);
                break;
            // Takes every code not listed above except the lone flyer, for which nothing is played
            // here.
            case not Codes.LoneFlyer:
                Play(at, Effect.TakeOff);
                break;
        }
    }

    /// <summary>The colour bomb's picture gives way to a ball that spins while it works.</summary>
    public void Raise(int run, KAni bomb)
    {
        view.Pieces[bomb]?.img.FadeTo(0, 0);
        colourBombs[run] = Play(bomb.At, Effect.Ball);
    }

    public void Aim(int run, KAni target, bool marks)
    {
        colourBombs[run].ray(target.At.Place(), PiecePictures.TintOf(target.type));
        if (marks)
            view.Pieces[target]?.Selected();
    }

    public void Sink(int run)
    {
        // Raise must have run for this number, or there is no ball to take. The flash begins at .2
        // seconds, while the ball goes on shrinking until .3.
        colourBombs.Remove(run, out var effect);
        var ball = effect!.Object;
        ball.ScaleTo(Vector3.Zero, .3f).Ease(Ease.InBack).Then(ball.Destroy);
        view.Effects.PlayEffectAnimation(ball.LocalPosition, Effect.Flash, .2f);
    }

    private Matchanimation Play(Cell at, Effect effect) => view.Effects.PlayEffectAnimation(at.Place(), effect);

    private void Cut(Cell at, int rows, int columns)
    {
        // Halving in whole numbers gives the reach handed to Around: 1 becomes 0, and 3 becomes 1.
        if (rows > 0)
            foreach (var cell in at.Around(0, rows / 2))
                Play(cell, Effect.Row);

        if (columns > 0)
            foreach (var cell in at.Around(columns / 2, 0))
                Play(cell, Effect.Column);

        if (rows > 1)
            view.Effects.Shake(.2f, .25f, 0);

        view.Sounds.PlayAudio(rows > 1 ? "Match_006" : "Match_003");
    }
}
