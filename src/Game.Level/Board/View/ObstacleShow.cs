/*
 * Plays the effects, sounds and wobbles of obstacles through the views that BoardView holds. Hit
 * picks one branch by the code from before the hit: BlockShow takes large pieces, chocolate, bean
 * jars and hats have their own methods, and Crack takes the rest. Effects and sounds are started
 * at once with the delay handed on, whereas the picture is repainted by EditImg only when the
 * delay is over, from the piece's state at that moment. Pour and Change are separate entries for
 * events other than a hit.
 */
using System.Collections;
using System.Numerics;
using Engine;

namespace MatchBoard;

/// <summary>What is seen and heard when an obstacle is hit. The large ones are <see cref="BlockShow"/>'s.</summary>
internal sealed class ObstacleShow(Match3 board, BoardView view)
{
    private readonly BlockShow blocks = new(view);

    /// <param name="code">Its code before the hit.</param>
    public void Hit(KAni piece, int code, float delay)
    {
        // PieceViews.Detach empties the slot, so a hit that removes the piece must be reported
        // before that, or nothing is shown.
        if (view.Pieces[piece] is not { } shown || code is Codes.Blocker or Codes.Blank)
            return;

        if (Codes.IsLarge(code))
            blocks.Hit(shown, code, delay);
        else if (Codes.KindOf(code) == PieceKind.Chocolate)
            PlayShake(shown, piece.isDel, delay);
        else if (code == Codes.BeanJar)
            Play53(shown, delay);
        else if (Codes.IsHat(code))
            delLayer143(shown, delay);
        else
            Crack(shown, code, delay);
    }

    /// <summary>A colour leaves the spice cabinet.</summary>
    public void Pour(KAni cabinet, int place, int colour, float delay)
    {
        // Without a view the offset is zero, and the effect starts at the cabinet's own place.
        var from = cabinet.At.Place() + (view.Pieces[cabinet]?.Object.Need($"{place}").LocalPosition ?? default);
        view.Effects.PlayEffectAnimation(from, Effect.Spice, delay + .02f).data = colour;
    }

    /// <summary>A piece has another colour, or a jar or hat is used up and stays as a pale picture.</summary>
    public void Change(KAni piece)
    {
        if (view.Pieces[piece] is not { } shown)
            return;

        // EditImg does not repaint a blank piece, so the picture that fades here, after one
        // second, is still the old one.
        if (piece.type == Codes.Blank)
            shown.img.FadeTo(.45f, .3f).After(1);
        else
            view.Effects.PlayEffectAnimation(piece.At.Place(), Effect.Flash);

        Jolt(shown);
    }

    /// <summary>
    /// The code is from before the hit, but layerDel and isDel are read from the piece as it is
    /// now. Food box effects must have consecutive values: an offset of 2 gives FoodBox + 2, and 7
    /// is capped to FoodBox + 5.
    /// </summary>
    private static (Effect, string?) ShowOf(KAni piece, int code) => Codes.KindOf(code) switch
    {
        PieceKind.PackingBox => (piece.layerDel switch { 0 => Effect.BoxBroken, 3 => Effect.BoxUntied, _ => Effect.BoxTorn }, null),
        PieceKind.Strawberry => (Effect.Strawberry, null),
        PieceKind.PassionFruit => (Effect.PassionFruit, null),
        PieceKind.Watermelon => (Effect.Watermelon, null),
        PieceKind.FoodBox => piece.isDel ? (Effect.FoodBox + Math.Min(5, code - Codes.FirstFoodBox), "Match_018") : (Effect.None, null),
        PieceKind.Snowball => (piece.isDel ? Effect.SnowballBroken : Effect.Snowball, "Match_028"),
        _ => (Effect.Marshmallow, null),
    };

    private static void Jolt(PieceView shown)
    {
        // False means the view has lost its piece or is leaving, and a punch would disturb its
        // last animation.
        if (shown.EditImg())
            shown.Object.PunchScale(new Vector3(.22f, -.22f, 0), .45f);
    }

    private void Crack(PieceView shown, int code, float delay)
    {
        var (effect, sound) = ShowOf(shown.Piece!, code);
        // A food box that survives has neither effect nor sound, only the jolt below.
        if (effect != Effect.None)
            view.Effects.PlayEffectAnimation(shown.Home, effect, delay);
        if (sound != null)
            view.Sounds.PlayAudio(sound, delay);
        if (!shown.Piece!.isDel)
            shown.After(delay, () => Jolt(shown));
    }

    /// <summary>Chocolate loses crumbs and springs back, or falls apart.</summary>
    private void PlayShake(PieceView shown, bool Del, float delay)
    {
        view.Sounds.PlayAudio("Match_019", delay);
        view.Effects.PlayOnly(shown.Home, Effect.Chocolate, delay, Del ? ["粒子", "巧克力粒子"] : ["粒子"]);
        if (!Del)
            shown.Run(PlayShakeIE(shown, delay));
    }

    private static IEnumerator PlayShakeIE(PieceView shown, float delay)
    {
        yield return Wait.Seconds(delay);
        // Asked after the wait, since another hit may have begun to remove the piece meanwhile.
        if (!shown.EditImg())
            yield break;

        shown.Object.ScaleTo(.9f, .05f).Ease(Ease.OutSine);
        shown.Object.ScaleTo(1, .6f).After(.05f).Ease(Ease.OutElastic);
    }

    /// <summary>Shows a knock on a hat.</summary>
    private void delLayer143(PieceView hat, float delay)
    {
        view.Sounds.PlayAudio("Match_026", delay);
        hat.After(delay, () => Jolt(hat));
    }

    private void Play53(PieceView jar, float delay)
    {
        view.Sounds.PlayAudio("Match_021", delay);
        jar.Run(Play53Ani(jar, delay));
    }

    /// <summary>A bean hops out of its jar and flies to where beans are counted.</summary>
    private IEnumerator Play53Ani(PieceView jar, float delay)
    {
        const float hop = .4f, flight = .8f;
        yield return Wait.Seconds(delay);
        Jolt(jar);
        // With a delay of 0 the bean appears at .33 s, ends its hop at .73 s and reaches the
        // counter at 1.53 s.
        yield return Wait.Seconds(.33f);

        var bean = board.Object.MakePart("Bean", jar.Home + new Vector3(0, .4f, 0));
        bean.MoveYTo(jar.Home.Y + .9f, hop).Ease(Ease.OutBack);
        bean.ScaleTo(1, hop).From(new Vector3(.5f)).Ease(Ease.OutBack).Then(() =>
        {
            // Without a tag to fly to, the bean shrinks away on the spot; either way it is
            // destroyed at the end.
            if (view.Hud.CollectBean(flight) is { } tag)
                bean.Swoop(board.Object.ToLocal(tag), flight).Then(bean.Destroy);
            else
                bean.ScaleTo(0, .2f).Then(bean.Destroy);
        });
    }
}
