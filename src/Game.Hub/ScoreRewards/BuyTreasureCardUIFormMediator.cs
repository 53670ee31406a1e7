using Dialog3D;
using Engine;
using Gloabal;
using KVX.Rule;
using QVFW;
using Zodizi;

namespace Davo3VScene;

/// <summary>Offers the card that opens the second side of the score's ladder, for ever.</summary>
public sealed class BuyTreasureCardUIForm : BaseDialog<BuyTreasureCardUIFormMediator>
{
    public Button btn_rightTopClose { get; set; } = null!;

    public Button BuyVipCardButton { get; set; } = null!;

    [NotASetting]
    public Action? BuyVipAction { get; set; }
}

/// <summary>Offers the treasure card, which gives a second reward at each level of reputation.</summary>
public sealed class BuyTreasureCardUIFormMediator : BaseDialogMediator<BuyTreasureCardUIForm>
{
    public override void OnRegister()
    {
        base.OnRegister();
        var offer = RMB.GetVIPCardOutput(VipCardType.Treasure);
        view.BuyVipCardButton.Object.Need<Text>("label").Text = offer == null ? "暂未开售" : $"{PriceTexts.Of(offer.price)} 开通";
        view.BuyVipCardButton.Interactive = offer != null;
        view.AddClickEvent(view.btn_rightTopClose, Dismiss, SoundAudio3DEnum.Dialog_Close);
        view.AddClickEvent(view.BuyVipCardButton, Buy, SoundAudio3DEnum.Dialog_Open);
        view.BuyVipAction = BuyVipActionActionHandle;
    }

    public override void OnRemove()
    {
        view.BuyVipAction = null;
        base.OnRemove();
    }

    /// <summary>Closes the offer and opens the payment in its place.</summary>
    private void Buy()
    {
        var buy = view.BuyVipAction;
        Dismiss();
        buy?.Invoke();
    }

    private void BuyVipActionActionHandle()
    {
        if (RMB.GetVIPCardOutput(VipCardType.Treasure) is not { } offer)
            return;

        Pay.ShowPaymentDialog(offer, () =>
        {
            Engine.Log.Info("Buy success. refresh ui.");
            SendInstanceCommand<ShopScoreRewardCommand>(Define.Notify.ShopScoreRewardVipUpdate);
        });
    }
}
