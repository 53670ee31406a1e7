/*
 * Shows the picture and price of one material and opens a purchase dialog for it on a click. The
 * dialog reports to OnBuyResult of the base class, which plays the sound and tells the page.
 */
using ClientDefine.Editor;
using Engine;
using KVX;

/// <summary>A material in the hall's shop.</summary>
public sealed class MaterialItemController : Review.BaseBuyerController
{
    private GoodsProperty dataInfo = new();

    public void InitData(GoodsProperty goods)
    {
        dataInfo = goods;
        SetPicture();
    }

    public void SetPicture()
    {
        Object.Need<Image>("Button/Image").Picture = ResourceManager.GameStore.LoadGoodsPropertyPicture(dataInfo.id);
        Object.Need<Text>("Button/Text").Text = $"{dataInfo.price}";
    }

    public void OnclickMaterial()
    {
        var dialog = DialogManager.Instance.ShowMaterialBuyDialog();
        dialog.SetDialogData(dataInfo);
        dialog.SetCallBuy(OnBuyResult);
    }

    protected override void Created() => Object.Need<Button>("Button").AddClickMethod(OnclickMaterial);
}
