using Dialog3D;
using Gloabal;
using QVFW;
using Zodizi;

namespace Davo3VScene;

/// <summary>The rewards for the shop's reputation, step by step.</summary>
public sealed class ShopScoreRewardUIFormMediator : BaseDialogMediator<ShopScoreRewardUIForm>
{
    private ShopScoreRewardData Ladder => view.itemData;

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [Define.Notify.ShopScoreRewardShow] = told => view.ShowView((ShopScoreRewardData)told.Body!),
        [Define.Notify.VipUpdate] = _ => Ask(Define.Notify.ShopScoreRewardVipUpdate),
    };

    public override void OnRegister()
    {
        base.OnRegister();
        view.AddClickEvent(view.BackButton, Dismiss, SoundAudio3DEnum.Dialog_Close);
        view.MaxRewardSelectedAction = MaxRewardSelectedActionHandle;
        view.BuyVipAction = BuyVipActionActionHandle;
        view.GetAllRewardAciton = GetAllRewardAcitonHandle;
        view.HelpButtonAction = HelpButtonActionHandle;
        view.RewardItemSelectedAction = item => RewardItemSelectActionHandle((RewardSelectItem)item);
        view.RewardItemGetAction = item => RewardItemGetActionHandle((RewardSelectItem)item);
        Facade.RegisterProxy<ShopScoreRewardDataProxy>(this);
        Facade.RetrieveProxy<ShopScoreRewardDataProxy>()!.UpdateShopScoreRewardData(ShopScoreRewardData.GetViewData());
    }

    public override void OnRemove()
    {
        view.MaxRewardSelectedAction = view.BuyVipAction = view.GetAllRewardAciton = view.HelpButtonAction = null;
        view.RewardItemSelectedAction = view.RewardItemGetAction = null;
        base.OnRemove();
    }

    private void RewardItemSelectActionHandle(RewardSelectItem item)
    {
        if (item == Ladder.Top)
        {
            MaxRewardSelectedActionHandle();
            return;
        }

        SendInstanceCommand<ShowRewardCommand>(null, GoodsOf(item));
    }

    /// <summary>
    /// Takes a reward, which is shown to the player first. A player without the treasure card is offered the card for rewards on its side.
    /// </summary>
    private void RewardItemGetActionHandle(RewardSelectItem item)
    {
        if (!Ladder.CanTake(item))
        {
            if (item.isVip && !Ladder[item].isVip)
                BuyVipActionActionHandle();
        }
        else if (item == Ladder.Top)
        {
            Ask(Define.Notify.ShopScoreMaxRewardGet);
        }
        else
        {
            SendInstanceCommand<GetRewardCommand>(null, GoodsOf(item));
            Ask(Define.Notify.ShopScoreRewardGet, item);
        }
    }

    private GoodsViewData GoodsOf(RewardSelectItem item)
    {
        var reward = Ladder[item];
        return GoodsViewData.Of(reward.bigGoodType, reward.goodId, reward.count, reward.quality);
    }

    private void MaxRewardSelectedActionHandle() =>
        Ask(Ladder.CanTake(Ladder.Top) ? Define.Notify.ShopScoreMaxRewardGet : Define.Notify.ShopScoreMaxRewardShow);

    private void BuyVipActionActionHandle() => SendInstanceCommand<ShowDialogCommand>(Define.UI.BuyTreasureCardUIForm);

    private void HelpButtonActionHandle() => SendDisposableCommand<ShowHelpCommand>(HelpType.C);

    private void GetAllRewardAcitonHandle() => Ask(Define.Notify.ShopScoreRewardGetAll);

    private void Ask(string what, object? body = null) => SendInstanceCommand<ShopScoreRewardCommand>(what, body);
}
