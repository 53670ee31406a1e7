/*
 * Lists the goods of unloaded lorries in a grid and lets them pop up in turn. The mediator passes
 * the list on to ShowView, which stores it, has the grid fill its cells by index through
 * OnGetItemByRowColumn, and then animates the cells on show.
 */
using Engine;
using static PurchaseScene.ProConst.Notify;

namespace PurchaseScene;

/// <summary>The goods that the lorries have brought.</summary>
public sealed class FinishPurchaseUIForm : PurchaseForm
{
    private const float PopTime = 0.25f, PopStagger = 0.04f;

    private List<FinishPurchaseInfo> cells = [];

    public RowsView grid { get; set; } = null!;

    /// <summary>The goods are unloaded one after the other.</summary>
    public void ShowView(List<FinishPurchaseInfo> goods)
    {
        // Stored before grid.Show, because the fill callback reads from this list.
        cells = goods;
        grid.Show(cells.Count, OnGetItemByRowColumn);

        foreach (var cell in grid.Shown)
        {
            foreach (var part in cell.Object.Children)
            {
                // Shrunk to nothing first, or the parts would stand at full size until their delay
                // is over.
                part.LocalScale = System.Numerics.Vector3.Zero;
                // The delay grows with the index: cell 0 starts after 0.25 seconds, cell 10 after
                // 0.25 + 0.4 = 0.65.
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
        if (body is FinishPurchaseData cargo)
            Form.ShowView(cargo.finishPurchaseList);
    }
}
