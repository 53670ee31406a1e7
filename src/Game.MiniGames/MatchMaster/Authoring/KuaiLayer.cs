using Engine;
using QVFW;

namespace RedidAdidovOzara;

/// <summary>A layer while it is drawn. Only the one that is being edited shows its empty cells and takes taps.</summary>
public sealed class KuaiLayer(SceneObject obj, int depth, bool isOdd)
{
    public readonly SceneObject obj = obj;
    public readonly int depth = depth;
    public readonly bool isOdd = isOdd;
    public readonly List<BianKuai> kuais = [];
    public bool isChoose = true;

    public IEnumerable<int> Chosen => kuais.Where(cell => cell.isChoose).Select(cell => IndexOf(cell.x, cell.y));

    public int GetKuaiCount => Chosen.Count();

    public void Active() => Edit(true);

    public void UnActive() => Edit(false);

    /// <param name="cellName">Column and row, as in "3,0".</param>
    public void ChangeState(string cellName)
    {
        if (cellName.Split(',') is [var x, var y])
            kuais.ElementAtOrDefault(IndexOf(Cell.Number(x), Cell.Number(y)))?.ChangeState();
    }

    public void Destroy()
    {
        kuais.ForEach(cell => cell.Destroy());
        obj.DestroyNow();
    }

    private int IndexOf(int x, int y) => x + (y * (isOdd ? 9 : 8));

    private void Edit(bool isEdited)
    {
        isChoose = isEdited;
        foreach (var cell in kuais)
        {
            cell.SetActive(isEdited || cell.isChoose);
            cell.obj.Get<Collider2D>()!.IsOn = isEdited;
        }
    }
}
