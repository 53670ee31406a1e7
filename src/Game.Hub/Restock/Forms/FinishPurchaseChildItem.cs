/*
 * Fills one cell of the unloading grid; an empty goodsId hides the picture and the count but keeps
 * the cell, and the quality mark shows only for high quality.
 */
using Engine;
using Gloabal;
using QVFW;

namespace PurchaseScene;

/// <summary>Goods that a lorry has brought.</summary>
public sealed class FinishPurchaseChildItem : GridListViewChildItem
{
    public Image ItemIcon { get; set; } = null!;

    public Text ItemCount { get; set; } = null!;

    public SceneObject QualityTypeImage { get; set; } = null!;

    public void SetItemData(FinishPurchaseInfo goods, int index)
    {
        mItemDataIndex = index;
        ItemIcon.Picture = goods.goodsIcon;
        ItemCount.Text = $"{goods.count}";
        ItemIcon.Object.ActiveSelf = ItemCount.Object.ActiveSelf = goods.goodsId.Length > 0;
        QualityTypeImage.ActiveSelf = goods.qualityType == QualityType.High;
    }

    protected override void InitForm()
    {
        // Binds the widget properties, which are null until then, so this has to run before
        // SetItemData.
        this.FindWidgets();
        Init(regClickEvent: true, SoundAudio3DEnum.System_ClickSound);
    }
}
