/*
 * Shows a hit on an obstacle in two steps. Hit first picks a method by the kind of piece, which
 * starts the sound and the debris with the given delay. If layers are left, Hit then waits out the
 * same delay before it changes the picture and lets the block bounce. The piece's layerDel must
 * already hold the count after the hit, because it selects the debris, and 0 means that the block
 * breaks.
 */
using System.Numerics;
using Engine;

namespace MatchBoard;

/// <summary>Hits on the obstacles of several cells. Each layer has its own debris.</summary>
internal sealed class BlockShow(BoardView view)
{
    /// <summary>
    /// Half a step right and up from a block's home: the centre of two by two cells with home at
    /// the lower left.
    /// </summary>
    private static readonly Vector3 middle = new Cell(1, 1).Place() / 2;

    /// <summary>The emitters that play, by the layers left.</summary>
    private static readonly string[][] sweets = [["粒子5", "粒子6", "粒子7"], ["粒子5"], ["粒子3", "粒子4"], ["粒子3"], ["粒子1", "粒子2"]];
    private static readonly string[][] cream = [["粒子8", "粒子4", "粒子5", "雪糕爆炸"], ["粒子3"], ["粒子6", "粒子7"], ["粒子2"], ["粒子1"]];
    private static readonly string[] splinters = ["碎片粒子", "碎片粒子2"];

    /// <param name="code">Its code before the hit.</param>
    public void Hit(PieceView block, int code, float delay)
    {
        int left = block.Piece!.layerDel;
        Action<PieceView, int, float> show = Codes.KindOf(code) switch
        {
            PieceKind.StorageBox => delLayer1000,
            PieceKind.CandyBox => delLayer1020,
            PieceKind.Cabinet => Rattle,
            PieceKind.Lolly => delLayer1045,
            _ => delLayer1050,
        };
        show(block, left, delay);
        // A broken block gets neither a new picture nor a bounce, only the debris started above.
        if (left == 0)
            return;

        block.After(delay, () =>
        {
            // EditImg stands first so that it runs for an ice shaver too, which merely doesn't
            // bounce.
            if (block.EditImg() && !Codes.IsShaver(code))
                Bounce(block);
        });
    }

    private static void Bounce(PieceView block)
    {
        block.Rest();
        // The block rises from .12 to .17 seconds, then drops until .47 while it shakes. Both
        // heights are counted from Home, so repeated hits can't add up and carry it away.
        block.Object.MoveYTo(block.Home.Y + .1f, .05f).After(.12f);
        block.Object.MoveYTo(block.Home.Y, .3f).After(.17f).Ease(Ease.OutBounce);
        block.Object.ShakeTurn(new Vector3(0, 0, 4), .15f, new ShakeStyle(Vibrato: 20, Randomness: 60, FadeOut: false)).After(.17f);
    }

    /// <summary>The storage box loses its doors, then its bottles one by one, and breaks with the last.</summary>
    private void delLayer1000(PieceView box, int left, float delay)
    {
        if (left == 0)
            Shed(box, "Match_024", Effect.Splinters, splinters, delay);
        else if (left == StorageBoxView.Bottles)
            Shed(box, "Match_022", Effect.Splinters, ["门粒子1", "门粒子2", "碎片粒子"], delay);
        else
        {
            // The bottle just lost bears the number after the layers left: with 3 left it is child
            // 4. If there is no such child, the effect plays in the middle of the box.
            var bottle = box.Home + (box.Object.Find($"{left + 1}")?.LocalPosition ?? middle);
            view.Sounds.PlayAudio("Match_023", delay);
            view.Effects.PlayEffectAnimation(bottle, Effect.Bottle, delay);
            view.Effects.PlayEffectAnimation(bottle, Effect.Flash, delay);
        }
    }

    /// <summary>
    /// The layers left are the index into the table, 0 to 4. Beyond it the list is empty: the sound
    /// is played, but all the effect's emitters are switched off.
    /// </summary>
    private void delLayer1020(PieceView box, int left, float delay) =>
        Shed(box, "Match_025", Effect.Sweets, sweets.ElementAtOrDefault(left) ?? [], delay);

    private void delLayer1045(PieceView lolly, int left, float delay) =>
        Shed(lolly, "Match_028", Effect.Lolly, cream.ElementAtOrDefault(left) ?? [], delay);

    /// <summary>Snow flies from the end of the ice shaver's bar.</summary>
    private void delLayer1050(PieceView shaver, int left, float delay)
    {
        // The lost end lies one step beyond what is left: with 2 left, three steps from home.
        var end = shaver.Home + ((left + 1) * Codes.ShaverStep(shaver.Piece!.type)).Place();
        view.Sounds.PlayAudio("Match_028", delay);
        view.Effects.PlayEffectAnimation(end, left == 0 ? Effect.SnowballBroken : Effect.Snowball, delay);
    }

    private void Rattle(PieceView cabinet, int left, float delay)
    {
        view.Sounds.PlayAudio("Match_026", delay);
        // The last hit adds the breaking to the rattle, a tenth of a second later.
        if (left == 0)
            Shed(cabinet, "Match_027", Effect.Splinters, splinters, delay + .1f);
    }

    private void Shed(PieceView block, string sound, Effect effect, string[] emitters, float delay)
    {
        view.Sounds.PlayAudio(sound, delay);
        view.Effects.PlayOnly(block.Home + middle, effect, delay, emitters);
    }
}
