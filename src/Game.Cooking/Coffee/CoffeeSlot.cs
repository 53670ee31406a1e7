/*
 * Names positions in the form's object list. CookingZodiziView casts them to int to find its
 * buttons, so a number may change only together with that list.
 */
namespace CookingScene.Coffee;

/// <summary>The places in the form's list of objects.</summary>
public enum CoffeeSlot
{
    LattePanel = 0,
    Chocolate = 1,
    Foam = 2,
    Needle = 3,
    Caramel = 4,
    Finish = 5,
    Clear = 6,
    Undo = 7,
    Exit = 8,
    AimingMode = 9,
    Bench = 10,
    SharePanel = 14,
    Share = 15,
    Compare = 16,
    Similarity = 17,
    Curtain = 18,
    BrushSize = 19,
    Hand = 20,
    Message = 21,
    Reload = 22,
    Quit = 23,
    Retry = 24,
    BrushHint = 25,
    Guild = 26,
}
