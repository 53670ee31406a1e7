/*
 * Checks clicks on objects that have a 2D collider within a form instead of a button. The
 * constructor shows the form and gives three of its objects a listener that records the object's
 * name. The tests then tap or press at screen points, with the middle at 540, 960, and compare the
 * records.
 */
using Engine;
using Gloabal;
using QVFW;

namespace Game.Tests.Ui;

public sealed class ColliderClickTests : IDisposable
{
    private readonly LogCapture log = Engine.Log.Capture();
    private readonly FormStage stage = new(
        ("Hub/Config/Prefab.json", FormStage.Table(("Desk", "Desk"))),
        ("Hub/Desk.xml", $"""
            <Node script="{typeof(Desk).FullName!.Replace('+', '.')}" at="stretch">
              <Node name="plate" at="center" size="400 400"><use type="BoxCollider2D"/></Node>
              <Node name="cake" at="center" size="200 200"><use type="BoxCollider2D"/></Node>
              <Button name="close" at="center" offset="160 160" size="80 80"/>
              <Mask name="shelf" at="top" size="400 100"><Node name="toy" at="top" size="100 300"><use type="BoxCollider2D"/></Node></Mask>
            </Node>
            """));
    private readonly List<string> told = [];
    private readonly Desk desk;

    public ColliderClickTests()
    {
        UIManager.GetInstance().InitUIManager("Hub");
        desk = (Desk)UIManager.GetInstance().ShowUIForms("Desk")!;
        foreach (string target in (string[])["plate", "cake", "toy"])
        {
            desk.AttachClickListener(desk.Object.FindDeep(target)!, () => told.Add(target));
        }

        stage.World.Advance(1);
    }

    public void Dispose()
    {
        stage.Dispose();
        log.Dispose();
    }

    [Theory]
    [InlineData(540, 960, "cake")]
    [InlineData(390, 960, "plate")]
    [InlineData(700, 1120, "")]
    [InlineData(540, 1880, "toy")]
    [InlineData(540, 1700, "")]
    public void The_front_collider_is_clicked_unless_a_button_or_a_mask_keeps_it(float x, float y, string expected)
    {
        stage.Tap(x, y);
        Assert.Equal(expected, string.Join(" ", told));
    }

    [Fact]
    public void Long_presses_and_dragged_objects_are_no_clicks()
    {
        var cake = desk.Object.Find("cake")!;
        desk.AttachPressDownListener(cake, hits => told.Add($"down {hits.Count}"));
        desk.AttachPressUpListener(cake, counts => told.Add($"up {counts}"));
        desk.AttachLongPressDownListener(cake, () => told.Add("long"));
        desk.AttachPressDownListener_Aniway(desk.Object.Find("plate")!, () => told.Add("plate down"));
        stage.World.Input.Press(540, 960);
        stage.World.Advance(0.5);
        stage.World.Input.Release(540, 960);
        stage.World.Tick();
        // Two colliders lie under the finger, hence "down 2". The plate hears the press although
        // the cake is in front. After a long press the release reports False, and no click
        // follows.
        Assert.Equal(["down 2", "long", "plate down", "up False"], told.Order());

        told.Clear();
        stage.World.Input.Press(540, 960);
        stage.World.Tick();
        // Moved by 50, the cake still lies under the finger, so it is the movement that spoils the
        // click.
        cake.LocalPosition += System.Numerics.Vector3.UnitX * 50;
        stage.World.Input.Release(540, 960);
        stage.World.Tick();
        Assert.Contains("up False", told);
        Assert.DoesNotContain("cake", told);
    }

    public sealed class Desk : UIContext;
}
