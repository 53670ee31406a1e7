/*
 * Loads every animator and timeline of the game's content, plays each effect for half a second,
 * and expects no new problems.
 */
namespace Engine.Tests;

public class AnimationContentTests
{
    [Fact]
    public void EveryAnimatorTimelineAndEffectIsSound()
    {
        using var world = new World(ContentIndex.Locate()) { Strict = true };
        // Problems known before are skipped at the end, so only those found by these loads count.
        int before = world.Content.Problems.Count;
        foreach (string path in world.Content.All(ContentKind.Animator))
            world.Animators.Get(path);
        foreach (string path in world.Content.All(ContentKind.Timeline))
            world.Motions.Get(path);

        foreach (string path in world.Content.List("Effects", ContentKind.Template))
        {
            var effect = world.Templates.Make(path);
            world.Advance(0.5);
            // An effect without particles passes.
            Assert.True(effect.GetBelow<Particles>() is not { } particles || particles.Count > 0, path);
        }

        Assert.Empty(world.Content.Problems.Skip(before));
    }
}
