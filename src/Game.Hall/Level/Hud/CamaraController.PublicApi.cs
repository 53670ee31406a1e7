public sealed partial class CamaraController
{
    private const float BoardX = 0;

    /// <summary>Moves the view to the board. Returns the seconds until the cameras are there.</summary>
    /// <param name="delayTime">Is not used.</param>
    [PublicAPI]
    public float ChangeGameArea(bool withAnimate, float delayTime)
    {
        IsInGameArea = true;
        IsInCookingArea = false;
        Go(withAnimate, curtainPlay1, BoardX, [-12.6f, -1.7f, BoardX]);
        return LeanTime;
    }

    [PublicAPI]
    public float ShowGameUI(bool withAnimate, float delayTime) =>
        MoveBars(withAnimate, delayTime, showVisitorInfoBarPosY, showBottomBarPosY);
}
