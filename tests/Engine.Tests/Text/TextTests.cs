/*
 * Checks how text is broken into lines, styled and drawn. Most tests lay a string out with
 * TextLayout.Of in a width made from measured characters, and compare line counts or the width of
 * the first line, so they don't depend on the measures of the font. The others put a Text on a
 * canvas, where the size of its rectangle also has a say, and one counts the pixels drawn. The
 * World is made anew for each test and disposed after it.
 */
using System.Numerics;

namespace Engine.Tests;

public class TextTests : IDisposable
{
    private readonly World world = new() { Strict = true };

    public void Dispose() => world.Dispose();

    [Fact]
    public void LinesBreakWhereReadersExpectIt()
    {
        var style = new TextStyle(40);
        var one = TextLayout.Of("猫", style);
        // Three characters fit, but the comma may not begin a line, so the third cat moves down
        // with it. The four characters left are too wide for one line, which makes three. The
        // extra 1 keeps rounding from costing a character.
        var broken = TextLayout.Of("猫猫猫，好的", style, one.Width * 3 + 1);
        Assert.Equal(3, broken.LineCount);
        Assert.Equal(one.Width * 2, broken.Line(0).Width, 1);
        // The width ends inside of the second word, which goes down whole.
        Assert.Equal(2, TextLayout.Of("hello world", style, TextLayout.Of("hello wor", style).Width).LineCount);
        Assert.Equal(3, TextLayout.Of("a\n\nb", style).LineCount);
        // A line break at the end opens another line, and even an empty text has one, 40 * 1.25
        // high.
        Assert.Equal(2, TextLayout.Of("a\n", style).LineCount);
        Assert.Equal(1, TextLayout.Of("", style).LineCount);
        Assert.Equal(40 * 1.25f, TextLayout.Of("", style).Height);

        // Where not even one character has room, each gets a line.
        Assert.Equal(3, TextLayout.Of("猫猫猫", style, one.Width / 2).LineCount);
    }

    /// <summary>
    /// The width has room for `fits` characters. Eight characters in a width of seven would leave
    /// one alone, so the first line gives one up: 6 and 2. A closing mark is no company, and a line
    /// break ends the paragraph. Nine split into 7 and 2 anyway, and three in a width of two stay 2
    /// and 1.
    /// </summary>
    [Theory]
    [InlineData("今天来了四位客人", 7, 6)]
    [InlineData("今天来了四位客人。", 7, 6)]
    [InlineData("今天来了四位客人\n好", 7, 6)]
    [InlineData("今天来了四位老客人", 7, 7)]
    [InlineData("猫猫猫", 2, 2)]
    public void NoParagraphEndsInALoneCharacter(string text, int fits, int inFirstLine)
    {
        var style = new TextStyle(40);
        float one = TextLayout.Of("猫", style).Width;
        Assert.Equal(one * inFirstLine, TextLayout.Of(text, style, one * fits + 1).Line(0).Width, 1);
    }

    /// <summary>
    /// In the first case twelve characters fit, but the line ends after the comma, the eighth. In
    /// the fifth the comma is the seventh of sixteen: a break there would leave nine for a width of
    /// eight, so the line is filled instead.
    /// </summary>
    [Theory]
    [InlineData("草地上藏着宝贝，一枚猫爪币挖一次。", 12, 8)]
    [InlineData("好，一枚猫爪币可以挖一次宝贝哦", 8, 7)] // the pause is too far back
    [InlineData("完得照镜子。来，我教你好不好", 10, 6)] // the next sentence isn't torn after its first word
    [InlineData("亲手拉个花！左上角就是它做好的样子。", 14, 6)]
    [InlineData("草地上有宝贝，一枚猫爪币挖一次呀", 8, 8)] // would take a third line
    [InlineData("溪水走了两天才到这里，鱼和菜都不急。慢慢收。", 9, 8)] // no half word before the pause
    [InlineData("创建公会，需要100喵星石", 8, 7)] // no word is split
    [InlineData("她每天都会换一条干净的围裙来店里", 12, 11)]
    [InlineData("开店的头十五次里总有一次会送点心", 5, 4)] // nor a number
    [InlineData("攒够了奶油也能换成小小的点心", 6, 5)] // nor a small word from what follows it
    [InlineData("我们店里的猫都会打呼噜", 10, 8)]
    [InlineData("围裙围裙围裙围裙", 5, 4)]
    [InlineData("研发新餐品“焦香榛果杯”", 7, 5)] // nor a name
    [InlineData("来一杯“海盐焦糖拿铁”", 6, 6)] // which would take a third line
    [InlineData("摆好窗下双人桌", 6, 4)] // nor a word that keeps the last character company
    public void ALineRatherEndsAtAPauseThanInsideAWord(string text, int fits, int inFirstLine)
    {
        var style = new TextStyle(40);
        var first = TextLayout.Of(text, style, TextLayout.Of("猫", style).Width * fits + 1).Line(0);
        // Measured from the same beginning of the text rather than counted in cats, as digits and
        // marks may have other widths.
        Assert.Equal(TextLayout.Of(text[..inFirstLine], style).Width, first.Width, 1);
    }

    /// <summary>
    /// The slashes show where lines should end and are taken out before the text is set. The width
    /// holds ten characters. With a third line to spare the break comes after the comma, with only
    /// two the first line is filled and tears a phrase.
    /// </summary>
    [Theory]
    [InlineData(3, "四位客人都说不急，/都在跺脚。/我也说不急。")]
    [InlineData(2, "四位客人都说不急，都/在跺脚。我也说不急。")]
    public void WordsStayWholeWhereTheRectangleHasRoomForAnotherLine(int linesWithRoom, string expected)
    {
        var canvas = new SceneObject("canvas");
        canvas.Add<Canvas>();
        var text = new SceneObject("text", canvas).Add<Text>();
        text.Text = expected.Replace("/", "");
        text.Object.Rect!.SetSize(new Vector2(TextLayout.Of("猫", new TextStyle(40)).Width * 10 + 1, 40 * 1.25f * linesWithRoom));
        // Groups the characters by the line that the layout gives them, so that the whole breaking
        // can be compared as one string.
        var lines = text.Text.Index().GroupBy(letter => text.Layout.LineOf(letter.Index), letter => letter.Item);
        Assert.Equal(expected, string.Join('/', lines.Select(line => string.Concat(line))));
    }

    /// <summary>
    /// The counts are of characters that show, without the tags. In the first case five stand
    /// before the name and two of its three would still fit, but it moves down whole.
    /// </summary>
    [Theory]
    [InlineData("请给我一杯<color=#bb5d4d>甜拿铁</color>庆祝一下吧", 7, 5)]
    [InlineData("请给<color=#bb5d4d>我一杯特别大的甜拿铁</color>庆祝吧", 7, 7)] // a sentence, not a name
    [InlineData("<color=#bb5d4d>焦糖玛奇朵</color>", 3, 3)] // fits no line
    public void ANameInItsOwnColourStaysWhole(string text, int fits, int inFirstLine)
    {
        var style = new TextStyle(40);
        float one = TextLayout.Of("猫", style).Width;
        Assert.Equal(one * inFirstLine, TextLayout.Of(text, style, one * fits + 1).Line(0).Width, 1);
    }

    [Fact]
    public void TagsStyleButDoNotShow()
    {
        var style = new TextStyle(40);
        Assert.Equal(TextLayout.Of("金币100", style).Width, TextLayout.Of("金币<color=#ff0000>100</color>", style).Width, 1);
        // Five characters show, as the first < opens no tag and stays in the text.
        Assert.Equal(5, TextLayout.Of("a<b<size=20>cd", style).Length);
        // The tag's size of 80 sets the height of the line, where 40 would give only 50.
        Assert.True(TextLayout.Of("<size=80>猫</size>", style).Height > 90);
    }

    [Fact]
    public void ATooLongTextShrinksAndATypedOneGrows()
    {
        var canvas = new SceneObject("canvas");
        canvas.Add<Canvas>();
        var text = new SceneObject("text", canvas).Add<Text>();
        text.Object.Rect!.SetSize(new Vector2(300, 60));
        text.Text = "一二三四五六七八九十";
        // Either the text was shrunk to one line within the width, or it was broken and fits the
        // height, with 1 to spare for rounding.
        Assert.True(text.Layout.Width <= 300 && text.LineCount == 1 || text.Layout.Height <= 61);
        text.VisibleCharacters = 1;
        int few = Ink();
        text.VisibleCharacters = 5;
        // Ink draws anew with five characters to be seen. One has to leave some ink, but at most
        // half as much.
        Assert.InRange(few, 1, Ink() / 2);
    }

    /// <summary>
    /// Draws the overlay and counts the pixels that are clearly covered, leaving out the faint
    /// edges of letters. The test's only text is all there is to count.
    /// </summary>
    private int Ink()
    {
        using var bitmap = world.Renderer.Capture(world.DrawOrder.Overlay, 540, 960);
        return bitmap.Pixels.Count(p => p.Alpha > 100);
    }
}
