using MiniGames.Merge;

namespace DigMergeTntScene;

/// <summary>A tap merges two or more equal neighbours. Merging earns bombs, which clear the cells around them.</summary>
public sealed class BombRules(Random random) : MergeRules(random, maxNumber: 4)
{
    public const int SmallestGroup = 2;

    private const int BombStep = 1000, RangeStep = 2000, RefillTries = 2000;

    /// <summary>Grows with each merge; it brings the bombs and widens the range of new numbers.</summary>
    public int ExpRule { get; private set; }

    /// <summary>The next bomb comes when <see cref="ExpRule"/> has passed it.</summary>
    public int popexp { get; private set; } = BombStep;

    public override bool IsOver => GetAllConnect().Count == 0 && !HasTnT(knumber);

    public static bool HasTnT(int[] numbers) => numbers.Contains(HexGrid.Bomb);

    public List<int> GetAllConnect() => DigitalMergeMgr.GetConnectTnt(knumber);

    public override List<int> GetConnect() => HexGrid.GroupAt(knumber, Click_Id) is { Count: >= SmallestGroup } group ? group : [];

    public override (int Landing, ulong Points) Merge(List<int> group)
    {
        ExpRule += knumber[group[0]] * group.Count * 10;
        return base.Merge(group);
    }

    /// <summary>Empties a bomb's cell and its neighbours, among which bombs go off too. Returns the emptied cells.</summary>
    public List<int> Blast(int bomb)
    {
        List<int> hit = [bomb];
        for (int next = 0; next < hit.Count; next++)
        {
            if (knumber[hit[next]] == HexGrid.Bomb)
                hit.AddRange(popHexFind(hit[next], hit));
        }

        hit.RemoveAll(cell => knumber[cell] == HexGrid.NoCell);
        hit.ForEach(cell => knumber[cell] = HexGrid.Empty);
        Click_Id = -1;
        return hit;
    }

    /// <summary>The refill after a blast, which looks for numbers that leave the player a move.</summary>
    public List<int> TNTAddk()
    {
        int[] candidate = TntAddArr();
        for (int tries = 1; tries < RefillTries && DigitalMergeMgr.GetConnectTnt(candidate).Count == 0; tries++)
            candidate = TntAddArr();

        return Fill(cell => BombOr(candidate[cell]));
    }

    /// <summary>Turns random cells into bombs and returns them.</summary>
    public int[] PlaceBombs(int count)
    {
        int[] cells = [.. HexGrid.Cells];
        Random.Shuffle(cells);
        cells = [.. cells.Take(count)];
        foreach (int cell in cells)
            SetLv(cell, HexGrid.Bomb);

        return cells;
    }

    protected override int NewNumber() => BombOr(Draw());

    private static int[] popHexFind(int kid, List<int> plist) => [.. HexGrid.Neighbours(kid).Except(plist)];

    private int[] TntAddArr() => Array.ConvertAll(knumber, number => number == HexGrid.Empty ? Draw() : number);

    private int Draw() => Random.Next(1, MaxNumber + (ExpRule / RangeStep));

    private int BombOr(int number)
    {
        if (ExpRule <= popexp)
            return number;

        popexp += BombStep;
        return HexGrid.Bomb;
    }
}
