using System.Collections;
using System.Numerics;
using Engine;
using SkiaSharp;

namespace CookingScene;

/// <summary>
/// Pipes cream on the cupcake, in the close-up. Each bag that is taken adds a swirl. The first colour in which a ring has grown is the only
/// one.
/// </summary>
internal sealed class CreamSwirl(cooking_baking kitchen)
{
    /// <summary>The ring on the bare cake that shows where the cream goes.</summary>
    public const string Guide = "奶油圈";

    /// <summary>Fruit that is let go so near to the tip sinks into it; above the tip there is only air.</summary>
    private const float TipReach = 0.3f;
    private const float TallestMiss = 0.7f;

    private const float Thickness = 0.5f;

    /// <summary>The width of a base under the cream, in strands of it.</summary>
    private const float BaseWidth = 1.2f;

    /// <summary>The edge of the smooth cap, where it lies beyond the cake's top.</summary>
    private static readonly Vector2[] capEdge =
    [
        new(0.42f, 0.44f), new(0.2f, 0.55f), new(-0.2f, 0.55f), new(-0.42f, 0.44f),
        new(-0.42f, -0.12f), new(-0.2f, -0.18f), new(0.2f, -0.18f), new(0.42f, -0.12f),
    ];

    private readonly List<Topping> swirls = [];

    /// <summary>The number of the cream in the recipes; 0 until some is piped.</summary>
    private int cream;

    /// <summary>The amount that the recipe asks for.</summary>
    private int wanted;

    /// <summary>The amount that lies under the cap, once the cream is pressed flat.</summary>
    private int flattened;

    /// <summary>Whether there is more than a dab in the middle, which any other colour would cover.</summary>
    private bool hasRing;
    private bool isPiping;

    /// <summary>The way of the nozzle in the latest swirl.</summary>
    private Coil coil = new(0, 0);

    /// <summary>The way round that the nozzle goes: 1, -1, or 0 while it rests.</summary>
    private int direction;

    /// <summary>Where the latest base was laid. A shaky hand needs only one there.</summary>
    private Vector3 lastBase;

    /// <summary>The outline of the cake's top without cream.</summary>
    private Vector2[]? bareTop;

    public bool IsHeld => kitchen.Hand.Kind == ToolKind.CakeBag;

    public bool HasBegun => cream != 0;

    public SKColor Colour { get; private set; }

    /// <summary>The tip of the last swirl.</summary>
    public Vector2? Tip { get; private set; }

    /// <summary>The nozzle is being lifted off, and touches wait.</summary>
    public bool LzUping { get; private set; }

    private Topping Swirl => swirls[^1];

    private int Amount => flattened + swirls.Sum(swirl => swirl.Count);

    private Vector2 Centre => kitchen.Dish.Position.AsVector2() + new Vector2(0, 0.2f);

    private Vector3 Nozzle => new Vector3(Centre, 0) + coil.Nozzle;

    public void Take(SceneObject bag)
    {
        int content = ToolKinds.ContentOf(bag.Get<ToolScript>()!.toolid);
        if (hasRing && cream != content)
            return;

        kitchen.Take(bag, "Zodizi_PickUp");
        kitchen.CloseUp.Zoom_Scene(amplify: true, 0.2f);
        wanted = kitchen.Steps.GetParticles(content);
        swirls.Add(kitchen.World.Templates.Make($"Cooking/Baking/Creams/cream{content}", kitchen.Body).Get<Topping>()!);
    }

    public void Begin()
    {
        kitchen.Dish.Need(Guide).ActiveSelf = false;
        kitchen.StartLoop("Cream");
        isPiping = true;
        kitchen.CookingStep = cooking_baking.Creamed;
        cream = ToolKinds.ContentOf(kitchen.Hand.ToolID);
        Colour = Swirl.Colors[0];
        coil = new Coil(Vector2.Distance(Centre, kitchen.TouchPoint), DirectionOfPointer);
        direction = 0;
        Swirl.JumpTo(Nozzle);
        Swirl.LzPlay(100, Thickness);
        Swirl.IsShading = true;
        kitchen.Run(Swell());
    }

    private float DirectionOfPointer => DessertKitchen.angle_360(kitchen.TouchPoint, Centre);

    /// <summary>Lets the cream well up from where the nozzle sets off.</summary>
    private IEnumerator Swell()
    {
        const int ticks = 6;
        var start = Nozzle;
        for (int tick = 1; tick <= ticks && isPiping; tick++)
        {
            LayBase(start, BaseWidth * Ease.OutQuad.At((float)tick / ticks));
            yield return null;
        }

        Swirl.Emit(Nozzle);
    }

    /// <summary>Leads the nozzle on, in each tick.</summary>
    public void Step()
    {
        if (!isPiping)
            return;

        if (coil.IsClosed)
        {
            End();
            return;
        }

        if (!hasRing)
            kitchen.Compare(cream);

        hasRing = true;
        if (2 * Swirl.Count > wanted)
            kitchen.Steps.EditStep("奶油");

        float gap = coil.Follow(DirectionOfPointer);
        Swirl.Nozzle = Nozzle;

        // Where the nozzle turns back, the strand would show its side.
        int newDirection = MathF.Sign(gap);
        if (newDirection != direction && Vector3.Distance(Nozzle, lastBase) > Thickness / 2)
            LayBase(Nozzle, BaseWidth);

        direction = newDirection;
    }

    /// <summary>Spreads the cream under a place of the nozzle, towards the middle of the ring. There the next coils cover it.</summary>
    private void LayBase(Vector3 place, float width)
    {
        const float inwards = 0.2f;
        var middle = new Vector3(Centre, 0) + coil.Height * Vector3.UnitY;
        lastBase = place;
        Swirl.LayBase(Vector3.Lerp(place, middle, inwards), width);
    }

    public void End()
    {
        if (isPiping)
            kitchen.Run(LzUp());
    }

    /// <summary>Draws the cream out to a tip. A swirl that was closed ends in its middle.</summary>
    private IEnumerator LzUp()
    {
        const int ticks = 25;
        LzUping = true;
        isPiping = false;
        Swirl.IsShading = false;

        for (int tick = 1; tick <= ticks; tick++)
        {
            yield return null;
            float left = 1 - Ease.InQuad.At((float)tick / ticks);
            coil.LiftOff();
            Swirl.Nozzle = Nozzle;
            Swirl.LzPlay(70 / Math.Max(left, 0.1f) + 70, Thickness * Math.Max(left, 0.06f));
        }

        yield return null;
        Swirl.Stop();
        kitchen.StopLoop();
        Tip = Swirl.Nozzle.AsVector2() - new Vector2(0, 0.08f);
        LzUping = false;
    }

    /// <summary>Swaps the swirls for a smooth cap; their cream still counts.</summary>
    public void Flatten()
    {
        var cap = kitchen.Body.Need<Sprite>("盖");
        cap.Object.ActiveSelf = true;
        cap.Source = $"Kitchen/Baking/cap{cream}";
        kitchen.Body.PunchScale(new Vector3(0.12f, -0.12f, 0), 0.4f);
        flattened = Amount;
        swirls.ForEach(swirl => swirl.Object.Destroy());
        swirls.Clear();
        Tip = null;
    }

    /// <summary>Lets fruit and sprinkles hold wherever there is cream, and not in the air above it.</summary>
    /// <param name="areas">Where they land. At first they have the outline of the bare cake.</param>
    public void FitAreas(params SceneObject[] areas)
    {
        const int directions = 24;
        bareTop ??= areas[0].Get<PolygonCollider2D>()!.Corners;
        var smooth = flattened > 0 ? [.. bareTop, .. capEdge] : bareTop;
        var outline = Enumerable.Range(0, directions).Select(i => Farthest(smooth, i * MathF.Tau / directions)).Distinct().ToArray();
        foreach (var area in areas)
        {
            var origin = area.LocalPosition.AsVector2();
            area.Get<PolygonCollider2D>()!.Corners = Array.ConvertAll(outline, corner => corner - origin);
        }
    }

    /// <summary>The outermost point of all that lies on the cake in a direction.</summary>
    private Vector2 Farthest(Vector2[] smooth, float direction)
    {
        var way = Vector2.Transform(Vector2.UnitX, Matrix3x2.CreateRotation(direction));
        var edges = swirls.Where(swirl => swirl.Count > 0).Select(swirl => swirl.EdgeTowards(way));
        return edges.Concat(smooth).MaxBy(point => Vector2.Dot(point, way));
    }

    public bool IsAtTip(Vector2 point) => Tip is { } tip && MathF.Abs(point.X - tip.X) < TipReach
        && point.Y > tip.Y - TipReach && point.Y < tip.Y + TallestMiss;

    public void Measure()
    {
        if (HasBegun)
            kitchen.volume[cream] = Amount;
    }

    /// <summary>
    /// The way of a nozzle that circles after the pointer. At first the ring widens. After one full turn at its widest it climbs and
    /// narrows, until it closes.
    /// </summary>
    /// <param name="start">How far from the middle the nozzle sets off.</param>
    /// <param name="angle">Its direction from the middle, in degrees.</param>
    private sealed class Coil(float start, float angle)
    {
        private const float Widest = 0.4f, NearlyWidest = 0.37f, Closed = 0.1f;

        /// <summary>The height of a ring that is seen at a slant, for a unit of its width.</summary>
        private const float Slant = 0.62f;

        /// <summary>The part of its way to the pointer that the nozzle makes in a tick.</summary>
        private const float Following = 0.2f;

        /// <summary>How fast the ring widens, narrows and climbs, in units for a degree that the pointer is ahead.</summary>
        private const float Widening = 0.0004f, Narrowing = 0.0001f, Climbing = 0.00005f;

        /// <summary>How much each coil is raised by those below it, for a unit of lost radius.</summary>
        private const float Stacking = 1.1f;

        private float radius = start > NearlyWidest ? Widest : start;

        /// <summary>How far the nozzle has gone round since the ring is at its widest.</summary>
        private float turned;
        private bool isClimbing;

        public float Height { get; private set; }

        public bool IsClosed => radius <= Closed;

        /// <summary>Where the nozzle is, seen from the middle.</summary>
        public Vector3 Nozzle
        {
            get
            {
                float right = radius * MathF.Cos(angle * Angle.ToRadians);
                float back = radius * MathF.Sin(angle * Angle.ToRadians);

                // The depth is real, so that the cream is as thick at the sides as in front.
                return new Vector3(right, back * Slant + Height, back * MathF.Sqrt(1 - Slant * Slant));
            }
        }

        /// <returns>How far the pointer was ahead, in degrees.</returns>
        public float Follow(float pointer)
        {
            float gap = MathF.IEEERemainder(pointer - angle, 360);
            angle += Following * gap;
            Grow(MathF.Abs(gap));
            return gap;
        }

        private void Grow(float gap)
        {
            if (!isClimbing && radius < Widest)
            {
                radius += Widening * gap;
                return;
            }

            turned += Following * gap;
            if (turned <= 360)
                return;

            isClimbing = true;
            radius -= Narrowing * gap;
            Height += (Climbing + Narrowing * Stacking) * gap;
        }

        public void LiftOff()
        {
            Height += 0.01f;
            radius *= IsClosed ? 0.9f : 0.996f;
        }
    }
}
