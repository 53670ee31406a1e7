using ClientDefine.Editor;
using Engine;
using KVX;
using KVX.Define;

namespace Review;

/// <summary>Shows each kind of a table in a cell, with the number that the bag holds.</summary>
/// <param name="cellName">The cells' name before their number, which counts from 1.</param>
public abstract class StockDialog(string cellName) : Zodizi.BaseDialog
{
    private static ResourceManager Records => ResourceManager.Instance;

    protected static ClientDefine.Store.PlayerBag Bag => Records.PlayerData!.bag;

    private protected abstract Ware Ware { get; }

    protected abstract IEnumerable<BaseProperty> Kinds { get; }

    protected abstract IEnumerable<BaseOwnedProperty> Stock { get; }

    protected IEnumerable<(SceneObject Cell, string Id)> Cells =>
        Kinds.Select((kind, place) => (Object.Need($"UI/bottomPanel/{cellName}{place + 1}"), kind.id));

    protected override void OnDialogAwake() => AddClick_Close("UI/bottomPanel/btn_cancel");

    protected override void OnDialogStart()
    {
        foreach (var (cell, id) in Cells)
        {
            ThingCell.SetItemPicture(cell, Ware, id);
            cell.Get<Button>().AddClickMethod(() => InitItemClick(id));
        }

        ShowCounts();
    }

    protected abstract void InitItemClick(string id);

    protected int CountOf(string id) => Stock.FirstOrDefault(owned => owned.id == id)?.count ?? 0;

    protected void Take(string id, int count)
    {
        Stock.First(owned => owned.id == id).count -= count;
        Records.SavePlayerData();
        ShowCounts();
    }

    protected void Say(string text, int seconds = 2)
    {
        var toast = Object.Need("UI/ToastImage");
        toast.Write("Text", text);
        new ToastAnimTool(this).Show(toast, seconds);
    }

    protected void ShowCounts()
    {
        foreach (var (cell, id) in Cells)
        {
            ThingCell.SetItemNum(cell, CountOf(id));
            cell.Need("img").GetOrAdd<Group>().Alpha = CountOf(id) > 0 ? 1 : 0.45f;
        }
    }
}
