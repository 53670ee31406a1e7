using GameScene;

namespace Levels;

/// <summary>
/// Watches how long a day's idea lasts. The idea is what was laid at the start, and whatever lies or falls there besides materials. It is
/// of use to a step that takes something of it off its place.
/// </summary>
internal sealed class IdeaWatch
{
    private const int BasicMaterials = 3;

    private readonly HexGrid grid;
    private readonly (int Type, int Level)[] laid;
    private int left;

    public IdeaWatch(HexGrid grid)
    {
        this.grid = grid;
        laid = [.. grid.cells.Select(cell => (cell.GetCellType(0), cell.GetCellLevel(0)))];
        left = CountLeft();
    }

    public int StepsSinceUse { get; private set; }

    public void CountStep()
    {
        int now = CountLeft();
        StepsSinceUse = now < left ? 0 : StepsSinceUse + 1;
        left = now;
    }

    private int CountLeft()
    {
        int count = 0;
        foreach (var (place, cell) in grid.cells.Index())
        {
            int type = cell.GetCellType(0);
            if (cell.GetCellEffectType() > 0)
                count += 1 + cell.GetCellEffectfLevel();
            if (type > BasicMaterials || (type > 0 && laid[place] == (type, cell.GetCellLevel(0))))
                count++;
        }

        return count;
    }
}
