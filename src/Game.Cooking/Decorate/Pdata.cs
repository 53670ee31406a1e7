namespace CookingScene;

public enum AdornOffer
{
    Usable = 1,
    ForSale = 2,

    /// <summary>Usable without being owned, and marked as such.</summary>
    OnLoan = 3,
}

/// <summary>A decoration as the panel offers it.</summary>
public sealed class Pdata(string id, string name, AdornOffer type, int price)
{
    public string id { get; } = id;

    public string name { get; } = name;

    public AdornOffer type { get; set; } = type;

    /// <summary>In diamonds.</summary>
    public int price { get; } = price;

    /// <summary>The recipe asks for it.</summary>
    public bool top { get; set; }

    /// <summary>The digit of the colour that the recipe asks for, if any.</summary>
    public string color { get; set; } = "";

    public int Category => id[0] - '0';

    public string Picture => AdornColors.PictureOf(id, color);
}
