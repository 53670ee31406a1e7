using MiniGames.Merge;

namespace DigMergeScene;

/// <summary>A tap raises a number and costs a heart; three equal neighbours merge by themselves and give one back.</summary>
public sealed class PlusOneRules(Random random) : MergeRules(random, maxNumber: 6)
{
    public const int FullHp = 5;

    private const int SmallestGroup = 3;

    public int Hp { get; private set; } = FullHp;

    public override bool IsOver => Hp < 1;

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
}
