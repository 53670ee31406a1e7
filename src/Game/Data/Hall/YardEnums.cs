/*
 * Fixes the numbers for the yard's places and products and for what its cats do, hide and are
 * given. The enums are independent of each other, and a name may recur with another number.
 * FishFood is 1 in CatHideType but 4 in ShelterContributeType, so a cast between them changes the
 * meaning.
 */
namespace ClientDefine;

/// <summary>What there is in the hall's yard. Saves and tables keep the numbers.</summary>
public enum CatToyPlace
{
    NONE = 0,
    dog_house = 1,
    cat_tree = 2,
    hen_house = 3,
    thin_cushion = 4,
    pool = 5,
    thick_cushion = 6,
}

public enum CatProduceEnum
{
    Goods = 1,
    Coin = 2,
    Power = 3,
}

/// <summary>
/// None is -1 here, so a field left at its default 0 matches no member.
/// </summary>
public enum YardCatPlayType
{
    None = -1,
    PlayWithToy = 1,
    Sit = 2,
    Sleep = 3,
}

public enum CatLogType
{
    tv = 1,
    food = 2,
    cat = 3,
    shit = 4,
    vegetable = 5,
    installation = 6,
}

public enum GroundProductType
{
    none = 0,
    mushroom = 1,
    earthworm = 2,
    locust = 3,
}

public enum CatInteractType
{
    HideThings = 1,
    Hello = 2,
    Snacks = 3,
    ShitBox_Full = 4,
    Touch = 5,
    Combing = 6,
    ToyBroken = 7,
    Bath = 8,
    SpeakFreely = 9,
    Snacks_Specified = 10,
    Basin_Empty = 11,
    AskQuestion = 12,
}

public enum CatHideType
{
    FishFood = 1,
    Seed = 2,
    PowerBottle = 3,
    Shit = 4,
    Collection = 5,
}

public enum CatType
{
    Skill = 1,
    Talent = 2,
    Work = 3,
}

public enum CatWorkType
{
    Fishing = 1,
    Gaming = 2,
    Hidething = 3,
}

public enum ShelterContributeType
{
    CatFood = 1,
    CatSnacks = 2,
    CatClean = 3,
    FishFood = 4,
    Seeds = 5,
}
