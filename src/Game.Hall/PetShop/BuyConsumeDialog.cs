/*
 * Ties a slider to the count that the base dialog sells. OnDialogAwake registers the slider, which
 * SetViewData needs before it can load an offer and set the limit. A change then passes through
 * SetSliderText to SetPrice, which stores the number that Buy charges for.
 */
using ClientDefine;
using Engine;
using KVX;

namespace Review;

/// <summary>Sells consumable goods. The player chooses the count with a slider, up to what they can pay.</summary>
public sealed class BuyConsumeDialog : BasePetBuyerDialog1
{
    private const int Most = 99;

    private Slider slider => Object.Need<Slider>("countPanel/Slider");

    /// <param name="pType">A <see cref="PetShopGoodsType"/>.</param>
    public void SetViewData(string pConsumeId, int pType)
    {
        mData = PetShopOffer.Of(pConsumeId, (PetShopGoodsType)pType);
        ShowGoods(Object.Need("contentPanel"), $"+{mData.Liking}");
        Object.Write("use", OfferUse.Of(mData));
        // At price 30, 240 coins allow 8 pieces, and 6000 coins are capped at 99.
        slider.Max = mData.price > 0 ? Math.Min(Most, ResourceManager.Instance.PlayerData!.allIncome / mData.price) : 0;
        SetSliderText(slider.Value);
    }

    protected override void OnDialogAwake()
    {
        base.OnDialogAwake();
        SetControl(slider.Object.Need<Text>("Handle/Text"), slider);
        AddClick_AddNumber("countPanel/btn_add");
        AddClick_MinusNumber("countPanel/btn_subtract");
    }

    protected override void SetPrice(float count)
    {
        // Set first, because totalmoney is computed from it.
        number = (int)count;
        Object.Write("countPanel/Text", $"{totalmoney}");
    }
}
