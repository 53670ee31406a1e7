/*
 * Computes each level from its number alone, without chance, so a rerun gives the same files.
 * Design picks the features by remainders of the level number, then sizes the ball and the tower
 * to suit them.
 */
using System.Numerics;
using Economy;
using RollDownScene;

namespace MiniGames.Tools.RollDown;

/// <summary>Writes the levels. The tower grows, and big, heavy and second balls and ice come in one after the other.</summary>
internal sealed class RollLevelsCommand : ToolCommand
{
    public const int Levels = Gloabal.ProConst.SmallGameTopLevel.RollDown;

    private const float Radius = 0.58f, Cell = BuidingBlockMgr.basecellSize;

    /// <summary>
    /// Design moves to the next entry at levels 7, 19 and 31, by (level + 5) / 12, and stays on the
    /// last.
    /// </summary>
    private static readonly string[] slabs = ["2,2,3", "2,3,3,4", "3,3,4,4,5", "5,5,5,5,4,4,3,3"];

    public override string Name => "roll-levels";

    public override string Summary => "writes the levels of the roll-down game";

    public override int Run(Content content, string[] args)
    {
        for (int level = 1; level <= Levels; level++)
        {
            content.WriteText($"{LevelConfig.Folder}/{LevelConfig.Prefix}{level}.json", [Design(level).ToJson()]);
        }

        return 0;
    }

    private static LevelConfig Design(int level)
    {
        // Pairs come at 15, 20, 25; ice at 11, 18, 25; heavy balls at 7, 11, 15. They can
        // coincide, as pair and ice do at 25.
        bool isPair = level >= 15 && level % 5 == 0, isIcy = level >= 11 && level % 7 == 4, isHeavy = level >= 7 && level % 4 == 3;

        // A ball that is wider than a cell no longer sinks into the gaps, but rolls over their corners.
        float size = isPair ? 0.85f : level < 4 ? 0.95f : level % 3 == 0 ? 1.2f + (level / 500f) : 1;
        // Single balls start at one of five places from -0.6 to 0.6; level 4 gives (28 % 5 - 2) *
        // 0.3 = 0.3.
        float x = isPair ? -Cell : level < 4 ? 0 : ((level * 7 % 5) - 2) * 0.3f;
        // Rises from 8 rows to 50 at the last level, faster at first because the exponent is below
        // 1. Harder variants get three quarters of that, so 50 becomes 37 after the cast.
        double rows = (8 + (42 * Math.Pow((level - 1.0) / (Levels - 1), 0.7))) * (isPair || isIcy || size > 1 ? 0.75 : 1);
        var config = new LevelConfig
        {
            CharactorId1 = (level - 1) / 2 % 5,
            charactorMass1 = isHeavy ? 12 : 5,
            charactorPos1 = new Vector2(x, Radius * size),
            charactorScale1 = new Vector2(size),
            friction = isIcy ? 0.15f : 0.6f,
            totalfloor = (int)rows,
            cteateRule = slabs[Math.Min(slabs.Length - 1, (level + 5) / 12)],
        };
        if (!isPair)
            return config;

        // The second ball mirrors the first, which stands at -Cell, and its id always differs,
        // being two further on in a cycle of five.
        config.charactorCount = 2;
        config.CharactorId2 = (config.CharactorId1 + 2) % 5;
        config.charactorPos2 = config.charactorPos1 with { X = Cell };
        config.charactorScale2 = config.charactorScale1;
        return config;
    }
}
