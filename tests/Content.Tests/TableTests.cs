/*
 * Checks the game's tables against rules that are mostly data themselves: Relations lists which
 * fields hold references, rewards, prices, parallel lists and running numbers, and the tests loop
 * over these lists. A new column is therefore covered by an entry there. Each test goes through
 * its rows, notes every breach in the shared TableSet and fails once, in Report. Exists and IsGift
 * decide for several tests whether goods of a kind are to be found in any of the tables of that
 * kind.
 */
using Gloabal;
using static Game.Tests.Content.Relations;

namespace Game.Tests.Content;

/// <summary>Reads every table and tells what can't work in play, by table, row and field.</summary>
public class TableTests
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test, so faults of one test don't show up
    /// in another.
    /// </summary>
    private readonly TableSet tables = new();

    [Fact]
    public void NamesLeadToRows()
    {
        // With '|' between, "5,2#7,1|9" gives the ids 5, 7 and 9: only what stands before the
        // first comma is an id. An id of 0 means that nothing is referred to. Furniture is spread
        // over several tables, so it is looked up as goods of kind 11.
        foreach (var (table, field, target, between) in References)
            foreach (var row in tables[table])
                foreach (string id in row.List(field, between).SelectMany(entry => entry.Split('#')).Select(entry => entry.Split(',')[0]))
                    tables.Expect(id == "0" || (target == "furniture" ? Exists(11, id) : tables.Find(target, id) != null), row, field,
                        $"{target} has no {id}");

        foreach (var (table, ids) in Named)
            foreach (int id in ids)
                tables.Expect(tables.Find(table, id.ToString()) != null, table, $"the game needs the row {id}");

        tables.Report();
    }

    [Fact]
    public void GiftsExist()
    {
        // Entries with a bracket are written in another form and are left out.
        foreach (var (table, field, between) in Rewards)
            foreach (var row in tables[table])
                foreach (string entry in row.List(field, between).SelectMany(text => text.Split('#')).Where(text => !text.Contains('(')))
                    tables.Expect(IsGift(entry), row, field, $"\"{entry}\" is no goods with an amount");

        foreach (var row in tables[D + "SignInSource"])
        {
            // Kind and id stand in separate columns here, so IsGift can't be used; the id is the
            // first part of the reward.
            tables.Expect(Exists(row.Number("type"), row.List("reward")[0]), row, "reward",
                "the calendar can't give it");
            int special = row.Number("specialtype");
            // "is" binds more tightly than "==", so this compares two truths and fails both ways:
            // for day 3 with a special gift and for day 7 without one.
            tables.Expect((special != 0) == row.Id is "1" or "2" or "7" or "15", row, "specialtype",
                "special gifts stand on the days 1, 2, 7 and 15");
            if (special != 0)
                tables.Expect(Exists(special, row.List("specialReward")[0]), row, "specialReward", "no such goods");
        }

        tables.Report();
    }

    /// <summary>
    /// Who has just opened a dialog wants something there, and an offer would cover it. Two buttons name the gift that they lead to.
    /// </summary>
    [Fact]
    public void OffersInterruptNothing()
    {
        GiftTipPlace[] openings =
        [
            GiftTipPlace.ClickButton_UpgradeCat, GiftTipPlace.ClickButton_UpgradeFood, GiftTipPlace.Open_LuckWheel,
            GiftTipPlace.Open_RMBShop, GiftTipPlace.Open_LuckCat,
        ];
        var offers = tables[D + "GiftTipSource"];
        foreach (var offer in offers)
            tables.Expect(!openings.Any(place => IsAt(offer, place)), offer, "place", "it covers what the player has just opened");
        // Exactly one offer must match: with none the button would have no gift to name, with two
        // it would be unclear which.
        foreach (var place in (GiftTipPlace[])[GiftTipPlace.NoSnack, GiftTipPlace.NoUpgradeMaterials])
            tables.Expect(offers.Count(offer => IsAt(offer, place)) == 1, D + "GiftTipSource", $"the button of {place} names one gift");

        tables.Report();

        // Compares whole list entries with the number of the place, so 1 is not found in "12".
        static bool IsAt(TableRow offer, GiftTipPlace place) => offer.List("place").Contains($"{place:D}");
    }

    [Fact]
    public void PricesFollowTheirShops()
    {
        // a dish of shop 0 could be developed by anybody, so those that only luck brings name a shop but no price
        foreach (var (table, shops, prices) in Prices)
            foreach (var row in tables[table].Where(row => row.Text(shops) is not ("" or "0") && row.Text(prices) != "0"))
            {
                // Shops are parted by commas, prices by '|', and the two go together by position:
                // shops "1,2" with prices "1,50|2,300" means 50 of money 1 in shop 1 and 300 of
                // money 2 in shop 2.
                var entries = row.List(prices, '|').Select(entry => entry.Split(',')).ToList();
                tables.Expect(entries.Count == row.List(shops).Length, row, prices, "as many prices as shops are wanted");

                // Zip stops at the end of the shorter list, so only the count above notices a
                // surplus price or shop.
                foreach (var (entry, shop) in entries.Zip(row.List(shops)))
                    tables.Expect(entry is [var money, var amount] && money == MoneyOf(table, shop) && int.Parse(amount) > 0, row, prices,
                        $"shop {shop} takes its own money");
            }

        tables.Report();

        // the lorries' ticket shop takes diamonds
        static string MoneyOf(string table, string shop) =>
            shop == "7" && table.EndsWith("ShoppingCardSource", StringComparison.Ordinal) ? "1" : shop;
    }

    [Fact]
    public void ListsAndNumbersAreWhole()
    {
        // List drops empty parts, so "1,,3" has length 2 and fails beside a list of three.
        foreach (var (table, fields) in Lists)
            foreach (var row in tables[table])
                tables.Expect(fields.Select(field => row.List(field).Length).Distinct().Count() == 1, row, fields[0],
                    "the lists beside it have another length");

        foreach (var (table, rows) in Sizes)
            tables.Expect(tables[table].Count == rows, table, $"{rows} rows are wanted, not {tables[table].Count}");

        // Numbers must run 1, 2, 3 in the order of the rows, starting anew for each value of the
        // group column; a gap, a duplicate or a swapped pair fails.
        foreach (var (table, field, group) in Runs)
            foreach (var run in tables[table].GroupBy(row => row.Text(group)))
                foreach (var (row, place) in run.Select((row, place) => (row, place)))
                    tables.Expect(row.Number(field) == place + 1, row, field, $"{place + 1} comes here");

        // Looks for duplicates within one table only; an id may stand in two tables of the same
        // kind.
        foreach (string table in Goods.Values.SelectMany(list => list))
            foreach (var twice in tables[table].GroupBy(row => row.Text("id")).Where(rows => rows.Count() > 1))
                tables.Expect(false, table, $"{twice.Key} stands twice");

        tables.Report();
    }

    /// <summary>The help of a place stands in two tables. Players read the one in Config/help.</summary>
    [Fact]
    public void HelpIsTheSameInBothTables()
    {
        // A place without a row in Config/help gives null, which differs from any text and is
        // noted as well.
        foreach (var place in tables[G + "PlayingIntroduction"])
            tables.Expect(place.Text("content") == tables.Find("Config/help", place.Id)?.Text("reward"), place, "content",
                "Config/help has another text");

        tables.Report();
    }

    /// <summary>
    /// At least kind, id and a third part are needed: "3,12,5" asks for id 12 among goods of kind
    /// 3, while "3,12" fails. The third part itself is not examined.
    /// </summary>
    private bool IsGift(string entry) =>
        entry.Split(',') is [var kind, var id, _, ..] && int.TryParse(kind, out int number) && Exists(number, id);

    /// <summary>
    /// A kind that Goods doesn't list has no goods, so this is false rather than an exception.
    /// </summary>
    private bool Exists(int kind, string id) =>
        Goods.TryGetValue(kind, out string[]? places) && places.Any(table => tables.Find(table, id) != null);
}
