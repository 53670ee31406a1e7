using Engine;
using KVX;
using Zodizi;

namespace Review
{
    /// <summary>Offers another daily gift for an advert. Whoever opens the popup plays the advert and closes the popup.</summary>
    public sealed partial class DayGiftAdTipDialog : BaseDialog
    {
        private BasePopupDialog.CallConfirmButtonClick? confirmed;

        protected override void OnDialogAwake()
        {
            AddClick_Close("btn_close");
            AddClick_Confirm("btn_watch", !GameRule.AD.isVip);
            AddClick_Confirm("btn_speedUp", GameRule.AD.isVip);
        }

        private void AddClick_Confirm(string name, bool isShown)
        {
            Object.Need(name).ActiveSelf = isShown;
            Object.Need<Button>(name).AddClickMethod(() => confirmed?.Invoke(), system: false);
        }
    }

    /// <summary>The offer for players without a card. Whoever opens it plays the advert and counts it.</summary>
    public sealed class WatchPromptDialog : NewGoodsDialog;

    /// <summary>The offer for holders of a card, who get the goods without an advert. It counts them itself.</summary>
    public sealed class VipDialog : NewGoodsDialog
    {
        protected override void Watch()
        {
            Shop.adCount--;
            ResourceManager.Instance.SavePlayerPetShopData();
        }
    }
}

public static class AdvertPromptEntries
{
    extension(DialogManager dialogs)
    {
        public Review.PassTimeDialog ShowPassTimeDialog() => dialogs._NewPage<Review.PassTimeDialog>("Prefabs/Yard/AD/PassTimeUI");
    }
}
