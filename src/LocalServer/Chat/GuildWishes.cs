using Dialog3D;
using LocalServer.Contest;
using Dice = LocalServer.Contest.DesignCare;

namespace LocalServer;

/// <summary>What neighbours do in their guild's chat besides talking, on days of their own.</summary>
internal sealed class GuildWishes(Back back)
{
    private readonly List<Dish> dishes = back.ReadTable<Dish>("Server/SharedDishes");
    private readonly List<Packet> packets = back.ReadTable<Packet>("Server/RedPackets");

    public static GuildChatMsg By(Neighbour neighbour, string kind, long time, string text = "") => new()
    {
        uid = Feature.Text(neighbour.Id),
        names = neighbour.Name,
        headid = neighbour.Head,
        vip = neighbour.IsVip ? "1" : "0",
        tipstype = kind,
        times = time,
        contents = text,
    };

    /// <summary>What a red packet for a card may hold.</summary>
    public string PrizesFor(string card) => packets.Find(packet => packet.Card == card)?.Prizes ?? "";

    /// <summary>Messages that others act on come without an id. Who has no neighbour in the guild asks nobody for power.</summary>
    public IEnumerable<GuildChatMsg> Between(IReadOnlyList<Neighbour> people, long after, long until) =>
        from neighbour in people
        from day in new[] { (until / Feature.Day) - 1, until / Feature.Day }
        from message in Draw(neighbour, day)
        where message.times > after && message.times <= until
        where people.Count > 1 || message.tipstype != GuildMessageKind.PowerHelp
        select message;

    private IEnumerable<GuildChatMsg> Draw(Neighbour neighbour, long day)
    {
        const double AsksForPower = .3, Shares = .2, BuysCard = .05;
        var draw = Dice.Draw(neighbour.Id, (int)(day * 10) + 6);
        double power = draw.NextDouble();
        double dish = draw.NextDouble();
        double card = draw.NextDouble();
        if (power < AsksForPower)
            yield return ForOthers(By(neighbour, GuildMessageKind.PowerHelp, Time()));

        if (dish < Shares && dishes.Count > 0)
        {
            var made = dishes[draw.Next(dishes.Count)];
            yield return By(neighbour, GuildMessageKind.Picture, Time(),
                $"{DesignPainter.PathOf((int)day, made.Kind, neighbour)};{made.Theme}");
        }

        if (card < BuysCard && packets.Count > 0)
        {
            var packet = packets[draw.Next(packets.Count)];
            var message = ForOthers(By(neighbour, GuildMessageKind.RedPacket, Time(), packet.Prizes));
            message.vip = "1";
            message.viptype = packet.Card;
            yield return message;
        }

        long Time() => (day * Feature.Day) + draw.Next(Feature.Day);
    }

    private static GuildChatMsg ForOthers(GuildChatMsg message)
    {
        message.tipsid = "";
        return message;
    }

    private sealed class Dish
    {
        /// <summary>Of the five kitchens, by their numbers in the design contest.</summary>
        public int Kind { get; set; }
        public string Theme { get; set; } = "";
    }

    private sealed class Packet
    {
        /// <summary>"1" for the month card, "2" for the lifetime card.</summary>
        public string Card { get; set; } = "";

        /// <summary>Whoever takes it gets one of these.</summary>
        public string Prizes { get; set; } = "";
    }
}
