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
        public string? maps;
        public string? mapsEffect;
        public string? mapsEffectLevel;
        public string? tiles;
        public string? tileLevels;
        public string? effects;
        public string? effectLevels;
        public string? mapsAdditionalEffect;
        public string? tilesWeight;
        public string? levelsWeight;
        public string? nextStepAddCellCount;
        public string? EffectAddCellCount;
        public int mapType;
    }
}
