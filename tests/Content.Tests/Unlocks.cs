using static Game.Tests.Content.Relations;

namespace Game.Tests.Content;

/// <summary>What the shop's levels open and give, entry by entry.</summary>
internal sealed class Unlocks(TableSet tables)
{
    public List<(int Level, string[] Entry)> All { get; } =
        [.. tables[G + "shop_unlock"]
            .SelectMany(row => row.List("type", '#').Select(entry => (row.Number("shopLevel"), entry.Split(','))))];

    /// <summary>Shop level of the first entry that begins like this; beyond every level when there is none.</summary>
    public int LevelOf(params string[] start) =>
        All.Where(unlock => unlock.Entry.Take(start.Length).SequenceEqual(start)).Select(unlock => unlock.Level)
            .DefaultIfEmpty(int.MaxValue).Min();

    public int LevelOfEntrance(int entrance) => LevelOf("15", entrance.ToString());

    /// <summary>Recipes come to be developed, or ready to sell.</summary>
    public int LevelOfDish(string dish) => Math.Min(LevelOf("3", dish), LevelOf("1", "8", dish));
}
