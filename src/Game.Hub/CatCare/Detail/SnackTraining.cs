using Dialog3D;
using Engine;
using Gloabal;
using KVX.Rule;
using QVFW;

namespace Davo3VScene;

/// <summary>The snacks on a cat's page. The player taps some onto the tray and feeds them.</summary>
internal sealed class SnackTraining
{
    private const int LevelOfSnackOffers = 10;

    private readonly CatDetailUIForm view;
    private readonly CatGrowthView growth;
    private readonly SnackScrollAdapter ownedSnacks = new();
    private readonly SnackFeedScrollAdapter chosenSnacks = new();

    public SnackTraining(CatDetailUIForm view, CatGrowthView growth)
    {
        this.view = view;
        this.growth = growth;
        view.AddGridAdapter(view.ScrollView, ownedSnacks).KeepsPlace = true;
        view.AddGridAdapter(view.feedSnacksPanel, chosenSnacks);
        view.AddClickEvent(view.btn_AutoAdd, () => Game.SendCommand(Define.Notify.CatDetail_AtuoSnacks));
        view.AddClickEvent(view.btn_Gift, OfferSnacks);
        view.AddClickEvent(view.btn_feed, () => Game.SendCommand(Define.Notify.CatDetail_FeedSnacks), SoundAudio3DEnum.No_Sound);
    }

    private static Facade Game => Facade.GetInstance();

    /// <summary>Shows the snacks that there are for a cat, and those on its tray.</summary>
    public void Show(CatDetailViewData cat)
    {
        ownedSnacks.dataList = cat.snacksList;
        chosenSnacks.dataList = cat.selectSnacksList;
        ownedSnacks.NotifyDataChanged();
        chosenSnacks.NotifyDataChanged();
        view.btn_feed.Interactive = cat.selectSnacksList.Count > 0;
        view.btn_feed.Object.Need<Text>("selectNum").Text = $"已选择{cat.selectSnacksList.Count}/{ChooseSnacksCommand.MostSnacks}";
        view.feedPanel.Need("tip").ActiveSelf = cat.selectSnacksList.Count == 0;
        view.feedPanel.Need<Text>("rulePanel/Text").Text = cat.snackWish == "" ? "它想吃的，经验更多" : cat.snackWish;
        view.SnacksPanel.Need("empty").ActiveSelf = cat.snacksList.Count == 0;
        view.SnacksPanel.Need("empty/Panel").ActiveSelf = ShopUnlock.Level >= LevelOfSnackOffers;
        growth.SetAddExp(cat);
    }

    private void OfferSnacks()
    {
        if (!RMB.CheckGiftTip(GiftTipPlace.NoSnack))
            ToastAnimTool2.ShowTip(view.Object, "暂时没有零食礼包，先去灶台做一些吧", useDarkBg: true);
    }
}
