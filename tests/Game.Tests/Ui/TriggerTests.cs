/*
 * Moves a box in and out of a trigger and records the callbacks of GameObjectCollider as short
 * texts. Collisions are found during world.Tick, so Move sets the position and ticks once, and the
 * order of the moves is the order of the expected messages.
 */
using System.Numerics;
using Engine;
using Gloabal;

namespace Game.Tests.Ui;

public sealed class TriggerTests : IDisposable
{
    private readonly World world = new() { Strict = true };

    public void Dispose() => world.Dispose();

    [Fact]
    public void A_trigger_tells_what_comes_what_stays_and_what_goes()
    {
        var told = new List<string>();
        var bowl = new SceneObject("bowl");
        bowl.Add<BoxCollider>().IsTrigger = true;
        var trigger = bowl.Add<GameObjectCollider>();
        trigger.GameObjectOnTriggerEnter = other => told.Add($"in {other.Object.Name}");
        trigger.GameObjectOnTriggerStay = _ => told.Add("stays");
        trigger.GameObjectOnTriggerExit = other => told.Add($"out {other.Object.Name}");
        var fish = new SceneObject("fish") { LocalPosition = new Vector3(5, 0, 0) };
        fish.Add<BoxCollider>();
        Move(5);
        Move(0.2f);
        Move(0.3f);
        Move(5);
        Move(5);
        Assert.Equal(["in fish", "out fish"], told.Where(text => text != "stays"));
        // How often staying is told may vary with the steps in a tick, so only a range is asked
        // for.
        Assert.InRange(told.Count(text => text == "stays"), 1, 3);

        // What leaves while the trigger is hidden doesn't stay in it.
        Move(0.2f);
        bowl.ActiveSelf = false;
        Move(5);
        // Drops what was told up to the hiding. Showing the bowl again must then bring neither a
        // late exit nor a stay.
        told.Clear();
        bowl.ActiveSelf = true;
        Move(5);
        Move(5);
        Assert.Empty(told);

        void Move(float x)
        {
            fish.LocalPosition = new Vector3(x, 0, 0);
            world.Tick();
        }
    }
}
