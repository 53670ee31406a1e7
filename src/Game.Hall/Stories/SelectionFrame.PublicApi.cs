/*
 * Puts the answer frame at its hidden position without a slide.
 */
using Dialog3D;

internal sealed partial class SelectionFrame
{
    [PublicAPI]
    public void MoveReset()
    {
        frame.Position = markers.Hidden.Position;
        Receiver.MoveAnimationUpdata(markers.Down.Rect!.Bottom());
    }
}
