namespace Gloabal;

/// <summary>The features that open at a level of the shop.</summary>
public enum UnlockEntranceType
{
    RewardFlyWheel = -2,
    None = -1,
    ShopInfo = 3,
    Level = 4, // the match-3 boards
    MenuDevelop = 5, // developing dishes
    EmployeeDesign = 6,
    FoodDesign = 7,
    CatDesign = 8,
    FurnitureDesign = 9,
    Purchase = 10, // lorries that fetch goods
    DailyTaskDesign = 11,
    Sign = 12, // the sign-in calendar
    Customer = 13,
    Ranking = 15,
    Email = 16,
    GradeMatch = 17, // the shops' season
    CatCloth = 18,
    EleGame = 19, // the game machine
    Delivery = 20, // takeout
    SweetDesign = 21, // the design contest
    CatLuck = 22, // the cats' treasure
    OpenActivity = 24, // the first seven days
    ColdShop = 27,
    FishPool = 28, // the pond
    Flower = 29, // the flower box
    Cook = 30, // the stove
    CatBasin = 31,
    TV = 32,
    LevelUpButton_Food = 33,
    LevelUpButton_Waiter = 34,
    CatWord = 35, // talking with cats
    Consumption = 36, // rewards for what was paid
    CatToy = 37,
    Settings = 39,
    Store = 40,
    RMBShop = 41,
    CatWord_Snacks = 42,
    CatInfo_FeedSnacks = 43,
    ChatRoom = 44,
    Treasure = 45, // chests that the shop's score opens
    LuckyWheel = 46,
    StallMatch = 47,
    RMBGift = 48,
    ChangeName = 49,
    Questionnaire = 50,
    VIPCard = 51,
    Union = 52, // the guild
    SwitchShop = 53,
    MilkTeaShop = 54,
    Competition = 55,
    TreviFountain = 57, // the fountain of wishes
    Challenge = 58,
    ClawMachine = 60,
}
