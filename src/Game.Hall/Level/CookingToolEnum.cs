namespace GameScene;

/// <summary>The tools and cups at the counter. Their objects and pictures have the same names.</summary>
public enum CookingToolEnum
{
    None = 0,
    IceCube = 1,
    Chocolate = 2,
    Caramel = 3,
    Icecream = 4,
    Tea = 5,
    WhiteSugar = 6,
    Straw = 7,
    PlasticSpoon = 8,
    SteelSpoon = 9,
    Cup1 = 10,
    Cup2 = 11,
    GlassCup1 = 12,
    GlassCup2 = 13,
    PaperCup1 = 14,
    PaperCup2 = 15,
    PaperCup3 = 16,
    PaperCup4 = 17,

    /// <summary>The coffee or other drink from the pot.</summary>
    Zodizi = 18,
    GuideBook = 19,

    /// <summary>The stacks from which the player takes cups, one for each kind of cup from 10 on.</summary>
    Cup1Factory = 20,
    Cup2Factory = 21,
    GlassCup1Factory = 22,
    GlassCup2Factory = 23,
    PaperCup1Factory = 24,
    PaperCup2Factory = 25,
    PaperCup3Factory = 26,
    PaperCup4Factory = 27,

    /// <summary>
    /// The last ones are no tools. Lessons point at them: the button for the recipe, the mats for cups, the pot, and the money.
    /// </summary>
    Formula = 28,
    PapaerCupArea = 29,
    ZodiziPot = 30,
    MoneyTip = 31,
    Other = 32,
}
