/*
 * Makes effects, score numbers and cracks from templates as children of the board, and works the
 * emitters and the notice that stand there already. PlayEffectAnimation makes an effect at once
 * and returns it, while a coroutine switches it on after the delay. PlayOnly builds on this to
 * choose among the emitters. Score numbers and cracks are destroyed when their last tween ends.
 */
using System.Collections;
using System.Numerics;
using Engine;

namespace MatchBoard;

/// <summary>Makes the board's short-lived effects.</summary>
internal sealed class BoardEffects(Match3 board, BoardSounds sounds)
{
    private const int Crumbs = 5;
    private const string PfbList = "Effects/";

    /// <summary>One emitter for each colour serves all cells: what it has thrown out stays where it is.</summary>
    private readonly Particles[] FragmentLz = [.. Codes.typelist.Select(code => board.Object.Need<Particles>($"lz/{code}"))];

    private readonly Particles rings = board.Object.Need<Particles>("lz/ring");

    public Matchanimation PlayEffectAnimation(Vector3 place, Effect pfbid, float delay = 0)
    {
        var effect = board.Object.MakePart(PfbList + (int)pfbid, place).Get<Matchanimation>()!;
        // The effect is given its settings before Run starts the coroutine that switches it on.
        effect.PlayID = pfbid;
        effect.del = true;
        effect.cell = board;
        board.Run(PlayEffectAnimationIE(effect.Object, delay));
        if (effect.Sound.Length > 0)
            sounds.PlayAudio(effect.Sound, delay);

        return effect;
    }

    /// <summary>Plays an effect with only some of its emitters.</summary>
    public void PlayOnly(Vector3 place, Effect pfbid, float delay, string[] emitters)
    {
        // Only direct children are switched, and each one not named goes off, so an empty list
        // leaves none on.
        foreach (var child in PlayEffectAnimation(place, pfbid, delay).Object.Children)
            child.ActiveSelf = emitters.Contains(child.Name);
    }

    public void FragmentLzPlay(Vector3 place, int code)
    {
        // The emitters stand in the order of Codes.typelist, so a code's index there finds its
        // own. A code that isn't in the list gives -1, and the lookup throws.
        var crumbs = FragmentLz[Array.IndexOf(Codes.typelist, code)];
        crumbs.Object.LocalPosition = rings.Object.LocalPosition = place;
        crumbs.Emit(Crumbs);
        rings.Emit();
    }

    public void PlayAddScore(Cell at, long points, float delay, float scale)
    {
        var text = board.Object.MakePart("Points", at.Place() + new Vector3(0, .3f * Cell.Spacing, 0));
        text.Get<WorldText>()!.Text = $"{points}";
        // With a delay of .5 the number rises from .5 to 1.3 seconds, grows until .7 and shrinks
        // from 1.1 to 1.3, so it is destroyed just as the rise ends.
        text.MoveYTo(.3f, .8f).Relative().After(delay);
        text.ScaleTo(scale, .2f).After(delay).Ease(Ease.OutBack);
        text.ScaleTo(0, .2f).After(delay + .6f).Then(text.Destroy);
    }

    public void FlashCrack(Cell at)
    {
        var crack = board.Object.MakePart("Crack", at.Place());
        crack.ScaleTo(1.1f, .12f).From(new Vector3(.5f)).Ease(Ease.OutBack);
        // The crack stays opaque until .4 seconds, then fades and is destroyed at .75.
        crack.Get<Sprite>()!.FadeTo(0, .35f).After(.4f).Then(crack.Destroy);
    }

    /// <param name="strength">In the board's units.</param>
    public void Shake(float strength, float seconds, float delay) =>
        board.Object.ShakePosition(new Vector3(strength, strength, 0), seconds, new ShakeStyle(Vibrato: 40, Randomness: 80)).After(delay);

    /// <summary>Shows the notice that the pieces are being reshuffled.</summary>
    public void AnnounceShuffle()
    {
        var notice = board.Object.Need("shuffleNotice");
        // The notice is used again each time. Without this, the closing tween of an earlier call,
        // due at 1.2 seconds, would shut a notice that has just been reopened.
        notice.StopTweens();
        notice.ScaleTo(1, .2f).Ease(Ease.OutBack);
        notice.ScaleTo(0, .15f).After(1.2f);
        sounds.PlayAudio("Match_Shuffle");
    }

    private static IEnumerator PlayEffectAnimationIE(SceneObject effect, float delay)
    {
        // Without a delay nothing is yielded, so the effect goes on in the coroutine's first step.
        if (delay > 0)
            yield return Wait.Seconds(delay);

        effect.ActiveSelf = true;
    }
}
