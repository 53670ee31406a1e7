using System.Collections;

namespace GameScene;

/// <summary>Puts materials of the board into the cup of the visitor at the board. That is no move, so it costs no step.</summary>
internal sealed class CupMaterials(HexGrid grid)
{
    /// <summary>What <see cref="Put"/> returns when the cup has taken a material, and when this completes the drink.</summary>
    public const int InCup = 1, CupFull = 2;

    private const float FillingTime = 1;

    private IBoardLevel Level => grid.Level;

    public static bool IsTaken(int answer) => answer is InCup or CupFull;

    /// <summary>Puts a material into the cup, if the drink needs it.</summary>
    public int Put(HexCell cell)
    {
        int answer = Level.PutIntoCup(cell);
        if (!IsTaken(answer))
            return answer;

        grid.SetAllCellsNoHightLight(true);
        grid.SetAllCellsHideHelp(false);
        if (answer == InCup)
            grid.StartHelpTimer();

        return answer;
    }

    /// <summary>Puts all materials of the board that the drink needs into the cup, the lowest levels first.</summary>
    /// <param name="putSum">The number of materials that were put in.</param>
    /// <returns>What the last of them has brought about, as <see cref="Put"/> returns it; 0 when there was none.</returns>
    public int PutAllNeeded(out int putSum)
    {
        putSum = 0;
        int answer = 0;
        var needed = grid.cells.FindAll(cell => HexCellCommonMethod.IsCanClicked(cell, HexCellCommonMethod.DoubleTap)
            && Level.IsNeeded(cell.GetCellType(0), cell.GetCellLevel(0)));
        foreach (var cell in HexGridCommonMethod.SortByLevel(needed, sortByMin: true))
        {
            answer = Put(cell);
            if (IsTaken(answer))
                putSum++;
            if (answer == CupFull)
                break;
        }

        return answer;
    }

    /// <summary>Adds materials if the one in the cup was the last that could move.</summary>
    /// <param name="isComplete">Whether the drink is complete. Then the board stays locked.</param>
    public IEnumerator FillBoard(bool isComplete)
    {
        yield return grid.Refill.FillWhileStuck(FillingTime);
        Level.Save(isMove: false);
        grid.SetMapLock(isComplete);
    }
}
