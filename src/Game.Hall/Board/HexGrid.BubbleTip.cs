using Engine;

/// <summary>The bubble in which the board says something.</summary>
public sealed partial class HexGrid
{
    private const string TipTag = "BubbleTip", TipCanvas = "GameCanvas2";

    /// <summary>Shows a text in a bubble. Only one bubble is shown at a time.</summary>
    /// <param name="destroyTime">The seconds until the bubble disappears.</param>
    public void ShowBubbleTip(string text, float destroyTime)
    {
        if (IsPlain || BubbleTipPrefab == null || World.Find(TipCanvas) is not { } canvas)
            return;

        foreach (var shown in World.FindAll<BubbleTip>().Where(tip => tip.Object.Tag == TipTag).ToList())
            shown.Object.DestroyNow();

        GameUtility.SetAllChildLayer(canvas, "Layer2");
        var made = BubbleTipPrefab.Make(canvas);
        made.Position = default;
        made.Get<BubbleTip>()?.SetText(text, destroyTime);
    }
}
