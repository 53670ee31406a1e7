using Engine;

namespace MatchBoard;

public sealed partial class PieceView
{
    /// <summary>Rises by two units and comes down again, for clips and developers.</summary>
    [PublicAPI]
    public void move(float delay) =>
        Object.MoveYTo(Object.LocalPosition.Y + 2, 1).After(delay).Ease(Ease.OutQuad).Loop(2, LoopMode.PingPong);
}
