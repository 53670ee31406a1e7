public sealed partial class LikeTip
{
    [PublicAPI]
    public void ShowLikeTip(int fromValue, int toValue, int maxValue)
    {
        content.ActiveSelf = true;
        ShowAnimate(0);
        UpdateProcess(fromValue, toValue, maxValue, 0.1f);
    }
}
