using Dialog3D;

namespace LocalServer;

/// <summary>What is written down of a guild's chat.</summary>
internal sealed class GuildLog
{
    /// <summary>Messages that others act on have ids above those of applications.</summary>
    private const int FirstTip = 100_000;
    private const int MostKept = 200;

    public int Last { get; set; }
    public int LastTip { get; set; } = FirstTip;

    /// <summary>Until when it is known what the neighbours did.</summary>
    public long Until { get; set; }
    public List<GuildChatMsg> Messages { get; set; } = [];

    /// <summary>What neighbours are about to say. Their times lie ahead by some seconds.</summary>
    public List<GuildChatMsg> Due { get; set; } = [];

    /// <summary>When players asked for power, by player.</summary>
    public Dictionary<string, long> Asked { get; set; } = [];

    /// <summary>Requests whose power was collected, each with its player.</summary>
    public List<string> Collected { get; set; } = [];

    /// <summary>Red packets that were empty when a player opened them, each with its player.</summary>
    public List<string> Missed { get; set; } = [];

    /// <summary>When they sent red packets, by card and player.</summary>
    public Dictionary<string, long> Packets { get; set; } = [];

    /// <summary>Until when players may not speak.</summary>
    public Dictionary<string, long> Muted { get; set; } = [];

    /// <param name="tip">The id by which others act on the message.</param>
    public GuildChatMsg? Find(string kind, int tip) =>
        Messages.Find(message => message.tipstype == kind && message.tipsid == Feature.Text(tip));

    /// <summary>When somebody last said something or asked for power; 0 for somebody who has been silent.</summary>
    public long LastWordOf(int person) =>
        Messages.Where(message => message.uid == Feature.Text(person)).Select(message => message.times).DefaultIfEmpty().Max();

    public string NextTip() => Feature.Text(++LastTip);

    /// <summary>Gives a message the next number. One that has changed moves to the end.</summary>
    public void Put(GuildChatMsg message)
    {
        Messages.Remove(message);
        message.xxid = ++Last;
        Messages.Add(message);
        if (Messages.Count > MostKept)
            Messages.RemoveAt(Math.Max(0, Messages.FindIndex(known => !IsAwaited(known))));
    }

    /// <summary>Whether a player can still collect power from it: their newest request, and all that are full.</summary>
    private bool IsAwaited(GuildChatMsg message) =>
        message.tipstype == GuildMessageKind.PowerHelp && Asked.TryGetValue(message.uid, out long newest)
        && (message.times >= newest || GuildRoom.IsFull(message));
}
