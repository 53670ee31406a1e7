using Engine;
using Gloabal;
using QVFW;

namespace StallMatchScene;

/// <summary>Pictures and kinds of goods, as the tower of stalls needs them.</summary>
public static class Rule
{
    /// <summary>Where the bag keeps the items of a requirement.</summary>
    public static GoodsBigType GetGoodsBigType(RequireType requireType) => requireType switch
    {
        RequireType.Zodizi or RequireType.Food or RequireType.Cold => GoodsBigType.FoodMenu,
        RequireType.Cat => GoodsBigType.Cat,
        _ => GoodsBigType.None,
    };

    /// <summary>
    /// The picture of a head, and how it lies in its round frame. Common heads have a ground of their own, which fills it.
    /// </summary>
    /// <param name="headImageUrl">The kind and the number, parted by a comma.</param>
    public static void LoadHeadImageInfo(string headImageUrl, out Picture? headImageSprite, ref float scale, ref float y)
    {
        headImageSprite = Gloabal.Rule.LoadHeadSpriteById(headImageUrl);
        string[] parts = headImageUrl.Split(',');
        (scale, y) = (parts.Length > 1 ? Cell.Number(parts[0]) : 0) switch
        {
            0 => (0.7f, -50),
            1 => (0.55f, -22),
            2 or 3 when parts[1] is "3" or "6" or "9" => (0.8f, -24),
            2 or 3 => (1, -50),
            _ => (scale, y),
        };
    }
}
