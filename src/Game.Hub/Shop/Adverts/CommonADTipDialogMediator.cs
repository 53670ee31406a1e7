using System.Collections;
using ClientDefine;
using Engine;
using QVFW;
using Zodizi;

namespace Dialog3D;

/// <summary>
/// The texts and callbacks of an offer to watch an advert. Exactly one of the callbacks runs, after the offer has closed.
/// </summary>
public sealed class CommonADTipData
{
    public const int Watched = 1;

    public string title = "";
    public string describtion = "";
    public string leftTimes = "";

    /// <summary>Seconds until the advert may be watched.</summary>
    public long cdtime;
    public AdPlace adPlace;

    /// <summary>Called with <see cref="Watched"/>, or with 0 for an advert that failed or was cut short.</summary>
    public Action<int>? AdPLayCallBack;
    public Action? CloseCallBack;
}

/// <summary>Offers an advert that can be watched again after a pause.</summary>
public sealed class CommonADTipDialogMediator : BaseDialogMediator<CommonADTipDialog>
{
    private CommonADTipData offer = new();

    public override void OnRegister(object data)
    {
        base.OnRegister(data);
        offer = (CommonADTipData)data;
        view.title.Text = offer.title;
        view.describtion.Text = offer.describtion;
        view.leftTimes.Text = offer.leftTimes;
        view.AddClickEvent(view.btn_play, Play);
        view.AddClickEvent(view.btn_close, Dismiss, SoundAudio3DEnum.Dialog_Close);
        view.Run(CountDown(KVX.Rule.Time.current + offer.cdtime));
    }

    public override void Dismiss()
    {
        base.Dismiss();
        offer.CloseCallBack?.Invoke();
    }

    private IEnumerator CountDown(long end)
    {
        long left;
        do
        {
            left = Math.Max(0, end - KVX.Rule.Time.current);
            view.cooldown.Text = left > 0 ? TimeHelper.FormatTime((int)Math.Min(left, int.MaxValue)) + "后可观看" : "";
            view.leftTimes.Object.ActiveSelf = left == 0 && offer.leftTimes.Length > 0;
            view.btn_play.Interactive = left == 0;
            yield return Wait.Seconds(1);
        }
        while (left > 0);
    }

    private void Play() => SendInstanceCommand<ShowDialogCommand>(Define.UIName.AdTip, new AdTipInput
    {
        adId = Constant.DIC_AD_ID.GetValueOrDefault(offer.adPlace, ""),
        adPlace = offer.adPlace,
        callback_playSuccess = () => End(CommonADTipData.Watched),
        callback_playFailure = () => End(0),
    });

    private void End(int result)
    {
        base.Dismiss();
        offer.AdPLayCallBack?.Invoke(result);
    }
}
