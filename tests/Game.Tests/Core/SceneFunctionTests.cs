/*
 * Checks the helpers that work on scenes: singletons, the window stack, delayed calls, scene
 * history, attaching and clearing objects, and calling methods by name. Each test has its own
 * strict world and a capture of the log, so that reported errors can be counted. Time and input
 * advance only when a test says so, through Advance or Tick, which makes the order of delayed
 * calls exact. Two singleton bases with the same name are used side by side, and their namespaces
 * tell them apart.
 */
using Engine;
using KVX;
using QVFW;

namespace Game.Tests.Core;

public sealed class SceneFunctionTests : IDisposable
{
    private readonly World world = new() { Strict = true };
    private readonly LogCapture log = Log.Capture();

    public void Dispose()
    {
        // The world goes first, so that the capture still stands while it closes.
        world.Dispose();
        log.Dispose();
    }

    [Fact]
    public void Singletons_are_made_once_and_again_after_their_end_but_not_while_the_game_ends()
    {
        var kept = Keeper.Instance;
        var bound = SceneBound.Instance;
        Assert.Equal("(singleton) " + typeof(Keeper), kept.Name);
        world.Scenes.Unload(world.Scenes.Active);
        // Unloading the scene separates the two bases: the KVX singleton survives, while the QVFW
        // one ends with its scene and is created anew on the next access.
        Assert.Same(kept, Keeper.Instance);
        Assert.NotSame(bound, SceneBound.Instance);

        kept.Object.DestroyNow();
        Assert.NotSame(kept, Keeper.Instance);
        world.Quit();
        // Quitting leaves the existing instance available. Once that is destroyed, the next access
        // gives null instead of creating an object in a closing game.
        Keeper.Instance.Object.DestroyNow();
        Assert.Null(Keeper.Instance);
    }

    [Fact]
    public void A_placed_singleton_is_found_and_a_second_one_reported()
    {
        var placed = new SceneObject("placed").Add<SceneBound>();
        Assert.Same(placed, SceneBound.Instance);
        new SceneObject("first").Add<Keeper>();
        new SceneObject("second").Add<Keeper>();
        // The earlier Keeper stays the instance, and the second causes the single error.
        Assert.Equal("first", Keeper.Instance.Name);
        Assert.Single(log.Errors);
    }

    [Fact]
    public void Only_the_window_on_top_answers_the_back_key()
    {
        _ = VantorFunction.Instance;
        var answered = new List<object>();
        object[] windows = ["one", 2, '3'];
        foreach (object window in windows)
        {
            VantorFunction.Windows.Push(window);
            Broadcast.Register(message =>
            {
                // Every window's listener hears the key, so each has to ask whether its own window
                // is on top.
                if (message.what == (int)Broadcast.Action.Input_Escape && VantorFunction.Windows.IsTop(window))
                {
                    answered.Add(window);
                    VantorFunction.Windows.Remove(window);
                }
            });
        }

        // This 2 is boxed separately from the one pushed, so windows are matched by equality, not
        // by reference.
        VantorFunction.Windows.Remove(2);

        PressBack();
        // Closing '3' puts "one" on top while the message is still being handled, yet "one" has to
        // wait for the next press. The third press finds no window left.
        Assert.Equal(['3'], answered);
        PressBack();
        PressBack();
        Assert.Equal(['3', "one"], answered);
    }

    [Fact]
    public void Waits_outlive_the_scene_and_the_replaceable_one_replaces()
    {
        var calls = new List<string>();
        VantorFunction.WaitThread(1, () => calls.Add("own"));
        VantorFunction.WaitNewCoroutine(1, () => calls.Add("replaced"));
        VantorFunction.StartThread(() => calls.Add("physics"));
        int asked = 0;
        // The condition is asked repeatedly and no more once it has returned true, here on the
        // third call.
        VantorFunction.WaitWhileThread(() => ++asked == 3);
        world.Scenes.Unload(world.Scenes.Active);
        world.Advance(0.5);
        Assert.Equal(3, asked);
        // Asked for at 0.5 seconds, this replaces the pending call and is due at 1.5. At 1.4 "own"
        // has run but "last" has not; at 1.6 it has.
        VantorFunction.WaitNewCoroutine(1, () => calls.Add("last"));
        world.Advance(0.9);
        Assert.Equal(["physics", "own"], calls);
        world.Advance(0.2);
        Assert.Equal(["physics", "own", "last"], calls);
    }

    [Fact]
    public void The_way_back_leads_through_the_scenes_as_they_were_entered()
    {
        VantorFunction.LoadScene("Hall");
        var load = VantorFunction.LoadSceneAsync("Level");
        // A second request for a scene still being loaded returns the running operation, and the
        // current name changes before loading is finished.
        Assert.Same(load, VantorFunction.LoadSceneAsync("Level"));
        Assert.Equal("Level", VantorFunction.currentSceneName);
        VantorFunction.ReturnPreviousScene(additive: false, autoLoad: true);
        Assert.Equal("Hall", VantorFunction.currentSceneName);
        Assert.Equal("Hall", world.Scenes.Active.Name);
        VantorFunction.ReturnPreviousScene(additive: false, autoLoad: true);
        Assert.Equal("", VantorFunction.currentSceneName);
        // No earlier scene is left to load, so Hall stays active.
        Assert.Equal("Hall", world.Scenes.Active.Name);
    }

    [Fact]
    public void Objects_hang_on_the_named_point_of_another()
    {
        var parent = new SceneObject("cat");
        var head = new SceneObject("head", parent);
        // A deeper object with the same name; the search must settle on the outer head.
        _ = new SceneObject("head", head);
        var hat = new SceneObject("hat");
        VantorHelper.AttachToRefPos(parent, hat, "head", 0, 1, 0);
        Assert.Same(head, hat.Parent);
        VantorHelper.AttachToRefPos(parent, hat, "tail", 0, 1, 0);
        // When the named point does not exist, the object hangs on the parent itself.
        Assert.Same(parent, hat.Parent);
        Assert.Null(VantorHelper.GetUIComponent<Text>(parent, "hat"));
        Assert.Equal(3, log.Lines.Count);

        VantorFunction.ResetAllChildLayer(parent, 5);
        // The new layer applies to what lies below the object, not to the object itself.
        Assert.Equal(0, parent.Layer);
        Assert.Equal(5, head.Layer);
        VantorFunction.DestroyAllChild(parent);
        Assert.Empty(parent.Children);
        // The hat had become a child of the cat and is destroyed with the other children.
        Assert.True(hat.IsDestroyed);
    }

    [Fact]
    public void Tables_call_methods_by_name()
    {
        // Has to come first, so that types of this assembly can be found by name.
        TypeNames.Add(typeof(SceneFunctionTests).Assembly);
        // Reflection separates a nested type with '+', while the lookup is given a dot.
        string name = typeof(Guide).FullName!.Replace('+', '.');
        MethodHelper.RunClassFunctionMethod(name, "Show", ["cat", "3"]);
        Assert.Equal("cat3", Guide.Shown);
        Assert.StartsWith("类",
            Assert.Throws<MissingMemberException>(() => MethodHelper.RunClassFunctionMethod("Nobody", "Show", [])).Message);
        Assert.StartsWith("方法", Assert.Throws<MissingMemberException>(() => MethodHelper.RunClassFunctionMethod(name, "Hide", [])).Message);
    }

    private void PressBack()
    {
        world.Input.Add(new InputEvent.KeyDown(Key.Escape));
        world.Tick();
    }

    public sealed class Guide
    {
        /// <summary>
        /// Static because the caller never gets hold of the Guide that Show was called on.
        /// </summary>
        public static string Shown { get; private set; } = "";

        public void Show(string what, string times) => Shown = what + times;
    }

    private sealed class Keeper : KVX.SingletonMono<Keeper>;

    private sealed class SceneBound : QVFW.SingletonMono<SceneBound>;
}
