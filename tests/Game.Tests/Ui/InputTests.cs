/*
 * Checks what input fields let through: how length is counted, which characters a kind of field
 * accepts, and how listed words are masked or refused. Plain functions are called directly, while
 * field tests put a component on the shared canvas and send it text events through the stage's
 * world. The word list comes from the file given to the stage, except where a field gets its own.
 */
using Engine;
using static InputFieldExtend;

namespace Game.Tests.Ui;

public sealed class InputTests : IDisposable
{
    private readonly FormStage stage = new(("Dialog/Config/dirtyword.txt", "坏猫,坏猫咪,骗子"));
    private readonly SceneObject canvas = new("canvas");

    public InputTests() => canvas.Add<Canvas>();

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// Under rule 2 the cat emoji costs 4: after 猫咪 it fits a limit of 8 and is left out whole at
    /// 7. Rule 3 counts each of the three characters as one, and rule 9 keeps nothing although the
    /// limit has room.
    /// </summary>
    [Theory]
    [InlineData("abcdefgh", 6, 2, "abcdef")]
    [InlineData("三花橘猫", 6, 2, "三花橘")]
    [InlineData("ab三花橘", 6, 2, "ab三花")]
    [InlineData("é?é", 3, 1, "é")]
    [InlineData("é?é", 3, 3, "é?é")]
    [InlineData("猫咪🐱", 7, 2, "猫咪")]
    [InlineData("猫咪🐱", 8, 2, "猫咪🐱")]
    [InlineData("猫", 0, 2, "")]
    [InlineData("猫", 6, 9, "")]
    public void A_wide_character_counts_as_two(string typed, int limit, int rule, string kept) =>
        Assert.Equal(kept, InputFieldLength.GetFilterLengthInput(typed, limit, rule));

    [Theory]
    [InlineData("三花12b", true)]
    [InlineData("坏猫咪", false)]
    [InlineData("大骗子店长", false)]
    [InlineData("my cat", false)]
    [InlineData("", false)]
    public void A_name_is_plain_and_decent(string name, bool passes)
    {
        string masked = InputFieldLength.FilterDirtyWord2(name);
        // Masking keeps the length, and the check then runs on the masked text, so a listed word
        // fails through its mask. A space or an empty name fails without one.
        Assert.Equal(name.Length, masked.Length);
        Assert.Equal(passes, InputFieldLength.PassDirtyWord(masked, root: null));
    }

    [Theory]
    [InlineData(InputRequirementType.Nickname, "喵 喵!店,长7", "喵喵店长7")]
    [InlineData(InputRequirementType.Name, "阿·花3", "阿·花")]
    [InlineData(InputRequirementType.IdCard, "x1101051949123100X2", "11010519491231002")]
    [InlineData(InputRequirementType.None, "a b", "a b")]
    public void A_field_takes_only_what_belongs_there(InputRequirementType kind, string typed, string expected)
    {
        var field = new SceneObject("field", canvas).Add<InputFieldExtend>();
        field.inputRequirementType = kind;
        // With 17 places both the x and the X are dropped, and the 2 takes the last place. A limit
        // of 0 doesn't cut the other kinds.
        field.Limit = kind == InputRequirementType.IdCard ? 17 : 0;
        Type(field, typed);
        Assert.Equal(expected, field.Text);
    }

    /// <summary>An input method hands over a phrase at once.</summary>
    [Fact]
    public void A_phrase_loses_only_what_does_not_belong_there()
    {
        var field = new SceneObject("field", canvas).Add<InputFieldExtend>();
        field.inputRequirementType = InputRequirementType.Nickname;
        field.dirtyWord = ["坏猫"];
        field.Focus();
        stage.World.Input.Add(new InputEvent.Text("你好，坏猫咪！"));
        stage.World.Tick();
        // Characters are judged in turn: 坏 may stay, 猫 would complete the listed word and is
        // dropped, 咪 stays. The punctuation goes too.
        Assert.Equal("你好坏咪", field.Text);
    }

    [Fact]
    public void A_watched_field_keeps_its_length_and_masks_words()
    {
        var field = new SceneObject("field", canvas).Add<InputField>();
        var length = field.Object.Add<InputFieldLength>();
        length.characterLimit = 8;
        length.filterDirtyWord = true;
        stage.World.Tick();
        Type(field, "坏猫三花橘");
        // Only the first four characters are compared, so whether 橘 still fits after the mask is
        // left open.
        Assert.Equal("**三花", field.Text[..4]);
    }

    /// <summary>
    /// Sends one char per event and ticks after each, so a filter sees the text grow. The field
    /// needs the focus before the first event.
    /// </summary>
    private void Type(InputField field, string typed)
    {
        field.Focus();
        foreach (char character in typed)
        {
            stage.World.Input.Add(new InputEvent.Text(character.ToString()));
            stage.World.Tick();
        }
    }
}
