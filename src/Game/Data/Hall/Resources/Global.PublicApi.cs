using ClientDefine;
using KVX.Rule;

namespace Definition;

public static partial class Global
{
    [PublicAPI]
    private static readonly PerPlayer<Dictionary<CatToyPlace, int>> catPoints = new(() => []);

    [PublicAPI]
    private static readonly PerPlayer<List<ClientDefine.Store.FriendMessage>> helped = new(() => []);

    /// <summary>How many cats can come to each place of the hall's yard.</summary>
    [PublicAPI]
    public static Dictionary<CatToyPlace, int> g_catPoint => catPoints.Value;

    /// <summary>The requests that friends have answered.</summary>
    [PublicAPI]
    public static List<ClientDefine.Store.FriendMessage> g_friendHelpedMessage => helped.Value;
}
