using Gloabal;
using KVX.Rule;
using QVFW;
using Zodizi;

namespace Dialog3D;

/// <summary>The bag. An empty tab tells where its goods come from.</summary>
public sealed class BagUIMediator : BaseDialogMediator<BagUI>
{
    private readonly BagScrollAdapter mScrollAdapter = new();
    private BagToggleAdapter mToggleAdapter = null!;

    public override Dictionary<string, Type> ListCommand() => new() { [Define.Command.Bag_ToggleType] = typeof(ToggleBagCommand) };

    public override Dictionary<string, Action<INotification>> ListNotification() =>
        new() { [Define.Notify.Bag_SetScrollView] = told => Show((List<BagOutput>)told.Body!) };

    public override void OnRegister()
    {
        base.OnRegister();
        view.AddClickEvent(view.backButton, Dismiss, SoundAudio3DEnum.Dialog_Close);
        view.AddGridAdapter(view.ScrollView, mScrollAdapter);
        mToggleAdapter = new BagToggleAdapter(view.Toggle);
        mToggleAdapter.BeginAtStart(view.ScrollView);
        mToggleAdapter.UpdateData();
    }

    private void Show(List<BagOutput> cells)
    {
        mScrollAdapter.dataList = cells;
        mScrollAdapter.NotifyDataChanged();
        view.emptyHint.Object.ActiveSelf = cells[0].id.Length == 0;
        view.emptyHint.Text = WhereFrom(mToggleAdapter.selectedType);
    }

    private static string WhereFrom(GoodsBigType kind)
    {
        bool hasLorries = ShopUnlock.IsEntrancenOpened(UnlockEntranceType.Purchase);
        return kind switch
        {
            GoodsBigType.FoodMaterial => hasLorries ? "还没有食材，派货车去进货吧" : "还没有食材，任务和店员的宝箱里都能找到",
            GoodsBigType.UpgradeMaterial => "还没有材料，店员的宝箱和小货车会带来",
            GoodsBigType.ShoppingCard when hasLorries => "还没有进货单，去杂货铺挑几张吧",
            GoodsBigType.ShoppingCard => $"店铺{ShopUnlock.GetEntranceLevel(UnlockEntranceType.Purchase)}级起可以派货车进货",
            _ when ShopUnlock.IsEntrancenOpened(UnlockEntranceType.Cook) => "还没有零食，去后院的灶台做一些吧",
            _ => $"店铺{ShopUnlock.GetEntranceLevel(UnlockEntranceType.Cook)}级起可以在后院做零食",
        };
    }
}
