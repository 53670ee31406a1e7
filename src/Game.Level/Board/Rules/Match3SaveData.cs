namespace MatchBoard;

/// <summary>A snapshot of a settled board, for developers who want to see a situation again. Steps and counts are no part of it.</summary>
public sealed class Match3SaveData
{
    /// <summary>All cells in scan order.</summary>
    public List<SavedCell> cellList = [];

    /// <summary>One entry each for the cells that hold a piece.</summary>
    public List<int[]> colorList = [];
    public List<int> layerList = [];

    public int randSeed;

    /// <summary>For each column the number of its refill that comes next.</summary>
    public int[] NewKid = new int[Cell.Side];

    public static Match3SaveData Of(Board board) => new()
    {
        cellList = [.. Cell.All.Select(at => board.Grid[at]).Select(cell => new SavedCell
        {
            type = cell.type, kid = cell.kid, Undrop = cell.Undrop, isEntrance = cell.isEntrance,
            ice = cell.ice, honey = cell.honey, iceDel = cell.iceDel, honeyDel = cell.honeyDel,
        })],
        colorList = [.. board.Grid.Pieces.Select(piece => piece.color.ToArray())],
        layerList = [.. board.Grid.Pieces.Select(piece => piece.layer)],
        randSeed = board.seed,
        NewKid = [.. board.Refills.NewKid],
    };

    /// <summary>False, with the board untouched, when the snapshot is incomplete or the board still moves.</summary>
    public bool PutOn(Board board)
    {
        var held = cellList.Zip(Cell.All).Where(entry => entry.First.kid >= 0).ToList();
        bool isWhole = cellList.Count == Cell.All.Length && colorList.Count == held.Count && layerList.Count == held.Count;
        if (!isWhole || NewKid.Length != Cell.Side || !board.IsAtRest)
            return false;

        board.Maker.Clear();
        board.seed = randSeed;
        NewKid.CopyTo(board.Refills.NewKid, 0);

        foreach (var (saved, cell) in cellList.Zip(Cell.All.Select(at => board.Grid[at])))
        {
            cell.ice = saved.ice;
            cell.iceDel = saved.iceDel;
            cell.honey = saved.honey;
            cell.honeyDel = saved.honeyDel;
        }

        foreach (var (index, (saved, at)) in held.Index().Where(entry => !Codes.IsPart(entry.Item.First.type)))
        {
            var piece = board.Maker.initK(at, saved.type);
            colorList[index].CopyTo(piece.color, 0);
            piece.layer = piece.layerDel = layerList[index];
            if (piece.type != Codes.Blank)
                board.Listener.Changed(piece);
        }

        board.Schedule.After(0, () => board.Reshuffle.Scanchange(isStart: true));
        return true;
    }
}

/// <summary>
/// A cell as <see cref="Celldata"/> holds it. Its <c>type</c> is the code of the piece, and its <c>kid</c> the piece's slot; both are -1
/// without one.
/// </summary>
public sealed class SavedCell
{
    public int type;
    public int kid;
    public bool Undrop;
    public bool isEntrance;
    public int ice;
    public int honey;
    public int iceDel;
    public int honeyDel;
}
