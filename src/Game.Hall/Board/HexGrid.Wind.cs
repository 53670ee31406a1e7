using System.Collections;
using Engine;
using GameScene;

// The wind, which carries the materials of some places one place further, all at the same time.
public sealed partial class HexGrid
{
    /// <summary>Lets the fans blow. Returns the places where materials land.</summary>
    /// <param name="cellList">All places of the board in their order: the number in this list is taken for that on the board.</param>
    /// <param name="updateTime">The seconds that the flight takes.</param>
    public List<HexCell> GetAndUpdateCells4Fan(List<HexCell> cellList, out float updateTime)
    {
        var moves = new List<UpdateCellInfo>();
        for (int index = 0; index < cellList.Count; index++)
        {
            int effect = cellList[index].GetCellMapEffect();
            if (!MapEffectCommonMethod.IsFan(effect)
                || MapEffectCommonMethod.GetNeedUpdateCellWithFan(cells[index], effect) is not { } move)
                continue;

            TakeOff(cells[index]);
            cells[index].Deselect(true);
            moves.Add(move);
        }

        updateTime = MoveAllCellsOneTime(moves);
        return [.. moves.Where(move => move.newCellIndex >= 0).Select(move => cells[move.newCellIndex])];
    }

    /// <summary>
    /// Carries materials to their new places, where they replace the materials that lie there. Returns the seconds that this takes.
    /// </summary>
    /// <param name="needUpdateCells">Materials that were <see cref="TakeOff">taken off</see> their places.</param>
    public float MoveAllCellsOneTime(List<UpdateCellInfo> needUpdateCells)
    {
        float flight = 0, removal = 0;
        foreach (var move in needUpdateCells)
        {
            if (move.newCellIndex >= 0 && cells[move.newCellIndex] is { IsOnMap: true } target)
                flight = Carry(move, target);
            else
                removal = BlowAway(move);
        }

        foreach (var move in needUpdateCells)
            ClearIfLeft(move.cell!);

        return Math.Max(flight, removal);
    }

    /// <summary>Puts a material that has been carried into the middle of its new place.</summary>
    public IEnumerator WindMoveEnd(UpdateCellInfo info, float time)
    {
        yield return Wait.Seconds(time);
        if (info.kuaiChild is Component { IsDestroyed: false } view)
            view.Object.LocalPosition = default;
    }

    /// <summary>Takes a material off its place, so that the wind can carry it.</summary>
    internal void TakeOff(HexCell cell)
    {
        if (cell.kuaiChild is not { } view)
            return;

        view.Cell = null;
        if (view is Component shown)
            shown.Object.SetParent(Object, keepPlace: true);
    }

    private static bool HasLeft(HexCell cell) => cell.kuaiChild?.Cell != cell;

    private static void ClearIfLeft(HexCell cell)
    {
        if (!HasLeft(cell))
            return;

        cell.SetCellChild(null);
        cell.RemoveMaterial();
    }

    private float Carry(UpdateCellInfo move, HexCell target)
    {
        if (!HasLeft(target) && target.kuaiChild is Component replaced)
            replaced.Object.DestroyNow();

        float time = move.kuaiChild!.WindMove(target.Place);
        if (move.kuaiChild is Component shown)
            shown.Object.SetParent(target.Object, keepPlace: true);

        target.SetCellChild(move.kuaiChild);
        Begin(WindMoveEnd(move, time));
        return time;
    }

    private static float BlowAway(UpdateCellInfo move)
    {
        float time = move.kuaiChild!.Wind_Del(move.cell);
        if (move.kuaiChild is Component shown)
            shown.Object.GetOrAdd<QVFW.AutoDestroy>().DestroyGameObject(time);

        return time;
    }
}
