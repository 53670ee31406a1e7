using ClientDefine;
using Engine;
using KVX;

namespace Review;

/// <summary>Sells one offer of the pet shop for coins or stars, below a bar that tells how many the player has.</summary>
public abstract class BasePetBuyerDialog1 : Zodizi.BaseDialog
{
    private CallBuy? bought;
    private CallRefresh? refresh;

    public delegate void CallBuy(bool isSuccess);

    public delegate void CallRefresh();

    protected PetShopOffer mData { get; set; } = null!;

    protected int number { get; set; } = 1;

    protected int totalmoney => number * mData.price;

    private static Store.Player Player => ResourceManager.Instance.PlayerData!;

    /// <summary>Hears whether the money was enough. Without a listener the buy button buys nothing.</summary>
    public void SetCallBuy(CallBuy callback) => bought = callback;

    /// <summary>Runs after each try to buy, whatever came of it.</summary>
    public void SetCallRefresh(CallRefresh callback) => refresh = callback;

    public void OnClickBuy()
    {
        var (heard, redraw) = (bought, refresh);
        (bought, refresh) = (null, null);
        heard?.Invoke(mData.CostsStars ? BuyByStar() : Buy());
        redraw?.Invoke();
        Dismiss();
    }

    public bool Buy()
    {
        if (Player.allIncome < totalmoney) return false;
        ClientDefineFunction.AddCoin(Player, -totalmoney, autosave: true);
        mData.Grant(number);
        return true;
    }

    public bool BuyByStar()
    {
        if (Player.allStar < totalmoney) return false;
        ClientDefineFunction.ConsumeStar(Player, totalmoney, autosave: true);
        mData.Grant(number);
        // The server knows all that the pet shop sells by this one kind.
        ResqusetTool.Instance.RequestStarShopBuy(QVFW.Cell.Number(mData.id), totalmoney, BuyByStarGoodsType.PlantBox, null);
        return true;
    }

    protected override void OnDialogAwake()
    {
        AddClick_Close("btn_close");
        Object.Need<Purse>("Frame_Top").Show(coins: true, stars: true);
        Object.FindDeep("btn_buy")!.Get<Button>().AddClickMethod(OnClickBuy, system: false);
    }

    /// <summary>Fills a copy of "Prefabs/PetShop/v2/GoodsPanel".</summary>
    protected void ShowGoods(SceneObject panel, string liking)
    {
        panel.Write("txt_name", mData.name);
        panel.Write("txt_content", mData.description);
        panel.Draw("img", mData.picture);
        panel.Write("pricePanel/txt_price", $"{mData.price}");
        panel.Need("pricePanel/img_icon").ActiveSelf = !mData.CostsStars;
        panel.Need("pricePanel/img_star").ActiveSelf = mData.CostsStars;
        panel.Need("bluePanel").ActiveSelf = mData.Liking > 0;
        panel.Write("bluePanel/Text", liking);
    }
}
