/*
 * Gives each board effect the fixed number of its template, so a new one takes a free number and
 * existing ones keep theirs.
 */
namespace MatchBoard;

/// <summary>The numbers of the templates in 3d/Board/Effects.</summary>
public enum Effect
{
    None = 0, Ice = 10, Strawberry = 11, Bottle = 12, BoxBroken = 13, BoxTorn = 14, BoxUntied = 15, Spice = 16, PassionFruit = 17,
    Watermelon = 18, Honey = 19, Flash = 21, Blast = 22, Row = 23, Column = 24, GreatBlast = 25, TakeOff = 26, Chocolate = 27, Ball = 28,
    Rainbow = 29, FoodBox = 37, SnowballBroken = 43, Snowball = 44, Marshmallow = 45, Splinters = 46, Sweets = 47, Lolly = 48,
}
