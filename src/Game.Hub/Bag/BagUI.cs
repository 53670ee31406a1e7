using Engine;
using Gloabal;
using KVX;
using KVX.Rule;
using QVFW;
using Zodizi;

namespace Dialog3D;

/// <summary>The goods that the player has in store, a tab for each kind.</summary>
public sealed class BagUI : BaseDialog<BagUIMediator>
{
    public Button backButton { get; set; } = null!;

    public SceneObject ScrollView { get; set; } = null!;

    public ToggleGroup Toggle { get; set; } = null!;

    /// <summary>Says where the goods of a tab come from while it has none.</summary>
    public Text emptyHint { get; set; } = null!;
}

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

public sealed class BagToggleAdapter(ToggleGroup tabs) : ToggleAdapter(tabs)
{
    private static readonly Dictionary<string, GoodsBigType> kinds = new()
    {
        ["foodMaterial"] = GoodsBigType.FoodMaterial,
        ["upgradeMaterial"] = GoodsBigType.UpgradeMaterial,
        ["shoppingCard"] = GoodsBigType.ShoppingCard,
        ["snacks"] = GoodsBigType.Snacks,
    };

    public GoodsBigType selectedType { get; private set; } = GoodsBigType.FoodMaterial;

    public void SwitchShopMenu(GoodsBigType type) => SendCommand(Define.Command.Bag_ToggleType, selectedType = type);

    public override void UpdateData() => SwitchShopMenu(selectedType);

    public override void OnToggleChanged(ToggleGroup group, Toggle toggle, bool isOn)
    {
        ChangeToggleTextOutlineColor(group, toggle, isOn);
        if (!isOn) return;
        AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.System_ClickSound);
        SwitchShopMenu(kinds.GetValueOrDefault(toggle.Name, selectedType));
    }
}

public sealed class BagScrollAdapter : Adapter<BagOutput>
{
    private const float BadgeMargin = 26;

    public override SceneObject GetView(int position, SceneObject itemView)
    {
        var cell = dataList![position];
        var holder = itemView.GetOrAdd<ViewHolder>();
        var goods = holder.TouchArea;
        goods.Object.ActiveSelf = cell.id.Length > 0;
        if (cell.id.Length == 0) return itemView;

        holder.Icon.Picture = cell.spriteName.Length > 0 ? Rule.LoadGoodsIcon(cell.type, cell.spriteName) : null;
        holder.NameText.Text = cell.name;
        ShowCount(holder.Badge, MoneyCostOutput.ToCountText(cell.num));
        SelfFunction.AddClickListener(goods, () =>
        {
            Engine.Log.Info("Click:" + position);
            SendInstanceCommand<ShowDialogCommand>(
                Define.UIName.BuyGoods, new BuyGoodsInput { goodsType = cell.type, id = cell.id, from = BuyGoodsFrom.Bag });
        });
        return itemView;
    }

    /// <summary>
    /// Writes a count on its badge. The width depends on the number of digits only, so that badges side by side look alike.
    /// </summary>
    private static void ShowCount(SceneObject badge, string count)
    {
        var text = badge.Need<Text>("Text");
        text.Text = "1".PadRight(Math.Max(2, count.Length), '0');
        badge.Rect!.SetWidth(text.PreferredWidth + BadgeMargin);
        text.Text = count;
    }

    /// <summary>A cell's widgets, each looked up once.</summary>
    public sealed class ViewHolder : Component
    {
        public Button TouchArea => field ??= Object.Need<Button>("touchArea");

        public Image Icon => field ??= Object.Need<Image>("touchArea/img");

        public Text NameText => field ??= Object.Need<Text>("touchArea/name");

        public SceneObject Badge => field ??= Object.Need("touchArea/num");
    }
}
