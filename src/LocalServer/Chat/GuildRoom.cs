using Dialog3D;
using Engine;
using Gloabal;
using Dice = LocalServer.Contest.DesignCare;

namespace LocalServer;

/// <summary>
/// The chat of a guild. Its neighbours talk, ask for power and give it, share dishes and red packets. Whatever has become due is worked out
/// when a player looks.
/// </summary>
internal sealed class GuildRoom
{
    /// <summary>What neighbours did earlier than this many seconds ago isn't made up for.</summary>
    private const int Remembered = 6 * 3600;

    public const int FullAfter = GuildProxy.maxTili / GuildProxy.perMaxHelpTili;

    private readonly Back back;
    private readonly TalkBook book;
    private readonly Replies replies;
    private readonly Guild guild;
    private readonly GuildWishes wishes;
    private readonly Chatter chatter;
    private List<Member> members = [];

    public GuildRoom(Back back, TalkBook book, Replies replies, Guild guild)
    {
        this.back = back;
        this.book = book;
        this.replies = replies;
        this.guild = guild;
        wishes = new GuildWishes(back);
        chatter = new Chatter(book, guild.Id, PeopleAt);
        Log = back.Load<GuildLog>(NameOf(guild));
    }

    public GuildLog Log { get; }

    public Room Live { get; } = new();

    private List<Neighbour> People { get; set; } = [];

    public static bool HasHelped(GuildChatMsg message, int person) => message.helpuid.Split(',').Contains(Feature.Text(person));

    public static bool IsFull(GuildChatMsg request) => int.Parse(request.helpint) >= FullAfter;

    /// <summary>Works out what has happened since the last call.</summary>
    public GuildRoom CatchUp()
    {
        long to = back.Now;
        members = back.Guilds.MembersOf(guild);
        People = PeopleAt(to);
        int last = Log.Last;
        int due = Log.Due.Count;
        Log.Due.AddRange(chatter.Listen(Log.Until, to, back.Date.Offset).Select(Write));
        bool hasBegun = Log.Due.Count > due;

        var news = Log.Due.Where(message => message.times <= to)
            .Concat(wishes.Between(People, Math.Max(Log.Until, to - Remembered), to).Where(IsOfMember));
        foreach (var message in news.OrderBy(message => message.times).ToList())
        {
            if (message.tipsid.Length == 0)
                message.tipsid = Log.NextTip();

            Tell(message);
        }

        Log.Due.RemoveAll(message => message.times <= to);
        Log.Until = to;
        ListApplications();
        foreach (var request in Log.Messages.FindAll(message => message.tipstype == GuildMessageKind.PowerHelp))
            Help(request);
        if (hasBegun || Log.Last != last)
            Save();

        return this;
    }

    /// <summary>Numbers a message and sends it to whoever is in the room.</summary>
    /// <param name="changer">Who has changed a message that was there; 0 for a new one.</param>
    public void Tell(GuildChatMsg message, int changer = 0)
    {
        message.gid = Feature.Text(guild.Id);
        Log.Put(message);
        Live.Add(changer > 0 ? changer : int.Parse(message.uid), RoomText.OfGuild(WithKind(message, changer > 0 ? "2" : "1")));
    }

    public void AddHelp(GuildChatMsg request, int person, string name)
    {
        request.helpint = Feature.Text(int.Parse(request.helpint) + 1);
        if (HasHelped(request, person))
            return;

        request.helpuid += $"{person},";
        request.helppeople += $"{name},";
    }

    /// <summary>Lets somebody answer a player's words. After grave ones nobody goes on with what they were talking about.</summary>
    public void Answer(string words, string player)
    {
        var answer = replies.To(words, player, People, back.Now, book);
        if (replies.IsGrave(words))
        {
            Log.Due.Clear();
            chatter.BeQuiet(back.Now);
        }

        Expect(answer);
    }

    /// <summary>Lets somebody say a word to an occasion that <see cref="Replies"/> names.</summary>
    public void Celebrate(string occasion, string player, Neighbour? speaker = null) =>
        Expect(replies.On(occasion, player, speaker != null ? [speaker] : People, back.Now, book));

    public Neighbour? AskerOf(GuildChatMsg request) => People.Find(neighbour => Feature.Text(neighbour.Id) == request.uid);

    /// <summary>The neighbours open a red packet when they look in, in the course of the day.</summary>
    public int CountTakers(GuildChatMsg packet) =>
        packet.helpuid.Count(sign => sign == ',')
        + People.Count(neighbour => Feature.Text(neighbour.Id) != packet.uid
            && back.Now >= packet.times + Dice.Draw(neighbour.Id, packet.xxid).Next(600, 2 * Feature.Day));

    public void Save() => back.Save(NameOf(guild), Log);

    /// <summary>Who has just joined hasn't said anything in the hours before.</summary>
    private List<Neighbour> PeopleAt(long time) =>
        [.. members.Where(member => member.Since <= time).Select(member => member.Neighbour).OfType<Neighbour>()];

    private bool IsOfMember(GuildChatMsg message) => PeopleAt(message.times).Exists(neighbour => Feature.Text(neighbour.Id) == message.uid);

    private void Expect(Said? said)
    {
        if (said is { } line)
            Log.Due.Add(Write(line));
    }

    /// <summary>The name that the log is written down under.</summary>
    public static string NameOf(Guild guild) => $"guild-chat-{guild.Id}";

    private static string WithKind(GuildChatMsg message, string kind)
    {
        var record = ObjectJson.ReadTree(ObjectJson.Write(message));
        record["types"] = kind;
        record["isDelete"] = "0";
        return ObjectJson.Write(record);
    }

    private static GuildChatMsg Write(Said said) => GuildWishes.By(said.Speaker, GuildMessageKind.Text, said.Time, said.Text);

    /// <summary>Applications stand in the chat until they are answered.</summary>
    private void ListApplications()
    {
        var open = back.Guilds.ApplicationsTo(guild).ToList();
        Log.Messages.RemoveAll(message =>
            message.tipstype == GuildMessageKind.Application && !open.Exists(known => Feature.Text(known.Id) == message.tipsid));

        foreach (var application in open)
        {
            if (Log.Find(GuildMessageKind.Application, application.Id) != null || back.Town.FindCard(application.Person) is not { } card)
                continue;

            Tell(new GuildChatMsg
            {
                tipsid = Feature.Text(application.Id),
                uid = card.id,
                names = card.nickname,
                headid = card.headUrl,
                tipstype = GuildMessageKind.Application,
                times = application.Time,
            });
        }
    }

    /// <summary>
    /// Neighbours help one after another, the first one soon. Where all have helped they begin again, so that a small guild fills a
    /// request, too.
    /// </summary>
    private void Help(GuildChatMsg request)
    {
        int tip = int.Parse(request.tipsid);
        int last = 0;
        while (!IsFull(request) && back.Now >= TimeOfHelp(request.times, tip, int.Parse(request.helpint) + 1))
        {
            var others = People.FindAll(neighbour => Feature.Text(neighbour.Id) != request.uid);
            if (others.Count == 0)
                break;

            var helpers = others.FindAll(neighbour => !HasHelped(request, neighbour.Id));
            if (helpers.Count == 0)
                helpers = others;

            var helper = helpers[Dice.Draw(tip, int.Parse(request.helpint)).Next(helpers.Count)];
            AddHelp(request, last = helper.Id, helper.Name);
        }

        if (last > 0)
            Finish(request, last);
    }

    /// <summary>Sends the changed request. A complete one of a neighbour ends at once; a player has to collect the help.</summary>
    private void Finish(GuildChatMsg request, int helper)
    {
        Tell(request, helper);
        if (!IsFull(request) || AskerOf(request) is not { } asker)
            return;

        Log.Messages.Remove(request);
        Celebrate(Replies.Full, "", asker);
    }

    private static long TimeOfHelp(long asked, int tip, int number) =>
        asked + Enumerable.Range(1, number).Sum(each => Dice.Draw(tip, each).Next(20, 40 + (200 * each)));
}
