namespace GameScene;

/// <summary>What cats can do for the player in a level of the hall.</summary>
public enum PetTalentEnum
{
    None = 0,

    /// <summary>This one and the next three have no effect.</summary>
    Foresee = 1,
    AddMaterialLevel = 2,
    AddNextVisitorStep = 3,
    MaterialLevel = 4,

    /// <summary>Visitors pay a tenth more.</summary>
    ZodiziPrice10p = 5,

    /// <summary>Each visitor waits a step longer.</summary>
    AddVisitor1Step = 6,

    /// <summary>When a visitor comes to like the shop more, the gain is a tenth larger.</summary>
    VisitorLike10p = 7,

    /// <summary>Clears places when the board is full, before the level is lost.</summary>
    ClearIfFull = 8,

    /// <summary>The wishes of all visitors are shown from the start.</summary>
    GetAllVisitorInfo = 9,

    /// <summary>Gives steps when none is left, before the level is lost.</summary>
    AddStepIfNoStep = 10,

    /// <summary>After some moves in a row that have composed something, the next one costs no step.</summary>
    NoUseStepIfClear = 11,

    /// <summary>Has no effect either: places keep no effects.</summary>
    CreateGridAdd1Power = 12,

    /// <summary>Each visitor brings the skill cat two points of power.</summary>
    AddSkillCat2Power = 13,

    /// <summary>Once for each visitor, a tap on the cat brings a special material.</summary>
    AddGoodMaterial = 14,

    /// <summary>Once for each visitor, a tap on the cat removes an obstacle, or takes a layer off a cover.</summary>
    ClearBadMaterial = 15,

    /// <summary>The cat copies one of the coming materials, and a tap on it lays the copy on the board.</summary>
    Add1CurrentAddMaterial = 16,

    /// <summary>Takeouts last a minute longer.</summary>
    AddCookingLevel60s = 17,

    /// <summary>Takeouts have more orders.</summary>
    AddCookingLevel2Order = 18,
}
