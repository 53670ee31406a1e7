using System.Numerics;

namespace Engine;

/// <summary>What an input field takes of what is typed or pasted.</summary>
public enum InputKind { Any, Digits, Number, LettersAndDigits, Password }

/// <summary>
/// A text that the player types, also through an input method. The child "Text" shows it, "Placeholder" stands there while it
/// is empty; "Viewport", when there is one, clips what is too long.
/// </summary>
public class InputField : Control
{
    private readonly TextEditor editor = new();
    private Text? label;
    private InputMarks? marks;
    private string composition = "";
    private int compositionCaret;
    private string usualSource = "";

    /// <summary>What is typed so far, without what is still being composed.</summary>
    public string Text
    {
        get => editor.Text;
        set
        {
            if (editor.Text == (value ?? ""))
                return;

            editor.Set(value ?? "");
            if (Object == null)
                return;

            Show();
            Changed.Call(editor.Text);
        }
    }

    public InputKind Kind { get; set; }

    /// <summary>The most characters that it takes; 0 sets no limit.</summary>
    public int Limit { get; set; }

    public bool MultiLine { get; set; }

    /// <summary>Whether it has the keyboard as soon as it is shown. For dialogs with one field.</summary>
    public bool TakesKeyboard { get; set; }

    /// <summary>The picture while it has the keyboard.</summary>
    public string ActiveSource { get; set; } = "";

    public Signal<string> Changed { get; } = new();

    /// <summary>The player pressed Enter in a field of one line.</summary>
    public Signal<string> Submitted { get; } = new();

    /// <summary>The field lost the keyboard.</summary>
    public Signal<string> Ended { get; } = new();

    public bool HasFocus { get; private set; }

    public bool IsComposing => composition.Length > 0;

    public TextEditor Editor => editor;

    public override PointerKinds Wants =>
        PointerKinds.Down | PointerKinds.Click | PointerKinds.DragBegin | PointerKinds.Drag | PointerKinds.Select | PointerKinds.Deselect;

    private bool MayType => HasFocus && Answers;

    /// <summary>Gives it the keyboard.</summary>
    public void Focus() => World.Pointer.Select(Object);

    /// <summary>Gives it the keyboard for another text: what stands in the field is a proposal, which typing replaces.</summary>
    public void TakeKeyboard() =>

        // The tap that led here is still being handled, and would take the keyboard away again.
        After(0, () =>
        {
            Focus();
            editor.SelectAll();
            Show();
        });

    public override void Handle(PointerEvent happening)
    {
        switch (happening.Kind)
        {
            case PointerKinds.Select:
                SetFocus(Answers);
                break;
            case PointerKinds.Deselect:
                SetFocus(false);
                break;
            case PointerKinds.Down when MayType:
                PointAt(happening, select: false);
                break;
            case PointerKinds.Drag when MayType:
                PointAt(happening, select: true);
                break;
            case PointerKinds.Click when MayType && happening.Clicks > 1:
                editor.SelectAll();
                Show();
                break;
        }
    }

    /// <summary>What of typed or pasted text is taken; kinds of fields with rules of their own override it.</summary>
    protected virtual string Admit(string input) => input;

    protected override void Enabled()
    {
        base.Enabled();
        FindParts();
        Show();

        if (TakesKeyboard)
            TakeKeyboard();
    }

    protected override void Disabled()
    {
        if (HasFocus)
            World.Pointer.Select(null);
    }

    protected override void Tick()
    {
        if (!MayType)
            return;

        var events = World.Input.Events;
        for (int i = 0; i < events.Count && HasFocus; i++)
        {
            switch (events[i])
            {
                case InputEvent.Text(var typed):
                    Type(typed);
                    break;
                case InputEvent.Composition(var value, var caret):
                    Compose(value, caret);
                    break;
                case InputEvent.KeyDown key when !IsComposing:
                    Press(key);
                    break;
            }
        }
    }

    private void SetFocus(bool focused)
    {
        if (HasFocus == focused)
            return;

        HasFocus = focused;
        composition = "";

        if (ActiveSource.Length > 0 && Get<Image>() is { } image)
        {
            if (focused)
                usualSource = image.Source;

            image.Source = focused ? ActiveSource : usualSource;
        }

        if (focused)
            editor.MoveTo(editor.Text.Length, select: false);
        else
            World.Input.Typing = null;

        Show();
        if (!focused)
            Ended.Call(editor.Text);
    }

    private void Compose(string value, int caret)
    {
        if (value.Length > 0 && !IsComposing)
            editor.Insert("");

        composition = value;
        compositionCaret = Math.Clamp(caret, 0, value.Length);
        Show();
    }

    /// <summary>
    /// Looks at each character by itself: an input method hands over a whole phrase, often with a comma that the field refuses.
    /// </summary>
    private void Type(string input)
    {
        composition = "";
        string before = editor.Text;
        foreach (var character in input.EnumerateRunes())
            Take(character.ToString());

        Tell(before);
    }

    private void Paste(string input)
    {
        string before = editor.Text;

        // In a field of one line, the words of several lines must not run into each other.
        Take(MultiLine ? input : input.Trim('\n').Replace('\n', ' '));
        Tell(before);
    }

    private void Take(string input)
    {
        string text = editor.Text;
        int kept = TextEditor.CharactersBefore(text, text.Length)
            - TextEditor.CharactersBefore(editor.Selected, editor.Selected.Length);
        int room = Limit > 0 ? Limit - kept : int.MaxValue;
        string taken = TextEditor.First(Admit(OfKind(input)), Math.Max(0, room));
        if (taken.Length > 0)
            editor.Insert(taken);
    }

    private string OfKind(string input) => string.Concat(input.Where(c => Kind switch
    {
        InputKind.Digits => char.IsAsciiDigit(c),
        InputKind.Number => char.IsAsciiDigit(c) || c is '-' or '.',
        InputKind.LettersAndDigits => char.IsAsciiLetterOrDigit(c),
        _ => c >= ' ' && c != 0x7f || c == '\n' && MultiLine,
    }));

    private void Press(InputEvent.KeyDown pressed)
    {
        var key = pressed.Key;
        bool select = pressed.Shift;
        string before = editor.Text;
        switch (key)
        {
            case Key.Left:
                editor.Step(forward: false, select);
                break;
            case Key.Right:
                editor.Step(forward: true, select);
                break;
            case Key.Up when MultiLine:
                StepLine(-1, select);
                break;
            case Key.Down when MultiLine:
                StepLine(1, select);
                break;
            case Key.Home:
                editor.MoveTo(0, select);
                break;
            case Key.End:
                editor.MoveTo(editor.Text.Length, select);
                break;
            case Key.Backspace:
                editor.Delete(before: true);
                break;
            case Key.Delete:
                editor.Delete(before: false);
                break;
            case Key.Enter when MultiLine:
                Type("\n");
                return;
            case Key.Enter when pressed.IsRepeat:
                return;
            case Key.Enter:
                // First, so that whoever hears of it can give the keyboard back.
                World.Pointer.Select(null);
                Submitted.Call(editor.Text);
                return;
            case Key.A or Key.C or Key.X or Key.V when pressed.Control:
                Command(key);
                return;
            default:
                return;
        }

        Tell(before);
    }

    private void Command(Key key)
    {
        var clipboard = World.Platform.Clipboard;
        string before = editor.Text;
        if (key is Key.C or Key.X && editor.Start != editor.End && Kind != InputKind.Password)
            clipboard.Text = editor.Selected;
        if (key == Key.A)
            editor.SelectAll();
        if (key == Key.X)
            editor.Insert("");

        if (key == Key.V)
            Paste(clipboard.Text.Replace("\r", ""));
        else
            Tell(before);
    }

    private void Tell(string before)
    {
        Show();
        if (editor.Text != before)
            Changed.Call(editor.Text);
    }

    private void StepLine(int lines, bool select)
    {
        var at = label!.BoxOf(TextEditor.CharactersBefore(editor.Text, editor.Caret));
        editor.MoveTo(PlaceAt(new Vector2(at.Left, at.MidY + lines * at.Height)), select);
    }

    private void PointAt(PointerEvent happening, bool select)
    {
        if (IsComposing)
            return;

        var at = happening.On(label!.Object);
        editor.MoveTo(PlaceAt(new Vector2(at.X, -at.Y)), select);
        Show();
    }

    /// <summary>The gap between characters that is nearest to a point of the text.</summary>
    private int PlaceAt(Vector2 point)
    {
        int best = 0;
        float least = float.PositiveInfinity;
        for (int i = 0; i <= label!.Length; i++)
        {
            var box = label.BoxOf(i);
            float away = MathF.Abs(box.Left - point.X) + 100 * MathF.Max(0, MathF.Abs(box.MidY - point.Y) - box.Height / 2);
            if (away < least)
            {
                best = i;
                least = away;
            }
        }

        return TextEditor.PlaceOf(editor.Text, best);
    }

    private void FindParts()
    {
        if (label.Alive() != null)
            return;

        label = Object.FindDeep("Text")?.Get<Text>() ?? MakeLabel();
        label.Rich = false;
        label.Wrap = MultiLine;
        label.Shrink = 1;
        if (MultiLine && label.Align == TextAlign.Left)
            label.Align = TextAlign.TopLeft;

        marks = label.Object.GetOrAdd<InputMarks>();
    }

    private Text MakeLabel()
    {
        var made = new SceneObject("Text", Object);
        made.MakeRect().Stretch(16, 8, 16, 8);
        var text = made.Add<Text>();
        text.Align = TextAlign.Left;
        return text;
    }

    private void Show()
    {
        if (label == null || marks == null)
            return;

        string text = editor.Text;
        int start = editor.Start;
        string shown = IsComposing ? text.Insert(editor.Caret, composition) : text;
        label.Text = Kind == InputKind.Password ? new string('●', TextEditor.CharactersBefore(shown, shown.Length)) : shown;
        if (Object.FindDeep("Placeholder") is { } placeholder)
            placeholder.ActiveSelf = shown.Length == 0;

        int caret = editor.Caret + (IsComposing ? compositionCaret : 0);
        marks.Caret = HasFocus ? TextEditor.CharactersBefore(shown, caret) : -1;
        marks.Selection = HasFocus && !IsComposing
            ? (TextEditor.CharactersBefore(text, start), TextEditor.CharactersBefore(text, editor.End))
            : default;
        marks.Composition = IsComposing
            ? (TextEditor.CharactersBefore(shown, editor.Caret), TextEditor.CharactersBefore(shown, editor.Caret + composition.Length))
            : default;
        marks.ShownSince = World.Time.Real;
        KeepCaretInSight();
    }

    private void KeepCaretInSight()
    {
        var scroll = label!.Scroll;
        label.Scroll = default;
        if (!HasFocus)
            return;

        var box = label.BoxOf(marks!.Caret);
        var area = label.Bounds;

        // The text moves left and up by as much as the caret would stand outside.
        if (MultiLine)
            scroll.Y = -Between(-scroll.Y, box.Bottom - area.Bottom, box.Top - area.Top);
        else
            scroll.X = -Between(-scroll.X, box.Left + 6 - area.Right, box.Left - area.Left);

        label.Scroll = scroll;
        box.Offset(scroll.X, scroll.Y);
        var camera = Object.GetAbove<Canvas>()?.Camera.Alive() ?? World.DrawOrder.Overlay;
        var (low, high) = (Seen(box.Left, box.Bottom), Seen(box.Left + 4, box.Top));
        World.Input.Typing = (this, low, high);

        static float Between(float x, float low, float high) => MathF.Max(0, MathF.Max(low, MathF.Min(x, high)));

        Vector2 Seen(float x, float y)
        {
            var at = camera.WorldToScreen(label.Object.ToWorld(new Vector3(x, -y, 0)));
            return new Vector2(at.X, at.Y);
        }
    }
}
