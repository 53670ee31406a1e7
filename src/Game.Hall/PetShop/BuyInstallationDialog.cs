using ClientDefine;
using Engine;

namespace Review;

/// <summary>Sells a toy or a piece of the yard's furniture, or shows what the player needs first.</summary>
public sealed class BuyInstallationDialog : BasePetBuyerDialog1
{
    /// <param name="type">A <see cref="PetShopGoodsType"/>.</param>
    public void InitData(string toyId, int type)
    {
        mData = PetShopOffer.Of(toyId, (PetShopGoodsType)type);
        var panel = Object.Need("contentPanel");
        ShowGoods(panel, $"+{mData.Liking}/h");
        SetSpecialToyView(panel);
        Object.Need("btn_buy").ActiveSelf = !mData.IsOwned && !mData.IsLocked;
        Object.Need("btn_ownd").ActiveSelf = mData.IsOwned;
    }

    /// <summary>
    /// Leaves out how much liking a toy brings in an hour, as the cats only play with toys in the yard. Says instead how the things of the
    /// house take turns.
    /// </summary>
    public void ShowForHouse()
    {
        Object.Need("contentPanel/bluePanel").ActiveSelf = false;
        Object.Need("turns").ActiveSelf = mData.type is PetShopGoodsType.toy or PetShopGoodsType.CatHouse;
    }

    /// <summary>Shows the facts that only furniture has. For toys they are hidden.</summary>
    private void SetSpecialToyView(SceneObject panel)
    {
        ShowLine(panel.Need("redPanel1"), mData.type == PetShopGoodsType.CatBasin, $"{mData.Special?.levelNum}");
        ShowLine(panel.Need("redPanel2"), mData.type == PetShopGoodsType.Pan, $"{mData.Special?.panMakeCount}");
        panel.Need("lockPanel").ActiveSelf = mData.IsLocked;
        ShowCondition(panel.Need("lockPanel/lock1"), true, $"第{mData.Day}天后解锁", mData.IsDayReached);
        ShowCondition(panel.Need("lockPanel/lock2"), mData.Predecessor != null, $"需购买{mData.Predecessor?.name}", mData.OwnsPredecessor);
    }

    private static void ShowLine(SceneObject line, bool isShown, string text)
    {
        line.ActiveSelf = isShown;
        line.Need<Text>("Text").Text = text;
    }

    private static void ShowCondition(SceneObject line, bool isShown, string text, bool isMet)
    {
        ShowLine(line, isShown, text);
        if (isMet)
            line.Need<Image>("tagImg").Source = "Sprites/Yard/PetShop/tagOK";
    }
}
