using ChannelIF;
using ClientDefine;
using QVFW;
using Channel = ChannelIF.Channel;

/// <summary>
/// Plays the hall's adverts, one at a time. When an advert has closed, one of the two callbacks runs, and both are forgotten. That happens
/// in a later tick, so they may be set after the advert was asked for. Callbacks of a scene that was left never run.
/// </summary>
public sealed class ADManager : KVX.SingletonMonoScene<ADManager>
{
    private Action? finished;
    private Action? failed;
    private bool isPlaying;

    private static AdvertiseIF Adverts => RequestManager.Get().Get<AdvertiseIF>()!;

    /// <summary>For channels whose adverts have to be prepared when the game starts. None of the present ones needs that.</summary>
    public static void Init() { }

    /// <summary>Only some channels can run out of adverts.</summary>
    public bool HasVideoAD(AdPlace place) =>
        SysConfig.SysChannel is not (Channel.iOS or Channel.Store3 or Channel.CORVANE or Channel.Store14) || Adverts.HasVideoADRequest();

    public void ShowVideoAD(AdPlace place)
    {
        if (isPlaying)
            return;

        isPlaying = true;
        Log.Info($"Advert for {place}");
        Adverts.ShowVideoADRequest(End);
    }

    /// <summary>Plays an advert for a reward. A player who doesn't watch it to its end is told why there is no reward.</summary>
    public void Watch(AdPlace place, Action reward)
    {
        ShowVideoAD(place);
        SetPlayBlack(reward);
        SetPlayError(() => DialogManager.Instance.ShowAdOverSkipPromptDialog());
    }

    /// <summary>Sets what runs when the advert was watched to its end.</summary>
    public void SetPlayBlack(Action callback) => finished = callback;

    /// <summary>Sets what runs when the advert failed or was closed early.</summary>
    public void SetPlayError(Action callback) => failed = callback;

    private void End(AdvertResult result)
    {
        if (IsDestroyed)
            return;

        var callback = result == AdvertResult.Seen ? finished : failed;
        finished = null;
        failed = null;
        isPlaying = false;
        callback?.Invoke();
    }
}
