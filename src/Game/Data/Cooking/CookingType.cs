namespace CookingScene;

/// <summary>Why something is cooked.</summary>
public enum CookingType
{
    FoodDevelop = 0,
    Delivery = 1,
    Exhibition = 2,
    Challenge = 3,
    Test = 99,
}
