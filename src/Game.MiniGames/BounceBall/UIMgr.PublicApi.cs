/*
 * Shows the ball count, moves its label to a world x converted to pixels, and shows or hides the
 * back button.
 */
using Engine;

namespace BounceBallScene;

public sealed partial class UIMgr
{
    [PublicAPI]
    public void UpdataQiuCount(int count) => qiuCount.Text = $"x{count}";

    [PublicAPI]
    public void UpdataQiuPosition(float x) =>
        qiuCount.Object.LocalPosition = qiuCount.Object.LocalPosition with { X = x * World.PixelsPerUnit };

    [PublicAPI]
    public void ShowBackBall(bool show) => backBtn.ActiveSelf = show;
}
