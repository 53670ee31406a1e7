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
}
