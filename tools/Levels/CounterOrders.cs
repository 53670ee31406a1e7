using Economy;

namespace Levels;

/// <summary>
/// What the hall's counter serves once the board is done. At the board the player gets the materials ready, so both have to agree wherever
/// the orders are laid down: in the lessons and in the masters' challenges.
/// </summary>
internal sealed class CounterOrders(Content content)
{
    private readonly CustomerManager counter = new();
    private readonly Dictionary<int, string> taught = content.Read("Config/zodiziMenu")
        .Where(drink => drink.Text("unlockBarrier").Length > 0)
        .ToDictionary(drink => (int)drink.Number("unlockBarrier"), drink => drink.Text("id"));

    private readonly Dictionary<int, string[]> judged = content.Read("Config/Level/level")
        .ToDictionary(challenge => (int)challenge.Number("id"), challenge => challenge.Text("master_zodizis").Split(','));

    /// <summary>The materials by their digits.</summary>
    /// <param name="kind">The folder of the level's kind.</param>
    /// <param name="visitor">The visitor's place in the level, from 0.</param>
    public string MaterialsFor(string kind, int level, int visitor)
    {
        string drink = kind == "MasterLevel" ? judged[level][visitor] : taught[level];

        // A drink's first digit is its category.
        return counter.ZodiziToZodiziIndex2(drink[0] - '0');
    }
}
