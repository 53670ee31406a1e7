/*
 * Checks how the game moves between scenes by way of a loading scene: the start, switches there
 * and back, refused targets, and the moment the loading screen goes. Small scenes held in memory
 * take the place of real content, and tests drive the world by hand with ticks, clock jumps and
 * drawn pictures. Switches mostly go through SwitchSceneCommand, and the results are read from the
 * active scene, SceneManager and the objects found in the world. Ticks and pictures are separate
 * on purpose, because the loading screen counts pictures once the new scene is active.
 */
using Engine;
using Gloabal;
using QVFW;
using SkiaSharp;

namespace Game.Tests.Framework;

public sealed class SceneSwitchTests : IDisposable
{
    /// <summary>
    /// The script reaches its bar and walker by the paths given here, and tests look up Fill,
    /// TextLoadProgress, Loading and eye by name, so renaming a node breaks both.
    /// </summary>
    private const string Loading = """
        <Scene><Node name="Loading">
        <Camera name="eye" onlyCanvases="true" background="ffffff"/>
        <Canvas name="c" camera="eye">
          <Node name="Progress" at="bottom" script="LoadingScene.LoadingWalk" bar="Progress/Fill" walker="Progress/Cat">
            <Image name="Fill"/>
            <Node name="Cat" at="bottom"/>
            <Text name="TextLoadProgress"/>
          </Node>
        </Canvas></Node></Scene>
        """;

    /// <summary>
    /// Initialisers run in this order, so the log is already captured while the stage is built, and
    /// Dispose goes the opposite way.
    /// </summary>
    private readonly LogCapture log = Engine.Log.Capture();
    /// <summary>
    /// The form id LoadingUIForm leads through Prefab.json to Loading.xml. The tip table has a
    /// single entry, so the tip shown is predictable. Yard has a camera because tests need a
    /// component in that scene to own opening steps.
    /// </summary>
    private readonly FormStage stage = new(
        ("BootScene.scene.xml", """<Scene><Node script="BootScene.StartGame"/></Scene>"""),
        ("LoadingScene1.scene.xml", Loading), ("LoginScene.scene.xml", "<Scene/>"),
        ("Hub.scene.xml", "<Scene/>"), ("Yard.scene.xml", """<Scene><Camera name="yard" depth="10"/></Scene>"""),
        ("Gloabal/Prefabs/RequestManager.xml", "<Node/>"),
        ("LoadingScene1/Config/Prefab.json", FormStage.Table(("LoadingUIForm", "Loading"))),
        ("LoadingScene1/Loading.xml", """<Node script="LoadingScene.LoadingUIForm"><Node name="Label"><Text name="Text"/></Node></Node>"""),
        ("Davo3V/Config/LoadingTipSource.json", """{"datas": [{"id": "1", "weight": 1, "reward": "慢慢来"}]}"""));

    private World World => stage.World;

    private string Active => World.Scenes.Active.Name;

    public void Dispose()
    {
        stage.Dispose();
        log.Dispose();
    }

    [Fact]
    public void The_game_starts_by_way_of_the_loading_scene()
    {
        World.Scenes.LoadNow("BootScene");
        World.Advance(0.5);
        Assert.Equal("LoginScene", Active);
        Assert.Equal("LoginScene", SceneManager.CurrentSceneName);
        // The command that brought the player here must not stay registered after the start.
        Assert.False(Facade.GetInstance().HasCommand("SwitchScene"));
    }

    [Fact]
    public void A_switch_shows_a_tip_and_the_way_back_needs_no_loading_scene()
    {
        World.Scenes.LoadNow("Hub");
        Switch("Yard");

        // The second wish is dropped, and must not disturb the first.
        Switch("Hub");
        // Half a second is long enough to reach the loading scene but not to leave it.
        World.Advance(0.5);
        Assert.Equal(SceneManager.LoadingScene, Active);
        Assert.Equal(SceneManager.LoadingScene, SceneManager.CurrentSceneName);
        Assert.Empty(World.Find("TextLoadProgress")!.Get<Text>()!.Text);
        Assert.Equal("慢慢来", World.Find("Label/Text")!.Get<Text>()!.Text);
        World.Advance(1);
        Assert.Equal("Yard", Active);

        // Going back carries no data, so the target must come from what the last switch
        // remembered. A tenth of a second suffices because no loading scene lies between.
        new SwitchSceneCommand().Execute(new LogicCommand("", null, SwitchSceneCommand.SwitchBackScene));
        World.Advance(0.1);
        Assert.Equal("Hub", Active);
        Assert.Equal("Hub", SceneManager.CurrentSceneName);
    }

    [Fact]
    public void The_bar_keeps_up_with_its_number_while_a_scene_is_read()
    {
        World.Scenes.LoadNow("Hub");
        Switch("Yard");
        World.Advance(0.1);
        // The clock jumps without ticks, so the following single tick is a long one; bar and
        // number must still agree after it.
        stage.Clock.Pass(0.3);
        World.Advance(1.0 / World.TicksPerSecond);
        Assert.InRange(SceneManager.Progress, 0.2f, 0.9f);
        Assert.Equal(SceneManager.Progress, World.Find("Fill")!.Get<Image>()!.FillAmount, 0.01f);
    }

    /// <summary>
    /// One target does not exist and the other is the scene the player is already in. Neither may
    /// leave a form open or count as a switch under way, since a pending switch would make the
    /// later one to Yard be dropped.
    /// </summary>
    [Theory]
    [InlineData("Nowhere")]
    [InlineData("Hub")]
    public void A_switch_that_leads_nowhere_leaves_the_player_where_he_is(string target)
    {
        World.Scenes.LoadNow("Hub");
        SceneManager.CreateInstance();
        Switch(target);
        World.Advance(2);
        Assert.Equal("Hub", Active);
        Assert.Equal(0, UIManager.GetInstance().ShowALLUIFormCount);
        Switch("Yard");
        World.Advance(2);
        Assert.Equal("Yard", Active);
    }

    /// <summary>
    /// The loading screen outlives the switch until a picture has been drawn and a tick has
    /// followed. Ticks without a picture do not count, so the player sees 100% and the tip before
    /// the new scene appears.
    /// </summary>
    [Fact]
    public void The_loading_screen_with_its_tip_stands_before_the_new_scene_for_one_more_picture()
    {
        using var pixels = new SKBitmap(9, 16);
        using var canvas = new SKCanvas(pixels);
        World.Scenes.LoadNow("Hub");
        Draw();
        Switch("Yard");
        while (Active != "Yard")
            World.Tick();

        // Ticks that are made up for after the long one bring no picture.
        World.Tick();
        World.Tick();
        Assert.Equal("慢慢来", World.Find("Loading")?.Find("c/Label/Text")?.Get<Text>()?.Text);
        Assert.Equal("100%", World.Find("TextLoadProgress")!.Get<Text>()!.Text);

        var drawn = new List<Camera>();
        // Subscribed after the switch, so the list holds the cameras of this one picture. The yard
        // camera is missing from it although its scene is active.
        World.Renderer.Drawn += drawn.Add;
        Draw();
        Assert.Equal(["eye", "overlay"], drawn.Select(camera => camera.Object.Name));
        World.Tick();
        Assert.Null(World.Find("Loading"));

        void Draw() => World.Renderer.Draw(canvas, new SKRectI(0, 0, 9, 16));
    }

    /// <summary>
    /// Steps queued while a scene loads run one at a time, each in the tick after a picture: first
    /// guests, then cats. The loading screen stays after the last step and goes with the next
    /// picture and tick.
    /// </summary>
    [Fact]
    public void The_loading_screen_moves_on_between_the_steps_of_an_opening()
    {
        var taken = new List<string>();
        World.Scenes.LoadNow("Hub");
        DrawAndTick();
        World.Scenes.Loaded += scene =>
        {
            if (scene.Name == "Yard")
                Open(World.Find("yard")!.Get<Camera>()!);
        };
        Switch("Yard");
        while (Active != "Yard")
            World.Tick();

        // No picture has been drawn since the switch, so the first step has to wait.
        World.Tick();
        Assert.Empty(taken);
        DrawAndTick();
        Assert.Equal(["guests"], taken);
        World.Tick();
        Assert.Equal(["guests"], taken);
        DrawAndTick();
        Assert.Equal(["guests", "cats"], taken);
        Assert.NotNull(World.Find("Loading"));
        DrawAndTick();
        Assert.Null(World.Find("Loading"));

        // With the loading screen gone there is nothing to wait for, and the step runs within the
        // call.
        SceneManager.OpenInSteps(World.FindAny<Camera>()!, () => taken.Add("late"));
        Assert.Equal("late", taken[^1]);

        // The first owner is destroyed before its turn. Its step is skipped without using up a
        // picture, which is why guests comes after the first one.
        void Open(Component owner)
        {
            var gone = new SceneObject("gone").Add<Camera>();
            SceneManager.OpenInSteps(gone, () => taken.Add("gone"));
            gone.Object.DestroyNow();
            SceneManager.OpenInSteps(owner, () => taken.Add("guests"));
            SceneManager.OpenInSteps(owner, () => taken.Add("cats"));
        }
    }

    [Fact]
    public void A_scene_that_is_left_while_it_opens_takes_no_more_steps()
    {
        World.Scenes.LoadNow("Hub");
        DrawAndTick();
        World.Scenes.Loaded += scene =>
        {
            // The step fails the test if it runs at all, since its scene is left before its turn.
            if (scene.Name == "Yard")
                SceneManager.OpenInSteps(World.Find("yard")!.Get<Camera>()!, () => Assert.Fail("Its forms have gone already"));
        };
        Switch("Yard");
        while (Active != "Yard")
            World.Tick();

        Switch("Hub");
        for (int i = 0; Active != "Hub"; i++)
        {
            // Bounds the wait, so a switch that never arrives fails the test instead of hanging
            // it.
            Assert.InRange(i, 0, 200);
            DrawAndTick();
        }

        DrawAndTick();
        Assert.Null(World.Find("Loading"));
    }

    [Fact]
    public void The_loading_screen_goes_although_what_follows_it_fails()
    {
        World.Scenes.LoadNow("Hub");
        // The callback below throws on purpose, and the world has to carry on after it. The queued
        // step must still run and the loading screen must still go, here without any picture being
        // drawn.
        World.Strict = false;
        bool isFilled = false;
        World.Scenes.Loaded += scene =>
        {
            if (scene.Name == "Yard")
                SceneManager.OpenInSteps(World.Find("yard")!.Get<Camera>()!, () => isFilled = true);
        };
        SceneManager.LoadScene("Yard", () => throw new InvalidOperationException("No hub"), showLoading: true);
        World.Advance(3);
        Assert.Equal("Yard", Active);
        Assert.True(isFilled);
        Assert.Null(World.Find("Loading"));
    }

    /// <summary>
    /// Draws first and ticks second, because waiting steps and the loading screen's removal react
    /// in the tick that follows a picture.
    /// </summary>
    private void DrawAndTick()
    {
        using var pixels = new SKBitmap(9, 16);
        using var canvas = new SKCanvas(pixels);
        World.Renderer.Draw(canvas, new SKRectI(0, 0, 9, 16));
        World.Tick();
    }

    /// <summary>
    /// Sends the switch as a command with the form id from the stage's prefab table. The call only
    /// asks for the switch; callers tick the world until it arrives.
    /// </summary>
    private static void Switch(string name) =>
        new SwitchSceneCommand().Execute(new LogicCommand(
            "", new SwitchSceneData { nextSceneName = name, loadingUIFormName = "LoadingUIForm" }, SwitchSceneCommand.SwitchToScene));
}
