/*
 * Checks InputField from the keyboard, the mouse and the clipboard. Events are put into the input
 * queue of a Stage's world, where a tick or a tap hands them on to the field that has the focus.
 * Tests then compare the text, the selection and what listeners were told. Several put many events
 * in the queue before any tick, because their order has to hold even when they arrive together.
 * The field made in the constructor is new for each test.
 */
namespace Engine.Tests;

public class InputFieldTests : IDisposable
{
    private readonly Stage stage = new();
    private readonly InputField field;

    public InputFieldTests()
    {
        field = stage.Box("name", 0, 0, 400, 80).Add<InputField>();
        stage.World.Tick();
    }

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// Queues all events first and ticks once, so they are taken within the same tick.
    /// </summary>
    private void Type(params InputEvent[] events)
    {
        foreach (var happening in events)
            stage.World.Input.Add(happening);

        stage.World.Tick();
    }

    // All in one tick, as from a quick hand.
    private void Press(params Key[] keys) =>
        Type([.. keys.Select(k => new InputEvent.KeyDown(k)), .. keys.Select(k => new InputEvent.KeyUp(k))]);

    [Fact]
    public void ComposedTextCountsOnlyWhenItIsFinished()
    {
        var told = new List<string>();
        field.Changed.Add(told.Add);
        field.Limit = 3;
        var hint = stage.Box("Placeholder", 0, 0, 400, 80, field.Object);
        // Nothing has the focus yet, so this text must go nowhere.
        Type(new InputEvent.Text("没有焦点"));
        stage.Tap(100, 40);
        Assert.True(hint.Active);
        // Text still being composed shows in the label and hides the placeholder, but is neither
        // in Text nor told to listeners.
        Type(new InputEvent.Composition("mao", 3));
        Assert.False(hint.Active);
        Assert.Equal("", field.Text);
        Assert.Equal("mao", field.Object.Find("Text")!.Get<Text>()!.Text);
        // During a composition this key belongs to the composed text and takes nothing from the
        // field.
        Press(Key.Backspace);
        Type(new InputEvent.Composition("", 0), new InputEvent.Text("猫"));
        // One cat is there and the limit is 3, so the second 咪 is cut. The emoji counts as one
        // character although it takes two chars in a string.
        Type(new InputEvent.Text("😺咪咪"));
        Assert.Equal("猫😺咪", field.Text);
        // The caret goes in front of 咪, and Backspace takes the emoji as a whole. Half of it would
        // leave a broken string.
        Press(Key.Left);
        Press(Key.Backspace);
        Assert.Equal(["猫", "猫😺咪", "猫咪"], told);
        stage.Tap(900, 900);
        Assert.False(field.HasFocus);
        // With the focus gone the input no longer has anyone to type for.
        Assert.Null(stage.World.Input.Typing);
    }

    /// <summary>After a slow picture all of this comes at once.</summary>
    [Fact]
    public void WhatWasTypedBeforeATapElsewhereStaysInItsField()
    {
        var next = stage.Box("number", 0, 200, 400, 80).Add<InputField>();
        field.Focus();
        var input = stage.World.Input;
        // The queue holds text, a tap on the second field, text, and a tap beside both, and time
        // passes only afterwards. If taps moved the focus before or after all of the text, the
        // digits or the characters would end up in the wrong field or be lost.
        input.Add(new InputEvent.Text("橘"));
        input.Add(new InputEvent.Text("子"));
        input.Press(100, 240);
        input.Release(100, 240);
        input.Add(new InputEvent.Text("12"));
        input.Press(900, 900);
        input.Release(900, 900);
        stage.World.Advance(0.1);
        Assert.Equal("橘子", field.Text);
        Assert.Equal("12", next.Text);
    }

    /// <summary>A slow game runs few ticks for a picture, and keys that took one each would come pictures later.</summary>
    [Fact]
    public void AllThatWasTypedDuringASlowPictureIsTakenInOneTick()
    {
        field.Focus();
        stage.World.Tick();

        // Makes 18 events, three for each digit, in the order down, text, up.
        foreach (char digit in "110105")
        {
            stage.World.Input.Add(new InputEvent.KeyDown(Key.Other));
            stage.World.Input.Add(new InputEvent.Text(digit.ToString()));
            stage.World.Input.Add(new InputEvent.KeyUp(Key.Other));
        }

        stage.World.Tick();
        Assert.Equal("110105", field.Text);
    }

    [Fact]
    public void AFieldThatATapHasOpenedCanHaveTheKeyboardAtOnceAndItsProposalIsReplaced()
    {
        field.Text = "猫咪";
        field.Object.ActiveSelf = false;
        field.TakesKeyboard = true;
        var opener = stage.Box("open", 0, 500, 200, 80).Add<Button>();
        // The field is never tapped itself: it appears through the button and takes the focus
        // because of TakesKeyboard. The typed text replaces 猫咪 instead of following it.
        opener.Clicked.Add(() => field.Object.ActiveSelf = true);
        stage.Tap(100, 540);
        stage.World.Tick();
        Type(new InputEvent.Text("橘子"));
        Assert.Equal("橘子", field.Text);
    }

    /// <summary>A chat gives back what it couldn't send.</summary>
    [Fact]
    public void TypingGoesOnBehindATextThatTheFieldWasGiven()
    {
        field.Focus();
        Type(new InputEvent.Text("大家好"));
        // Emptying the field puts the caret at 0. Once the text is back, the caret has to stand
        // behind it again, or 呀 would come first.
        field.Text = "";
        field.Text = "大家好";
        Type(new InputEvent.Text("呀"));
        Assert.Equal("大家好呀", field.Text);
        // Here the player has moved the caret to the start, and a new text of the same length
        // leaves it there.
        Press(Key.Home);
        field.Text = "**好呀";
        Type(new InputEvent.Text("嗨"));
        Assert.Equal("嗨**好呀", field.Text);
    }

    [Fact]
    public void TypedAndPastedTextIsFiltered()
    {
        field.Kind = InputKind.Digits;
        field.Focus();
        // The letter is dropped and the digits around it stay. The paste below loses its line
        // break and its minus in the same way, which makes 1234.
        Type(new InputEvent.Text("1a2"));
        stage.World.Platform.Clipboard.Text = "3\r\n-4";
        Press(Key.Control, Key.V);
        Assert.Equal("1234", field.Text);
        // Press sends all keys down before any goes up, so Shift is held for both steps to the
        // left and 34 is selected.
        Press(Key.Shift, Key.Left, Key.Left);
        Press(Key.Control, Key.X);
        Assert.Equal("12", field.Text);
        Assert.Equal("34", stage.World.Platform.Clipboard.Text);
        // With everything selected, the next text replaces it.
        Press(Key.Control, Key.A);
        Type(new InputEvent.Text("5"));
        Assert.Equal("5", field.Text);
    }

    /// <summary>
    /// In a single line the break between the words becomes a blank and the one at the end is
    /// dropped. With several lines each \r\n becomes \n, also the last.
    /// </summary>
    [Theory]
    [InlineData(false, "see you soon")]
    [InlineData(true, "see you\nsoon\n")]
    public void PastedLinesStayApart(bool multiLine, string expected)
    {
        field.MultiLine = multiLine;
        field.Focus();
        stage.World.Platform.Clipboard.Text = "see you\r\nsoon\r\n";
        Press(Key.Control, Key.V);
        Assert.Equal(expected, field.Text);
    }

    [Fact]
    public void TheMouseSelectsAndEnterSubmits()
    {
        string submitted = "";
        field.Submitted.Add(text => submitted = text);
        field.Text = "一二三四五";
        var label = field.Object.Find("Text")!.Get<Text>()!;

        // Takes the left edge of a character within the label and adds the label's place, scaled
        // and shifted into the coordinates that the stage drags in.
        float At(int character) => label.BoxOf(character).Left + label.Object.Position.X * 100 + 540;

        // Three pixels past the left edge are still in the near half of a character, so the caret
        // falls in front of it. From 1 to 3 this selects the characters 1 and 2.
        stage.Drag(new(At(1) + 3, 40), new(At(3) + 3, 40));
        Assert.Equal("二三", field.Editor.Selected);
        Type(new InputEvent.Text("猫"));
        Press(Key.Enter);
        Assert.Equal("一猫四五", submitted);
        Assert.False(field.HasFocus);

        // One listener gives the focus straight back, as a chat does to go on typing. The Enter
        // still held down then repeats into the focused field and must not submit a second time.
        int submissions = 0;
        field.Submitted.Add(_ => submissions++);
        field.Submitted.Add(_ => field.Focus());
        field.Focus();
        Press(Key.Enter);
        Type(new InputEvent.KeyDown(Key.Enter, IsRepeat: true));
        Assert.True(field.HasFocus);
        Assert.Equal(1, submissions);
    }

    /// <summary>The start of such a text stands far outside of the screen.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheEndOfALongTextShowsWhileItIsTyped(bool multiLine)
    {
        var words = stage.Box("words", 100, 1700, 400, 80).Add<InputField>();
        words.MultiLine = multiLine;
        words.Focus();
        for (int i = 0; i < 60; i++)
            Type(new InputEvent.Text(multiLine ? "猫\n" : "猫咪"));

        // Has no line break, so the last line isn't empty and there is ink to find at the end.
        Type(new InputEvent.Text("猫猫猫"));
        using var renderer = new Renderer(stage.World);
        using var picture = renderer.Capture(stage.World.DrawOrder.Overlay, 1080, 1920);
        var ink = words.Object.Find("Text")!.Get<Text>()!.Tint;
        // The text's own colour is in the picture only if some of its letters are drawn inside of
        // the field, so the end has been scrolled into view.
        Assert.Contains(ink, picture.Pixels);
        Press(Key.Home);
        // Going to the start has to scroll all the way back.
        Assert.Equal(default, words.Object.Find("Text")!.Get<Text>()!.Scroll);
    }
}
