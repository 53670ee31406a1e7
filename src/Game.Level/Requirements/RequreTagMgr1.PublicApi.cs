/*
 * Moves the row of tags to local x 0 with a bounce.
 */
using Engine;

public sealed partial class RequreTagMgr1
{
    [PublicAPI]
    public void PlayMove() => requre.MoveXTo(0, 0.8f).After(0.1f).Ease(Ease.OutBounce);
}
