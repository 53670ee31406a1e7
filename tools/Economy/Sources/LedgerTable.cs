using Gloabal;

namespace Economy.Sources;

/// <summary>Prints the ledgers of some levels side by side, money by money.</summary>
internal static class LedgerTable
{
    private const int NameWidth = 32, CellWidth = 9;

    private static readonly int[] usualLevels = [5, 10, 20, 30, 40, 50];

    /// <param name="levels">None stands for some from the whole way.</param>
    public static void Print(int[] levels)
    {
        List<Ledger> ledgers = [.. (levels.Length > 0 ? levels : usualLevels).Select(level => new Ledger(level))];
        foreach (var money in Enum.GetValues<MoneyType>().Where(money => ledgers.Exists(ledger => IsUsed(ledger, money))))
        {
            string unit = money == MoneyType.Gold ? "next levels of the shop" : "pieces";
            Console.WriteLine($"\n{Habits.NameOf(money)}: what a day brings in {unit}, and how many days a thing costs");
            Write("at level", ledgers, ledger => $"{ledger.Level}");

            foreach (string name in NamesOf(ledgers,
                ledger => ledger.Sources.Where(source => source.Of(money) > 0).Select(source => source.Name)))
            {
                Write("+ " + name, ledgers, ledger => Amount(ledger, money, ledger.Sources.Find(source => source.Name == name)?.Of(money)));
            }

            Write("= in a day", ledgers, ledger => Amount(ledger, money, ledger.IncomeOf(money)));

            foreach (string name in NamesOf(ledgers, ledger => ledger.Sinks.Where(sink => sink.Money == money).Select(sink => sink.Name)))
                Write("- " + name, ledgers, ledger => ledger.Sinks.Find(sink => sink.Money == money && sink.Name == name) is { } sink
                    ? $"{ledger.DaysFor(sink):0.0} d" : "");
        }

        Console.WriteLine();
        foreach (string fault in ledgers.SelectMany(ledger => ledger.Faults()))
            Console.WriteLine(fault);
    }

    private static bool IsUsed(Ledger ledger, MoneyType money) =>
        ledger.IncomeOf(money) > 0 || ledger.Sinks.Exists(sink => sink.Money == money);

    private static IEnumerable<string> NamesOf(List<Ledger> ledgers, Func<Ledger, IEnumerable<string>> names) =>
        ledgers.SelectMany(names).Distinct();

    private static string Amount(Ledger ledger, MoneyType money, double? amount) => amount is null or 0 ? ""
        : money == MoneyType.Gold ? $"{amount / ledger.Price:0.00}" : $"{amount:0.#}";

    private static void Write(string name, List<Ledger> ledgers, Func<Ledger, string> cell) =>
        Console.WriteLine(name.PadRight(NameWidth) + string.Concat(ledgers.Select(ledger => cell(ledger).PadLeft(CellWidth))));
}
