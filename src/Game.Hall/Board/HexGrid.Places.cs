using GameScene;

// What the effects of places do.
public sealed partial class HexGrid
{
    public List<HexCell> GetAndUpdateMapEffectCells4Clear(List<HexCell>? cellList, MapNegativeEffectEnum effect, bool startDoing) => [];
}
