using Engine;

public sealed partial class RequreTagMgr
{
    /// <param name="delay">The real time at which the tag is to light up.</param>
    [PublicAPI]
    public void playadd(int id, float delay) => playtime[id] = delay;

    /// <summary>Removes a tag, unless it is the last.</summary>
    [PublicAPI]
    public void SetZeroAnimation(int index)
    {
        if (needIdx.Count == 1 || ActiveCount == 1 || !needIdx.Remove(index))
            return;

        QVFW.Log.Info($"~~~~~~~~~~~~~~~~SetZeroAnimation~~~~~~~~~~{index}");
        var tag = needsUI[index];
        tag.ScaleTo(1.3f, 0.5f).After(1).Ease(Ease.InOutSine);
        tag.Need<WorldText>("text").FadeTo(0, 0.3f).After(1.2f);
        tag.Need<Sprite>("img").FadeTo(0, 0.4f).After(1.2f);
        tag.Need<Sprite>("标签").FadeTo(0, 0.3f).After(1.2f).Then(() =>
        {
            tag.ActiveSelf = false;
            Adjust(true);
        });
    }
}
