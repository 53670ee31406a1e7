namespace GameScene;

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
