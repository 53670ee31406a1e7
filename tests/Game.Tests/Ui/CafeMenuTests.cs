/*
 * Plays one visit to the cafe's menu with the game's own content: open it by its button, drag the
 * list, pick a row, read the total and confirm.
 */
using Engine;

namespace Game.Tests.Ui;

public sealed class CafeMenuTests
{
    [Fact]
    public void The_menu_of_the_cafe_corner_opens_scrolls_counts_and_closes()
    {
        using var stage = new FormStage(GameContent.Index);
        var world = stage.World;
        world.Scenes.LoadNow("CafeCorner");
        world.Tick();
        stage.Tap(world.Find("btn_menu")!);
        world.Advance(0.5);
        var list = world.FindAny<ListView>()!;
        world.Input.Press(540, 900);
        world.Tick();

        for (int y = 900; y <= 1300; y += 40)
        {
            world.Input.Move(540, y);
            world.Tick();
        }

        world.Input.Release(540, 1300);
        world.Advance(3);
        // The drag of 400 has pushed row 0 out of sight. The third row shown lies clear of the
        // edge where rows are cut off.
        var row = list.Shown.OrderBy(shown => shown.Index).ElementAt(2);
        Assert.DoesNotContain(list.Shown, shown => shown.Index == 0);
        stage.Tap(row.Object.Find("pick")!);
        Assert.StartsWith("选了1样", world.Find("CafeMenu(Clone)/CafeMenu(Clone)/total")!.Get<Text>()!.Text);
        stage.Tap(world.Find("btn_ok")!);
        world.Advance(0.5);
        Assert.Null(world.Find("CafeMenu(Clone)"));
    }
}
