using QVFW;

namespace Dialog3D;

/// <summary>Offers an advert for something. A card that skips adverts does as well.</summary>
public sealed class AdTipUIMediator : AdvertMediator<AdTipUI>
{
    private AdTipInput input = new();

    public enum MsgKey { PlayUseCard }

    protected override string Failure => input.failure ?? base.Failure;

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
        if (what == (int)MsgKey.PlayUseCard)
            Take(PlayUseCard);
    }

    public override void Dismiss() => Close(input.callback_Close);

    protected override void OnAdEnded(bool isSeen) => Close(isSeen ? input.callback_playSuccess : input.callback_playFailure);

    private void Take(Action advertOrCard)
    {
        if (input.isOfUse?.Invoke() == false)
            Dismiss();
        else
            advertOrCard();
    }

    private void PlayUseCard()
    {
        if (AdFreeCards.Use())
            OnAdEnded(isSeen: true);
    }

    private void Close(Action? then)
    {
        base.Dismiss();
        then?.Invoke();
    }
}
