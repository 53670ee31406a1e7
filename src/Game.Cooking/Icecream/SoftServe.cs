using System.Collections;
using System.Numerics;
using Engine;

namespace CookingScene;

/// <summary>The soft-serve machine. A nozzle comes down on the cup and winds a swirl up to its tip.</summary>
internal sealed class SoftServe(cooking_Icecream kitchen)
{
    private const int IngredientBase = 416;
    private const float Seconds = 4, Turns = 3.75f, Slant = 0.4f;

    // In the units of the cup's toppings.
    private const float Bottom = -0.29f, Height = 0.95f, Radius = 0.28f, Thickness = 0.37f;

    private static readonly Nozzle[] nozzles =
    [
        new(new Vector2(-3.99f, 3.45f), Flavour: 4, "cream1"),
        new(new Vector2(-2.66f, 3.5f), Flavour: 1, "cream2"),
        new(new Vector2(-1.33f, 3.7f), Flavour: 2, "cream4"),
    ];

    public static bool Makes(int ingredient) => ingredient > IngredientBase;

    /// <summary>Takes the cup from the hand, fills it, and sets it on the board.</summary>
    /// <param name="bay">The place below a nozzle.</param>
    public IEnumerator AddCream2(SceneObject bay)
    {
        int id = bay.Get<FaceData>()!.id;
        var nozzle = nozzles[id - 1];
        var mouth = bay.Need("mouth");
        var startpos = mouth.LocalPosition.AsVector2();
        kitchen.TouchOff = true;
        kitchen.PlayAudio("Zodizi_Cup");
        kitchen.CupObj.AddSoftServe(nozzle.Flavour);
        kitchen.Hand.SetDown(new Vector3(nozzle.CupPlace, 0), 0.1f);
        yield return Wait.Seconds(0.15f);
        yield return Wind(kitchen.World.Templates.Make($"Cooking/Baking/Creams/{nozzle.Cream}", kitchen.CupObj.Toppings), mouth);
        kitchen.Dish.MoveTo(cooking_Icecream.Workplace, 0.5f).Ease(Ease.InOutQuad);
        mouth.Glide(startpos, 0.5f).Ease(Ease.InOutQuad);
        kitchen.PlayAudio("Zodizi_Cup", 0.5f);
        yield return Wait.Seconds(0.6f);
        kitchen.CountCream(IngredientBase + id);
        kitchen.TouchOff = false;
    }

    /// <summary>The point of the swirl at a share of its way. The depth is real, so that it is as thick at the sides as in front.</summary>
    private static Vector3 Coil(float way)
    {
        var (sin, cos) = MathF.SinCos(way * Turns * MathF.Tau);
        float radius = Radius * (1 - MathF.Pow(way, 1.5f)) * Math.Min(1, 0.3f + 10 * way);
        return new Vector3(radius * cos, Bottom + Height * MathF.Pow(way, 1.2f) + radius * sin * Slant, radius * sin);
    }

    private IEnumerator Wind(SceneObject swirl, SceneObject mouth)
    {
        var lz = swirl.Get<Topping>()!;
        lz.JumpTo(swirl.ToWorld(Coil(0)));
        kitchen.StartLoop("Cream");

        for (float time = 0; time < Seconds; time += kitchen.World.Time.Delta)
        {
            float way = time / Seconds, width = (1 - 0.15f * way) * (1 - MathF.Pow(way, 18));
            lz.Nozzle = swirl.ToWorld(Coil(way));
            lz.LzPlay(150 / Math.Max(width, 0.2f), Thickness * swirl.Scale.X * Math.Max(width, 0.08f));
            var above = new Vector3(lz.Nozzle.X, lz.Nozzle.Y + 0.3f * lz.StartSize, mouth.Position.Z);
            mouth.Position = Vector3.Lerp(mouth.Position, above, 0.5f);
            yield return null;
        }

        lz.Stop();
        kitchen.StopLoop();
    }

    /// <param name="Flavour">The tub that has its colour.</param>
    /// <param name="Cream">The name of its topping.</param>
    private readonly record struct Nozzle(Vector2 CupPlace, int Flavour, string Cream);
}
