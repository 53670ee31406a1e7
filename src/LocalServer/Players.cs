using System.Globalization;

namespace LocalServer;

/// <summary>All players that the server knows, with their accounts.</summary>
internal sealed class Players(Back back)
{
    private const string Name = "players";
    private const int FirstId = 20001;

    private readonly Serial book = back.Load<Serial>(Name);

    public IReadOnlyList<Player> All => book.Players;

    /// <summary>The player with this id. An unknown id comes from a save on this machine, so it is added; only 0 is not.</summary>
    public Player Get(int id) => Find(id) ?? (id > 0 ? Add(new Player { Id = id }) : new Player());

    public Player? Find(int id) => book.Players.Find(player => player.Id == id);

    public Player? FindByOpenId(string openId) => openId.Length == 0 ? null : book.Players.Find(player => player.OpenId == openId);

    /// <summary>The machine's guest account, which is made once.</summary>
    public Player Register(string device) =>
        book.Players.Find(player => player.Device == device && player.OpenId.Length == 0)
        ?? Add(new Player { Id = NextId, Device = device });

    /// <summary>Without an identity nobody could come back to the account, so then it is the guest's.</summary>
    public Player RegisterAccount(string device, string openId) =>
        openId.Length == 0 ? Register(device) : Add(new Player { Id = NextId, Device = device, OpenId = openId });

    /// <summary>Gives an identity to a player unless somebody has it already. Returns who has it now.</summary>
    public Player Bind(string openId, int id)
    {
        if (FindByOpenId(openId) is { } owner)
            return owner;

        var player = Get(id);
        player.OpenId = openId;
        Save();
        return player;
    }

    public void Release(int id)
    {
        book.FirstFreeId = NextId;
        book.Players.RemoveAll(player => player.Id == id);
        Save();
    }

    /// <summary>Four parts, of which the second is the time of the save.</summary>
    public string DescribeSave(Player player)
    {
        var time = back.DateOf(player.SaveTime);
        return string.Create(CultureInfo.InvariantCulture, $"{player.Id}|{time:yyyyMMddHHmmss}|{player.ShopLevel}|{player.SaveNumber}");
    }

    public void Save() => back.Save(Name, book);

    private int NextId => Math.Max(book.FirstFreeId, book.Players.Select(player => player.Id + 1).DefaultIfEmpty().Max());

    private Player Add(Player player)
    {
        player.Since = back.Now;
        book.Players.Add(player);
        Save();
        return player;
    }

    private sealed class Serial
    {
        public List<Player> Players { get; set; } = [];

        /// <summary>The ids of cancelled accounts are not given out again, as mail and orders are filed under them.</summary>
        public int FirstFreeId { get; set; } = FirstId;
    }
}
