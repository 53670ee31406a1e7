/*
 * Sets up the walls and the cats of a level, choosing the arrangement by the type of the level's
 * class. Add is called once, before any obstacle, and its result is the height of the first
 * obstacle row. An arrangement that fills the level itself returns float.MinValue, which lies
 * below the lowest row, so that no obstacles follow. Names given to pieces matter, since balloons
 * refer to their cats by name.
 */
using System.Numerics;
using CatGameScene;

namespace MiniGames.Tools.CatGame;

/// <summary>How the cats of a level come in, with all that the level's class looks for.</summary>
internal sealed class Openings(LevelSketch sketch, int level, Random random)
{
    private const float Sky = 7.2f;
    private const float BelowTitle = 6.7f; // where a cat is seen while it waits
    private const float AboveScreen = 8.4f;
    private const float BelowBalloons = 1.6f;
    private const float BelowStart = 4.4f;

    /// <summary>
    /// Drawn once, so that all pieces of an opening agree on which side is which.
    /// </summary>
    private readonly int side = random.Next(2) * 2 - 1;

    private float Pace => 1.8f + level / 55f;

    /// <summary>Returns the height below which there is room for obstacles.</summary>
    public float Add()
    {
        var kind = LevelFactory.CreatLevel(level);
        sketch.Add("Walls", 0, kind is Level18 ? -19 : 0);
        // The first matching arm wins, so a derived class has to stand before its base. For
        // DoubleCat both calls place a cat, and the lower result, 1.6, keeps obstacles below both.
        return kind switch
        {
            level3 => Hidden(room: 2),
            BalloonPath => Flight("Cat", legs: 2 + (int)(Pace * 2.6f)),
            Level8 => Flight("Cat", legs: 2),
            Level9 => ThreeInARow(),
            Level13 => HeldByYarn(),
            Level16 => TwoTrapdoors(),
            Level17 => DogAndSeesaw(),
            Level18 => FourSlides(),
            Level19 => Parade(),
            Level45 => FourShelves(),
            DoubleCat => Math.Min(Drop(), Flight("Cat1", legs: 2 + (int)(Pace / 2))),
            _ => level > 20 && level % 6 == 4 ? Flight("Cat", legs: 2) : Drop(),
        };
    }

    private float Drop()
    {
        float height = level <= Main.FirstLevels ? BelowTitle : AboveScreen;
        sketch.Add("Cat", side * random.Between(0.5f, 3.2f), height, random.Between(-25, 25));
        return BelowStart;
    }

    private float Hidden(float room)
    {
        sketch.Add("Cat", 0, 6).Hide();
        return room;
    }

    private float Flight(string cat, int legs)
    {
        sketch.AddFlight(cat, "Balloon", Pace, ToAndFro(legs));
        return BelowBalloons;
    }

    /// <summary>
    /// Gives one corner more than legs, on alternating sides: two legs with side = 1 run left,
    /// right, left.
    /// </summary>
    private Vector2[] ToAndFro(int legs) => [.. Enumerable.Range(0, legs + 1).Select(k =>
        new Vector2((k % 2 == 0 ? -side : side) * random.Between(2.6f, 3.6f), Sky - random.Between(0, 0.8f)))];

    private float ThreeInARow()
    {
        for (int k = 0; k < 3; k++)
        {
            // A single corner makes AddFlight return before it writes a speed, so the 0 is unused.
            sketch.AddFlight(k == 0 ? "Cat" : $"Cat{k}", $"Balloon{k}", 0, new Vector2(3.3f * (k - 1), Sky));
        }

        return float.MinValue;
    }

    private float Parade()
    {
        // All three share a start at height 13, but only the first is active; the others are
        // placed hidden.
        for (int k = 0; k < 3; k++)
        {
            var (cat, balloon) = sketch.AddFlight(k == 0 ? "Cat" : $"Cat{k}", $"Balloon{k + 1}", Pace, [new(0, 13), .. ToAndFro(7)]);
            if (k == 0)
                continue;

            cat.Hide();
            balloon.Hide();
        }

        return float.MinValue;
    }

    private float HeldByYarn()
    {
        sketch.Add("Slide", side * 2.2f, 5, side * 20);
        sketch.Add("Cat", side * 3, 6, side * 20).Waits(11);
        sketch.Add("Roll", side * 0.2f, 5.15f);
        return BelowBalloons;
    }

    private float TwoTrapdoors()
    {
        sketch.Add("Ledge", 3.4f + random.Between(0.2f, 0.7f), 3, name: "cube3Acr");
        sketch.Add("Ledge", -3.4f - random.Between(0.2f, 0.7f), 3, name: "cube3Acr1");
        return Hidden(room: 0);
    }

    private float DogAndSeesaw()
    {
        float pivot = random.Between(0.2f, 1.2f);
        sketch.Add("LongSeesaw", pivot, 0);
        sketch.Add("Cat", pivot - 1.5f, 0.55f).Waits(5);
        sketch.Add("Dog", 3, 17, name: "dog").Hide();
        return float.MinValue;
    }

    private float FourSlides()
    {
        foreach (var start in Level18.startPositon)
        {
            int from = Math.Sign(start.X);
            // Shifts the slide from the start towards the middle: a start at x = 4 puts its centre
            // between 2 and 2.8.
            sketch.Add("Slide", start.X - from * random.Between(1.2f, 2), start.Y - 1.15f, from * 15);
        }

        return Hidden(room: float.MinValue);
    }

    private float FourShelves()
    {
        sketch.Add("Cat", side * 1.6f, 8.4f);
        for (int k = 0; k < 4; k++)
        {
            // Shelves alternate sides, beginning below the cat, at heights 6, 3.6, 1.2 and -1.2.
            int from = k % 2 == 0 ? side : -side;
            sketch.Add("Shelf", from * random.Between(1.2f, 2.2f), 6 - 2.4f * k, from * 27, $"cube2Static{k + 1}");
        }

        return float.MinValue;
    }
}

internal static class RandomRange
{
    /// <summary>
    /// Takes exactly one draw, so adding or dropping a call alters everything drawn after it for
    /// the same seed.
    /// </summary>
    public static float Between(this Random random, float low, float high) => float.Lerp(low, high, random.NextSingle());
}
