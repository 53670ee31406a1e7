using System.Numerics;
using Engine;

namespace MatchBoard;

/// <summary>What is seen and heard when an obstacle is hit.</summary>
internal sealed class ObstacleShow(Match3 board, BoardView view)
{
    private static readonly Vector3 blockMiddle = new Cell(1, 1).Place() / 2;

    /// <param name="code">Its code before the hit.</param>
    public void Hit(KAni piece, int code, float delay)
    {
        if (view.Pieces[piece] is not { } shown || code is Codes.Blocker or Codes.Blank) return;
        var (effect, sound) = ShowOf(piece, code);
        var place = piece.At.Place() + (code is > 1000 and < Codes.IceShaver ? blockMiddle : default);
        if (effect != Effect.None) view.Effects.PlayEffectAnimation(place, effect, delay);
        if (sound != null) view.Sounds.PlayAudio(sound, delay);
        if (piece.isDel) return;
        shown.After(delay, () => EditImg(shown));
        if (code == Codes.BeanJar) shown.After(delay + .15f, () => Play53(place));
    }

    /// <summary>A colour leaves the spice cabinet.</summary>
    public void Pour(KAni cabinet, int place, int colour, float delay)
    {
        var from = cabinet.At.Place() + (view.Pieces[cabinet]?.Object.Need($"{place}").LocalPosition ?? default);
        view.Effects.PlayEffectAnimation(from, Effect.Spice, delay + .02f).data = colour;
    }

    /// <summary>A piece has another colour, or a jar or hat is used up and stays as a pale picture.</summary>
    public void Change(KAni piece)
    {
        if (view.Pieces[piece] is not { } shown) return;
        if (piece.type == Codes.Blank) shown.img.FadeTo(.45f, .3f).After(1);
        else view.Effects.PlayEffectAnimation(piece.At.Place(), Effect.Flash);
        EditImg(shown);
    }

    private static (Effect, string?) ShowOf(KAni piece, int code) => code switch
    {
        >= 41 and <= 49 => (Effect.Chocolate, "Match_019"),
        Codes.BeanJar => (Effect.None, "Match_021"),
        Codes.Marshmallow => (Effect.Marshmallow, null),
        >= 61 and <= 69 => (piece.layerDel switch { 0 => Effect.BoxBroken, 3 => Effect.BoxUntied, _ => Effect.BoxTorn }, null),
        >= 71 and <= 79 => (Effect.Strawberry, null),
        >= 101 and <= 109 => (Effect.PassionFruit, null),
        >= 111 and <= 119 => (Effect.Watermelon, null),
        >= 121 and <= 129 => (piece.isDel ? Effect.FoodBox + Math.Min(5, code - 121) : Effect.None, piece.isDel ? "Match_018" : null),
        >= 131 and <= 139 => (piece.isDel ? Effect.SnowballBroken : Effect.Snowball, "Match_028"),
        >= 141 and <= 149 => (Effect.None, "Match_026"),
        >= 1001 and <= 1019 => piece.layerDel switch
        {
            0 => (Effect.Splinters, "Match_024"),
            StorageBoxView.Bottles => (Effect.Splinters, "Match_022"),
            _ => (Effect.Bottle, "Match_023"),
        },
        >= 1021 and <= 1029 => (Effect.Sweets, "Match_025"),
        Codes.Cabinet => piece.isDel ? (Effect.Splinters, "Match_027") : (Effect.None, "Match_026"),
        _ => (piece.isDel ? Effect.SnowballBroken : Effect.Snowball, "Match_028"),
    };

    /// <summary>Shows the layers that are left, with a jolt.</summary>
    private static void EditImg(PieceView shown)
    {
        if (shown.Piece is not { RunAC: not PieceState.Leaving } piece) return;
        if (piece.type != Codes.Blank) shown.Paint();
        shown.Get<ILayeredView>()?.Show(piece);
        if (piece.type > 1000) shown.Object.ShakePosition(new Vector3(.08f, .12f, 0), .3f, new ShakeStyle(Vibrato: 20));
        else shown.Object.PunchScale(new Vector3(.22f, -.22f, 0), .45f);
    }

    /// <summary>A bean hops out of its jar and flies to where beans are counted.</summary>
    private void Play53(Vector3 jar)
    {
        const float hop = .4f, flight = .8f;
        var bean = board.Object.MakePart("Bean", jar + new Vector3(0, .4f, 0));
        bean.MoveYTo(jar.Y + .9f, hop).Ease(Ease.OutBack);
        bean.ScaleTo(1, hop).From(new Vector3(.5f)).Ease(Ease.OutBack).Then(() =>
        {
            if (view.Hud.CollectBean(flight) is { } tag) bean.Swoop(board.Object.ToLocal(tag), flight).Then(bean.Destroy);
            else bean.ScaleTo(0, .2f).Then(bean.Destroy);
        });
    }
}
