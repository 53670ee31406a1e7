namespace Gloabal;

/// <summary>
/// What a task counts. Names that begin with Count_ add up, those with History_ count each of several things on its own, and those with
/// Owned_ or Put_ ask what the player has now. The page on tasks in the docs says what counts for each.
/// </summary>
public enum TaskType
{
    None = -1,
    History_PutFurnitureNewPlace = -2, // places that were furnished for the first time
    Count_Reset_TotalConsume = -3, // diamonds spent
    History_Reset_PutFurniturePlace_DeskAndChair = 1,
    Count_Reset_Add_CatFood = 2,
    Count_Reset_CatDesign = 3, // cats put to work
    Owned_Furniture = 4,
    Count_Cat_Interact_Word = 5, // what cats say, answered
    Count_Reset_Level_PassScuccess = 6, // boards won
    Count_Cook = 7, // runs of the stove in the yard
    Owned_Cat_Level = 8,
    Count_Reset_Unlock_Customer = 9,
    History_Reset_Consume_ShoppingCard = 10, // lorries sent for goods
    History_Reset_FoodDevelop = 11,
    Count_Reset_FoodDesign = 12, // changes of the shop's speciality
    History_Reset_PutFurniturePlace_WithoutDeskAndChair = 13,
    Owned_Food_Level = 14,
    Count_LevelUp_DeplyWaiter = 15, // levels of baristas
    Owned_Customer_Zodizi = 16, // regulars of the coffee shop
    Count_Reset_StageMatch_Success = 17, // won matches of the shops' season
    History_Put_Exhibition = 18, // dishes in the display cabinet
    NoUse_1 = 19,
    Put_Toy = 20,
    Count_Max_Waiter = 21,
    Count_LevelUp_Toy = 22, // levels of the yard's buildings
    NoUse_2 = 23,
    NoUse_3 = 24,
    History_Reset_Join_SmallGame = 25,
    Owned_Cat_DressClothes = 26,
    Count_Level_QuickPassScuccess = 27, // boards passed without playing
    Count_LevelUp_Zodizi = 28,
    Count_FeedCat = 29,
    Count_TrainCat = 30, // snacks fed to cats
    Count_Cat_Interact_FeedSnacks = 31, // cats that have asked for the snack
    Count_Cat_Interact = 32,
    Count_Reset_Receive_Customer_Zodizi = 33,
    History_Reset_LevelUp_Customer = 34,
    NoUse_4 = 35,
    Count_Reset_Join_StageMatch = 36,
    NoUse_5 = 37,
    Count_Reset_GatherCoin_FromCustomer = 38,
    Count_Full_CatFood = 39,
    Count_Harvest_Fishing = 40, // the pond
    Count_Harvest_Fruit = 41, // the flower box
    Count_Reset_Watch_AD = 42,
    Count_Harvest_DryFish = 43, // what cats leave beside toys
    Count_Reset_Join_Delivery = 44, // takeout orders
    Owned_Toy_Used = 45,
    Count_Make_Snacks = 46,
    Count_BuyInShop = 47,
    Count_Reset_Use_LuckyWheel = 48, // draws of the cats' treasure, not of the wheel
    Count_Reset_Join_SweetMatch = 49, // entries to the design contest
    Owned_Level = 50, // a certain board won
    Owned_ShopWaiter_Level = 51,
    Owned_Food = 52,
    Owned_Food_UpgradeStarLevel = 53,
    Count_Cat_Interact_Customer = 54, // cats set on guests' laps
    Count_Food_AddExp = 55, // dishes improved with ingredients
    Count_Reset_Waiter_SpeedUp = 56,
    Owned_Pan = 57,
    Owned_FishPool = 58,
    Owned_FlowerBox = 59,
    Count_Reset_GatherTipOnDesk = 60,
    History_CatDesign_Use = 61,
    History_Waiter_WorlkQuickly = 62,
    History_SmallGame_Passed = 63,
    History_SmallGame_TotalScore = 64,
    Count_RateApp = 65,
    Count_GetCatHeart = 66,
    History_Harvest = 67,
    Count_OpenDestinyBox = 68, // draws of the wheel and of lucky boxes
    Count_StallMatch = 69,
    Owned_Food_Star = 70,
    History_StallMatch_Level = 71,
    Owned_Cat = 72,
    Owned_Customer_Cold = 73,
    Count_Reset_Receive_Customer_Cold = 74,
    Count_Reset_Union_PowerHelp = 75, // requests for power to the guild
    Count_Reset_Competition = 76, // the same as Count_Reset_Join_StageMatch
    Count_CatchDoll = 77,
}
