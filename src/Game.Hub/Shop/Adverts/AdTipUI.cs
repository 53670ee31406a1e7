using ClientDefine;
using Engine;
using Gloabal;
using QVFW;

namespace Dialog3D;

/// <summary>What an advert is offered for. Exactly one of the callbacks runs, after the offer has closed.</summary>
public sealed class AdTipInput
{
    public string adId = "";
    public AdPlace adPlace;
    public Action? callback_playSuccess;
    public Action? callback_playFailure;
    public Action? callback_Close;

    /// <summary>Asked before an advert or a card is used up. Once the reward is of no use any more, the offer only closes.</summary>
    public Func<bool>? isOfUse;

    /// <summary>Offers an advert for a reward, and shows a notice if it wasn't watched to its end.</summary>
    public static void Offer(AdPlace place, Action reward, Func<bool>? isOfUse = null) =>
        Facade.GetInstance().SendInstanceCommand<ShowDialogCommand>(Define.UIName.AdTip, new AdTipInput
        {
            adId = Constant.DIC_AD_ID.GetValueOrDefault(place, ""),
            adPlace = place,
            isOfUse = isOfUse,
            callback_playSuccess = reward,
            callback_playFailure = () =>
                Facade.GetInstance().SendDisposableCommand<ShowTipCommand>(new TipData("播放广告失败", BgColorEnum.Light, LineEnum.SingleLine)),
        });
}

/// <summary>
/// Offers an advert, or a card in its place. A player who has bought freedom from adverts gets the reward without a question.
/// </summary>
public sealed class AdTipUI : BaseDialog<AdTipUIMediator>
{
    public Button btn_play { get; set; } = null!;

    public Button btn_card { get; set; } = null!;

    public Text left { get; set; } = null!;

    public Button btn_close { get; set; } = null!;
}

public sealed class AdTipUIMediator : AdvertMediator<AdTipUI>
{
    private AdTipInput input = new();

    public enum MsgKey { PlayUseCard }

    public override void OnRegister(object data)
    {
        base.OnRegister(data);
        input = (AdTipInput)data;
        if (ProxyCollection.userProxy.isAdVip)
        {
            // The form is still registering its mediator, and can only be closed in the next frame.
            view.After(0, () => OnAdEnded(isSeen: true));
            return;
        }
        view.left.Text = AdFreeCards.LeftText;
        view.btn_card.Interactive = AdFreeCards.Left > 0;
        view.AddClickEvent(view.btn_play, () => Take(PlayAd));
        view.AddClickEvent(view.btn_card, () => Take(PlayUseCard));
        view.AddClickEvent(view.btn_close, Dismiss, SoundAudio3DEnum.Dialog_Close);
        LoadAd(input.adPlace);
    }

    public override void OnMessage(int what, object? obj)
    {
        if (what == (int)MsgKey.PlayUseCard) Take(PlayUseCard);
    }

    public override void Dismiss() => Close(input.callback_Close);

    protected override void OnAdEnded(bool isSeen) => Close(isSeen ? input.callback_playSuccess : input.callback_playFailure);

    private void Take(Action advertOrCard)
    {
        if (input.isOfUse?.Invoke() == false) Dismiss();
        else advertOrCard();
    }

    private void PlayUseCard()
    {
        if (AdFreeCards.Use()) OnAdEnded(isSeen: true);
    }

    private void Close(Action? then)
    {
        base.Dismiss();
        then?.Invoke();
    }
}
