/*
 * Answers the game's guild requests: the constructor ties each address to a method that reads the
 * fields of the Ask, checks them and hands the work to the shared Guilds, which holds guilds,
 * members and applications. Results go back as an id, a data object or a number; the numbers come
 * from the enums below or from CodeOf. FindOwn and Found note the player in the present field, and
 * IsLed judges later requests by it, so one of these two has to run before a president or manager
 * can act. In requests about another person, ask.Player is that person and not the one who asks.
 */
using System.Globalization;
using Dialog3D;

namespace LocalServer.Answers;

/// <summary>
/// Founding, finding, joining, leading and leaving guilds. What a president or manager asks for doesn't say who asks: it is the player
/// who last entered the guild, which each of them does before anything else.
/// </summary>
internal sealed class Membership : Feature
{
    /// <summary>
    /// Caps only the recommended guilds; a search lists all that match.
    /// </summary>
    private const int MostListed = 12;
    /// <summary>
    /// Like the motto's limit, counted by LettersOf in text elements and not in chars, so a letter
    /// built from several chars counts once.
    /// </summary>
    private const int LongestName = 6;
    private const int LongestMotto = 30;
    private const int Emblems = 40;

    /// <summary>
    /// The constructor casts these to int for the answer, so the position of a name is its number:
    /// AtOnce is 0, Applied 2, TooSoon 5. A new name in between would shift those after it.
    /// </summary>
    private enum Joined
    {
        AtOnce,
        ElsewhereAlready,
        Applied,
        NoSuchGuild,
        Full,
        TooSoon,
    }

    /// <summary>
    /// Sent as numbers by position too, from Done as 0 to RefusedAlready as 5.
    /// </summary>
    private enum Agreed
    {
        Done,
        MemberAlready,
        NoSuchApplication,
        NotAllowed,
        Full,
        RefusedAlready,
    }

    /// <summary>
    /// Sent by position as well, but here 0 is the refusal and Done is 1, unlike in the two enums
    /// above. Remove and Leave share it because they share an address.
    /// </summary>
    private enum Parted
    {
        NotAllowed,
        Done,
        NotAMember,
    }

    /// <summary>Who plays now.</summary>
    private int present;

    public Membership(Back back) : base(back)
    {
        OnState("zodizi/Gameguilds/selectguild.html", ask => FindOwn(ask.Player));
        OnState("zodizi/Gameguilds/guildslist.html", ask => Recommend(ask.Player));
        OnState("zodizi/Gameguilds/guildssearchnew.html", ask => Search(ask.Player, ask.Text("names").Trim()));
        OnState("zodizi/Gameguilds/getguildstr.html", ask => Guilds.Find(ask.Number("id")) is { } guild ? Describe(guild) : null);
        OnState("zodizi/Gameguilds/addguilds.html", Found);
        OnState("zodizi/Gameguilds/joinguild.html", ask => (int)Join(ask));
        OnState("zodizi/Gameguilds/agreeguild.html", ask => (int)Agree(ask));
        OnState("zodizi/Gameguilds/disagreeguild.html", ask => CodeOf(Refuse(ask)));
        OnState("zodizi/Gameguilds/updatepeopletype.html", ask => CodeOf(SetRank(ask)));
        // One address serves both: "2" in outs removes somebody else, any other value or none
        // means that the player leaves.
        OnState("zodizi/Gameguilds/delpeoplenew.html", ask => (int)(ask.Text("outs") == "2" ? Remove(ask) : Leave(ask)));
        OnState("zodizi/Gameguilds/updateguildstr.html", ask => CodeOf(Change(ask)));
        OnState("zodizi/Zazud/getgameguildshoptime.html", _ => TellShopPeriod());
    }

    private Guilds Guilds => Back.Guilds;

    private static int CodeOf(bool isDone) => isDone ? 1 : GuildResponse.Refused;

    /// <summary>
    /// Looks for the present player among the members of this very guild, so a leader of another
    /// guild gets false. Ranks are compared with at least, so the default of Manager lets the
    /// president through too.
    /// </summary>
    private bool IsLed(Guild guild, int rank = GuildRank.Manager) =>
        Guilds.MembersOf(guild).Exists(member => member.Id == present && member.Rank >= rank);

    private int FindOwn(int player)
    {
        // Set even if the player has no guild, so that IsLed stops answering for whoever played
        // before.
        present = player;

        // Makes known to the town who plays with a save from elsewhere.
        Back.Players.Get(player);
        var own = Guilds.Of(player);
        if (own != null)
            Guilds.See(player);

        return own?.Id ?? 0;
    }

    /// <summary>Those that the player can join stand first, others each hour.</summary>
    private IEnumerable<object> Recommend(int player)
    {
        int level = Back.Players.Get(player).ShopLevel;
        // False sorts before true, so guilds that ask for a higher shop level or are full come
        // last. Within both halves the draw depends on the guild's id and the hour, which keeps
        // the order steady until the hour changes.
        return Guilds.All.ToList().OrderBy(guild => guild.Level > level || Guilds.IsFull(guild))
            .ThenBy(guild => Town.Draw(guild.Id, Back.Now / 3600).Next())
            .Take(MostListed).Select(guild => List(guild, player));
    }

    /// <summary>
    /// An empty name has to be ruled out, as every name contains the empty text and all guilds
    /// would match. Names match in part and in any case, ids only as a whole: "12" doesn't find
    /// guild 123.
    /// </summary>
    private IEnumerable<object> Search(int player, string name) => Guilds.All
        .Where(guild => name.Length > 0 && (guild.Name.Contains(name, StringComparison.OrdinalIgnoreCase) || Text(guild.Id) == name))
        .Select(guild => List(guild, player));

    private GuildListData List(Guild guild, int player) => new()
    {
        id = Text(guild.Id),
        headid = guild.Emblem,
        names = guild.Name,
        lvg = Text(guild.Level),
        nump = Text(guild.Most),
        numpstr = Text(Guilds.MembersOf(guild).Count),
        applytype = Guilds.HasApplied(player, guild) ? 1 : 0,
    };

    private GuildDetailData Describe(Guild guild)
    {
        var members = Guilds.MembersOf(guild);
        var chat = ReadChat(guild);
        return new()
        {
            id = Text(guild.Id),
            headid = guild.Emblem,
            names = guild.Name,
            lvg = Text(guild.Level),
            nump = Text(guild.Most),
            numpstr = Text(members.Count),
            types = guild.Door,
            contents = guild.Motto,
            // Whoever has just spoken in the chat can't have been away for hours.
            peoples = [.. members.Select(member => Describe(member, guild, Math.Max(member.LastSeen, chat.LastWordOf(member.Id))))],
        };
    }

    /// <summary>While another program holds the file, the page does without it.</summary>
    private GuildLog ReadChat(Guild guild)
    {
        try
        {
            return Back.Load<GuildLog>(GuildRoom.NameOf(guild));
        }
        catch (IOException)
        {
            return new GuildLog();
        }
    }

    private GuildDetailPeoples Describe(Member member, Guild guild, long lastSeen) => new()
    {
        uid = Text(member.Id),
        l_time = $"{Back.DateOf(lastSeen):yyyy-MM-dd HH:mm:ss}",
        zhiwei = Text(member.Rank),
        gid = Text(guild.Id),
        storeing = Text(member.Score),
        names = Common.Radozu64Encode(member.Name)!,
        headid = member.Head,
        halltime = Text(member.ShopLevel),
        bfen4 = member.IsVip ? "1" : "0",
    };

    private GuildCreatData Found(Ask ask)
    {
        // A founder may lead at once, without entering the guild through FindOwn first.
        present = ask.Player;
        var guild = new Guild { Name = ask.Text("names").Trim() };

        // The first answer may have been lost, and the game takes the fee only with an answer.
        if (Guilds.Of(ask.Player) is { } own && own.Name == guild.Name && IsLed(own, GuildRank.President))
        {
            return new() { gid = Text(own.Id) };
        }

        // The first fault found is the one told. Adopt stands in the condition because it also
        // fills in the new guild; it runs only once player and name have passed, and without a
        // fault the guild is complete for Guilds.Found. Names are compared exactly here, so a
        // difference in case makes another name.
        string? fault = ask.Player <= 0 || LettersOf(guild.Name) is 0 or > LongestName || !Adopt(guild, ask, ask.Text("ulv")) ? "wrong"
            : Guilds.Of(ask.Player) != null ? "joined"
            : Guilds.HasToWait(ask.Player) ? "timeout"
            : Guilds.All.Any(known => known.Name == guild.Name) ? "repeat"
            : null;
        if (fault != null)
            return new() { gid = "0", tips = fault };

        Guilds.Found(guild, ask.Player);
        return new() { gid = Text(guild.Id) };
    }

    /// <summary>As a field counts them in which the player types.</summary>
    private static int LettersOf(string text) => new StringInfo(text).LengthInTextElements;

    /// <summary>False, and the guild stays as it is, where something can't be right.</summary>
    private static bool Adopt(Guild guild, Ask ask, string level)
    {
        // All values are read and checked before the first is written, since Change passes a guild
        // that is already in use. An empty motto passes; a level that is no whole number or lies
        // below 0 doesn't.
        int emblem = ask.Number("headid");
        string door = ask.Text("types");
        string motto = ask.Text("contents");
        if (emblem is < 1 or > Emblems || door is not (GuildDoor.Open or GuildDoor.ByApplication))
            return false;
        if (LettersOf(motto) > LongestMotto)
            return false;
        if (!int.TryParse(level, out int lowest) || lowest < 0)
            return false;

        guild.Emblem = Text(emblem);
        guild.Door = door;
        guild.Motto = motto;
        guild.Level = lowest;
        return true;
    }

    private Joined Join(Ask ask)
    {
        // Comes before the other checks so that a repeated request for the player's own guild gets
        // AtOnce again, and not Full or TooSoon.
        if (Guilds.Of(ask.Player) is { } own)
            return own.Id == ask.Number("gid") ? Joined.AtOnce : Joined.ElsewhereAlready;
        if (ask.Player <= 0 || Guilds.Find(ask.Number("gid")) is not { } guild)
            return Joined.NoSuchGuild;
        if (Guilds.HasToWait(ask.Player))
            return Joined.TooSoon;
        if (Guilds.IsFull(guild))
            return Joined.Full;

        if (guild.Door == GuildDoor.Open)
        {
            Guilds.Join(ask.Player, guild);
            Guilds.See(ask.Player, ask.Text("vip") == "1");
            return Joined.AtOnce;
        }

        Guilds.Apply(ask.Player, guild);
        return Joined.Applied;
    }

    private Agreed Agree(Ask ask)
    {
        if (Guilds.Find(ask.Number("gid")) is not { } guild || !IsLed(guild))
            return Agreed.NotAllowed;
        // Tested before the application, so an applicant who has meanwhile joined any guild is
        // reported as a member, whatever became of the application.
        if (Guilds.Of(ask.Player) != null)
            return Agreed.MemberAlready;
        if (FindApplication(ask, guild) is not { } application)
            return Agreed.NoSuchApplication;
        if (application.IsRefused)
            return Agreed.RefusedAlready;
        if (Guilds.IsFull(guild))
            return Agreed.Full;

        Guilds.Join(ask.Player, guild);
        return Agreed.Done;
    }

    /// <summary>An application that was answered before needs no refusal.</summary>
    private bool Refuse(Ask ask)
    {
        if (Guilds.Find(ask.Number("gid")) is not { } guild || !IsLed(guild))
            return false;

        if (FindApplication(ask, guild) is { } application)
            Guilds.Refuse(application);

        return true;
    }

    /// <summary>
    /// The id alone isn't enough: person and guild must match as well, or a leader could answer an
    /// application made to another guild.
    /// </summary>
    private Application? FindApplication(Ask ask, Guild guild) =>
        Guilds.FindApplication(ask.Number("tipsid")) is { } application && application.Person == ask.Player && application.Guild == guild.Id
            ? application
            : null;

    private bool SetRank(Ask ask)
    {
        if (ask.Text("types") is not ("0" or "1") || Guilds.Find(ask.Number("gid")) is not { } guild)
            return false;
        if (!IsLed(guild, GuildRank.President))
            return false;
        // The pattern leaves out the president, so presidents can't change their own rank and
        // leave the guild without one.
        if (Guilds.MembersOf(guild).Find(member => member.Id == ask.Player) is not { Rank: < GuildRank.President } member)
            return false;

        Guilds.SetRank(member, guild, ask.Number("types"));
        return true;
    }

    private Parted Remove(Ask ask)
    {
        if (Guilds.Find(ask.Number("gid")) is not { } guild)
            return Parted.NotAllowed;

        var members = Guilds.MembersOf(guild);
        // Here the request itself names who asks, so the present player plays no part.
        var leader = members.Find(member => member.Id == ask.Number("adminid"));
        var member = members.Find(member => member.Id == ask.Player);

        // The first answer may have been lost, or the member has just left.
        if (leader is { Rank: >= GuildRank.Manager } && member == null)
            return Parted.Done;
        // The leader must stand strictly higher: a manager can remove neither another manager nor
        // themselves, and equal ranks are refused. This also stops ordinary members, who outrank
        // nobody.
        if (leader == null || member == null || leader.Rank <= member.Rank)
            return Parted.NotAllowed;

        Guilds.Leave(member.Id, isByForce: true);
        return Parted.Done;
    }

    private Parted Leave(Ask ask)
    {
        // The guild must be the one that the player is in now, so a late request for a former
        // guild doesn't take them out of the new one.
        if (Guilds.Of(ask.Player) is not { } guild || guild.Id != ask.Number("gid"))
            return Parted.NotAMember;

        Guilds.Leave(ask.Player, isByForce: false);
        return Parted.Done;
    }

    private bool Change(Ask ask)
    {
        if (Guilds.Find(ask.Number("gid")) is not { } guild || !IsLed(guild))
            return false;
        if (!Adopt(guild, ask, ask.Text("lvg")))
            return false;

        // Adopt changes the guild in place, so the change still has to be stored. The name isn't
        // among what it changes.
        Guilds.Save();
        return true;
    }

    /// <summary>The shelves are filled anew each Monday.</summary>
    private GuildShopTime TellShopPeriod()
    {
        var today = Back.Date;
        // DayOfWeek counts from Sunday as 0, so adding 6 modulo 7 gives the days since Monday:
        // Monday 0, Wednesday (3 + 6) % 7 = 2, Sunday 6. Without the shift, Sunday would already
        // count towards the next week.
        var monday = today.Date.AddDays(-(((int)today.DayOfWeek + 6) % 7));
        return new() { stimes = Back.Midnight(monday), etimes = Back.Midnight(monday.AddDays(7)) };
    }
}
