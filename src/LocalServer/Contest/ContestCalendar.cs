namespace LocalServer.Contest;

/// <summary>Which themes run when. Two begin each day: one for everybody, and one for those who are further.</summary>
internal sealed class ContestCalendar(Back back)
{
    private const int RoomsPerDay = 2;
    private const int DaysOfDesign = 2;
    private const int SettlementBegins = (23 * 60) + 50;
    private const int SettlementEnds = 5;

    private readonly List<Theme>[] themes = Divide(back.ReadTable<Theme>("Server/DesignThemes"));

    private int Today => (int)back.Today;

    /// <summary>Around midnight nobody begins a design.</summary>
    public bool IsSettling => (int)back.Date.TimeOfDay.TotalMinutes is >= SettlementBegins or < SettlementEnds;

    /// <summary>Those that take designs, the easiest first, and of these the newest.</summary>
    public IEnumerable<Round> Open => RoomsSince(DaysOfDesign - 1).OrderBy(room => room.Theme.ShopLevel).ThenByDescending(room => room.End);

    public IEnumerable<Round> InVote => RoomsSince(DaysOfDesign).Where(room => room.PhaseAt(back.Now) == Phase.Vote);

    /// <summary>What was begun before the settlement is taken until its end, also for a theme that has ended at midnight.</summary>
    public bool TakesDesigns(Round room) => back.Now < room.End + (SettlementEnds * 60);

    /// <summary>
    /// Null for a room that never was, or isn't yet. Whoever has travelled west may have a design in one that begins only tomorrow there.
    /// </summary>
    public Round? Find(int number)
    {
        int day = number / RoomsPerDay;
        int slot = number % RoomsPerDay;
        if (number <= 0 || day > Today + 1 || themes[slot].Count == 0)
            return null;

        long end = back.Midnight(day + DaysOfDesign), result = back.Midnight(day + DaysOfDesign + 1);
        return new Round(number, themes[slot][day % themes[slot].Count], back.Midnight(day), end, result);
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
            if (Find(number) is { } room)
                yield return room;
        }
    }
}
