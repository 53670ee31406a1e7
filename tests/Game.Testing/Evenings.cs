using System.Globalization;
using Engine;

namespace Game.Testing;

/// <summary>
/// Evenings on which clocks go wrong: far in the future, and before days on which they are set forward or back. Singapore has the same time
/// all year, but not the same as in 1970. Adelaide is half an hour off.
/// </summary>
public static class Evenings
{
    private static readonly (string Zone, string[] Dates)[] all =
    [
        ("Asia/Shanghai", ["2039-01-19", "2039-06-30", "2039-12-31"]),
        ("Europe/Berlin", ["2027-03-27", "2039-10-29"]),
        ("America/Los_Angeles", ["2027-03-13", "2039-11-05"]),
        ("Europe/London", ["2027-03-27", "2039-10-29"]),
        ("Asia/Singapore", ["2027-03-27", "2039-10-29"]),
        ("Australia/Adelaide", ["2027-10-02", "2039-04-02"]),
    ];

    public static IEnumerable<object[]> All => all.SelectMany(place => place.Dates.Select(date => new object[] { place.Zone, date }));

    public static IEnumerable<object[]> Zones => all.Select(place => new object[] { place.Zone });

    /// <summary>A clock at ten seconds past eight in the evening.</summary>
    public static ManualClock ClockAt(string zone, string date)
    {
        var place = TimeZoneInfo.FindSystemTimeZoneById(zone);
        return new ManualClock { Zone = place, Now = place.When(DateTime.Parse(date + "T20:00:10", CultureInfo.InvariantCulture)) };
    }
}
