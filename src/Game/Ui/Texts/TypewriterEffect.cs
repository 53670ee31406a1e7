using System.Collections;
using Engine;

/// <summary>Types a text letter by letter into the text of its object.</summary>
public class TypewriterEffect : Component
{
    private string word = "";
    private string whole = "";
    private CallTypeWritterEnd? typed;
    private Routine? typing;

    public delegate void CallTypeWritterEnd();

    /// <summary>Seconds between two letters.</summary>
    public float letterPause { get; set; } = 0.05f;

    public bool IsTyping => word != whole;

    protected Text Label => Get<Text>()!;

    public void TypeText(string content)
    {
        typing?.Stop();
        word = "";
        whole = content;
        typing = Run(Type());
    }

    /// <summary>Shows a text at once.</summary>
    public void SetText(string content) => Label.Text = content;

    /// <summary>Shows the rest at once, as the player doesn't want to wait.</summary>
    public void TypeEnd()
    {
        word = whole;
        SetText(whole);
    }

    public void SetOnOnTypeWritterEnd(CallTypeWritterEnd callback) => typed = callback;

    protected override void Started() => Begin(Label.Text);

    protected void Begin(string content)
    {
        // Whoever already asked for a text before the first tick wants that one.
        if (content.Length == 0 || typing != null)
            return;

        SetText("");
        TypeText(content);
    }

    private IEnumerator Type()
    {
        while (IsTyping)
        {
            word = whole[..(word.Length + 1)];
            SetText(word);
            yield return Wait.Seconds(letterPause);
        }

        SetText(whole);
        typed?.Invoke();
    }
}
