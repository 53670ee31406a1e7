using Engine;

namespace Game.Tests.Ui;

public sealed class OverlayTests : IDisposable
{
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
        ResolutionManager.AddSwitchUI2();
        ResolutionManager.AddSwitchUI2();
        Assert.False(World.Find("eye")!.Get<Camera>()!.Sees(World.Find("wave")!.Layer));
        World.Scenes.LoadNow("Street");
        Assert.Equal(9.6f, ResolutionManager.SetSwitchUICameraSize("eye"));
        Assert.Same(ResolutionManager.AddShowStoryDialogueUI(), ResolutionManager.AddShowStoryDialogueUI());
        ResolutionManager.DeleteStoryDialogueUI();
        Assert.False(DoorAnswers());
        ResolutionManager.DeleteSwitchUI();
        Assert.Null(World.Find("SwitchRoot"));
        Assert.True(DoorAnswers());
    }

    [Fact]
    public void A_guide_takes_the_place_of_the_one_before_and_ends_with_its_scene()
    {
        var first = ResolutionManager.AddGuideUI("Hint");
        ResolutionManager.AddGuideUI("Hint");
        Assert.Null(first.Alive());
        Assert.False(DoorAnswers());
        ResolutionManager.ShowGuideUI(false);
        Assert.True(DoorAnswers());
        World.Scenes.LoadNow("Street");
        Assert.Null(ResolutionManager.GetGuideCanvas());
    }

    private bool DoorAnswers()
    {
        var answered = false;
        World.Find("door")!.Get<Button>()!.Clicked.Add(() => answered = true);
        World.Tick();
        stage.Tap(540, 960);
        return answered;
    }
}
