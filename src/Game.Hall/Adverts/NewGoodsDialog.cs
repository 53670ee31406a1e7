using Engine;
using KVX;
using Zodizi;

namespace Review;

/// <summary>Offers new goods in the pet shop for an advert, and shows how often that can still be done today.</summary>
public abstract partial class NewGoodsDialog : BaseDialog
{
    private Refresh? refresh;

    public delegate void Refresh();

    private protected static ClientDefine.Store.PlayerPetShop Shop => ResourceManager.Instance.PlayerPetShopData!;

    protected override void OnDialogAwake()
    {
        AddClick_Close("btn_close");
        Object.Need<Button>("btn_watch").AddClickMethod(() =>
        {
            Watch();
            refresh?.Invoke();
            Dismiss();
        }, system: false);
    }

    protected override void OnDialogStart() => ShowCount();

    protected override void OnHourBegan()
    {
        GameRule.Cat.InitPetShopData(refresh: false);
        ShowCount();
    }

    protected virtual void Watch()
    {
    }

    private void ShowCount() => Object.Write("btn_watch/txt_count", $"{Shop.adCount}");
}
