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
        if (RMB.GetVIPCardOutput(VipCardType.Treasure) is not { } offer) return;
        Pay.ShowPaymentDialog(offer, () =>
        {
            Engine.Log.Info("Buy success. refresh ui.");
            SendInstanceCommand<ShopScoreRewardCommand>(Define.Notify.ShopScoreRewardVipUpdate);
        });
    }
}

/// <summary>Shows what waits on the last step of the ladder.</summary>
public sealed class ShopScoreMaxVipRewardUIForm : BaseDialog<ShopScoreMaxVipRewardUIFormMediator>
{
    public Button Button { get; set; } = null!;

    public GridView goods { get; set; } = null!;

    public Text condition { get; set; } = null!;
}

public sealed class ShopScoreMaxVipRewardUIFormMediator : BaseDialogMediator<ShopScoreMaxVipRewardUIForm>
{
    public override void OnRegister()
    {
        base.OnRegister();
        var ladder = ShopScoreRewardData.GetViewData();
        var top = ladder[ladder.Top];
        view.condition.Text = top.hadGot ? "它们已经是你的啦" : $"持有宝藏卡，声望达到{top.index}级就能带回家";
        view.AddGridAdapter(view.goods.Object, new RewardScrollAdapter(view, [.. ladder.TopRewards.Select(reward => reward.View)]));
        view.AddClickEvent(view.Button, Dismiss, SoundAudio3DEnum.Dialog_Close);
    }
}
