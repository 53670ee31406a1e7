/*
 * Numbers the liquids as digits of CupAddId: espresso, then milk, gives 31.
 */
namespace CookingScene.Coffee;

public enum Liquid
{
    None = 0,
    Espresso = 1,
    Water = 2,
    Milk = 3,
}
