using System.Globalization;
using System.Numerics;
using Engine;
using Gallery;
using Modules;

namespace Game.Tests;

/// <summary>
/// Plays at random, with real drawing, in scenes that chance seldom reaches from the hub:
/// SCENE[:SAMPLE] MINUTES [SEED] [CALL] [Twice] [Clumsy] [MOOD]. It begins anew after a while, and soon after it was left. The call is
/// that of a sample, made once the scene is open.
/// </summary>
internal static class ScenePlay
{
    private const double Round = 90, Elsewhere = 5;

    public static void Run(string[] words)
    {
        bool tapsTwice = words.Contains("Twice");
        bool isClumsy = words.Contains("Clumsy");
        var mood = Enum.GetValues<ServerMood>().FirstOrDefault(mood => words.Contains($"{mood}"));
        words = [.. words.Where(word => word is not ("Twice" or "Clumsy") && word != $"{mood}")];
        string[] place = words[0].Split(':');
        double minutes = double.Parse(words[1], CultureInfo.InvariantCulture);
        int seed = int.Parse(words.ElementAtOrDefault(2) ?? "1", CultureInfo.InvariantCulture);
        var scenes = new SortedSet<string>(StringComparer.Ordinal);
        using var faults = new FaultList(onlyExceptions: mood is not (ServerMood.Well or ServerMood.Odd));
        using var screen = new Screen(ticksPerPicture: 3);
        for (double left = minutes * 60; left > 0;)
        {
            using var world = Open(place[0], place.ElementAtOrDefault(1) ?? "", words.ElementAtOrDefault(3), mood, seed);
            screen.Show(world);
            left -= Play(world, Math.Min(left, Round), new Random(seed++), scenes, faults, tapsTwice, isClumsy);
        }

        Console.WriteLine($"{faults.Count} faults. Seen were {string.Join(", ", scenes)}");
    }

    private static World Open(string scene, string sample, string? call, ServerMood mood, int seed)
    {
        GameModule.LoadAll();
        var clock = new ManualClock();
        var files = new MemoryPlayerFiles();
        var world = new World(GameContent.Index, clock)
        {
            Platform = new PlatformServices(files, new Device(files, () => (long)(clock.Elapsed * 1000)))
            {
                Workers = new WorkerPool(run => run()),
                Network = new MoodyServer(new LocalServer.GameServer(GameContent.Index, files, clock), seed) { Mood = mood },
            },
        };
        Samples.MakePlayer();
        Samples.SwitchGuides(false);

        // The way to any scene leads through this one, which brings the lists of sounds and dialogs.
        QVFW.UIManager.GetInstance().InitUIManager("LoadingScene1");
        if (Samples.NamesOf(world, scene).Count > 0 && !Samples.Open(world, scene, sample))
            throw new ArgumentException($"No sample {sample}");

        world.Scenes.LoadNow(scene);
        world.Advance(2);
        if (call != null && !Samples.Run("Gallery." + call))
            throw new ArgumentException($"No method {call}");

        return world;
    }

    /// <returns>The seconds that were played.</returns>
    private static double Play(World world, double seconds, Random random, SortedSet<string> scenes, FaultList faults, bool tapsTwice,
        bool isClumsy)
    {
        var hand = new JourneyPlayer(world);
        var doubleTapper = new DoubleTapper(() => hand, random, faults.Add);
        var mishaps = new Mishaps(() => hand, random);
        var curiosity = new Curiosity(() => world, random, (thing, _) => thing.FullPath);
        string scene = world.Scenes.Active.Name;
        double begin = Played(), seen = begin;
        while (Played() < begin + seconds && Played() - seen < Elsewhere && !world.QuitRequested)
        {
            if (world.Scenes.Active.Name == scene)
                seen = Played();

            scenes.Add(world.Scenes.Active.Name);
            var (name, at) = curiosity.Next() ?? ("nothing", Anywhere(random));
            if (random.Next(10) == 0 || IsWayBack(at))
                at = Anywhere(random);

            var (deed, act) = random.Next(100) switch
            {
                < 25 when isClumsy => Mishap(),
                < 80 when tapsTwice => ("tap twice", (Action)(() => doubleTapper.Tap(at))),
                < 45 => ("tap", () => hand.Tap(at, random.NextDouble())),
                < 60 => ("hold", () => hand.Hold(at, random.NextDouble() * 3)),
                < 99 => ("drag", () => hand.Drag([at, curiosity.Next()?.At ?? Anywhere(random), .. Scribble(random)])),
                _ => ("back", hand.PressBack),
            };
            faults.Note($"{world.Scenes.Active.Name}: {deed} {name} at {at.X:0}, {at.Y:0}");
            act();

            (string, Action) Mishap()
            {
                var (what, happen) = mishaps.Next();
                return (what, () => happen(at));
            }
        }

        return Played() - begin;

        double Played() => world.Time.Real - mishaps.Away.TotalSeconds;
    }

    /// <summary>Brushes, knives and jugs work along the way, and past the edge of what lies there.</summary>
    private static IEnumerable<Vector2> Scribble(Random random) => Enumerable.Range(0, random.Next(5)).Select(_ => Anywhere(random));

    /// <summary>The arrow in the upper left corner of most screens would end the play before it has begun.</summary>
    private static bool IsWayBack(Vector2 at) => at is { X: < 160, Y: < 200 };

    private static Vector2 Anywhere(Random random) => new(random.NextSingle() * World.Screen.X, random.NextSingle() * World.Screen.Y);
}
