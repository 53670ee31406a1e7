/// <summary>The places in the list of faults that the grading fills. 0 means no fault.</summary>
internal static class Found
{
    public const int Places = 40;

    public const int FewerCups = 0, SmallerCup = 1;
    public const int Volume = 2;
    public const int Material = 4;
    public const int Guess = 5;

    // Of an ingredient, 1 to 6.
    public const int Missing = 6; // 10 more if it was a wish
    public const int Unwanted = 7; // 10 more if the drink has it but the customer doesn't want it
    public const int Amount = 8; // too little; 10 more as the menu has it, 20 more too much, 30 more too much as the menu has it

    public const int Tableware = 9; // 1 stick, 2 spoon, 3 straw missing, 10 more if it was a wish; 5 too many

    public const int IceOnTop = 10, IceSplashes = 11, SugarOnTop = 12, TeaOnTop = 13, LiquidOnTop = 14;
    public const int ChocolateArt = 15, CaramelArt = 16, IceCreamTop = 17; // 1 none, 2 too little
    public const int SugarBesideLiquid = 20, TeaBesideLiquid = 21;

    /// <summary>Values of <see cref="Volume"/>.</summary>
    public const int Empty = 1, FarTooLittle = 2, TooLittle = 3, TooMuch = 4, FarTooMuch = 5;

    /// <summary>Values of <see cref="Material"/>.</summary>
    public const int PaperForCup = 1, CupForPaper = 2;

    /// <summary>Values of <see cref="Guess"/>. Without a drink, what was served isn't on the menu.</summary>
    public const int NoDrink = 1, GuessedWrong = 2, GuessedRight = 6;

    /// <summary>Records a fault, unless the place has one already.</summary>
    public static void Note(this int[] evalution, int place, int what)
    {
        if (evalution[place] == 0)
            evalution[place] = what;
    }
}
