using System.Collections;
using System.Numerics;
using Engine;

/// <summary>A lawn with two rings of places around the treasure, and a cat that hops from one to another until it digs.</summary>
public sealed class CatTreasure : Component
{
    private const string PlaceTemplate = "Davo3V/Prefabs/CatTreasurePlace";
    private const int Outer = 12, Inner = 6, Count = Outer + Inner + 1;
    private const int SlowHops = 6;
    private const float Distance = 174, HopTime = 0.1f, Slowing = 1.5f, DiggingTime = 0.5f;

    private Routine? searching;

    /// <summary>The places in this order: the outer ring, the inner ring, the middle.</summary>
    public IReadOnlyList<SceneObject> Places => Object.Need("places").Children;

    private SceneObject Cat => Object.Need("cat");

    /// <param name="untaken">The places to which the cat may hop, including the drawn ones.</param>
    public void Play(IEnumerable<int> untaken, IReadOnlyList<int> drawn, Action found) =>
        searching = Run(Search([.. untaken.OrderBy(_ => World.Random.Next())], drawn, found));

    public void Stop()
    {
        searching?.Stop();
        Cat.ActiveSelf = false;
        foreach (var place in Places)
            place.Need("light").ActiveSelf = false;
    }

    protected override void Created()
    {
        // Every second place of the outer ring lies on a corner of the honeycomb, and those between on its sides, which are nearer.
        for (int i = 0; i < Outer; i++)
            MakePlace(ring: 1, radius: i % 2 == 0 ? 2 : MathF.Sqrt(3), turn: (float)i / Outer);

        for (int i = 0; i < Inner; i++)
            MakePlace(ring: 2, radius: 1, turn: (float)i / Inner);

        MakePlace(ring: 3, radius: 0, turn: 0);
    }

    /// <param name="radius">How far the place is from the middle, where 1 is the distance between neighbours.</param>
    /// <param name="turn">The share of a whole turn by which it lies round the middle.</param>
    private void MakePlace(int ring, float radius, float turn)
    {
        var place = World.Templates.Make(PlaceTemplate, Object.Need("places"));
        place.Rect!.Offset = new Vector2(MathF.Cos(turn * MathF.Tau), MathF.Sin(turn * MathF.Tau)) * radius * Distance;
        place.Get<Image>()!.Source = $"Hub/Nest/{ring}";
    }

    private IEnumerator Search(List<int> order, IReadOnlyList<int> drawn, Action found)
    {
        // The cat goes through the places again and again, and makes at least as many hops as a whole lawn has places.
        int last = order.IndexOf(drawn[0]);
        while (last < Count)
            last += order.Count;

        Cat.ActiveSelf = true;
        for (int hop = 0; hop <= last; hop++)
        {
            var place = Places[order[hop % order.Count]];
            float time = HopTime * MathF.Pow(Slowing, Math.Max(0, hop - last + SlowHops - 1));
            Cat.MoveLocalTo(place.LocalPosition, HopTime);
            place.Need("light").ActiveSelf = true;
            yield return Wait.Seconds(time);
            place.Need("light").ActiveSelf = false;
        }

        foreach (var place in drawn.Select(number => Places[number]))
        {
            Cat.MoveLocalTo(place.LocalPosition, HopTime);
            place.Need("light").ActiveSelf = true;
            World.Templates.Make("Effects/StarBurst", Object).Position = place.Position;
            yield return Wait.Seconds(DiggingTime);
        }

        found();
    }
}
