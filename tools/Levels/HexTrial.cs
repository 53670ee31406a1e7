using Engine;
using GameScene;

namespace Levels;

/// <summary>One of the hall's boards, played many times over with a day's visitors.</summary>
internal sealed class HexTrial(LevelMapData map, int number)
{
    public const int Games = 10, Patience = 40;

    /// <summary>For each visitor how many steps their drink took, in rising order. Games in which it was never made are missing.</summary>
    public List<int>[] Play(IReadOnlyList<Wish> wishes)
    {
        using var world = new World(ContentIndex.Locate(), new ManualClock());
        var steps = wishes.Select(_ => new List<int>()).ToArray();
        for (int game = 0; game < Games; game++)
        {
            world.Seed((number * Games) + game);
            var level = new PlainLevel { StepsLeft = Patience, Number = number };
            var grid = HexGrid.MakePlain(map, level);
            foreach (var (visitor, wish) in wishes.Index())
            {
                level.StepsLeft = Patience;
                if (visitor > 0) grid.CheckHexGridStateAsync(0);
                if (!new HexPlayer(grid, level).Make(wish)) break;
                steps[visitor].Add(Patience - level.StepsLeft);
            }
        }
        foreach (var list in steps) list.Sort();
        return steps;
    }
}
