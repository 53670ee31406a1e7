using Dialog3D;

namespace KVX.Rule;

public static partial class Yard
{
    private const string BusinessTip = "-1001";

    /// <summary>Offers half an hour's earnings for an advert.</summary>
    public static void ShowBusinessAd() => ProxyCollection.GetFacade().SendInstanceCommand<ShowDialogCommand>(
        Dialog3D.Define.UIName.GiftTip, new GiftTipInput { inputType = GiftTipInputType.Ad, adTipId = BusinessTip });
}
