/*
 * Pull moves panel, arrow and backdrop together and is reached from both buttons. IsOut holds the
 * target side, not the finished movement, so a tap during a slide reverses it.
 */
using System.Numerics;
using Engine;

namespace ZodiziHouseScene;

/// <summary>The panel with the rarer buttons of the house. Its arrow pulls it in from the edge, a tap beside it pushes it back.</summary>
internal sealed class PulledPanel
{
    private const float BackdropAlpha = 0.8f;
    private const float Turning = 0.3f, Sliding = 0.7f;

    private readonly SceneObject panel;
    private readonly Image backdrop;
    /// <summary>
    /// Read once in the constructor, so the frame must arrive with its panel pushed in.
    /// </summary>
    private readonly float pushedInX;

    public PulledPanel(SceneObject frame)
    {
        panel = frame.Need("panel");
        backdrop = frame.Need<Image>("bg_black");
        pushedInX = panel.LocalPosition.X;
        panel.Need<Button>("btn_arrow").AddClickMethod(() => Pull(!IsOut));
        frame.Need<Button>("bg_black").AddClickMethod(() =>
        {
            if (IsOut)
                Pull(false);
        });
    }

    public bool IsOut { get; private set; }

    public void Pull(bool isOut)
    {
        IsOut = isOut;
        var ease = isOut ? Ease.OutQuart : Ease.InQuart;
        panel.Need("btn_arrow/icon").TurnTo(new Vector3(0, isOut ? 0 : 180, 0), Turning).Ease(Ease.Linear);
        panel.MoveXTo(isOut ? -panel.Rect!.Width : pushedInX, Sliding).Ease(ease);
        backdrop.Object.ActiveSelf = true;
        // Reads IsOut when the fade ends, not the argument, so a backdrop wanted again by then
        // stays active.
        backdrop.FadeTo(isOut ? BackdropAlpha : 0, Sliding).Ease(ease).Then(() => backdrop.Object.ActiveSelf = IsOut);
    }
}
