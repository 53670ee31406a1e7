using Gloabal;

namespace CookingScene;

/// <summary>All decorations of one run: which are usable, and in which order a category shows them.</summary>
public sealed class AdornCatalogue(IEnumerable<AdornSourceData> rows, Func<string, bool> isOwned)
{
    private readonly Pdata[] allP =
        [.. rows.Select(row => new Pdata(row.id, row.name, isOwned(row.id) ? AdornOffer.Usable : (AdornOffer)row.type, row.price))];

    private string[] wanted = [];

    /// <summary>Of the recipe's decorations only this one has to be bought; the others are lent.</summary>
    public string BuyId { get; private set; } = "";

    /// <summary>The first category that the recipe uses.</summary>
    public int FirstCategory => wanted.Length == 0 ? 1 : wanted.Min(entry => entry[0] - '0');

    /// <param name="faceList">Ids between commas, each with an optional colour digit.</param>
    public void Want(string faceList) => wanted = faceList.Split(',', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>The recipe's decorations first, then the usable ones, those for sale and those on loan.</summary>
    public Pdata[] Open(int category)
    {
        var entries = Array.FindAll(allP, entry => entry.Category == category);
        foreach (var entry in entries)
            MarkIfWanted(entry);

        return [.. entries.OrderBy(entry => entry.top ? 0 : (int)entry.type)];
    }

    /// <summary>The ids of the recipe's decorations that aren't among those on the food. Their colours can be changed there.</summary>
    public List<string> MissingBeside(IEnumerable<string> placed)
    {
        List<string> missing = [.. wanted.Select(name => Array.Find(allP, entry => Means(name, entry))!.id)];
        foreach (string id in placed)
            missing.Remove(id);

        return missing;
    }

    public void Buy(string id)
    {
        foreach (var entry in allP.Where(entry => entry.id == id))
            entry.type = AdornOffer.Usable;
    }

    public void BuyAll()
    {
        foreach (var entry in allP)
            entry.type = AdornOffer.Usable;
    }

    /// <summary>Whether an entry of the recipe's list, which may end with the digit of a colour, stands for a decoration.</summary>
    private static bool Means(string name, Pdata entry) => name.StartsWith(entry.id, StringComparison.Ordinal);

    private void MarkIfWanted(Pdata entry)
    {
        string[] uses = Array.FindAll(wanted, name => Means(name, entry));
        if (uses.Length == 0)
            return;

        entry.top = true;
        if (Array.Find(uses, name => name != entry.id) is { } coloured)
            entry.color = coloured[^1..];
        if (entry.type != AdornOffer.ForSale)
            return;

        if (BuyId == "")
            BuyId = entry.id;
        else if (BuyId != entry.id)
            entry.type = AdornOffer.OnLoan;
    }
}
