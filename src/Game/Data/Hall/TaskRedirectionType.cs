/*
 * Numbers the destinations of tasks. TaskProperty.redirectType is a plain int, and its default 0
 * equals None.
 */
namespace ClientDefine;

/// <summary>The places to which a task of the hall can lead the player.</summary>
public enum TaskRedirectionType
{
    /// <summary>
    /// These negative numbers lie below None, so a test for values above 0 would pass over them.
    /// </summary>
    ZodiziHose_AdvancedTeach = -1,
    ZodiziHose_Match = -2,
    ZodiziHose_Match_Success = -3,
    ZodiziHose_Match_Power = -4,
    None = 0,
    Yard = 1,
    Yard_Shop = 2,
    Yard_Basin = 3,
    PlayGame = 4,
    Yard_Shop_Setting_1 = 5,
    ZodiziHose_LockZodizi = 6,
    ZodiziHose_AddFriend = 7,
    Yard_Shop_Setting_2 = 8,
    Yard_Shop_Setting_3 = 9,
    Yard_Shop_Setting_4 = 10,
    ZodiziHose_Customer = 11,
    ZodiziHose_MasterGame = 12,
    Yard_Shelter = 13,

    /// <summary>
    /// The House places start at 21; 14 to 20 have no name.
    /// </summary>
    House_Cat = 21,
    House_Bowl = 22,
    House_PetShop_Cats = 23,
    House_PetShop_Things = 24,
    House_Rod = 25,
    House_Pan = 26,
    House_Planter = 27,
    House_Talk = 28,
    House_Snacks = 29,
    House_Comb = 30,
    House_Bath = 31,
}
