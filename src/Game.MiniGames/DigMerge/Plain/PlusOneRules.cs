using MiniGames.Merge;

namespace DigMergeScene;

/// <summary>A tap raises a number and costs a heart; three equal neighbours merge by themselves and give one back.</summary>
public sealed class PlusOneRules(Random random) : MergeRules(random, maxNumber: 6)
{
    public const int FullHp = 5;

    private const int SmallestGroup = 3;

    /// <summary>What merges on a new board before the first tap: enough to show how it goes, and over within five seconds.</summary>
    private const int FewestAtFirst = 2, MostAtFirst = 5;

    public int Hp { get; private set; } = FullHp;

    public override bool IsOver => Hp < 1;

    /// <summary>Begins a run on a board that soon comes to rest. Others go on merging by themselves for up to a minute.</summary>
    public static PlusOneRules Begin(Random random)
    {
        int seed;
        do
            seed = random.Next();
        while (new PlusOneRules(new Random(seed)).CountMergesAtFirst() is < FewestAtFirst or > MostAtFirst);

        return new PlusOneRules(new Random(seed));
    }

    /// <param name="s">How many hearts the player wins; below 0 they are lost.</param>
    public void EditHP(int s) => Hp = Math.Min(Hp + s, FullHp);

    public void Raise(int cell)
    {
        EditHP(-1);
        SetLv(cell, knumber[cell] + 1);
        Click_Id = cell;
    }

    public override List<int> GetConnect() => HexGrid.SmallestGroup(knumber, SmallestGroup);

    public override void SetLv(int kid, int lv)
    {
        base.SetLv(kid, lv);
        MaxNumber = Math.Max(MaxNumber, lv - 2);
    }

    protected override int NewNumber() => Random.Next(1, MaxNumber);

    /// <summary>Plays the board until it rests, or until it has merged too often.</summary>
    private int CountMergesAtFirst()
    {
        int merges = 0;
        while (merges <= MostAtFirst && GetConnect() is [_, ..] group)
        {
            Merge(group);
            Fall();
            Addk();
            merges++;
        }

        return merges;
    }
}
