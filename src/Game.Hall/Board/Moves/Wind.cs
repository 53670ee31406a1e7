using System.Collections;
using Engine;

namespace GameScene;

/// <summary>
/// Carries materials one place further, all at the same time: those on fans, and those around an organ that turns them. Each is first
/// <see cref="TakeOff">taken off</see> its place.
/// </summary>
internal sealed class Wind(HexGrid grid)
{
    /// <summary>Lets the fans blow. Returns the places where materials land.</summary>
    /// <param name="cellList">All places of the board in their order: the number in this list is taken for that on the board.</param>
    /// <param name="flight">The seconds until the materials have landed.</param>
    public List<HexCell> Blow(List<HexCell> cellList, out float flight)
    {
        var moves = new List<UpdateCellInfo>();
        for (int index = 0; index < cellList.Count; index++)
        {
            int effect = cellList[index].GetCellMapEffect();
            if (!MapEffectCommonMethod.IsFan(effect))
                continue;

            var cell = grid.cells[index];
            if (MapEffectCommonMethod.GetNeedUpdateCellWithFan(cell, effect) is not { } move)
                continue;

            TakeOff(cell);
            cell.Deselect(true);
            moves.Add(move);
        }

        flight = Carry(moves);
        return [.. moves.Where(move => move.newCellIndex >= 0).Select(move => grid.cells[move.newCellIndex])];
    }

    /// <summary>Takes a material off its place, so that it can be carried.</summary>
    public void TakeOff(HexCell cell)
    {
        if (cell.kuaiChild is not { } view)
            return;

        view.Cell = null;
        if (view is Component shown)
            shown.Object.SetParent(grid.Object, keepPlace: true);
    }

    /// <summary>
    /// Carries materials to their new places, where they replace the materials that lie there. Returns the seconds that this takes.
    /// </summary>
    /// <param name="moves">Materials that were taken off their places.</param>
    public float Carry(List<UpdateCellInfo> moves)
    {
        float flight = 0;
        float removal = 0;
        foreach (var move in moves)
        {
            if (move.newCellIndex >= 0 && grid.cells[move.newCellIndex] is { IsOnMap: true } target)
                flight = Carry(move, target);
            else
                removal = BlowAway(move);
        }

        foreach (var move in moves)
            ClearIfLeft(move.cell!);

        return Math.Max(flight, removal);
    }

    private float Carry(UpdateCellInfo move, HexCell target)
    {
        if (!HasLeft(target) && target.kuaiChild is Component replaced)
            replaced.Object.DestroyNow();

        float time = move.kuaiChild!.WindMove(target.Place);
        if (move.kuaiChild is Component shown)
            shown.Object.SetParent(target.Object, keepPlace: true);

        target.SetCellChild(move.kuaiChild);
        grid.Begin(Settle(move, time));
        return time;
    }

    /// <summary>Puts a material that has been carried into the middle of its new place.</summary>
    public static IEnumerator Settle(UpdateCellInfo move, float time)
    {
        yield return Wait.Seconds(time);
        if (move.kuaiChild is Component { IsDestroyed: false } view)
            view.Object.LocalPosition = default;
    }

    /// <summary>Removes a material that the wind carries off the board.</summary>
    private static float BlowAway(UpdateCellInfo move)
    {
        float time = move.kuaiChild!.Wind_Del(move.cell);
        if (move.kuaiChild is Component shown)
            shown.Object.GetOrAdd<QVFW.AutoDestroy>().DestroyGameObject(time);

        return time;
    }

    /// <summary>Empties a place whose material was carried away, unless another one has come there.</summary>
    public static void ClearIfLeft(HexCell cell)
    {
        if (!HasLeft(cell))
            return;

        cell.SetCellChild(null);
        cell.RemoveMaterial();
    }

    private static bool HasLeft(HexCell cell) => cell.kuaiChild?.Cell != cell;
}
