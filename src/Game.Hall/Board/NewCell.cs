/// <summary>A material with what covers it.</summary>
[Serializable]
public class EffectCellInfo
{
    public CellInfo cellInfo = new();

    /// <summary>A <see cref="GameScene.NegativeEffectEnum"/>, 0 for none.</summary>
    public int effetType;

    /// <summary>The level of the cover, see <see cref="GameScene.CellContent.EffectLevel"/>.</summary>
    public int effetLevel;
}

namespace GameScene
{
    /// <summary>A material for a place of the board.</summary>
    [Serializable]
    public class NewCell
    {
        /// <summary>The number of the place; -1 while none is chosen.</summary>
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

    /// <summary>A pair of materials, which the searches treat as one group.</summary>
    public class TwoCells
    {
        public NewCell cellA = new();
        public NewCell cellB = new();
    }
}
