/*
 * Names the latte tools; LatteBrush also uses the values as indexes.
 */
namespace CookingScene.Coffee;

public enum LatteTool
{
    None = 0,
    Chocolate = 1,
    Foam = 2,
    Needle = 3,
    Caramel = 4,
}
