using Dialog3D;
using Engine;
using Gloabal;
using KVX.Rule;
using QVFW;

namespace Davo3VScene;

/// <summary>
/// The snacks on a cat's page. The player taps some onto the tray and feeds them, or carries one to the cat. While the button is held, the
/// same meal is served again and again: <see cref="FeedHeld"/>, <see cref="ServeAgain"/>, <see cref="FeedHeld"/>...
/// </summary>
/// <remarks>A command that is sent here has changed the shown cat when the call returns.</remarks>
internal sealed class SnackTraining
{
    private const int LevelOfSnackOffers = 10;

    private readonly CatDetailUIForm view;
    private readonly CatGrowthView growth;
    private readonly SnackScrollAdapter ownedSnacks = new();
    private readonly SnackFeedScrollAdapter chosenSnacks = new();
    private readonly HeldButton feeding;
    private CatDetailViewData cat = new();

    // What the held button serves again, and to which cat.
    private List<string> lastMeal = [];
    private string lastGuest = "";
    private bool isServedAgain;

    public SnackTraining(CatDetailUIForm view, CatGrowthView growth)
    {
        this.view = view;
        this.growth = growth;
        view.AddGridAdapter(view.ScrollView, ownedSnacks).KeepsPlace = true;
        view.AddGridAdapter(view.feedSnacksPanel, chosenSnacks);

        var hand = view.Get<SnackHand>()!;
        ownedSnacks.Touched = hand.Take;
        hand.Given = GiveByHand;

        view.AddClickEvent(view.btn_AutoAdd, () => Game.SendCommand(Define.Notify.CatDetail_AtuoSnacks));
        view.AddClickEvent(view.btn_Gift, OfferSnacks);
        view.AddClickEvent(view.btn_feed, Feed, SoundAudio3DEnum.No_Sound);
        feeding = HeldButton.Listen(view.btn_feed, FeedHeld, ServeAgain);
    }

    private static Facade Game => Facade.GetInstance();

    /// <summary>Shows the snacks that there are for a cat, and those on its tray.</summary>
    public void Show(CatDetailViewData shown)
    {
        cat = shown;
        ownedSnacks.dataList = cat.snacksList;
        chosenSnacks.dataList = cat.selectSnacksList;
        ownedSnacks.NotifyDataChanged();
        chosenSnacks.NotifyDataChanged();
        view.btn_feed.Interactive = cat.selectSnacksList.Count > 0;
        view.btn_feed.Object.Need<Text>("selectNum").Text = $"已选择{cat.selectSnacksList.Count}/{ChooseSnacksCommand.MostSnacks}";
        view.btn_AutoAdd.LooksOff = !GrowthLabel.MayGrow(cat.level);
        view.btn_feed.Object.Need<Text>("label").Text = GrowthLabel.Of(cat.level, "喂食");
        view.feedPanel.Need("tip").ActiveSelf = cat.selectSnacksList.Count == 0;
        view.feedPanel.Need<Text>("rulePanel/Text").Text = cat.snackWish == "" ? "按住喂食，接着喂" : cat.snackWish;
        view.SnacksPanel.Need("empty").ActiveSelf = cat.snacksList.Count == 0;
        view.SnacksPanel.Need("empty/Panel").ActiveSelf = ShopUnlock.Level >= LevelOfSnackOffers;
        growth.SetAddExp(cat);
    }

    private void OfferSnacks()
    {
        if (!RMB.CheckGiftTip(GiftTipPlace.NoSnack))
            ToastAnimTool2.ShowTip(view.Object, "暂时没有零食礼包，先去灶台做一些吧", useDarkBg: true);
    }

    private static void Feed() => Game.SendCommand(Define.Notify.CatDetail_FeedSnacks);

    /// <summary>The cat eats a snack that was carried to it, with all that lies on the tray. It may refuse, and says why.</summary>
    private void GiveByHand(SnacksViewData snack)
    {
        if (!IsOnTray())
            Game.SendCommand(Define.Notify.CatDetail_ClickSnacks, snack);
        if (IsOnTray())
            Feed();

        bool IsOnTray() => cat.selectSnacksList.Exists(chosen => chosen.id == snack.id);
    }

    /// <summary>
    /// Feeds what is on the tray, and notes it for the next time. A snack of which there is only one comes with the first meal alone: the
    /// tray fills by itself with whatever is there.
    /// </summary>
    private void FeedHeld()
    {
        var meal = cat.selectSnacksList;
        var lasting = isServedAgain ? meal : meal.FindAll(card => card.num > 1);
        lastMeal = (lasting.Count > 0 ? lasting : meal).ConvertAll(card => card.id);
        lastGuest = cat.id;
        isServedAgain = false;
        Feed();
    }

    /// <summary>
    /// Serves the snacks of the last meal again, as a meal has only one of each. False when one of them has run out, so that nobody feeds
    /// their whole larder by holding a button, and when the cat learns no more from them.
    /// </summary>
    private bool ServeAgain()
    {
        // The page may show another cat by now.
        if (!feeding.IsGoing || cat.id != lastGuest)
            return false;

        Game.SendInstanceCommand<ChooseSnacksAgainCommand>("", lastMeal);
        if (cat.selectSnacksList.Count == lastMeal.Count)
        {
            isServedAgain = true;
            return true;
        }

        // A cat at the level of the shop stops, too, and there may be more than enough snacks.
        bool hasRunOut = !lastMeal.TrueForAll(id => cat.snacksList.Exists(card => card.id == id));
        if (hasRunOut)
            ToastAnimTool2.ShowTip(view.Object, "有一样零食喂完了，剩下的先给它留着", useDarkBg: true);

        return false;
    }
}
