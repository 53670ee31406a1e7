using GameScene;

/// <summary>A material and its level.</summary>
[Serializable]
public class CellInfo
{
    public int type;
    public int level;

    internal bool Equals(int otherType, int otherLevel) => type == otherType && level == otherLevel;
}

/// <summary>A material with what covers it.</summary>
[Serializable]
public class EffectCellInfo
{
    public CellInfo cellInfo = new();
    public int effetType;
    public int effetLevel;
}

namespace GameScene
{
    /// <summary>A material for a place of the board.</summary>
    [Serializable]
    public class NewCell
    {
        public int index = -1;
        public EffectCellInfo eCellInfo = new();

        internal static NewCell Of(int index, int type, int level, int effect = 0, int effectLevel = 0) => new()
        {
            index = index,
            eCellInfo = new EffectCellInfo
            {
                cellInfo = new CellInfo { type = type, level = level }, effetType = effect, effetLevel = effectLevel,
            },
        };
    }

    public class TwoCells
    {
        public NewCell cellA = new();
        public NewCell cellB = new();
    }

    /// <summary>A material that the wind carries to another place.</summary>
    public class UpdateCellInfo
    {
        public HexCell? cell;
        public int newCellIndex;
        public ICellView? kuaiChild;
    }

    /// <summary>A board as its file holds it: a text of numbers, one for each place.</summary>
    [Serializable]
    public class LevelMapData
    {
        public string? maps { get; set; }

        public string? mapsEffect { get; set; }

        public string? mapsEffectLevel { get; set; }

        public string? tiles { get; set; }

        public string? tileLevels { get; set; }

        public string? effects { get; set; }

        public string? effectLevels { get; set; }

        public string? mapsAdditionalEffect { get; set; }

        public string? tilesWeight { get; set; }

        public string? levelsWeight { get; set; }

        public string? nextStepAddCellCount { get; set; }

        public string? EffectAddCellCount { get; set; }

        public int mapType { get; set; }
    }
}
