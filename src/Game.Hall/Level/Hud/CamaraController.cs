using Engine;

/// <summary>Moves both cameras between the board and the counter, and slides the board's interface out of sight.</summary>
public sealed partial class CamaraController : Component
{
    /// <summary>The counter's position on the x axis; the board lies at 0.</summary>
    internal const float CounterX = -14.4f;

    private const string CameraName = "Layer1Camera";
    private const float HiddenInfoBarY = 300, HiddenBottomBarY = -320;
    private const float LeanTime = 2 / 3f, JumpTime = 1 / 12f, SettleTime = 11 / 12f;
    private const float BarTime = 1;

    private float showVisitorInfoBarPosY, showBottomBarPosY;

    /// <summary>The camera that moves together with this one.</summary>
    public SceneObject Layer2Camera { get; set; } = null!;

    public SceneObject visitorInfoBar { get; set; } = null!;

    public SceneObject bottomBar { get; set; } = null!;

    /// <summary>Covers the screen on the way to the board.</summary>
    public Timeline? curtainPlay1 { get; set; }

    /// <summary>Covers it on the way to the counter.</summary>
    public Timeline? curtainPlay2 { get; set; }

    public bool IsInGameArea { get; private set; }

    public bool IsInCookingArea { get; private set; }

    /// <summary>Moves the view to the counter. Returns the seconds that this takes, or 0 where there is no such camera.</summary>
    public static float ShowCookingAsync(bool animate)
    {
        if (World.Current.Find(CameraName)?.Get<CamaraController>() is not { } camera)
            return 0;

        return camera.ChangeCookingArea(animate, camera.HideGameUI(animate, 0));
    }

    /// <summary>Moves the view to the counter. Returns the seconds until the next picture may be shown.</summary>
    /// <param name="delayTime">Is not used.</param>
    public float ChangeCookingArea(bool withAnimate, float delayTime)
    {
        IsInGameArea = false;
        IsInCookingArea = true;
        Go(withAnimate, curtainPlay2, CounterX, [-1.8f, -12.7f, CounterX]);
        return 1;
    }

    public float HideGameUI(bool withAnimate, float delayTime) => MoveBars(withAnimate, delayTime, HiddenInfoBarY, HiddenBottomBarY);

    protected override void Started()
    {
        showVisitorInfoBarPosY = visitorInfoBar.Rect!.Offset.Y;
        showBottomBarPosY = bottomBar.Rect!.Offset.Y;
    }

    // The cameras first lean towards their target, then jump across behind the curtain, and swing into place.
    private void Go(bool withAnimate, Timeline? curtain, float end, float[] way)
    {
        if (withAnimate)
            Draw(curtain);

        foreach (var camera in (SceneObject[])[Object, Layer2Camera])
        {
            camera.StopTweens();
            if (!withAnimate)
            {
                camera.Position = camera.Position with { X = end };
                continue;
            }

            camera.MoveXTo(way[0], LeanTime).Ease(Ease.InBack);
            camera.MoveXTo(way[1], JumpTime).Ease(Ease.OutQuad).After(LeanTime);
            camera.MoveXTo(way[2], SettleTime).Ease(Ease.OutBack).After(LeanTime + JumpTime);
        }
    }

    private static void Draw(Timeline? curtain)
    {
        curtain?.Object.ActiveSelf = true;
        curtain?.Replay();
    }

    private float MoveBars(bool withAnimate, float delayTime, float infoBarY, float bottomBarY)
    {
        Move(visitorInfoBar, infoBarY);
        Move(bottomBar, bottomBarY);
        return BarTime;

        void Move(SceneObject bar, float y)
        {
            var place = bar.Rect!;
            if (withAnimate)
                World.Tweens.Value(place.Offset.Y, y, BarTime, at => place.Offset = place.Offset with { Y = at }, bar)
                    .Ease(Ease.InOutExpo).After(delayTime);
            else
                place.Offset = place.Offset with { Y = y };
        }
    }
}
