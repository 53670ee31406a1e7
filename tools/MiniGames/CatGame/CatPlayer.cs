using System.Numerics;
using CatGameScene;
using Engine;
using Gallery;

namespace MiniGames.Tools.CatGame;

/// <param name="Reach">How far from the middle the tank ended up.</param>
internal readonly record struct CatOutcome(bool IsWon, int Seconds, int Wriggles, float Reach);

/// <summary>How well a scripted player drags the tank.</summary>
/// <param name="ReactionTicks">From what happens to what the hand does about it.</param>
/// <param name="Speed">Units a second at most.</param>
/// <param name="Error">How far beside the right place the hand may aim.</param>
/// <param name="Foresight">1 sees where a flying cat will come down, 0 only where it is now.</param>
internal readonly record struct Skill(int ReactionTicks, float Speed, float Error, float Foresight)
{
    public static readonly Skill Practised = new(ReactionTicks: 15, Speed: 10, Error: 0, Foresight: 0.85f);
    public static readonly Skill Casual = new(ReactionTicks: 24, Speed: 7, Error: 1.2f, Foresight: 0);
}

/// <summary>Drags the tank below the cat that will come down next. It reacts as late and moves as slowly as a person.</summary>
internal sealed class CatPlayer(World world, Skill skill, int seed = 1)
{
    /// <summary>Levels with chance in them are tried with each of these.</summary>
    public static readonly int[] Seeds = [1, 2, 3, 4];

    public const int LongestAttempt = 60;

    private const float Rim = -4.8f;
    private const float SpeedWithCat = 5;
    private const int TicksPerGlance = 40;

    private readonly Finger finger = new(world);
    private readonly Queue<float> seen = [];
    private readonly Random random = new(seed);

    public CatPlayer(World world) : this(world, Skill.Practised) { }

    private static Main Game => Main.Instance;

    public static BareGame Start(ContentIndex content, int level, int seed)
    {
        var game = new BareGame(content, "CatGameScene", seed);
        Game.currentLevelIdx = level;
        Game.GameStart();
        return game;
    }

    public static CatOutcome Try(ContentIndex content, int level, int seed, bool idle = false)
    {
        using var game = Start(content, level, seed);
        return new CatPlayer(game.World).PlayLevel(idle);
    }

    /// <summary>How many of so many casual players win a level.</summary>
    public static int CountCasualWins(ContentIndex content, int level, int players)
    {
        int wins = 0;
        for (int seed = 1; seed <= players; seed++)
        {
            using var game = Start(content, level, seed);
            if (new CatPlayer(game.World, Skill.Casual, seed).PlayLevel().IsWon)
                wins++;
        }

        return wins;
    }

    /// <param name="idle">Leaves the tank where it stands.</param>
    public CatOutcome PlayLevel(bool idle = false)
    {
        Game.LetCatsFall();
        var level = Game.CurrentLevel!;
        var cats = Game.CurrentLevel!.Cats;
        var at = Game.Tank.Position.AsVector2();
        if (!idle)
            finger.Press(at);

        int ticks = 0;
        float error = 0;
        for (; !level.IsDecided && ticks < LongestAttempt * World.TicksPerSecond; ticks++)
        {
            if (ticks % TicksPerGlance == 0)
                error = random.Between(-skill.Error, skill.Error);

            seen.Enqueue(Landing(cats) + error ?? at.X);
            float step = (cats.Any(cat => cat.IsInTank) ? SpeedWithCat : skill.Speed) * Clock.Step;
            if (seen.Count > skill.ReactionTicks)
                at.X += Math.Clamp(seen.Dequeue() - at.X, -step, step);

            finger.Move(at);
            world.Tick();
        }

        finger.Release(at);
        bool isWon = level.IsDecided && CatGameDataProxy.Current.isSucess;
        int wriggles = cats.Where(cat => cat.IsRunning).Sum(cat => cat.Wriggles);
        return new CatOutcome(isWon, ticks / World.TicksPerSecond, wriggles, Math.Abs(at.X));
    }

    /// <summary>Drags the tank about at random and then leaves it standing. Returns whether the attempt ends all the same.</summary>
    public static bool EndsAfterFumbling(ContentIndex content, int level, int seed)
    {
        using var game = Start(content, level, seed);
        var finger = new Finger(game.World);
        var random = new Random(level * 1000 + seed);
        var at = Game.Tank.Position.AsVector2();
        finger.Press(at);
        game.World.Tick();

        for (int drags = random.Next(1, 12); drags > 0; drags--)
        {
            at = DragTank.Lowest + (DragTank.Highest - DragTank.Lowest) * new Vector2(random.NextSingle(), random.NextSingle());
            finger.Move(at);
            game.World.Advance(0.4);
        }

        finger.Release(at);
        new CatPlayer(game.World).PlayLevel(idle: true);
        return Game.CurrentLevel!.IsDecided;
    }

    /// <summary>Where the lowest loose cat would reach the tank's rim if nothing were in its way.</summary>
    private float? Landing(Cat[] cats)
    {
        var loose = cats.Where(cat => cat.IsRunning && !cat.IsInTank);
        if (loose.MinBy(cat => (cat.IsHanging, cat.Middle.Object.Position.Y)) is not { } next)
            return null;

        var at = Vector2.Zero;
        var velocity = Vector2.Zero;
        foreach (var segment in next.Object.Children)
        {
            at += segment.Position.AsVector2() / Cat.boneCount;
            velocity += segment.Get<Body2D>()!.Velocity / Cat.boneCount;
        }

        float gravity = -Game.Physics.Gravity.Y;
        float seconds = (velocity.Y + MathF.Sqrt(velocity.Y * velocity.Y + 2 * gravity * Math.Max(0, at.Y - Rim))) / gravity;
        return Math.Clamp(at.X + velocity.X * Math.Min(seconds, 1) * skill.Foresight, -4.4f, 4.4f);
    }
}
