using System.Collections;
using Engine;

namespace QVFW;

/// <summary>Shows a text the way somebody speaks: letter by letter, with an arrow once all is said.</summary>
public abstract partial class TypewriterText<T> : Component where T : TextVisual
{
    private const float LetterTime = 0.05f;

    private SceneObject? arrow;
    private T guideText = null!;

    public void ClearText()
    {
        guideText.Text = "";
        ShowArrow(false);
    }

    public void ShowTextAsync(string text, bool showArrow, float delayTime)
    {
        StopRoutines();
        ClearText();

        if (Object.Active)
            Run(Type(Common.GetColorString(text), showArrow, delayTime));
    }

    protected override void Created()
    {
        arrow = Object.FindDeep("Arrow");
        guideText = Get<T>()!;
        ClearText();
    }

    /// <summary>What comes after so many letters, besides the next one.</summary>
    protected virtual string BreakAfter(int letters) => "";

    private IEnumerator Type(List<string> letters, bool showArrow, float delay)
    {
        yield return Wait.Seconds(delay);

        // The whole text finds its lines first, so that no word jumps while it is typed.
        guideText.VisibleCharacters = 0;
        guideText.Text = string.Concat(letters.Select((letter, i) => letter + BreakAfter(i + 1)));
        for (int i = 1; i <= letters.Count; i++)
        {
            guideText.VisibleCharacters += 1 + BreakAfter(i).Length;
            yield return Wait.Seconds(LetterTime);
        }

        guideText.VisibleCharacters = int.MaxValue;
        ShowArrow(showArrow);
    }

    private void ShowArrow(bool show) => arrow?.ActiveSelf = show;
}

/// <summary>Types a text that stands in the world, in lines of equal length.</summary>
public sealed partial class GuideTextMesh : TypewriterText<WorldText>
{
    /// <summary>Letters in a line; 0 never breaks it.</summary>
    public int lineTextLimit { get; set; } = 17;

    protected override string BreakAfter(int letters) => lineTextLimit != 0 && letters % lineTextLimit == 0 ? "\n" : "";
}
