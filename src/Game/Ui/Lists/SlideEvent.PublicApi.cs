using Engine;

public sealed partial class SlideEvent
{
    [PublicAPI]
    public void OnPressDragBegin(Action callback) => begin = callback;

    [PublicAPI]
    public void OnPressDragEnd(Action callback) => end = callback;

    [PublicAPI]
    public void OnPressDrag(Action callback) => drag = callback;
}
