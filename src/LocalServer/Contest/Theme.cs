namespace LocalServer.Contest;

/// <summary>A theme of the design contest, as its table has it.</summary>
internal sealed class Theme
{
    private const string Gold = "5,9,";

    /// <summary>The shop's when the contest opens.</summary>
    private const int FirstLevel = 14;

    public string Title { get; set; } = "";
    public string Text { get; set; } = "";

    /// <summary>The kitchen: 1 coffee, 2 doughnuts, 3 cupcakes, 4 popsicles, 5 ice cream.</summary>
    public int Kind { get; set; } = 1;

    /// <summary>The level of a shop from which on it may take part.</summary>
    public int ShopLevel { get; set; }

    /// <summary>How many tickets a design costs.</summary>
    public int Tickets { get; set; }

    /// <summary>The prize for taking part, as kind, id and count of each, such as "5,9,100#5,8,3".</summary>
    public string Join { get; set; } = "";

    /// <summary>The prizes of the first three, of the next seven, and of all others.</summary>
    public string First { get; set; } = "";
    public string Good { get; set; } = "";
    public string Others { get; set; } = "";

    /// <summary>
    /// The theme with its gold as it suits a shop. The game makes it three tenths more for each level, but prices grow only by a quarter.
    /// </summary>
    public Theme For(int shopLevel)
    {
        double share = Math.Pow(1.25 / 1.3, shopLevel - FirstLevel);
        var own = (Theme)MemberwiseClone();
        own.Join = Fit(Join);
        own.First = Fit(First);
        own.Good = Fit(Good);
        own.Others = Fit(Others);
        return own;

        string Fit(string prize) => string.Join('#', prize.Split('#').Select(item =>
            item.StartsWith(Gold, StringComparison.Ordinal)
                ? Gold + Math.Max(1, Math.Round(int.Parse(item[Gold.Length..]) * share))
                : item));
    }
}
