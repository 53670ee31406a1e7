/*
 * Pins down small stateless helpers by fixed inputs and outputs: enum parsing, string replacement
 * and colour tags, bit streams, a base64 variant and grid path search. No test shares state with
 * another, so each stands alone and can change by itself. Expected values come from the helpers'
 * current behaviour, including fallbacks such as zero for unreadable enum text or null for a
 * missing path.
 */
using System.ComponentModel;
using QVFW;

namespace Game.Tests.Framework;

public class FrameworkHelperTests
{
    /// <summary>
    /// The gap between 1 and 5 leaves numbers such as 3 undefined, which the fallback test needs.
    /// </summary>
    private enum Language
    {
        None,
        zh_CN,
        [Description("English")]
        en_US = 5,
    }

    /// <summary>
    /// Unknown names, null and a case mismatch under case-sensitive reading give 0, but a number
    /// passes through even when no member has it, as 99 does.
    /// </summary>
    [Theory]
    [InlineData("zh_cn", false, 1)]
    [InlineData("ZH_CN", true, 0)]
    [InlineData("5", false, 5)]
    [InlineData("99", false, 99)]
    [InlineData("?", false, 0)]
    [InlineData(null, false, 0)]
    public void Enumerations_are_read_without_failures(string? text, bool caseSensitive, int expected) =>
        Assert.Equal(expected, (int)EnumHelper.StringParseEnum<Language>(text, caseSensitive));

    [Fact]
    public void Enumeration_values_have_descriptions()
    {
        Assert.Equal(Language.None, EnumHelper.IntParseEnum<Language>(3));
        Assert.Equal("English", EnumHelper.GetDescription(Language.en_US));
        Assert.Equal(Language.en_US, EnumHelper.GetValueByDescription<Language>("English"));
    }

    /// <summary>
    /// In the first row abb becomes ab, and the inserted a joins the next b to match again, leaving
    /// a. The search does not step back before the insertion, so MMapap keeps its newly formed Map.
    /// The last row must end although the replacement contains the flag.
    /// </summary>
    [Theory]
    [InlineData("abb", "ab", "a", "a")]
    [InlineData("MMapap", "Map", "", "Map")]
    [InlineData("1$2", "$", ",", "1,2")]
    [InlineData("aa", "a", "aa", "aaaa")]
    public void Replacing_looks_again_at_what_it_inserted(string text, string flag, string by, string expected) =>
        Assert.Equal(expected, StringTool.ReplaceString(text, flag, by));

    [Fact]
    public void Coloured_texts_type_out_one_character_at_a_time()
    {
        // Both letters inside the tag get their own complete pair of tags, so any prefix of the
        // list is well-formed text.
        Assert.Equal(["喵", "<color=red>小</color>", "<color=red>猫</color>", "!"], StringTool.GetColorString("喵<color=red>小猫</color>!"));
        Assert.Equal("喵小猫<", StringTool.StringRemoveTag("喵<color=red>小猫</color><"));
    }

    [Fact]
    public void Bits_are_read_and_written_from_the_top_of_each_byte()
    {
        var stream = new BitStream([0xB4, 0x0F]);
        byte[] buffer = [0];
        var read = new List<(int, byte)>();
        for (int i = 0; i < 3; i++)
        {
            // Cleared before each read so that leftover bits cannot pass for read ones.
            buffer[0] = 0;
            read.Add((stream.Read(buffer, 0, 6), buffer[0]));
        }

        // B4 0F is 10110100 00001111. Six bits give 101101, left-aligned as B4, the next six are
        // zero, and the last read finds just four, 1111, or F0.
        Assert.Equal([(6, 0xB4), (6, 0x00), (4, 0xF0)], read);

        var written = new BitStream(3);
        // Skips the top two bits of 2C (00101100) and writes 101100, which fills the first byte
        // from the top as B0.
        written.Write([0x2C], 2, 6);
        Assert.Equal([0xB0, 0, 0], written.Source);
        Assert.Equal(6, written.Position);
    }

    /// <summary>
    /// The rows cover the two letters that differ from standard base64: * stands for + and @ for /.
    /// </summary>
    [Theory]
    [InlineData("abc", "YWJj")]
    [InlineData("<<>>", "PDw*Pg==")]
    [InlineData("?>?", "Pz4@")]
    public void Texts_travel_in_a_base64_of_their_own(string text, string coded)
    {
        Assert.Equal(coded, Common.Radozu64Encode(text));
        Assert.Equal(text, Common.Radozu64Decode(coded));
        Assert.True(Common.IsBase64Formatted(coded));
        Assert.False(Common.IsBase64Formatted(coded[..3]));
        // Text that is not in the coded form comes back unchanged instead of failing.
        Assert.Equal("小猫", Common.Radozu64Decode("小猫"));
    }

    /// <summary>
    /// Paths run from the goal back to the start, which is left out, with x before y. Diagonal
    /// steps count as one and may pass between two blocked cells, as in the second row.
    /// </summary>
    [Theory]
    [InlineData("...|...|...", "22 11")]
    [InlineData(".#.|#..|...", "22 11")]
    [InlineData("...|###|...", null)]
    [InlineData(".#.|.#.|...", "22 12 01")]
    public void Paths_lead_around_blocked_cells(string rows, string? expected)
    {
        string[] lines = rows.Split('|');
        int[,] map = new int[3, 3];
        for (int i = 0; i < 9; i++)
        {
            // The map is indexed by column first, the text by row first.
            map[i % 3, i / 3] = lines[i / 3][i % 3] == '#' ? 1 : 0;
        }

        var path = new AStarNavigator(map, 3, 3, new route_pt(0, 0), new route_pt(2, 2)).getResult();
        Assert.Equal(expected, path == null ? null : string.Join(' ', path.Select(point => $"{point.X}{point.Y}")));
    }

    /// <summary>
    /// Length 0 means the start is the goal: the path is empty, not null.
    /// </summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(4999, true)]
    [InlineData(5001, false)]
    public void A_path_is_given_up_after_5000_cells(int length, bool isFound)
    {
        var path = new AStarNavigator(new int[6000, 1], 6000, 1, new route_pt(0, 0), new route_pt(length, 0)).getResult();
        Assert.Equal(isFound ? length : null, path?.Length);
    }
}
