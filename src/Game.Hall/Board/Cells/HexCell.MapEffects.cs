namespace GameScene;

// The effects of places stand in the levels' files and are written here, but no place keeps one.
public sealed partial class HexCell
{
    public int GetCellMapEffect() => 0;

    public int GetCellMapEffectLevel() => 0;

    public int GetCellMapEffectCell() => 0;

    public int GetCellMapEffectCellLevel() => 0;

    public int GetCellMapEffectCellEffect() => 0;

    public int GetCellMapEffectCellEffectLevel() => 0;

    public string GetCellMapExtraInfo() => "";

    public void InitCellMapEffect(int effect, int level) { }

    public void SetCellMapEffect(int effect) { }

    public void SetCellMapEffectLevel(int level) { }

    public void SetCellMapEffectCell(int type) { }

    public void SetCellMapEffectCellLevel(int level) { }

    public void SetCellMapEffectCellEffect(int effect) { }

    public void SetCellMapEffectCellEffectLevel(int level) { }

    public void SetCellMapExtraInfo(string? info) { }

    public void RemoveCellMapEffect() { }
}
