namespace GameScene;

// The effects of places, as the levels' files define them. No level creates a PlaceEffect for its places, so setting an effect does nothing
// there.
public sealed partial class HexCell
{
    /// <summary>The place's effect. Null in every level, so that setting an effect does nothing there.</summary>
    internal PlaceEffect? PlaceEffect { get; set; }

    public int GetCellMapEffect() => PlaceEffect?.Effect ?? 0;

    public int GetCellMapEffectLevel() => PlaceEffect?.Level ?? 0;

    public int GetCellMapEffectCell() => PlaceEffect?.Type ?? 0;

    public int GetCellMapEffectCellLevel() => PlaceEffect?.TypeLevel ?? 0;

    public int GetCellMapEffectCellEffect() => PlaceEffect?.Cover ?? 0;

    public int GetCellMapEffectCellEffectLevel() => PlaceEffect?.CoverLevel ?? 0;

    public string GetCellMapExtraInfo() => PlaceEffect?.ExtraInfo ?? "";

    public void InitCellMapEffect(int effect, int level)
    {
        SetCellMapEffect(effect);
        SetCellMapEffectLevel(level);
    }

    public void SetCellMapEffect(int effect) => PlaceEffect?.Effect = effect;

    public void SetCellMapEffectLevel(int level) => PlaceEffect?.Level = level;

    public void SetCellMapEffectCell(int type) => PlaceEffect?.Type = type;

    public void SetCellMapEffectCellLevel(int level) => PlaceEffect?.TypeLevel = level;

    public void SetCellMapEffectCellEffect(int effect) => PlaceEffect?.Cover = effect;

    public void SetCellMapEffectCellEffectLevel(int level) => PlaceEffect?.CoverLevel = level;

    public void SetCellMapExtraInfo(string? info) => PlaceEffect?.ExtraInfo = info ?? "";

    public void RemoveCellMapEffect() => InitCellMapEffect(0, 0);
}

/// <summary>The effect of a place, and the material that belongs to it.</summary>
internal sealed class PlaceEffect
{
    public int Effect { get; set; }

    /// <summary>The steps until the effect acts again.</summary>
    public int Level { get; set; }

    public int Type { get; set; }

    public int TypeLevel { get; set; }

    public int Cover { get; set; }

    public int CoverLevel { get; set; }

    public string ExtraInfo { get; set; } = "";
}
