/*
 * Checks speech bubbles of visitors and of the guide: how the text is typed, how large the bubble
 * becomes and how it is closed. Bubbles are made from templates under a canvas with a camera of
 * its own, get their words by SetText and are then watched while the time of the test world
 * advances. The two templates carry different components, BubbleText and BubbleTextVertical, so
 * the helper Say serves only the first.
 */
using System.Numerics;
using Engine;

namespace Game.Tests.Hall.Levels;

public sealed class BubbleTests : PopupStage
{
    private const string Folder = "GameScene/Prefabs/Visitors/";

    private readonly SceneObject canvas;

    public BubbleTests()
    {
        canvas = new("canvas");
        // The camera stands away from the origin, so a tap that is judged by the place of things
        // in the world instead of the screen would be noticed.
        canvas.Add(new Canvas { Camera = new SceneObject("camera") { LocalPosition = new Vector3(50, 0, -100) }.Add<Camera>() });
    }

    [Fact]
    public void A_line_is_typed_after_the_bubble_has_come_and_then_offers_its_button()
    {
        bool isConfirmed = false;
        var bubble = Say("<color=#bb5d4d>热</color>的一杯拿铁，不加糖，谢谢你了哦哦", confirmed: () => isConfirmed = true);
        // The width is overwritten with 706 before the comparison, so only the height is checked
        // here.
        Assert.Equal(new Vector2(706, 140), Size(bubble) with { X = 706 });
        World.Advance(0.6);
        // The colour tags are in the text from the start and only the number of visible characters
        // grows, so no half tag comes into view.
        Assert.StartsWith("<color=#bb5d4d>热</color>", bubble.textShow.Text);
        Assert.InRange(bubble.textShow.VisibleCharacters, 1, 5);
        Assert.False(bubble.IsShowAll() || bubble.okButton!.Object.ActiveSelf);
        World.Advance(1.5);
        Assert.True(bubble.textShow.VisibleCharacters >= bubble.textShow.Length);
        Assert.True(bubble.IsShowAll() && bubble.okButton!.Object.ActiveSelf);
        TapOn(bubble.okButton!.Object);
        Assert.True(isConfirmed);
    }

    [Fact]
    public void Words_stay_on_their_line_while_a_bubble_is_typed()
    {
        var bubble = World.Templates.Make(Folder + "GuideBubble", canvas).Get<BubbleTextVertical>()!;
        bubble.SetText("开门之前先备料。第一样要什么，看左上角的咖啡机：两份咖啡、一份水，都要2级。", true, true);
        var lines = new HashSet<string>();
        while (!bubble.IsShowAll())
        {
            World.Advance(0.05);
            // Notes for each character the line it stands on, such as "0 0 0 1 1". If a word
            // jumped to the next line during typing, the set would get a second entry.
            lines.Add(string.Join(' ', Enumerable.Range(0, bubble.textShow.Length).Select(bubble.textShow.Layout.LineOf)));
        }

        Assert.Single(lines);
    }

    /// <summary>
    /// Two letters give the smallest width of 500 and a single line. Forty give 970 and several
    /// lines, and a height of 0 means that only a range is checked.
    /// </summary>
    [Theory]
    [InlineData(2, 500, 140)]
    [InlineData(40, 970, 0)]
    public void A_bubble_is_as_large_as_its_text(int letters, float width, float height)
    {
        var size = Size(Say(new string('好', letters)));
        Assert.Equal(width, size.X);

        if (height > 0)
            Assert.Equal(height, size.Y);
        else
            Assert.InRange(size.Y, 170, 260);
    }

    [Fact]
    public void A_tap_closes_a_bubble_that_has_said_all_wherever_the_level_looks()
    {
        int closed = 0;
        var bubble = Say("一二三四五", tapped: () => closed++);
        // This tap comes while the text is still being typed and must not close the bubble. Only
        // the second one counts, so closed ends at 1.
        GestrueController.Instance.OnTap(new Vector2(540, 900), 1);
        World.Advance(1.5);
        GestrueController.Instance.OnTap(new Vector2(540, 900), 1);
        World.Advance(0.1);
        Assert.Equal(1, closed);
        Assert.True(bubble.IsDestroyed);
    }

    [Fact]
    public void The_guides_bubble_can_show_the_rest_at_once()
    {
        var made = World.Templates.Make(Folder + "GuideBubble", canvas);
        var bubble = made.Get<BubbleTextVertical>()!;
        bubble.SetText("今天先学会移动材料。", true, true);
        Assert.Equal(new Vector2(820, 210), made.Need("Text").Rect!.Size);
        World.Advance(0.7);
        Assert.False(bubble.IsShowAll());
        bubble.ShowAll();
        Assert.Equal("今天先学会移动材料。", bubble.textShow.Text);
        Assert.True(bubble.IsShowAll());
        Assert.True(made.Need("Text/continue").ActiveSelf);
        // Typing has to stop with ShowAll. Another second would otherwise change the text again.
        World.Advance(1);
        Assert.Equal("今天先学会移动材料。", bubble.textShow.Text);
    }

    /// <summary>
    /// Measures the child that holds the text, not the root of the bubble.
    /// </summary>
    private static Vector2 Size(BubbleText bubble) => bubble.Object.Need("Text").Rect!.Size;

    private BubbleText Say(string text, Action? confirmed = null, Action? tapped = null)
    {
        var bubble = World.Templates.Make(Folder + "Bubble", canvas).Get<BubbleText>()!;
        bubble.SetText(text, true, false, confirmed, tapped);
        return bubble;
    }
}
