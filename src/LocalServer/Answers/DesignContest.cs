/*
 * Runs the player's side of the design contest, from the list of themes to the prize. The calendar
 * knows the rounds and is shared by entries and ballots; a round's phase decides what may be
 * answered. ListThemes stores the shop level that ThemeFor and TakeDesign read later. TakeDesign
 * judges a photo, keeps it and records the entry, Show lists the player's entries with their
 * votes, and ShowResult and TakePrize go through FindJudged, which lets only rounds pass that are
 * over.
 */
using System.Globalization;
using LocalServer.Contest;

namespace LocalServer.Answers;

/// <summary>The design contest: themes, designs, votes, results and prizes.</summary>
internal sealed class DesignContest : Feature
{
    /// <summary>
    /// The answer to a usable photo that the contest doesn't take now. Uploads that are wrong in
    /// themselves get null instead.
    /// </summary>
    private const string IsSettling = "0";
    private const int MostListed = 50;

    /// <summary>For how long a design is to be seen after its prize was taken.</summary>
    private const int DaysListed = 7;

    private readonly ContestCalendar calendar;
    private readonly Entries entries;
    private readonly Ballots ballots;
    private readonly PhotoStore photos;

    public DesignContest(Back back) : base(back)
    {
        calendar = new ContestCalendar(back);
        entries = new Entries(back, calendar);
        ballots = new Ballots(back, calendar, entries);
        photos = new PhotoStore(back);
        OnState("index/Challenge//gameimgtime_formal.html", _ => calendar.IsSettling ? 0 : 1);
        OnState("index/Challenge//getImgLabel_formal.html", ListThemes);
        // Show gives null for entries that are no longer to be seen, and OfType drops these.
        // Reverse then puts the last entry first.
        OnState("index/Challenge//getparts_formal.html", ask => entries.Of(ask.Player).Select(Show).OfType<object>().Reverse());
        OnState("index/Challenge//getvotes_formal.html", ask => ballots.Next(ask.Player, Math.Max(0, ask.Long("voteIdx"))));
        OnState("index/Challenge//updatevotes_formal.html", ask => ballots.Take(ReadVote(ask)) ? 1 : 0);
        On("index/Challenge//getpartResults_formal.html", ShowResult);
        On("index/Challenge//setImgreward_formal.html", TakePrize);
        OnForm("index/Tovceshi/uploadnew_formal.html", form => TakeDesign(form, isChange: false));
        OnForm("index/Tovceshi/uploadupdate_formal.html", form => TakeDesign(form, isChange: true));
        OnUpload(photos.Find);
        OnUpload(new DesignPainter(back).Find);
    }

    private static OwnVote ReadVote(Ask ask) =>
        new() { Room = ask.Number("roomid"), Player = ask.Player, Winner = ask.Number("succesid"), Loser = ask.Number("failid") };

    /// <summary>Themes that the player has a design for are changed there, and not entered again.</summary>
    private IEnumerable<object> ListThemes(Ask ask)
    {
        var player = Back.Players.Get(ask.Player);
        int level = Math.Max(1, ask.Number("shoplevel"));
        if (player.ShopLevel != level)
        {
            // A design may come only after the next start.
            player.SetShopLevel(level, Back.Now);
            Back.Players.Save();
        }

        return from room in calendar.Open
               where entries.Find(room.Number, ask.Player) == null
               let theme = room.Theme.For(level)
               select new
               {
                   id = Text(room.Number),
                   labelname = theme.Title,
                   grades = Text(theme.ShopLevel),
                   prizes3 = theme.Others,
                   prizes4 = theme.Good,
                   prizes5 = theme.First,
                   ppa = theme.Join,
                   contents = theme.Text,
                   ticket = Text(theme.Tickets),
                   date1 = Back.Now,
                   date2 = room.End,
                   maketype = Text(theme.Kind),
               };
    }

    private object? Show(OwnEntry entry)
    {
        // An entry disappears when the calendar no longer knows its round, or seven days after the
        // result if the prize was taken. While the prize waits, the days don't hide it.
        if (calendar.Find(entry.Room) is not { } room || (entry.IsTaken && room.Result < Back.Now - (DaysListed * Day)))
            return null;

        var phase = room.PhaseAt(Back.Now);
        var theme = ThemeFor(entry, room);
        // No votes are judged while designs are still being made, so own is null and wins and
        // losses are shown as 0.
        var own = phase == Phase.Design ? null : entries.Judge(room).Find(one => one.Id == entry.Player);
        return new
        {
            uid = Text(entry.Player),
            labels = theme.Title,
            imgs = entry.Picture,
            times = entry.Time,
            roomid = Text(room.Number),
            success = Text(own?.Wins ?? 0),
            fails = Text(own?.Losses ?? 0),
            reward = entry.IsTaken ? "1" : "0",
            labelid = Text(room.Number),
            prizes3 = theme.Others,
            prizes4 = theme.Good,
            prizes5 = theme.First,
            ppa = theme.Join,
            ticket = Text(theme.Tickets),
            date1 = Back.Now,
            date2 = phase == Phase.Design ? room.End : room.Result,
            types = (int)phase,
            maketype = Text(theme.Kind),
            contents = theme.Text,
            id = Text(entry.Player),
            sutype = "0",
        };
    }

    /// <summary>The best by their places, and the player's own row once more at the end.</summary>
    private object? ShowResult(Ask ask)
    {
        // The pattern also tests for null: it fails when FindJudged found nothing, and otherwise
        // sets both names for the rest of the method.
        if (FindJudged(ask) is not var (entry, room))
            return null;

        var all = entries.Judge(room);
        var theme = ThemeFor(entry, room);
        // The own row is added even if it is among the first 50, so with 80 designs the list has
        // 51 rows and the last is always the player's. This relies on Judge listing the player's
        // entry, as the rows are read without a null check.
        return new
        {
            labelid = Text(room.Number),
            prizes3 = theme.Others,
            prizes4 = theme.Good,
            prizes5 = theme.First,
            ppa = theme.Join,
            reward = entry.IsTaken ? "1" : "0",
            STE = all.Take(MostListed).Append(all.Find(one => one.Id == entry.Player)!).Select(one => new
            {
                uid = Text(one.Id), labels = theme.Title, imgs = one.Picture, success = Text(one.Wins), fails = Text(one.Losses),
                headid = one.Head, names = one.Name,
            }).ToList(),
        };
    }

    /// <summary>Answers each time, as an answer can be lost. The game gives a design's prize once.</summary>
    private object? TakePrize(Ask ask)
    {
        if (FindJudged(ask) is not var (entry, _))
            return "null";

        entry.IsTaken = true;
        entries.Save();
        // A missing score counts as 0, and whatever is sent is held between 0 and 5.
        double score = ask.Data["score"]?.AsDouble() ?? 0;
        Back.Players.Get(ask.Player).DesignerScore = Math.Clamp(score, 0, 5);
        Back.Players.Save();
        return "OK";
    }

    /// <summary>
    /// Goes by the shop level stored with the player at the time of asking, and not by one kept
    /// with the entry.
    /// </summary>
    private Theme ThemeFor(OwnEntry entry, Round room) => room.Theme.For(Back.Players.Get(entry.Player).ShopLevel);

    private (OwnEntry Entry, Round Room)? FindJudged(Ask ask) =>
        entries.Find(ask.Number("roomid"), ask.Player) is { } entry
            && calendar.Find(entry.Room) is { } room && room.PhaseAt(Back.Now) == Phase.Over
            ? (entry, room) : null;

    /// <summary>
    /// Takes a photo. What was sent already gets the same answer again, also when no more designs are taken: the first answer may have been
    /// lost on its way, and the game gives the prize for taking part only when it has one.
    /// </summary>
    private string? TakeDesign(Form form, bool isChange)
    {
        int player = Number(form["uid"]);
        int theme = Number(form["labelid"]);
        byte[] photo = form.File("image");
        // Number gives 0 for a missing or unreadable uid, which is refused here together with
        // photos that the judge gives no care for. That care is kept with the entry further down.
        if (player <= 0 || PhotoJudge.Judge(photo, Number(form["maketype"])) is not { } care)
            return null;

        var known = entries.Find(theme, player);
        string mark = Convert.ToHexString(System.Security.Cryptography.SHA256.HashData(photo));
        // Must stay ahead of the checks on the round, which would turn a repeated photo away once
        // the round is closed. Without a known entry the mark is null and never equal.
        if (known?.Mark == mark)
            return Receipt(known);

        if (calendar.Find(theme) is not { } room || !calendar.TakesDesigns(room))
            return IsSettling;
        // Only a first design has to meet these conditions: it must come by the path for new ones,
        // and the player's shop level must reach the theme's. A player with an entry may replace
        // it by either path.
        if (known == null && (isChange || Back.Players.Get(player).ShopLevel < room.Theme.ShopLevel))
            return IsSettling;
        if (Number(form["maketype"]) != room.Theme.Kind)
            return null;

        // A changed design keeps the time of the first, so its receipt still begins with that
        // time.
        var entry = known ?? new OwnEntry { Room = room.Number, Player = player, Time = Back.Now };
        entry.Changes++;
        entry.Name = form["names"] ?? "";
        entry.Head = form["headid"] ?? "";
        entry.Mark = mark;

        // The game also says which designs were made quickly. Those who vote see only the photo, and a quick hand is no fault.
        entry.Care = care;
        entry.Picture = PhotoStore.PathOf(entry);
        // The entry is filled in before the store gets it, and the photo is kept before the entry
        // is saved, so that a saved entry has its picture.
        photos.Keep(entry, photo);

        // Add returns a list of entries whose photos are then forgotten. A change adds nothing, so
        // saving is enough.
        if (known == null)
            entries.Add(entry).ForEach(photos.Forget);
        else
            entries.Save();

        return Receipt(entry);
    }

    private static string Receipt(OwnEntry entry) => $"{entry.Time},{entry.Picture}";

    private static int Number(string? text) => int.TryParse(text, CultureInfo.InvariantCulture, out int number) ? number : 0;
}
