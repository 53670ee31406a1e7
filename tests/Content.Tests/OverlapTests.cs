/*
 * Feeds small hand-written layouts to Overlaps.In and checks what it reports. Each row gives a
 * description for the failure message, the XML inside a stretched card, and a part of the expected
 * report, or nothing where the layout must pass. The card is made under a fresh canvas, and the
 * world advances briefly before it is examined.
 */
using Engine;

namespace Game.Tests.Content;

/// <summary>Tries the eyes with which <see cref="SampleTests"/> looks at all dialogs.</summary>
public sealed class OverlapTests
{
    private const string Help = """<Button name="help" script="Image" at="center" size="80 80"/>""";

    /// <summary>
    /// The help button reaches 40 to each side of the centre. A purse 160 wide, moved by 120, spans
    /// 40 to 200 and only touches it, so nothing is reported. Two texts 60 high and 50 apart share
    /// a strip of 10, which is accepted; only 10 apart, they count as lying on each other.
    /// </summary>
    [Theory]
    [InlineData("nothing", Help + """<Image name="purse" at="center" offset="120 0" size="160 80"/>""", "")]
    [InlineData("a purse on a button", Help + """<Image name="purse" at="center" size="160 80"/>""", "help can't be touched for")]
    [InlineData("a picture that lets touches through", Help + """<Image name="purse" at="center" size="160 80" catchesPointer="false"/>""",
        "help is hidden by")]
    [InlineData("a button beyond the edge", """<Button name="help" at="left" offset="-70 0" size="80 80"/>""", "help lies out of sight")]
    [InlineData("a button outside its mask", """<Mask at="center" size="99 99"><Button name="help" offset="0 99" size="80 80"/></Mask>""",
        "help lies out of sight")]
    [InlineData("a badge on a text", """
        <Text name="price" at="center" size="200 60">12800</Text><Image name="badge" at="center" size="50 60" catchesPointer="false"/>
        """, "is covered by")]
    [InlineData("two texts", """
        <Text name="price" at="center" size="200 60">12800</Text><Text name="name" at="center" offset="20 10" size="200 60">卡布奇诺</Text>
        """, "lie on each other")]
    [InlineData("two lines", """
        <Text name="price" at="center" size="200 60">12800</Text><Text name="name" at="center" offset="0 -50" size="200 60">卡布奇诺</Text>
        """, "")]
    public void A_fault_is_found_and_named(string what, string content, string fault)
    {
        using var stage = new FormStage(("Card.xml", $"""<Node name="Card" at="stretch">{content}</Node>"""));
        var canvas = new SceneObject("canvas", null, stage.World);
        canvas.Add<Canvas>();
        stage.World.Templates.Make("Card", canvas);
        stage.World.Advance(0.1);

        string found = string.Join('\n', Overlaps.In(stage.World));

        // Every string contains the empty one, so a row without a fault needs a check of its own
        // that nothing was found.
        if (fault.Length == 0)
            Assert.True(found.Length == 0, $"{what}: {found}");
        else
            Assert.Contains(fault, found);
    }
}
