namespace GameScene;

/// <summary>
/// The effect that a place of the board has itself, whatever lies on it. At present these effects act in no level, see
/// <see cref="HexCell.PlaceEffect"/>.
/// </summary>
public enum MapNegativeEffectEnum
{
    None = 0,

    /// <summary>Blows the material one place further in each step. This fan blows up, and the next ones follow clockwise.</summary>
    Fan1 = 1,
    Fan2 = 2,
    Fan3 = 3,
    Fan4 = 4,
    Fan5 = 5,
    Fan6 = 6,

    /// <summary>Takes the material away in every third step.</summary>
    Steaming = 7,

    /// <summary>Is cleaned away by a composition here, together with the material.</summary>
    Residue = 8,

    /// <summary>Lets materials compose here, but not leave.</summary>
    Leakage = 9,

    /// <summary>Gets no new materials.</summary>
    UnAddMaterial = 10,

    /// <summary>The material stays here when it is composed.</summary>
    Resident = 11,

    /// <summary>After three compositions beside it, it lays its material on up to five free places.</summary>
    Fountain = 12,

    /// <summary>Laid for the talent <see cref="PetTalentEnum.CreateGridAdd1Power"/>. Nothing reacts to it.</summary>
    AddPower = 13,

    /// <summary>This fan and the next five blow like the first six, but get no new materials.</summary>
    TransportFan1 = 14,
    TransportFan2 = 15,
    TransportFan3 = 16,
    TransportFan4 = 17,
    TransportFan5 = 18,
    TransportFan6 = 19,

    /// <summary>
    /// Gets no new materials. Once its level is used up by compositions, the place becomes a hole when its material leaves.
    /// </summary>
    HPUnAddMaterial = 20,

    /// <summary>Gets its own material again whenever it is empty and new ones come.</summary>
    RoundFountain = 21,

    /// <summary>A bridge that can be crossed for three steps. Then it is a <see cref="BridgeHide"/> for four.</summary>
    BridgeShow = 22,

    /// <summary>
    /// In every fifth step it lays its material on up to five free places. Compositions beside it raise that material until then.
    /// </summary>
    UpgrateFountain = 23,
    BridgeHide = 24,

    /// <summary>Takes in the material that is moved here, with all like it, and lets them out some steps later.</summary>
    StorageBox = 25,

    /// <summary>Splits its material into four of one level less.</summary>
    SplitMaterial = 26,

    /// <summary>Turns its material into two of the same level, and rests for four steps.</summary>
    RoundSplitMaterial = 27,

    /// <summary>Takes in materials like its own now and then. Compositions beside it open it, and three more come out.</summary>
    StorageBoxB = 28,
    Empty = 10000,
}
