using System.Numerics;
using Engine;
using SkiaSharp;

namespace MatchBoard;

/// <summary>
/// Shows one piece. Falling and bouncing are worked out each tick, since most of the board does them at once; all else is tweens.
/// </summary>
public sealed partial class PieceView : Component
{
    private const float LiftedSize = 1.16f;
    private const float GrowSeconds = .1f, LiftSeconds = .3f, FlightSeconds = .8f, MergeSeconds = .3f;

    /// <summary>Seconds after the landing and the height then.</summary>
    private static readonly (float Time, float Height)[] bounce = [(0, -.2f), (.2f, .1f), (.5f, -.05f), (.9f, .025f), (1.4f, 0)];

    private static readonly Vector3 liftedShadow = new(.1f, -.16f, 0);

    private static readonly Vector3 middle = new Cell(4, 4).Place();

    private Motion motion;
    private float age;
    private bool isNew;
    private bool isLifted;

    private enum Motion { Tweened, Falling, Bouncing }

    public Sprite img { get; set; } = null!;

    public Sprite Glow { get; set; } = null!;

    /// <summary>Shown only while the piece is in the air.</summary>
    public Sprite Shadow { get; set; } = null!;

    /// <summary>Null once it has left.</summary>
    public KAni? Piece { get; private set; }

    /// <summary>Where it goes to be used again; without, it is destroyed at its end.</summary>
    internal Stack<PieceView>? Spare { get; set; }

    internal Vector3 Home => Piece!.At.Place();

    /// <summary>From its removal until a wanted piece reaches its tag.</summary>
    internal static float SecondsToTag(float delay) => delay + LiftSeconds + FlightSeconds;

    internal void Show(KAni piece)
    {
        Piece = piece;
        Rest();
        Object.ActiveSelf = true;
        img.Tint = SKColors.White;
        img.Order = BoardPlaces.PieceOrder;
        Shadow.Tint = SKColors.Empty;
        Paint();
        Get<ILayeredView>()?.Show(piece);
    }

    /// <summary>Takes the picture of the piece's present code.</summary>
    private void Paint()
    {
        Glow.Tint = PiecePictures.TintOf(Piece!.type).WithAlpha(0);
        if (Spare != null || Get<ILayeredView>() == null)
            img.Source = Shadow.Source = PiecePictures.PathOf(Piece.type);
    }

    /// <summary>Ends whatever it does and puts it into its cell.</summary>
    internal void Rest()
    {
        Halt();
        Glow.Object.StopTweens();
        Glow.Tint = Glow.Tint.WithAlpha(0);
        Object.LocalPosition = Home;
        Object.LocalScale = Vector3.One;
        Object.LocalAngles = Vector3.Zero;
    }

    /// <summary>Shows the layers that are left; false when a later hit is breaking it already.</summary>
    internal bool EditImg()
    {
        if (Piece is not { RunAC: not PieceState.Leaving } piece)
            return false;

        if (piece.type != Codes.Blank)
            Paint();

        Get<ILayeredView>()?.Show(piece);
        return true;
    }

    internal void Follow()
    {
        if (motion == Motion.Tweened)
            return;

        age += Clock.Step;
        if (motion == Motion.Falling)
        {
            float size = isNew ? Math.Min(1, age / GrowSeconds) : 1, stretch = Math.Min(.08f, age * .4f);
            Object.LocalPosition = new Vector3(Piece!.Position, 0);
            Object.LocalScale = new Vector3(1 - stretch, 1 + stretch, 1) * size;
            return;
        }

        int next = 1;
        while (next < bounce.Length - 1 && age > bounce[next].Time)
            next++;

        var from = bounce[next - 1];
        var to = bounce[next];
        float height = float.Lerp(from.Height, to.Height, Ease.InOutQuad.At(Math.Min(1, (age - from.Time) / (to.Time - from.Time))));
        float squash = age < .3f ? .14f * MathF.Cos(age / .3f * MathF.PI * 1.5f) * (1 - (age / .3f)) : 0;
        Object.LocalPosition = Home + new Vector3(0, height, 0);
        Object.LocalScale = new Vector3(1 + squash, 1 - squash, 1);
        if (age >= bounce[^1].Time)
            motion = Motion.Tweened;
    }

    internal void BeginFall(bool isNew)
    {
        Rest();
        motion = Motion.Falling;
        age = 0;
        this.isNew = isNew;
        img.Order = isNew ? BoardPlaces.NewPieceOrder : BoardPlaces.PieceOrder;
    }

    internal void EndFall(bool landed)
    {
        img.Order = BoardPlaces.PieceOrder;
        motion = landed ? Motion.Bouncing : Motion.Tweened;
        age = -Clock.Step;
        if (!landed)
            GlideHome();
    }

    internal void Appear(float delay)
    {
        Object.LocalScale = Vector3.Zero;
        Object.ScaleTo(1, .3f).After(delay).Ease(Ease.OutBack);
    }

    /// <summary>Rises above the others, into the player's hand.</summary>
    internal void Lift()
    {
        Halt();
        isLifted = true;
        img.Order = BoardPlaces.FlightOrder;
        Shadow.Tint = SKColors.Black.WithAlpha(60);
        Shadow.Object.LocalPosition = liftedShadow;
        Object.ScaleTo(LiftedSize, .1f).Ease(Ease.OutBack);

        // Nobody expects a fruit or a snowball to move: it shows that it is loose.
        if (Piece!.type >= Codes.FirstObstacle)
            Object.ShakeTurn(new Vector3(0, 0, 9), .5f, new ShakeStyle(Vibrato: 14, Randomness: 30));
    }

    /// <param name="way">How far the hand has come from where it took the piece, in cells.</param>
    internal void Follow(Vector2 way) => Object.LocalPosition = Home + (new Vector3(way, 0) * Cell.Spacing);

    /// <summary>Springs back into its cell.</summary>
    internal void PutDown()
    {
        Halt();
        Object.MoveLocalTo(Home, .22f).Ease(Ease.OutBack);
        Object.ScaleTo(1, .15f).Ease(Ease.OutSine);
    }

    internal void Change(Cell to, bool stays)
    {
        Halt();
        Object.LocalScale = Vector3.One;
        Object.MoveLocalTo(to.Place(), Moves.SwapSeconds).Ease(Ease.OutSine);
        if (!stays)
            Object.MoveLocalTo(Home, Moves.SwapSeconds).After(2 * Moves.SwapSeconds).Ease(Ease.OutSine);
    }

    internal void Reshuffle(bool atOnce)
    {
        Halt();
        Object.LocalScale = Vector3.One;
        if (!atOnce)
            Object.MoveLocalTo(middle, .2f).Ease(Ease.InSine);

        Object.MoveLocalTo(Home, atOnce ? 0 : .25f).After(atOnce ? 0 : .2f).Ease(Ease.OutSine);
    }

    internal void Hop(float delay)
    {
        Object.MoveYTo(Home.Y + .35f, .16f).After(delay).Ease(Ease.OutQuad);
        Object.MoveYTo(Home.Y, .3f).After(delay + .16f).Ease(Ease.OutBounce);
    }

    /// <summary>A hint: swells twice, and leans towards a cell if one is given.</summary>
    internal void Pulse(Cell? towards)
    {
        Rest();
        Object.ScaleTo(1.2f, .2f).Loop(4, LoopMode.PingPong);
        Glow.Object.LocalScale = Vector3.One;
        Glow.FadeTo(.6f, .2f).Loop(4, LoopMode.PingPong);
        if (towards is { } cell)
            Lean(cell);
    }

    /// <summary>A hint: gives way to the piece that would come from another cell.</summary>
    internal void GiveWay(Cell to)
    {
        Rest();
        Lean(to);
    }

    /// <summary>A colour bomb's ray has reached it.</summary>
    internal void Selected()
    {
        Glow.Object.StopTweens();
        Glow.FadeTo(.8f, .25f).After(.2f);
        Glow.Object.ScaleTo(1.2f, .2f).From(new Vector3(.7f)).After(.2f).Ease(Ease.InOutSine).Loop(-1, LoopMode.PingPong);
        Object.ScaleTo(1.2f, .16f).After(.2f);
    }

    /// <summary>A new special piece pops up; one that is about to go off trembles.</summary>
    internal void Effshow(bool isArmed)
    {
        img.Order = BoardPlaces.NewSpecialOrder;
        img.Tint = SKColors.White.WithAlpha(0);
        img.FadeTo(1, .2f);
        Object.ScaleTo(1.6f, .16f);
        Object.ScaleTo(.9f, .2f).After(.16f);
        Object.ScaleTo(1, .2f).After(.36f);
        if (isArmed)
            Object.ShakePosition(new Vector3(.05f, .05f, 0), 10, new ShakeStyle(Vibrato: 20, FadeOut: false)).After(.3f);
    }

    /// <summary>Slides into the cell where its match becomes a special piece, unless it is off to its tag.</summary>
    internal void initEffMove(Cell into)
    {
        if (Shadow.Tint.Alpha > 0)
            return;

        StopRoutines();
        Halt();
        Object.LocalScale = into.X == Piece!.x ? new Vector3(.8f, 1.2f, 1) : new Vector3(1.2f, .8f, 1);
        Object.MoveLocalTo(into.Place(), MergeSeconds);
        Glow.Object.StopTweens();
        Glow.Object.LocalScale = Vector3.One;
        Glow.Object.ScaleTo(1.5f, MergeSeconds).Ease(Ease.InCubic);
        Glow.FadeTo(.8f, MergeSeconds / 3);
        Glow.FadeTo(0, 2 * MergeSeconds / 3).After(MergeSeconds / 3);
        Leave(MergeSeconds);
    }

    /// <summary>A rabbit candy climbs out of its hat and jumps into its cell.</summary>
    internal void JumpFrom(Cell hat, float time)
    {
        Object.LocalPosition = hat.Place() + new Vector3(0, .4f, 0);
        Object.LocalScale = new Vector3(.5f);
        img.Order = BoardPlaces.FlightOrder;
        Object.MoveYTo(hat.Place().Y + .9f, Hats.RiseSeconds).Ease(Ease.OutBack);
        Object.ScaleTo(1, Hats.RiseSeconds).Ease(Ease.OutBack);
        Object.MoveXTo(Home.X, time).After(Hats.RiseSeconds);
        Object.MoveYTo(Home.Y, time).After(Hats.RiseSeconds).Ease(Ease.InBack).Then(() => img.Order = BoardPlaces.PieceOrder);
    }

    /// <summary>A water drop has reached the bottom.</summary>
    internal void Evaporate()
    {
        Halt();
        Object.ScaleTo(1.5f, .5f).Ease(Ease.InOutQuad);
        Object.MoveLocalTo(Home + new Vector3(0, .5f, 0), .5f).Ease(Ease.InOutQuad);
        img.FadeTo(0, .2f).After(.3f);
        Leave(.5f);
    }

    /// <param name="tag">Where it flies to; without, it bursts in its cell.</param>
    internal void Remove(float delay, Vector3? tag, BoardEffects effects)
    {
        Halt();
        GlideHome();
        int code = Piece!.type;
        var home = Home;
        if (tag != null)
            Shadow.Tint = SKColors.Black.WithAlpha(1);

        After(delay, () =>
        {
            if (Codes.IsColour(code))
                effects.FragmentLzPlay(home, code);

            if (tag is { } place)
                FlyTo(place);
            else if (Codes.IsSpecial(code) || code is Codes.Chocolate or Codes.StorageBox)
                Leave(.1f);
            else
                Burst(Codes.IsLarge(code) ? 1.1f : 1.4f);
        });
    }

    internal void Leave(float seconds)
    {
        if (seconds > 0)
        {
            After(seconds, () => Leave(0));
            return;
        }

        StopRoutines();
        Halt();
        img.Object.StopTweens();
        Shadow.Object.StopTweens();
        Piece = null;
        Object.ActiveSelf = false;
        if (Spare != null)
            Spare.Push(this);
        else
            Object.Destroy();
    }

    private void Halt()
    {
        motion = Motion.Tweened;
        Object.StopTweens();
        if (!isLifted)
            return;

        isLifted = false;
        img.Order = BoardPlaces.PieceOrder;
        Shadow.Tint = SKColors.Empty;
        Shadow.Object.LocalPosition = Vector3.Zero;
    }

    private void GlideHome()
    {
        if (Object.LocalPosition != Home)
            Object.MoveLocalTo(Home, .1f);
        if (Object.LocalScale.X != Object.LocalScale.Y)
            Object.LocalScale = Vector3.One;
    }

    private void Lean(Cell to) => Object.MoveLocalTo(Vector3.Lerp(Home, to.Place(), .2f), .2f).Loop(4, LoopMode.PingPong);

    private void Burst(float size)
    {
        Object.ScaleTo(size, .12f);
        Object.ScaleTo(0, .16f).After(.16f).Ease(Ease.InQuad);
        Leave(.32f);
    }

    private void FlyTo(Vector3 tag)
    {
        Glow.Object.StopTweens();
        Glow.Tint = Glow.Tint.WithAlpha(0);
        img.Order = BoardPlaces.FlightOrder;
        Object.ScaleTo(1.4f, .16f);
        Object.ScaleTo(1, .3f).After(.16f);
        After(LiftSeconds, () =>
        {
            Object.Swoop(tag, FlightSeconds);
            Object.ScaleTo(.7f, .2f).After(FlightSeconds - .2f);
            Shadow.Tint = SKColors.Black.WithAlpha(60);
            Shadow.Object.MoveLocalTo(new Vector3(.3f, -.55f, 0), FlightSeconds / 2).From(Vector3.Zero).Loop(2, LoopMode.PingPong);
            Leave(FlightSeconds);
        });
    }
}
