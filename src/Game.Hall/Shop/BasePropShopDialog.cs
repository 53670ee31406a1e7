/*
 * Builds the page for one ware: InitData stores which ware is wanted, finds the offers that sell
 * just that ware, and fills picture, texts and list. Subclasses decide through Sells which offers
 * belong to their shop, and through Buy how a tapped offer is paid. InitData has to run once the
 * dialog is made, since type and goodId steer the lookup and the looks. After a purchase the
 * subclasses call AddGood or RefreshTop to bring the page up to date.
 */
using ClientDefine;
using Engine;
using QVFW;
using static Definition.Store;
using static KVX.ResourceManager;

namespace Review;

/// <summary>Shows one thing that the player needs, and the amounts in which it is sold.</summary>
public abstract class BasePropShopDialog : Zodizi.BaseDialog
{
    private const float AroundList = 440, RowStep = 230;
    private const int MostRows = 4;

    private CallBackRefresh? refreshed;

    public delegate void CallBackRefresh();

    public EmailRewardType type { get; private set; }

    public string goodId { get; private set; } = "0";

    private bool IsCoin => type == EmailRewardType.Coin;

    public void InitData(EmailRewardType pType, string pGoodId)
    {
        type = pType;
        goodId = pGoodId;
        AddGood();
        RefreshTop();
    }

    public void RefreshTop()
    {
        Object.Need<Purse>("Frame_Top").Show(coins: true, stars: true);
        // PropShopDialog1.Open runs InitData before its caller can set a callback, so that first
        // refresh only updates the purse.
        refreshed?.Invoke();
    }

    /// <summary>Sets what runs whenever coins or stars may have changed.</summary>
    public void SetCallBackRefresh(CallBackRefresh methodContent) => refreshed = methodContent;

    /// <summary>The row of the mail rewards for the shown thing, or 0 when there is none.</summary>
    public int GetIdByRewardId() => Cell.Number(Ware.MailRowOf(type, goodId));

    protected override void OnDialogAwake() => AddClick_Close("Frame/btn_close");

    protected abstract bool Sells(ShopGiftData offer);

    protected abstract void Buy(ShopGiftData offer);

    /// <summary>What the shop sells of the shown thing now.</summary>
    protected List<ShopGiftData> Offers
    {
        get
        {
            // Offers name their rewards by mail row, so the ware is first turned into that number
            // as text. The offer must have exactly one reward: for row 7, an offer with "7"
            // passes, while one with "7" and "8" does not.
            string reward = $"{GetIdByRewardId()}";
            return
            [
                .. ShopOffers.All.Where(offer => offer.rewardIds is [var only] && only == reward && Sells(offer)
                    && GameRule.Order.ShopShowGoods(offer)),
            ];
        }
    }

    protected void AddGood()
    {
        var goods = IsCoin ? null : Ware.GoodsRow(goodId);
        Object.Draw("Frame/goodPanel/Image", IsCoin ? GameStore.LoadGameShopCoinPicture("1") : GameStore.LoadGoodsPicture(goodId));
        Object.Write("Frame/title", IsCoin ? "金币" : goods?.name ?? "");
        Object.Need<Text>("Frame/goodPanel/Text").Text =
            IsCoin ? "可在宠物店中\n购买各种商品" : goods?.description.Replace('，', '\n').Replace('。', '\n').TrimEnd() ?? "";

        // Offers builds a new list at each read, so one copy serves both the count and the rows,
        // and row.Index stays valid in it.
        var offers = Offers;
        var list = Object.Need<ListView>("Frame/goodsPanel");
        list.Show(offers.Count, row => AddGoodsItem(row.Object, offers[row.Index]));
        list.Object.ActiveSelf = offers.Count > 0;
        Object.Need("Frame/none").ActiveSelf = offers.Count == 0;
        // No offer or one gives 440 + 230 = 670, and four or more give 440 + 4 * 230 = 1360. The
        // empty page thus keeps the height of one row.
        Object.Need("Frame").Rect!.SetHeight(AroundList + (Math.Clamp(offers.Count, 1, MostRows) * RowStep));
    }

    private void AddGoodsItem(SceneObject row, ShopGiftData offer)
    {
        row.Draw("img", IsCoin ? GameStore.LoadGameShopCoinPicture(offer.imgUrl) : offer.Picture());
        row.Write("countText", IsCoin ? $"{offer.rewardNums[0]}" : $"X{offer.rewardNums[0]}");
        row.Write("Text", type is EmailRewardType.PowerBottle or EmailRewardType.TickoutTicket ? "购买后存入仓库" : "购买后可立即使用");
        OfferLooks.ShowTerms(row.Need("buttonPanel"), offer, () => Buy(offer));
    }
}
