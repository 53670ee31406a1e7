/*
 * Answers the chat requests for one world room and for a room per guild. The guild paths go
 * through OnGuild, which looks up the asking player's own guild and refuses when the id sent is
 * another one. FindRoom makes a guild's room when it is first needed, keeps it in guilds and lets
 * it catch up before each use. Store checks length, mute and kind in this order, then logs and
 * saves the message. TakePacket and Collect find such messages again by tip number, and keep
 * receipts so that a repeated request gets the same answer.
 */
using ChannelIF;
using Dialog3D;

namespace LocalServer.Answers;

/// <summary>The chat rooms, and what the members of a guild store there. Only members get an answer about a guild's chat.</summary>
internal sealed class Chat : Feature
{
    /// <summary>
    /// Room names that start with this carry the guild's id behind it, so "G#12" is the room of
    /// guild 12. Any other name means the world room.
    /// </summary>
    private const string GuildMark = "G#";
    private const string Refusal = "null";
    private const int LongestText = 4000;
    private const int LongestWords = 500;
    private const int HoursMuted = 24;

    /// <summary>More messages than anybody can type.</summary>
    private const int MostInAMinute = 20;

    /// <summary>The game lets members ask for power every four hours. Its clock may be ahead by two seconds.</summary>
    private const int PowerEvery = 14400 - 2;

    /// <summary>The same picture again is a new message after this time. Before, it means that the first answer was lost.</summary>
    private const int PictureEvery = 600;

    private const int MostTakers = 5;

    private readonly TalkBook book;
    private readonly Replies replies;
    private readonly GuildWishes wishes;
    private readonly WorldRoom world;
    private readonly string[] badWords;
    private readonly Dictionary<int, GuildRoom> guilds = [];

    /// <summary>
    /// The numbers are sent to the game as they are, by the cast in the getpacket answer, so they
    /// can't be changed here alone.
    /// </summary>
    private enum Taken
    {
        AllGone = 2,
        Now = 3,
        NoSuchPacket = 4,
    }

    public Chat(Back back) : base(back)
    {
        var diary = new TalkDiary(back);
        replies = new Replies(back, diary);
        // The book calls back into replies, and both write to the same diary, so these three have
        // to be made in this order.
        book = new TalkBook(back, diary, replies.ToNeighbours);
        wishes = new GuildWishes(back);
        world = new WorldRoom(back, book, replies);
        badWords = back.ReadText("Dialog/Config/dirtyword")
            .Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        On("zodizi/Chatroom/listen.html", Listen);
        On("zodizi/Chatroom/say.html", Say);
        OnGuild("getrecord", (_, room) => new ChatRecordResponse { STE = room.Log.Messages });
        OnGuild("getrecordbyxxid", (ask, room) => new ChatRecordResponse { STE = Find(room, ask.Text("xxid")) });
        OnGuild("insertrecord1", (ask, room) => Store(ask, room) is { } stored ? new ChatMsgResponse { STE = stored } : Refusal);
        OnGuild("getpacket", (ask, room) => new GuildResponse { STE = (int)TakePacket(ask, room) });
        OnGuild("gethelp", (ask, room) => Collect(ask, room) ? "OK" : Refusal);
    }

    private void OnGuild(string path, Func<Ask, GuildRoom, object> answer) =>
        On($"zodizi/Gameguilds/{path}.html", ask => FindRoom(ask.Player, ask.Text("gid")) is { } room ? answer(ask, room) : Refusal);

    /// <summary>The chat of a member's own guild; null for everybody else.</summary>
    private GuildRoom? FindRoom(int player, string id)
    {
        if (Back.Guilds.Of(player) is not { } guild || Text(guild.Id) != id)
            return null;

        if (!guilds.TryGetValue(guild.Id, out var room))
            guilds[guild.Id] = room = new GuildRoom(Back, book, replies, guild);

        return room.CatchUp();
    }

    private object Listen(Ask ask)
    {
        string name = ask.Text("room");
        var room = name.StartsWith(GuildMark, StringComparison.Ordinal)
            ? FindRoom(ask.Player, name[GuildMark.Length..])?.Live
            : world.Listen();
        return room == null ? Refusal : new ChatRoomResponse { STE = room.Since(ask.Long("since")), heard = room.Last };
    }

    private object? Say(Ask ask)
    {
        string name = ask.Text("room");
        string text = ask.Text("text");
        // The sender isn't told what became of a text: too long, empty, for a foreign guild or
        // added, the answer is null each time.
        if (text.Length is 0 or > LongestText)
            return null;

        if (name.StartsWith(GuildMark, StringComparison.Ordinal))
            FindRoom(ask.Player, name[GuildMark.Length..])?.Live.Add(ask.Player, text);
        else
            world.Say(ask.Player, text);

        return null;
    }

    private static List<GuildChatMsg> Find(GuildRoom room, string numbers)
    {
        string[] wanted = numbers.Split(',', StringSplitOptions.RemoveEmptyEntries);
        // Keeps the order of the log and not that of the numbers asked for. Numbers that the log
        // doesn't hold are left out without an error.
        return room.Log.Messages.FindAll(message => wanted.Contains(Text(message.xxid)));
    }

    private ChatMsgResData? Store(Ask ask, GuildRoom room)
    {
        string player = Text(ask.Player);
        string kind = ask.Text("tipstype");
        string words = ask.Text("contents");
        if (words.Length > LongestWords)
            return null;
        // Flood and mute count for all kinds, but only typed text is searched for bad words. The
        // others pass an empty string, which contains none of them because empty entries were
        // dropped when the list was read.
        if (IsMuted(room.Log, player, kind == GuildMessageKind.Text ? words : ""))
            return new() { xxid = GuildProxy.Muted };
        if (kind == GuildMessageKind.PowerHelp && ask.Text("types") == "2")
            return GiveHelp(ask, room);

        var message = new GuildChatMsg
        {
            uid = player,
            names = ask.Text("names"),
            headid = ask.Text("headid"),
            tipstype = kind,
            contents = words,
            vip = ask.Text("vip") == "1" ? "1" : "0",
            times = Back.Now,
        };
        // A refusal may only mean that the message came twice. If the log has the same one from
        // this player, its description is returned, so the game gets the numbers of the first.
        // Otherwise null becomes the refusal text.
        if (!Accept(message, ask, room))
            return FindFirst(message, room.Log) is { } first ? Describe(first) : null;

        room.Log.Put(message);
        message.gid = ask.Text("gid");
        room.Save();
        return Describe(message);
    }

    /// <summary>What the kinds of messages ask for. Neighbours answer what is accepted.</summary>
    private bool Accept(GuildChatMsg message, Ask ask, GuildRoom room)
    {
        switch (message.tipstype)
        {
            case GuildMessageKind.Text when message.contents.Length > 0:
                room.Answer(message.contents, message.names);
                return true;
            // The guard has a side effect: MayAgain notes the time when it says yes, so it must
            // run once for each message. When it says no, the switch falls to the default and
            // refuses.
            case GuildMessageKind.PowerHelp when MayAgain(room.Log.Asked, message.uid, PowerEvery):
                message.tipsid = room.Log.NextTip();
                return true;
            case GuildMessageKind.RedPacket when wishes.PrizesFor(ask.Text("viptype")) is { Length: > 0 } prizes:
                // The key joins viptype and player, so a member may give one packet of each
                // viptype within a day. The contents sent are then replaced by the prizes, which
                // Describe later returns as the prize.
                if (!MayAgain(room.Log.Packets, $"{ask.Text("viptype")} {message.uid}", Day))
                    return false;

                message.tipsid = room.Log.NextTip();
                message.contents = prizes;
                message.viptype = ask.Text("viptype");
                room.Celebrate(Replies.Packet, message.names);
                return true;
            case GuildMessageKind.Notice:
                return true;
            // For a picture stored at 1000, the same one is refused up to 1599, and Store then
            // describes the first. From 1600 it is a new message.
            case GuildMessageKind.Picture when FindFirst(message, room.Log) is not { } first || Back.Now >= first.times + PictureEvery:
                room.Celebrate(Replies.Picture, message.names);
                return true;
            default:
                return false;
        }
    }

    /// <summary>The same message from before. It is sent again when its answer was lost.</summary>
    private static GuildChatMsg? FindFirst(GuildChatMsg again, GuildLog log) => log.Messages.FindLast(known =>
        known.uid == again.uid && known.tipstype == again.tipstype && known.contents == again.contents);

    private bool MayAgain(Dictionary<string, long> times, string who, int pause)
    {
        // Someone not yet noted counts as time 0 and passes. After a yes at 100000 with a pause of
        // 14398, the next yes comes from 114398 on; a no leaves the noted time alone.
        if (Back.Now < times.GetValueOrDefault(who) + pause)
            return false;

        times[who] = Back.Now;
        return true;
    }

    /// <summary>The game covers bad words before it sends a text, so who sends one has gone round that.</summary>
    private bool IsMuted(GuildLog log, string player, string words)
    {
        if (Back.Now < log.Muted.GetValueOrDefault(player))
            return true;

        // Counts what the log already holds from the last minute, without the message at hand.
        // With 20 there, the next one mutes the player for 24 hours. Messages sent while muted
        // return above and don't prolong it.
        bool isFlood = log.Messages.Count(message => message.uid == player && message.times > Back.Now - 60) >= MostInAMinute;
        if (!isFlood && !Array.Exists(badWords, word => words.Contains(word, StringComparison.OrdinalIgnoreCase)))
            return false;

        log.Muted[player] = Back.Now + (HoursMuted * 3600);
        return true;
    }

    private static ChatMsgResData? GiveHelp(Ask ask, GuildRoom room)
    {
        if (room.Log.Find(GuildMessageKind.PowerHelp, ask.Number("tipsid")) is not { } request)
            return null;
        // Nobody helps with their own request, helps twice, or helps when it is full. This is
        // tested before AddHelp, so the help that fills the request is still taken.
        if (request.uid == Text(ask.Player) || GuildRoom.HasHelped(request, ask.Player) || GuildRoom.IsFull(request))
            return null;

        room.AddHelp(request, ask.Player, ask.Text("names"));
        if (room.AskerOf(request) is { } asker)
            room.Celebrate(Replies.Thanks, ask.Text("names"), asker);

        room.Log.Put(request);
        if (GuildRoom.IsFull(request))
            room.Log.Messages.Remove(request);

        room.Save();
        return Describe(request, "2");
    }

    private static ChatMsgResData Describe(GuildChatMsg message, string types = "1") => new()
    {
        tipsid = message.tipsid,
        tipstype = message.tipstype,
        types = types,
        helpint = int.Parse(message.helpint),
        prize = message.tipstype == GuildMessageKind.RedPacket ? message.contents : "",
        xxid = message.xxid,
    };

    private Taken TakePacket(Ask ask, GuildRoom room)
    {
        if (room.Log.Find(GuildMessageKind.RedPacket, ask.Number("tipsid")) is not { } packet)
            return Taken.NoSuchPacket;

        string receipt = $"{packet.tipsid} {ask.Player}";

        // The first answer may have been lost. The game opens each packet once.
        if (!GuildRoom.HasHelped(packet, ask.Player))
        {
            // The takers are counted before this player is added. With five already, the receipt
            // goes to Missed, but the player is still written into helpuid. A repeated request
            // then skips this block and finds the same result in Missed.
            if (room.CountTakers(packet) >= MostTakers)
                room.Log.Missed.Add(receipt);

            packet.helpuid += ask.Player + ",";
            room.Save();
        }

        return room.Log.Missed.Contains(receipt) ? Taken.AllGone : Taken.Now;
    }

    private static bool Collect(Ask ask, GuildRoom room)
    {
        string receipt = $"{ask.Number("tipsid")} {ask.Player}";
        // The receipt has to be looked up first: collecting removes the request from the messages,
        // so the checks below can't be relied on to pass a second time.
        if (room.Log.Collected.Contains(receipt))
            return true; // the answer may have been lost

        var request = room.Log.Find(GuildMessageKind.PowerHelp, ask.Number("tipsid"));
        if (request == null || request.uid != Text(ask.Player) || !GuildRoom.IsFull(request))
            return false;

        room.Log.Messages.Remove(request);
        room.Log.Collected.Add(receipt);
        room.Save();
        return true;
    }
}
