using Engine;

/// <summary>
/// The bar at the foot of the screen while the player aims an item. It says what the item does, and has a button to cancel.
/// </summary>
public sealed class BottomCancelBar : Component, INeedsRect
{
    private const float RoomOfButton = 70;

    /// <summary>
    /// Sets the buttons. Only items that add steps or fill the cat's power have an OK button; the others are used by a tap on the board.
    /// </summary>
    public void InitBar(PropertyEnum prop, Action? okAction, Action? cancelAction)
    {
        var ok = Object.Find("OKButton");
        ok?.Get<Button>().AddClickMethod(() => okAction?.Invoke());
        Object.Find("CloseButton")?.Get<Button>().AddClickMethod(() => cancelAction?.Invoke(), system: false, SoundAudioEnum.ReturnSound);
        if (prop is PropertyEnum.AddStep or PropertyEnum.FullPower)
            return;

        ok?.ActiveSelf = false;
        if (Object.Find("Text")?.Rect is { } text)
            text.Offset += new System.Numerics.Vector2(RoomOfButton, 0);
    }

    /// <param name="text">One line, or two with a "-" between them.</param>
    public void UpdateCancelBar(Picture? sprite, string text)
    {
        if (sprite != null)
            Object.Find("Image")?.Get<Image>()?.Picture = sprite;

        var first = Object.Find("Text/Text1");
        var second = Object.Find("Text/Text2");
        switch (text.Split('-'))
        {
            case [var whole]:
                first?.ActiveSelf = false;
                second?.Get<Text>()?.Text = whole;
                break;
            case [var upper, var lower]:
                first?.ActiveSelf = true;
                first?.Get<Text>()?.Text = upper;
                second?.Get<Text>()?.Text = lower;
                break;
        }
    }
}
