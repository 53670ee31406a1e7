using ClientDefine;
using Engine;
using KVX;

namespace Review;

/// <summary>Sells one offer of the pet shop for coins or stars, below a bar that shows how many the player has.</summary>
public abstract class BasePetBuyerDialog1 : Zodizi.BaseDialog
{
    private CallBuy? bought;
    private CallRefresh? refresh;
    private Text? m_countText;
    private Slider? m_slider;

    public delegate void CallBuy(bool isSuccess);

    public delegate void CallRefresh();

    protected PetShopOffer mData { get; set; } = null!;

    protected int number { get; set; } = 1;

    protected int totalmoney => number * mData.price;

    private static Store.Player Player => ResourceManager.Instance.PlayerData!;

    /// <summary>Sets what is told whether the money was enough. Without this callback, the buy button does nothing.</summary>
    public void SetCallBuy(CallBuy callback) => bought = callback;

    /// <summary>Sets what runs after each attempt to buy, successful or not.</summary>
    public void SetCallRefresh(CallRefresh callback) => refresh = callback;

    public void OnClickBuy() => End(Buy);

    public void OnClickBuyByStar() => End(BuyByStar);

    public bool Buy()
    {
        if (Player.allIncome < totalmoney)
            return false;

        ClientDefineFunction.AddCoin(Player, -totalmoney, autosave: true);
        mData.Grant(number);
        return true;
    }

    public bool BuyByStar()
    {
        if (Player.allStar < totalmoney)
            return false;

        ClientDefineFunction.ConsumeStar(Player, totalmoney, autosave: true);
        mData.Grant(number);

        // The server counts all goods of the pet shop as this kind.
        ResqusetTool.Instance.RequestStarShopBuy(QVFW.Cell.Number(mData.id), totalmoney, BuyByStarGoodsType.PlantBox, null);
        return true;
    }

    protected override void OnDialogAwake()
    {
        AddClick_Close("btn_close");
        RefreshTop();
        Object.FindDeep("btn_buy")!.Get<Button>().AddClickMethod(() =>
        {
            if (mData.CostsStars)
                OnClickBuyByStar();
            else
                OnClickBuy();
        }, system: false);
    }

    protected void RefreshTop() => Object.Need<Purse>("Frame_Top").Show(coins: true, stars: true);

    /// <summary>Lets the player choose a count. The slider's limits may be set later, before <see cref="SetSliderText"/>.</summary>
    protected void SetControl(Text countText, Slider slider)
    {
        m_countText = countText;
        m_slider = slider;
        slider.Changed.Add(SetSliderText);
    }

    protected void AddClick_AddNumber(string path) => AddStep(path, 1);

    protected void AddClick_MinusNumber(string path) => AddStep(path, -1);

    protected void SetSliderText(float value)
    {
        m_slider!.Value = value;
        m_countText!.Text = $"{m_slider.Value}/{m_slider.Max}";
        SetPrice(m_slider.Value);
    }

    /// <summary>Called when the player chooses a count. Shows its price.</summary>
    protected virtual void SetPrice(float count)
    {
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

    private void AddStep(string path, int step) =>
        Object.Find(path)?.Get<Button>().AddCountMethod(() => m_slider!.Value += step, SoundAudioEnum.CatShopBuyNumberSound);

    private void End(Func<bool> buy)
    {
        var heard = bought;
        var redraw = refresh;
        bought = null;
        refresh = null;
        heard?.Invoke(buy());
        redraw?.Invoke();
        Dismiss();
    }
}
