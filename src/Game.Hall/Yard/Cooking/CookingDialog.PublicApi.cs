using Engine;

namespace Review;

public sealed partial class CookingDialog
{
    /// <summary>Moves the notice about missing materials up and down.</summary>
    [PublicAPI]
    public void SetAnimation() =>
        Object.Need("UI/toastImg").MoveYTo(10, 0.5f).Relative().Ease(Ease.OutQuad).Loop(-1, LoopMode.PingPong);
}
