using ClientDefine;
using Engine;
using KVX;

public sealed partial class DialogManager
{
    public Review.BuyCatDialog ShowBuyCatDialog() => _NewDialog<Review.BuyCatDialog>("Prefabs/PetShop/v2/BuyCatUI", higher: true);

    public Review.BuyConsumeDialog ShowBuyConsumeDialog() => _NewDialog_TopMode<Review.BuyConsumeDialog>("Prefabs/PetShop/v2/BuyConsumeUI");

    public Review.BuyInstallationDialog ShowBuyInstallationDialog() =>
        _NewDialog_TopMode<Review.BuyInstallationDialog>("Prefabs/PetShop/v2/BuyInstallationUI");
}

namespace Review
{
    /// <summary>Shows a cat, and lets the player adopt it for stars.</summary>
    public sealed class BuyCatDialog : BasePetBuyerDialog1
    {
        /// <param name="canBuy">Whether the cat can be adopted, and not just looked at.</param>
        public void InitData(string pCatId, bool canBuy)
        {
            mData = PetShopOffer.Of(pCatId, PetShopGoodsType.cat);
            Object.Need<CatSheet>("Content").Show(pCatId);
            Object.Write("Content/btn_buy/Text", $"{mData.price}");
            Object.Need("Frame_Top").ActiveSelf = canBuy;
            Object.Need("Content/btn_buy").ActiveSelf = canBuy && !mData.IsOwned && !mData.IsLocked;
            Object.Need("Content/btn_ownd").ActiveSelf = canBuy && mData.IsOwned;
        }

        /// <inheritdoc cref="CatSheet.GetCurrentLevel"/>
        public int GetCurrentLevel() => CatSheet.GetCurrentLevel(mData.id);
    }

    /// <summary>Sells consumable goods. The player chooses the count with a slider, up to what they can pay.</summary>
    public sealed class BuyConsumeDialog : BasePetBuyerDialog1
    {
        private const int Most = 99;

        private Slider slider => Object.Need<Slider>("countPanel/Slider");

        public void SetViewData(string pConsumeId, int pType)
        {
            mData = PetShopOffer.Of(pConsumeId, (PetShopGoodsType)pType);
            ShowGoods(Object.Need("contentPanel"), $"+{mData.Liking}");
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
            number = (int)count;
            Object.Write("countPanel/Text", $"{totalmoney}");
        }
    }

    /// <summary>Sells a toy or a piece of the yard's furniture, or shows what the player needs first.</summary>
    public sealed class BuyInstallationDialog : BasePetBuyerDialog1
    {
        public void InitData(string toyId, int type)
        {
            mData = PetShopOffer.Of(toyId, (PetShopGoodsType)type);
            var panel = Object.Need("contentPanel");
            ShowGoods(panel, $"+{mData.Liking}/h");
            SetSpecialToyView(panel);
            Object.Need("btn_buy").ActiveSelf = !mData.IsOwned && !mData.IsLocked;
            Object.Need("btn_ownd").ActiveSelf = mData.IsOwned;
        }

        /// <summary>Leaves out how much liking a toy brings in an hour. The cats only play with toys in the yard.</summary>
        public void HideHourlyLiking() => Object.Need("contentPanel/bluePanel").ActiveSelf = false;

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
            if (isMet) line.Need<Image>("tagImg").Source = "Sprites/Yard/PetShop/tagOK";
        }
    }
}
