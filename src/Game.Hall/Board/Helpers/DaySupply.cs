using Engine;

namespace GameScene;

/// <summary>
/// Watches the materials that no step of the day brings. Too little of one may be left for a later visitor long before that one comes, so
/// the player is asked before a composition or a drink that leads there, and hears of it when it has happened.
/// </summary>
internal sealed class DaySupply(HexGrid grid)
{
    private const float TimeToRead = 4, TimeToNotice = 1;

    /// <summary>Stands for serving an order where a move has its two places.</summary>
    private static readonly (int, int) serving = (-1, -1);

    /// <summary>The move about which the player was asked last, and when.</summary>
    private ((int From, int To) Move, double At)? asked;

    private bool isTold;

    /// <summary>The material of which no composing makes enough any more for the day's visitors. Null while there may be enough.</summary>
    public string? Lacking => LackingAmong(grid.cells, Rare);

    /// <summary>What the visitors still want of the materials that don't come, by their kind.</summary>
    private List<IGrouping<int, int>> Rare => RareOf(grid.Level.Wanted);

    /// <summary>Tells the player once when too little of a material is left. Items may still help.</summary>
    public void Tell()
    {
        bool isLacking = Lacking != null;
        if (isLacking && !isTold && !grid.IsPlain)
            GameCanvasController.Instance.Idea?.TellOfLack();

        isTold = isLacking;
    }

    /// <summary>
    /// Whether a move has to wait, because too little of a material would be left after it. The player is told so, and the same move counts
    /// when they want it again.
    /// </summary>
    public bool KeepsBack(HexCell from, HexCell to) =>
        KeepsBack((from.Index, to.Index), LackingAfter(from, to), "这么一合", "想好了就再点一下");

    /// <summary>The same for an order that lies ready and is to be served.</summary>
    public bool KeepsBack(List<HexCell> order) =>
        KeepsBack(serving, LackingWithout(order), "这杯一上", "另合一份，或再点一下");

    private bool KeepsBack((int From, int To) move, string? lacking, string deed, string advice)
    {
        if (asked is var (last, at) && last == move)
        {
            // Who taps twice in haste can't have read it.
            if (World.Current.Time.Now - at < TimeToNotice)
                return true;

            asked = null;
            return false;
        }

        asked = null;
        if (lacking == null)
            return false;

        asked = (move, World.Current.Time.Now);
        grid.PlaySound(SoundAudioEnum.Material_UnMoveSound);

        // Whoever comes last is still a question mark, so the player can't know what for.
        int level = grid.Level.Wanted.Last(wish => Rule.MaterialEnumName(wish.Kind) == lacking).Level;
        grid.ShowBubbleTip($"{deed}，剩下的{lacking}就不够后面用了\n还有人要{level}级的。{advice}", TimeToRead);
        return true;
    }

    /// <summary>The material of which too little would be left after a move, while there may be enough now.</summary>
    public string? LackingAfter(HexCell from, HexCell to)
    {
        var rare = Rare;
        if (rare.Count == 0 || LackingAmong(grid.cells, rare) != null)
            return null;

        var trial = new HexGrid();
        trial.cells.AddRange(grid.CopyCells());
        trial.cells.ForEach(cell => cell.Grid = trial);
        var moved = trial.cells[to.Index];
        HexCellCommonMethod.SwapSprite(moved, trial.cells[from.Index], resetPosition: false);
        HexGrid.PlayOut(moved.ClearFromHere());
        return LackingAmong(trial.cells, rare);
    }

    /// <summary>
    /// The material of which too little would be left for later visitors once an order is served, while there is enough to make another
    /// one for the present visitor. Null also when no steps or no room are left for that.
    /// </summary>
    /// <param name="order">What the machine would take.</param>
    public string? LackingWithout(List<HexCell> order) => grid.Loss.FindCause() == 0 && Lacking == null
        ? LackingAmong([.. grid.cells.Except(order)], RareOf(grid.Level.Wanted.Skip(order.Count)))
        : null;

    private List<IGrouping<int, int>> RareOf(IEnumerable<(int Kind, int Level)> wanted) => grid.Lesson.IsRunning ? []
        : [.. wanted.GroupBy(wish => wish.Kind, wish => wish.Level).Where(wishes => IsRare(wishes.Key))];

    private bool IsRare(int kind) =>
        HexCellCommonMethod.IsBasic((MaterialEnum)kind) && !grid.Coming.Brings(kind) && MaterialStock.IsCertain(grid, kind);

    private string? LackingAmong(List<HexCell> lying, List<IGrouping<int, int>> rare)
    {
        var lacking = rare.Find(wishes => !new MaterialStock([.. wishes.OrderDescending()], wishes.Sum(), isScattered: false)
            .Suffices(grid, lying, wishes.Key, steps: HexGrid.Count));
        return lacking == null ? null : Rule.MaterialEnumName(lacking.Key);
    }
}
