namespace LocalServer.Contest;

/// <summary>A theme of the design contest, as its table has it.</summary>
internal sealed class Theme
{
    private const string Gold = "5,9,";

    /// <summary>The shop's when the contest opens.</summary>
    private const int FirstLevel = 14;

    public string Title { get; set; } = "";
    public string Text { get; set; } = "";

    /// <summary>The kitchen: 1 coffee, 2 doughnuts, 3 cupcakes, 4 popsicles, 5 ice cream.</summary>
    public int Kind { get; set; } = 1;
    public int ShopLevel { get; set; }
    public int Tickets { get; set; }
    public string Join { get; set; } = "";

    /// <summary>The prizes of the first three, of the next seven, and of all others.</summary>
    public string First { get; set; } = "";
    public string Good { get; set; } = "";
    public string Others { get; set; } = "";

    /// <summary>
    /// The theme with its gold as it suits a shop. The game makes it three tenths more for each level, but prices grow only by a quarter.
    /// </summary>
    public Theme For(int shopLevel)
    {
        double share = Math.Pow(1.25 / 1.3, shopLevel - FirstLevel);
        var own = (Theme)MemberwiseClone();
        own.Join = Fit(Join);
        own.First = Fit(First);
        own.Good = Fit(Good);
        own.Others = Fit(Others);
        return own;

        string Fit(string prize) => string.Join('#', prize.Split('#').Select(item =>
            item.StartsWith(Gold, StringComparison.Ordinal)
                ? Gold + Math.Max(1, Math.Round(int.Parse(item[Gold.Length..]) * share))
                : item));
    }
}

internal enum Phase
{
    Over = 0,
    Design = 1,
    Vote = 2,
}

/// <summary>A theme that runs: designs come for two days, votes for one, and then the result is out.</summary>
internal readonly record struct Round(int Number, Theme Theme, long Begin, long End)
{
    public long Result => End + Feature.Day;

    public Phase PhaseAt(long time) => time < End ? Phase.Design : time < Result ? Phase.Vote : Phase.Over;
}

/// <summary>Which themes run when. Two begin each day: one for everybody, and one for those who are further.</summary>
internal sealed class ContestCalendar(Back back)
{
    private const int RoomsPerDay = 2;
    private const int DaysOfDesign = 2;
    private const int SettlementBegins = (23 * 60) + 50;
    private const int SettlementEnds = 5;

    private readonly List<Theme>[] themes = Divide(back.ReadTable<Theme>("Server/DesignThemes"));

    private long Offset => (long)back.Date.Offset.TotalSeconds;

    private int Today => (int)back.Today;

    /// <summary>Around midnight nobody begins a design.</summary>
    public bool IsSettling => (back.Now + Offset) % Feature.Day / 60 is >= SettlementBegins or < SettlementEnds;

    /// <summary>Those that take designs, the easiest first, and of these the newest.</summary>
    public IEnumerable<Round> Open => RoomsSince(DaysOfDesign - 1).OrderBy(room => room.Theme.ShopLevel).ThenByDescending(room => room.End);

    public IEnumerable<Round> InVote => RoomsSince(DaysOfDesign).Where(room => room.PhaseAt(back.Now) == Phase.Vote);

    /// <summary>What was begun before the settlement is taken until its end, also for a theme that has ended at midnight.</summary>
    public bool TakesDesigns(Round room) => back.Now < room.End + (SettlementEnds * 60);

    /// <summary>Null for a room that never was, or isn't yet.</summary>
    public Round? Find(int number)
    {
        int day = number / RoomsPerDay;
        int slot = number % RoomsPerDay;
        if (number <= 0 || day > Today || themes[slot].Count == 0) return null;
        long begin = (day * (long)Feature.Day) - Offset;
        return new Round(number, themes[slot][day % themes[slot].Count], begin, begin + (DaysOfDesign * Feature.Day));
    }

    private static List<Theme>[] Divide(List<Theme> all)
    {
        int easiest = all.Select(theme => theme.ShopLevel).DefaultIfEmpty().Min();
        return [all.FindAll(theme => theme.ShopLevel == easiest), all.FindAll(theme => theme.ShopLevel > easiest)];
    }

    private IEnumerable<Round> RoomsSince(int daysAgo)
    {
        int today = Today;
        for (int number = (today - daysAgo) * RoomsPerDay; number < (today + 1) * RoomsPerDay; number++)
        {
            if (Find(number) is { } room) yield return room;
        }
    }
}
