public sealed partial class ButtonEvent
{
    [PublicAPI]
    public void OnPressDown(Action callback) => pressDown = callback;

    [PublicAPI]
    public void OnDoubleClick(Action callback) => doubleClick = callback;

    [PublicAPI]
    public void OnPressUp(Action callback) => pressUp = callback;
}
