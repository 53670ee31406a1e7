/*
 * Checks the covers that hide the screen while a scene or a story is exchanged, for three
 * generations of the loading manager. A test starts a cover with a callback, advances the time to
 * just before and just after the moment of full cover, and then looks whether the cover has
 * removed itself.
 */
using Engine;

namespace Game.Tests.Hall.Levels;

public sealed class CoverTests : PopupStage
{
    [Fact]
    public void The_story_takes_the_screen_while_it_is_black()
    {
        // Keeps the darkness at each call, so the single entry 1 proves that the callback came
        // once and on a fully black screen.
        var blackAt = new List<float>();
        LoadingSwitchManager3.Instance.GameScene_ShowStoryDialogueUI(() => blackAt.Add(World.Find("black")!.Get<Group>()!.Alpha));
        World.Advance(0.4);
        Assert.Empty(blackAt);
        World.Advance(0.1);
        Assert.Equal([1f], blackAt);
        World.Advance(1.6);
        Assert.Null(World.Find("StoryDialogSwitchUI"));
    }

    [Fact]
    public void The_older_covers_show_a_cat_and_go_by_themselves()
    {
        bool isCovered = false;
        LoadingSwitchManager2.Instance.GameScene_AnimSwitchUI("", () => isCovered = true);
        World.Advance(4.3);
        Assert.False(isCovered);
        Assert.Equal("tc5(Clone)", World.Find("BarFrame")!.Need("Cat").Children[0].Name);
        World.Advance(0.3);
        Assert.True(isCovered);
        World.Advance(2);
        Assert.Null(ResolutionManager.GetSwitchUICamera());

        // The flag is still true from the first cover, and this callback clears it.
        LoadingSwitchManager.Instance.GameScene_AnimSwitchUI(true, "3", () => isCovered = false);
        World.Advance(1.1);
        Assert.False(isCovered);
        Assert.Equal(2, World.Find("Component")!.Children.Count);
        World.Advance(4.6);
        Assert.Null(ResolutionManager.GetSwitchUICamera());
    }

    [Fact]
    public void A_cover_waits_for_its_scene_and_lets_taps_through_afterwards()
    {
        int covered = 0;
        LoadingSwitchManager3.Instance.GameScene_AnimSwitchUI_Master_Begin(() => covered++);
        World.Advance(1);
        Assert.Equal(0, covered);
        Assert.True(World.Find("_ClickMask")!.Active);
        World.Advance(4);
        Assert.Equal(1, covered);
        // The mask that catches taps is off although its canvas stays until the end is called.
        Assert.False(World.Find("SwitchCanvas")!.Need("_ClickMask").Active);
        Assert.Null(World.Find("SwitchRoot"));
        // Another depth is set first, so that the 999 below must come from the call that ends the
        // cover.
        ResolutionManager.GetSwitchUICamera()!.Depth = 5;
        LoadingSwitchManager3.Instance.GameScene_AnimSwitchUI_Master_End(null);
        Assert.Equal(999, ResolutionManager.GetSwitchUICamera()!.Depth);
    }
}
