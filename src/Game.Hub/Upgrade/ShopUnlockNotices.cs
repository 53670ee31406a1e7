using Davo3VScene;
using Engine;
using Gloabal;
using QVFW;
using Zodizi;

namespace Dialog3D;

/// <summary>Announces another shop, and offers to show the way there.</summary>
public sealed class UnlockShopUI : BaseDialog<UnlockShopUIMediator>
{
    public Image shopImg { get; set; } = null!;

    public Text shopName { get; set; } = null!;

    public Button btnGo { get; set; } = null!;

    public Button btnCancel { get; set; } = null!;
}

public sealed class UnlockShopUIMediator : BaseDialogMediator<UnlockShopUI>
{
    public ShopType mShopType { get; private set; }

    public override void OnRegister(object data)
    {
        base.OnRegister(data);
        mShopType = (ShopType)(int)data;
        view.shopImg.Picture = Rule.LoadUnlockShopSprite($"{mShopType:D}");
        view.shopName.Text = ProConst.DIC_SHOP_NAME[mShopType];
        view.AddClickEvent(view.btnCancel, Dismiss, SoundAudio3DEnum.Dialog_Close);
        view.AddClickEvent(view.btnGo, () =>
        {
            Dismiss();
            SendInstanceCommand<Davo3V4GuideCommand>(Davo3V4GuideCommand.CheckGuide, GuideType.ChangeShop);
        });
    }
}
