using System.Numerics;
using Engine;

/// <summary>A ring of places, and the light that runs round it and comes to rest on one after another.</summary>
public sealed class FruitMachine : Component
{
    private const string PlaceTemplate = "Davo3V/Prefabs/FruitMachinePlace";
    private const int Columns = 5, Rows = 6, Count = (2 * (Columns + Rows)) - 4;
    private const int Laps = 3, SlowPlaces = 5;
    private const float MoveTime = 3, RestTime = 0.5f, FadeTime = 0.35f;

    /// <summary>The places at which the light has come to rest. They stay lit as it runs on.</summary>
    private readonly HashSet<int> won = [];

    private Tween? running;

    /// <summary>How many steps the light has made in all. The rest of a division by <see cref="Count"/> is its place.</summary>
    private int at;

    /// <summary>The places of the ring, clockwise from the upper left corner.</summary>
    public IReadOnlyList<SceneObject> Places => Object.Need("places").Children;

    /// <summary>Clears the board and runs some laps before it stops on a place.</summary>
    public void Play(int place, Action arrived)
    {
        ResetHighLight();
        int goal = at + (Laps * Count) + WayTo(place);
        RunTo(goal - SlowPlaces, Ease.InOutSine, () => RunTo(goal, Ease.OutCubic, () => Arrive(arrived)));
    }

    /// <summary>Runs on to another place; those before stay lit.</summary>
    public void Play2(int place, Action arrived) => RunTo(at + WayTo(place), Ease.OutCubic, () => Arrive(arrived));

    public void ResetHighLight()
    {
        running?.Stop();
        won.Clear();

        foreach (var light in Places.Select(place => place.Need<Image>("light")))
        {
            light.Object.StopTweens();
            light.Tint = light.Tint.WithAlpha(0);
        }
    }

    protected override void Created()
    {
        var ring = Object.Need("places");
        var cell = ring.Rect!.Size / new Vector2(Columns, Rows);

        // From the upper left corner to the right, and at each corner round to the right again.
        var corner = new Vector2(0, Rows - 1);
        var way = Vector2.UnitX;
        for (int i = 0; i < Count; i++)
        {
            World.Templates.Make(PlaceTemplate, ring).Rect!.Offset = (corner - (new Vector2(Columns - 1, Rows - 1) / 2)) * cell;
            if (corner + way is { X: < 0 or >= Columns } or { Y: < 0 or >= Rows })
                way = new Vector2(way.Y, -way.X);

            corner += way;
        }
    }

    /// <summary>The number of steps to a place, from 1 to a whole lap.</summary>
    private int WayTo(int place) => Count - ((at - place + Count) % Count);

    private void RunTo(int goal, Ease ease, Action then) => running = World.Tweens.Value(at, goal, MoveTime, passed =>
    {
        while (at < MathF.Round(passed))
            Step();
    }, Object).Ease(ease).Then(then);

    private void Step()
    {
        if (!won.Contains(at % Count))
            LightOf(at).FadeTo(0, FadeTime);

        at++;
        var light = LightOf(at);
        light.Object.StopTweens();
        light.Tint = light.Tint.WithAlpha(byte.MaxValue);
    }

    private void Arrive(Action arrived)
    {
        won.Add(at % Count);
        World.Templates.Make("Effects/StarBurst", Object).Position = Places[at % Count].Position;
        running = World.Tweens.Value(0, 1, RestTime, _ => { }, Object).Then(arrived);
    }

    private Image LightOf(int step) => Places[step % Count].Need<Image>("light");
}
