using Engine;

/// <summary>A small bubble for a note at a certain spot.</summary>
public sealed class BubbleSmallTip : PoppingTip
{
    [PublicAPI]
    public void SetText(string textString, float destroyTime = -1)
    {
        Object.FindDeep("TextChild")!.Get<Text>()!.Text = textString;
        Live(destroyTime);
    }
}
