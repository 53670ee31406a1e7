/*
 * Plays a gift as a coroutine: the parcel unwraps, the item rises, flies to its cell and fades
 * there. The waits between the stages come from the lengths in Gifts.
 */
using System.Collections;
using Engine;

namespace MatchBoard;

/// <summary>A parcel opens over the board, and the special piece in it flies to its cell.</summary>
internal static class GiftShow
{
    public static IEnumerator Play(Match3 board, Cell to, int code)
    {
        var parcel = board.StartEffects.Clone(board.Object);
        parcel.ActiveSelf = true;
        var item = parcel.Need<Sprite>("礼包/道具");
        item.Source = PiecePictures.PathOf(code);
        yield return Wait.Seconds(Gifts.UnwrapSeconds);
        board.View.Sounds.PlayAudio("Match_014");
        item.Object.ScaleTo(2, .3f).Ease(Ease.OutBack);
        item.Object.MoveYTo(3, .5f).Ease(Ease.OutBack);
        yield return Wait.Seconds(Gifts.RiseSeconds);

        // The item moves within its parent, so the cell's place goes from the board through the
        // world into the parent's space.
        var place = item.Object.Parent!.ToLocal(board.Object.ToWorld(to.Place()));
        item.Object.ScaleTo(1, Gifts.FlightSeconds).Ease(Ease.InBack);
        item.Object.MoveXTo(place.X, Gifts.FlightSeconds).Ease(Ease.Linear);
        // Waits for this tween, so that flash and sound come on landing.
        yield return item.Object.MoveYTo(place.Y, Gifts.FlightSeconds).Ease(Ease.InBack);
        board.View.Effects.PlayEffectAnimation(to.Place(), Effect.Flash);
        board.View.Sounds.PlaySpecial();
        item.FadeTo(0, .15f).After(.15f);
        // Leaves time for the fade, which ends after .3 seconds.
        parcel.Destroy(1);
    }
}
