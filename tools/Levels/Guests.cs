using System.Globalization;
using Economy;
using Engine;

namespace Levels;

/// <summary>Prints who comes to the counter on some days, from which cups they drink, and what they order. It changes no file.</summary>
internal sealed class Guests(Content content)
{
    public void Write(int first, int last)
    {
        Log.Level = LogLevel.Error;
        using var plans = new CounterPlans();
        var days = Enumerable.Range(first, last - first + 1).Select(day =>
            (Day: day, Plans: plans.Of(day, content.Read($"Config/Level/Visitor/{day}").Count))).ToList();
        var all = days.SelectMany(day => day.Plans).SelectMany(plan => plan).ToList();
        Print("guests", all.CountBy(guest => guest.Role));
        Print("cups", all.CountBy(guest => guest.Cup.ToString(CultureInfo.InvariantCulture)));
        Print("drinks", all.CountBy(guest => guest.Kind));

        double prepared = days.Average(day =>
        {
            var board = content.Read($"Config/Level/Visitor/{day.Day}").ConvertAll(visitor => visitor.Text("zodiziKind"));
            return day.Plans.Average(plan => plan.Average(guest => board.Contains(guest.Kind) ? 1.0 : 0));
        });
        Console.WriteLine($"The board has prepared {prepared:P0} of the orders.");

        void Print(string what, IEnumerable<KeyValuePair<string, int>> counts)
        {
            var shares = counts.OrderByDescending(count => count.Value)
                .Select(count => $"{count.Key} {(double)count.Value / all.Count:P1}");
            Console.WriteLine($"{what}: {string.Join(", ", shares)}");
        }
    }
}
