namespace GameScene;

/// <summary>
/// A board as its file holds it. Texts for the places have a number for each, separated by commas, in the order of
/// <see cref="HexGrid.cells"/>.
/// </summary>
[Serializable]
public class LevelMapData
{
    /// <summary>1 for a place, 0 for a hole.</summary>
    public string? maps { get; set; }

    /// <summary>The places' own effects, each a <see cref="MapNegativeEffectEnum"/>.</summary>
    public string? mapsEffect { get; set; }

    /// <summary>The levels of these effects. Without this text all are 0.</summary>
    public string? mapsEffectLevel { get; set; }

    /// <summary>The materials at the beginning, each a <see cref="MaterialEnum"/>.</summary>
    public string? tiles { get; set; }

    public string? tileLevels { get; set; }

    /// <summary>The covers of the materials, each a <see cref="NegativeEffectEnum"/>.</summary>
    public string? effects { get; set; }

    public string? effectLevels { get; set; }

    /// <summary>
    /// The materials that belong to the places' effects: "3-2#102-1" is milk of level 2 under ice of level 1. An entry may be empty.
    /// </summary>
    public string? mapsAdditionalEffect { get; set; }

    /// <summary>
    /// The types of the materials that the steps bring, a digit for each: with "1112", coffee comes three times as often as water. A
    /// challenge has its groups here instead, one for each step: "NB$1-2-3,2-1-1@102-1#3-1-2" brings three coffees of level 2 and one water
    /// under ice, and then two milks.
    /// </summary>
    public string? tilesWeight { get; set; }

    /// <summary>The levels of these materials, written in the same way. They are drawn apart from the types.</summary>
    public string? levelsWeight { get; set; }

    /// <summary>How many of these materials a step brings.</summary>
    public string? nextStepAddCellCount { get; set; }

    /// <summary>
    /// What comes besides: "1015-0.1-1#102-0.2-2-1" is one piece of type 1015 every ten steps, and two materials under ice every five
    /// steps.
    /// </summary>
    public string? EffectAddCellCount { get; set; }

    /// <summary>The look of the background. 0 leaves that of the scene.</summary>
    public int mapType { get; set; }
}
