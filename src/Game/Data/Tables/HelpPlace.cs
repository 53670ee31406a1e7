/*
 * Numbers the features that have an introduction; the values begin at 1, so a HelpPlace left at
 * its default 0 names none of them.
 */
namespace Gloabal;

/// <summary>The features that have an introduction.</summary>
public enum HelpPlace
{
    CatTreasure = 1,
    OpenActivity = 2,
    Treasure = 3,
    MenuDevelop = 4,
    FurniturePutting = 5,
    CatToyPutting = 6,
    TvAd = 7,
    TakeOut = 8,
    GameBox = 9,
    EmployeeDesign = 10,
    CatDesign = 11,
    Customer = 12,
    MenuDesign = 13,
    LuckBox = 14,
    Level = 15,
    StallMatch = 16,
    Purchase = 17,
    Ranking = 18,
}
