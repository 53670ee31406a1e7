using ClientDefine;
using Gloabal;
using QVFW;
using Zodizi;

namespace Dialog3D;

/// <summary>Offers another play in the guild's match after the free ones, for an advert or diamonds.</summary>
public sealed class GuildActivePayMediator : BaseDialogMediator<GuildActivePayUIForm>
{
    private GuildMatchProxy guildMatch = null!;

    /// <summary>An advert plays, or a card is used up. The offer stays until its end, as the player gets something for it.</summary>
    private bool isPaying;

    private static BagProxy Bag => ProxyCollection.bagProxy;

    private GuildActivePayUIForm.ViewHolder holder => view.viewHolder;

    public override Dictionary<string, Action<INotification>> ListNotification() =>
        new() { [ProConst.Notify.Notify_UpdateMoney] = _ => ShowDiamonds() };

    public override void OnRegister()
    {
        base.OnRegister();
        guildMatch = Facade.InstanceProxy<GuildMatchProxy>();
        ResolutionManager.OffsetUINotch(holder._Diamond);
        view.AddClickEvent(holder._btnClose, Dismiss, SoundAudio3DEnum.Dialog_Close);
        view.AddClickEvent(holder._btnLeft, OfferAdvert);
        view.AddClickEvent(holder._btnRight, PayDiamonds);
        ShowDiamonds();

        bool hasAdvert = guildMatch.CurDayJoinTimes <= GuildMatchProxy.FREECOUNT;
        holder._btnLeft.Object.ActiveSelf = hasAdvert;
        holder.txt_description.Text = hasAdvert ? "免费挑战次数已用尽，可选择以下方式继续挑战" : "免费次数已用尽";
        view.Object.GetOrAdd<CommonTimer>().updateBySecond = CloseWhenNeedless;
        SendCommand(Define.Notify.Guild_ActiveInit);
    }

    private bool IsNeedless => guildMatch.HasFreePlay || guildMatch.IsOver;

    private void ShowDiamonds() =>
        holder._DiamondTxt.Text = MoneyCostOutput.ToText(Bag.GetMoney(MoneyType.Diamond));

    /// <summary>Midnight brings free plays, or ends the match. An advert that is offered for a play goes, too.</summary>
    private void CloseWhenNeedless()
    {
        if (isPaying || !IsNeedless)
            return;

        SendInstanceCommand<CloseDialogCommand>(Define.UIName.AdTip);
        Dismiss();
    }

    private void OfferAdvert()
    {
        SendInstanceCommand<ShowDialogCommand>(Define.UIName.AdTip, new AdTipInput
        {
            adId = Constant.DIC_AD_ID.GetValueOrDefault(AdPlace.GuildActiveStartGame, ""),
            adPlace = AdPlace.GuildActiveStartGame,
            isOfUse = () =>
            {
                isPaying = !IsNeedless;
                return isPaying;
            },
            callback_playSuccess = () =>
            {
                QVFW.Log.ShowDebugLog("播放成功", DebugLevel.Info, GetType());
                isPaying = false;
                if (IsNeedless || !Start())
                    MakeUpForAdvert();
            },
            callback_playFailure = () => isPaying = false,
            failure = "广告播放失败",
            callback_Close = () => isPaying = false,
        });
    }

    /// <summary>Midnight has passed during the advert, or there is no board. A card spares the player another advert.</summary>
    private static void MakeUpForAdvert()
    {
        if (ProxyCollection.userProxy.isAdVip)
            return;

        Bag.BuyGoods(Gloabal.GoodsType.AD_Tickect, 1);
        GuildProxy.ShowToast("这次广告没派上用场，补给你一张单次免广告卡");
    }

    /// <summary>Charged within the tick in which the board starts, so that nobody pays for a play that doesn't begin.</summary>
    private void PayDiamonds()
    {
        if (Bag.GetMoney(MoneyType.Diamond) < GuildMatchProxy.JOINCOST)
        {
            Dismiss();
            MoneyNotEnoughCommand.ShowWaysToPay(MoneyType.Diamond, GuildMatchProxy.JOINCOST);
        }
        else if (Start())
        {
            Bag.UpdateMoney(MoneyType.Diamond, -GuildMatchProxy.JOINCOST);
        }
    }

    private bool Start()
    {
        if (!guildMatch.StartMatchs())
            return false;

        Dismiss();
        SendInstanceCommand<CloseDialogCommand>(Define.UIName.GuildActiveUIForm);
        SendInstanceCommand<LogoutChatRoomCommand>();
        return true;
    }
}
