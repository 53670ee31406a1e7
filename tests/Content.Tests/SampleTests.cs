/*
 * Opens the gallery's samples of forms and scenes, and the hub's cafe and yard, and looks there
 * for cut texts and overlaps. The two sample tests gather such faults in a list and assert once at
 * the end, while a sample that doesn't open stops the test at once. Time is advanced before each
 * look, so that what is on show has had time to settle.
 */
using Engine;
using Gallery;
using QVFW;

namespace Game.Tests.Content;

public sealed class SampleTests
{
    private static UIManager Forms => UIManager.GetInstance();

    [Fact]
    public void Every_sample_opens_and_all_can_be_read_and_touched()
    {
        using var log = Engine.Log.Capture();
        using var stage = new FormStage(GameContent.Index);
        Samples.MakePlayer();
        var faults = new List<string>();
        foreach (var (form, sample) in FormTour.List(stage.World))
        {
            Assert.True(FormTour.Open(stage.World, form, sample), $"{form} {sample}");
            stage.World.Advance(1.2);
            int popups = stage.World.FindAll<Zodizi.BaseDialog>().Count + stage.World.FindAll<GameSceneBaseDialog>().Count;
            // Forms and popups together must number one, unless exactly one PoppingTip is up: one
            // form with one popup makes 2 and fails if there is no tip.
            bool stands = Forms.ShowALLUIFormCount + popups == 1 || stage.World.FindAll<PoppingTip>().Count == 1;
            Assert.True(stands, $"{form} {sample} does not stand alone: {string.Join(' ', Forms.GetAllForms())}");
            faults.AddRange(CutTexts.In(stage.World).Concat(Overlaps.In(stage.World)).Select(fault => $"{sample}: {fault}"));
        }

        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    [Fact]
    public void Every_sample_of_a_scene_starts_and_all_can_be_read_and_touched()
    {
        var faults = new List<string>();
        foreach (var (scene, sample) in SceneSamples())
        {
            // Each scene sample gets a stage of its own, disposed before the next begins, and is
            // opened before its scene loads.
            using var stage = new FormStage(GameContent.Index);
            Samples.MakePlayer();
            Samples.SwitchGuides(false);
            Assert.True(Samples.Open(stage.World, scene, sample), $"{scene} {sample}");
            stage.World.Scenes.LoadNow(scene);
            stage.World.Advance(2);
            faults.AddRange(CutTexts.In(stage.World).Concat(Overlaps.In(stage.World)).Select(fault => $"{scene} {sample}: {fault}"));
        }

        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(13)]
    [InlineData(30)]
    public void All_can_be_read_and_touched_in_cafe_and_yard(int shopLevel)
    {
        using var hub = new HubStage(shopLevel);
        hub.World.Advance(2);
        Assert.Equal([], CutTexts.In(hub.World).Concat(Overlaps.In(hub.World)));
        HubCatSamples.ToYard();
        hub.World.Advance(2);
        Assert.Equal([], CutTexts.In(hub.World).Concat(Overlaps.In(hub.World)));
    }

    private static List<(string Scene, string Sample)> SceneSamples()
    {
        using var world = new World(GameContent.Index);
        // The list is filled before the world is disposed, so the caller's loop no longer needs
        // that world.
        return [.. from scene in Samples.ScenesOf(world) from sample in Samples.NamesOf(world, scene) select (scene, sample)];
    }
}
