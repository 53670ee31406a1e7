/*
 * Checks what lies over a scene and how a scene is fitted to the screen: the cover between scenes,
 * guides, camera sizes and canvas resolutions. Each test starts in a small street with one camera
 * and one canvas, whose centred door button serves as a probe. If a tap on it goes unanswered,
 * something above has swallowed it or the door is not where the tap went.
 */
using System.Numerics;
using Engine;
using KVX;

namespace Game.Tests.Ui;

public sealed class OverlayTests : IDisposable
{
    /// <summary>Longer than a second tap belongs to the first.</summary>
    private const double SecondTapPause = 0.6;

    private const string Covers = "Prefabs/Review/LoadingProgress/";
    private const string Street = """
        <Scene>
          <Camera name="eye" tag="MainCamera" size="5"/>
          <Canvas name="hud" camera="eye"><Button name="door" script="Image" size="400 400"/></Canvas>
        </Scene>
        """;

    private readonly FormStage stage = new(
        ("Street.scene.xml", Street),
        ("Hint.xml", """<Image name="Hint"/>"""),
        (Covers + "GameSuccess/SwitchRoot.xml", """<Node name="root"><Node name="wave"/></Node>"""),
        (Covers + "StoryDialogSwitch/StoryDialogSwitchUI.xml", """<Image name="story"/>"""));

    public OverlayTests() => World.Scenes.LoadNow("Street");

    private World World => stage.World;

    public void Dispose() => stage.Dispose();

    [Fact]
    public void The_cover_between_scenes_outlives_them_and_swallows_taps_until_it_is_taken_away()
    {
        ResolutionManager.InitSwitchUI();
        Assert.NotNull(VantorFunction.InstantiatePrefab(ResolutionManager.SwitchObject_Prefab, useOjectPool: true));
        // Making the prefab alone brings no cover onto the screen; that takes AddSwitchUI2.
        Assert.Null(World.Find("SwitchCanvas"));
        ResolutionManager.AddSwitchUI2();
        ResolutionManager.AddSwitchUI2();
        // The scene's own camera must leave out the layer of the cover.
        Assert.False(World.Find("eye")!.Get<Camera>()!.Sees(World.Find("wave")!.Layer));
        World.Scenes.LoadNow("Street");
        Assert.Equal(9.6f, ResolutionManager.SetSwitchUICameraSize("eye"));
        Assert.Same(ResolutionManager.AddShowStoryDialogueUI(), ResolutionManager.AddShowStoryDialogueUI());
        ResolutionManager.DeleteStoryDialogueUI();
        Assert.False(DoorAnswers());
        // The cover was added twice and has outlived a scene change, yet one call removes it and
        // the door answers again.
        ResolutionManager.DeleteSwitchUI();
        Assert.Null(World.Find("SwitchRoot"));
        Assert.True(DoorAnswers());
    }

    /// <summary>
    /// The design is 10.8 by 19.2 units. Its width asks for a camera size of 5.4 * height / width,
    /// its height for 9.6; whole takes the larger and filled the smaller. For 1536 by 2048 the
    /// width gives 7.2, so whole is 9.6 and filled 7.2. For 1080 by 2340 it gives 11.7, and the two
    /// change places.
    /// </summary>
    [Theory]
    [InlineData(1080, 1920, 0, 9.6f, 9.6f, 1, 1080, 1920)]
    [InlineData(1080, 2340, 75, 11.7f, 9.6f, 0.94f, 1080, 2340)]
    [InlineData(1536, 2048, 0, 9.6f, 7.2f, 0.94f, 1440, 1920)]
    public void Screens_of_any_proportions_show_the_whole_design_or_are_filled_with_it(
        int width, int height, int notch, float whole, float filled, float scale, float canvasWidth, float canvasHeight)
    {
        ResolutionManager.Screen = new(width, height);
        var bar = new SceneObject("bar");
        bar.MakeRect();
        Assert.Equal(notch, ResolutionManager.OffsetUINotch(bar));
        // Offsets count upwards, so a notch of 75 moves the bar down to -75.
        Assert.Equal(-notch, (int)bar.Rect!.Offset.Y);
        Assert.Equal(whole, Size(false));
        Assert.Equal(filled, Size(true));
        Assert.Equal(scale, ResolutionManager.GetGameAreaScale());
        ResolutionManager.Instance.AddCanvas("hud");
        Assert.Equal(new Vector2(canvasWidth, canvasHeight), World.Find("hud")!.Get<Canvas>()!.Resolution);
        // The camera was added twice, once for each setting, but is listed once.
        Assert.Equal(["eye", "hud"], ResolutionManager.Instance.mResolutionList.Select(seen => seen.Name));

        float Size(bool inViewRange)
        {
            ResolutionManager.Instance.AddCamera(World.Find("eye"), inViewRange: inViewRange);
            return MathF.Round(World.Find("eye")!.Get<Camera>()!.Size, 3);
        }
    }

    [Fact]
    public void A_canvas_of_another_design_fills_the_same_view_and_is_tapped_where_it_is_seen()
    {
        var door = World.Find("door")!;
        door.Rect!.Offset = new Vector2(0, 700);
        Assert.Equal(1660, CenterOfDoor(), 1);
        ResolutionManager.Instance.AddCanvasByResolution(World.Find("hud"), 1080, 2400);
        // A height of 2400 now fills the 1920 pixels, so the offset of 700 shrinks to 560 and the
        // centre lies at 960 + 560 = 1520.
        Assert.Equal(1520, CenterOfDoor(), 1);
        Definition.Global.g_isCurveScreen = true;
        ResolutionManager.DetectCurveCanvas("hud");
        // The curved screen shrinks the offset further to 533.3, a scale of about 0.762. Half the
        // door is then 152.4 high, which puts its lower edge near 1340.9, between the two taps
        // below.
        Assert.Equal(1493.3f, CenterOfDoor(), 1);
        Assert.True(DoorAnswers(1350));
        Assert.False(DoorAnswers(1330));

        float CenterOfDoor()
        {
            World.Tick();
            return World.DrawOrder.CenterOnScreen(door)!.Value.Y;
        }
    }

    [Fact]
    public void A_guide_takes_the_place_of_the_one_before_and_ends_with_its_scene()
    {
        var first = ResolutionManager.AddGuideUI("Hint");
        ResolutionManager.AddGuideUI("Hint");
        // The second guide has destroyed the first, although both come from the same prefab.
        Assert.Null(first.Alive());
        Assert.False(DoorAnswers());
        ResolutionManager.ShowGuideUI(false);
        Assert.True(DoorAnswers());
        World.Scenes.LoadNow("Street");
        Assert.Null(ResolutionManager.GetGuideCanvas());
    }

    /// <summary>
    /// Each call adds one more handler to the door, but it sets only the variable of its own call,
    /// so earlier calls don't disturb the result. The y counts from the bottom of the screen, and
    /// 960 is its middle.
    /// </summary>
    private bool DoorAnswers(float y = 960)
    {
        bool answered = false;
        World.Find("door")!.Get<Button>()!.Clicked.Add(() => answered = true);
        stage.World.Advance(SecondTapPause);
        stage.Tap(540, y);
        return answered;
    }
}
