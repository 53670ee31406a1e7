using Engine;
using Gloabal;
using QVFW;
using static PurchaseScene.ProConst.Notify;

namespace PurchaseScene;

/// <summary>Shows what a ticket brings, and sends its lorry while a route is free.</summary>
public sealed class StartPurchaseUIForm : PurchaseForm
{
    public Action<int>? StartPurchaseButtonAction;

    public Image IconImage { get; set; } = null!;

    public Text TitleText { get; set; } = null!;

    public Text TimeText { get; set; } = null!;

    public Text TypeText { get; set; } = null!;

    public Text CountText { get; set; } = null!;

    public Button StartButton { get; set; } = null!;

    public Text noRoute { get; set; } = null!;

    public void ShowView(StartPurchaseData trip)
    {
        IconImage.Picture = trip.icon;
        TitleText.Text = trip.title;
        TimeText.Text = trip.time;
        TypeText.Text = trip.name;
        CountText.Text = trip.count;
        StartButton.Interactive = trip.enableStartButton;
        noRoute.Text = trip.wayToRoute;
        if (!trip.enableStartButton) return;
        OnClick("StartButton", SoundAudio3DEnum.Purchase_Begin, () => StartPurchaseButtonAction?.Invoke(trip.index));
    }

    protected override void RegisterComponent() => OnClick("CloseButton", CloseSound, () => CloseUIForm());

    protected override void RegisterCommond() => Own<AddPurchaseCommand>(COMMAND_AddPurchase);

    protected override void RegisterMediator() => Own(new StartPurchasetUIFormMediator(this));

    protected override void RegisterProxy() => Own(new StartPurchaseDataProxy());
}

public sealed class StartPurchasetUIFormMediator(StartPurchaseUIForm form)
    : PurchaseMediator<StartPurchaseUIForm>(nameof(StartPurchasetUIFormMediator), form, COMMAND_StartPurchase)
{
    public override void OnRegister() => Form.StartPurchaseButtonAction = ticket => SendCommand(COMMAND_AddPurchase, ticket);

    public override void OnRemove() => Form.StartPurchaseButtonAction = null;

    protected override void Show(object? body) => Form.ShowView((StartPurchaseData)body!);
}

/// <summary>The goods that the lorries have brought.</summary>
public sealed class FinishPurchaseUIForm : PurchaseForm
{
    private const float PopTime = 0.25f, PopStagger = 0.04f;

    private List<FinishPurchaseInfo> cells = [];

    public RowsView grid { get; set; } = null!;

    /// <summary>The goods are unloaded one after the other.</summary>
    public void ShowView(List<FinishPurchaseInfo> goods)
    {
        cells = goods;
        grid.Show(cells.Count, OnGetItemByRowColumn);
        foreach (var cell in grid.Shown)
        {
            foreach (var part in cell.Object.Children)
            {
                part.LocalScale = System.Numerics.Vector3.Zero;
                part.ScaleTo(1, PopTime).Ease(Ease.OutBack).After(PopTime + (cell.Index * PopStagger));
            }
        }
    }

    public void OnGetItemByRowColumn(ListRow cell) => cell.Get<FinishPurchaseChildItem>()!.SetItemData(cells[cell.Index], cell.Index);

    protected override void RegisterComponent() => OnClick("OKButton", ClickSound, () => CloseUIForm());

    protected override void RegisterMediator() => Own(new FinishPurchaseUIFormMediator(this));

    protected override void RegisterProxy() => Own(new FinishPurchaseDataProxy());
}

public sealed class FinishPurchaseUIFormMediator(FinishPurchaseUIForm form)
    : PurchaseMediator<FinishPurchaseUIForm>(nameof(FinishPurchaseUIFormMediator), form, COMMAND_FinishPurchase)
{
    protected override void Show(object? body)
    {
        if (body is FinishPurchaseData cargo) Form.ShowView(cargo.finishPurchaseList);
    }
}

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
        this.FindWidgets();
        Init(true, SoundAudio3DEnum.System_ClickSound);
    }
}
