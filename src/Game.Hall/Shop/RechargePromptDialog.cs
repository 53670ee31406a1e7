using Engine;
using Zodizi;

namespace Review
{
    /// <summary>Tells the player that they have too few coins, and leads to the shop that sells them.</summary>
    public sealed partial class RechargePromptDialog : BaseDialog
    {
        private CallClose? closed;

        public delegate void CallClose();

        protected override void OnDialogAwake()
        {
            AddClick_Close("btn_cancel");
            Object.Need<Button>("btn_buy").AddClickMethod(() =>
            {
                Dismiss();
                if (CertificationTool.Check(CertificationTool.CheckPoint.Consume) != null)
                    return;

                PropShopDialog1.Open(ClientDefine.EmailRewardType.Coin);
            }, system: false, SoundAudioEnum.Yard_UI_Button);
        }

        protected override void OnDialogDestroy() => closed?.Invoke();
    }

    /// <summary>Tells the player that they have too few stars. Both buttons only close it.</summary>
    public sealed class StarPromptDialog : BaseDialog
    {
        protected override void OnDialogAwake()
        {
            AddClick_Close("btn_cancel");
            AddClick_Close("btn_buy");
        }
    }

    public sealed class SuccessPromptDialog : BaseDialog
    {
        protected override void OnDialogAwake()
        {
            DisableEsc();
            AddClick_Close("btn_ok");
        }
    }
}

public static class RechargePromptDialogEntries
{
    extension(DialogManager dialogs)
    {
        public Review.RechargePromptDialog ShowRechargePromptDialog() =>
            dialogs._NewDialog<Review.RechargePromptDialog>("Prefabs/PetShop/RechargePromptUI");
    }
}
