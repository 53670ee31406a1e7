using Engine;
using QVFW;

namespace ChannelIF;

/// <summary>How an advert ended.</summary>
public enum AdvertResult { Seen, Skipped, Failed }

/// <summary>Shows the channel's adverts.</summary>
public sealed partial class AdvertiseIF : Component
{
    private Action<AdvertResult>? ended;

    public void LoadVideoAdRequest() => SysConfig.Jc_Help.LoadVideoAdRequest();

    public bool HasVideoADRequest() => SysConfig.Jc_Help.HasVideoADRequest();

    /// <param name="callback">Called once, when the advert has closed.</param>
    public void ShowVideoADRequest(Action<AdvertResult> callback)
    {
        ended = callback;
        SysConfig.Jc_Help.ShowVideoADRequest();
    }

    public void OnHasADResp(string code) { }

    public void OnPlayBlackResp(string code) => End(AdvertResult.Seen);

    public void OnPlaySkipResp(string code) => End(AdvertResult.Skipped);

    /// <summary>An advert that closes without a result was not watched to its end.</summary>
    public void OnADCloseResp(string code) => End(AdvertResult.Skipped);

    private void End(AdvertResult result)
    {
        var callback = ended;
        ended = null;
        callback?.Invoke(result);
    }
}
