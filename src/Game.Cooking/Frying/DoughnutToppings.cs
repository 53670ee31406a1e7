using System.Numerics;
using Engine;

namespace CookingScene;

/// <summary>
/// Puts toppings on the doughnut, in the close-up. Shakers dust the part of the ring towards the pointer, the more the faster it moves;
/// the other tools leave a line or single pieces where it goes.
/// </summary>
internal sealed class DoughnutToppings(cooking_Fried kitchen)
{
    private const float RingInside = 0.25f, RingOutside = 0.65f;

    private static readonly Dictionary<int, Kind> kinds = new()
    {
        [2] = new("糖粉", Way.Shaken), [7] = new("椰蓉", Way.Shaken),
        [3] = new("白巧克力", Way.Drawn), [4] = new("黑巧克力", Way.Drawn), [5] = new("蜂蜜", Way.Drawn),
        [6] = new("彩糖", Way.Dabbed), [8] = new("坚果", Way.Dabbed), [9] = new("MM豆", Way.Dabbed),
    };

    private readonly ToppingLayers layers = new();
    private readonly SpeedWindow speed = new();
    private Topping lzobj1 = null!;
    private int ingredient;
    private Kind kind;
    private int ParticlesCount;
    private bool ParticleIsPlay;
    private float aim;

    private enum Way { Shaken, Drawn, Dabbed }

    private Vector2 Centre => kitchen.doughnut.Position.AsVector2();

    private float RingDistance => Topping.DistanceOnDome(lzobj1.Nozzle.AsVector2(), Centre);

    public void Press() => speed.Reset(kitchen.offset);

    public void Take(SceneObject tool)
    {
        kitchen.Take(tool, "Zodizi_PickUp");
        kitchen.CloseUp.Zoom_Scene(true);
        InitLz(kitchen.Hand.ToolID);
    }

    public void Stroke()
    {
        speed.Add(kitchen.offset);
        if (kitchen.CloseUp.zooming) return;
        if (!ParticleIsPlay) Begin();
        if (kind.Way == Way.Shaken) Shake();
        else Spread();
        if (lzobj1.Count > (kind.Way == Way.Shaken ? 0 : 5)) kitchen.CookingStep = cooking_Fried.Topped;
    }

    public void Release()
    {
        kitchen.StopLoop();
        ParticleIsPlay = false;
        lzobj1.Stop();
        kitchen.Hand.Tool!.recovery();
        if (lzobj1.Count <= (kind.Way == Way.Dabbed ? 1 : 5)) return;
        kitchen.RecordTopping(kind.Step, ingredient, layers.CountOf(ingredient), ParticlesCount);
    }

    public void Measure() => layers.Measure(kitchen.volume);

    private void InitLz(int id)
    {
        ingredient = id;
        kind = kinds[id];
        ParticleIsPlay = false;
        ParticlesCount = kitchen.Steps.GetParticles(id);
        lzobj1 = layers.Add(id, $"Cooking/Frying/Toppings/lz{id}", kitchen.doughnut.Need("甜甜圈-面团/粒子1"));
    }

    private void Begin()
    {
        ParticleIsPlay = true;
        kitchen.StartLoop(kind.Way switch { Way.Shaken => "Sugar", Way.Drawn => "Squeeze", _ => "Spreading" });
        lzobj1.JumpTo(new Vector3(kitchen.offset, 0));
        if (kind.Way != Way.Shaken && RingDistance is > RingInside and < RingOutside) lzobj1.Run(lzobj1.LzPlayOne());
    }

    private void Shake()
    {
        float before = aim;
        aim = DessertKitchen.angle_360(kitchen.offset, Centre);
        // A pointer that crosses the hole would fling sugar over it.
        bool isSteady = MathF.Abs(aim - before) is < 60 or > 300;
        lzobj1.RateOverTime = isSteady ? Math.Min(400, (int)(speed.MoveDistance * 200)) : 0;
        var (sin, cos) = MathF.SinCos(aim * Angle.ToRadians);
        var onRing = Centre + new Vector2(0.45f * cos, (0.45f * sin + 0.1f) / 1.3f);
        lzobj1.JumpTo(new Vector3(onRing, 0));
        lzobj1.Radius = ((Centre.Y - onRing.Y + 0.3f) * 0.5f + 1) * 0.15f;
        lzobj1.FallFrom = Vector2.Clamp(kitchen.offset - onRing, new Vector2(-0.2f), new Vector2(0.2f)) + new Vector2(0, 0.1f);
    }

    private void Spread()
    {
        lzobj1.Trail(kitchen.offset);
        bool isDrawn = kind.Way == Way.Drawn;
        bool isOnRing = kitchen.HitAt(lzobj1.Nozzle.AsVector2())?.Name == "拉花范围";
        lzobj1.RateOverDistance = !isOnRing ? 0 : isDrawn ? 100 : 5;
        if (isDrawn) lzobj1.StartSize = Math.Max(1.5f - speed.MoveDistance, 0.6f) * 0.08f;
        float fromEdge = Math.Min((RingDistance - RingInside) / 0.1f, (RingOutside - RingDistance) / 0.2f);
        lzobj1.Light = float.Lerp(isDrawn ? 0.4f : 0.8f, 1, Math.Clamp(fromEdge, 0, 1));
    }

    private readonly record struct Kind(string Step, Way Way);

    /// <summary>The way that the pointer has made in the last twenty ticks; jumps count little.</summary>
    private sealed class SpeedWindow
    {
        private readonly float[] DistanceArray = new float[20];
        private int IndexArray;
        private Vector2 OldPosition;

        public float MoveDistance { get; private set; }

        public void Reset(Vector2 at)
        {
            Array.Fill(DistanceArray, 0.01f);
            MoveDistance = 0.2f;
            OldPosition = at;
        }

        public void Add(Vector2 at)
        {
            float way = Math.Min(Vector2.Distance(OldPosition, at), 0.1f);
            MoveDistance += way - DistanceArray[IndexArray];
            DistanceArray[IndexArray] = way;
            OldPosition = at;
            IndexArray = (IndexArray + 1) % DistanceArray.Length;
        }
    }
}
