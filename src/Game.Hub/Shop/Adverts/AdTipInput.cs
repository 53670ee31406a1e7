using ClientDefine;

namespace Dialog3D;

/// <summary>What an advert is offered for. Exactly one of the callbacks runs, after the offer has closed.</summary>
public sealed class AdTipInput
{
    /// <summary>The slot of the advert service; "" for a place that has none.</summary>
    public string adId = "";

    public AdPlace adPlace;
    public Action? callback_playSuccess;
    public Action? callback_playFailure;
    public Action? callback_Close;

    /// <summary>Told in place of the usual words who hasn't seen the advert to its end.</summary>
    public string? failure;

    /// <summary>Asked before an advert or a card is used up. Once the reward is of no use any more, the offer only closes.</summary>
    public Func<bool>? isOfUse;

    /// <summary>Offers an advert for a reward.</summary>
    public static void Offer(AdPlace place, Action reward, Func<bool>? isOfUse = null) =>
        Facade.GetInstance().SendInstanceCommand<ShowDialogCommand>(Define.UIName.AdTip, new AdTipInput
        {
            adId = Constant.DIC_AD_ID.GetValueOrDefault(place, ""),
            adPlace = place,
            isOfUse = isOfUse,
            callback_playSuccess = reward,
        });
}
