/*
 * Turns an order's text and its customer into the two texts said at the counter, and lists the
 * greetings that may open them. GetWord splits the order at '!': before it are greeting, cup
 * combination, drinks, wish type and wishes, behind it the ids chosen earlier. DescriptionOf and
 * WishesOf look these up or draw anew, and new ids go back to the caller to be kept. The
 * description's first sentence goes into the greeting, its second to WishLine with the wishes,
 * unless a guide day has its own line.
 */
using ClientDefine.Editor;
using KVX;

/// <summary>
/// What customers at the counter say. The first text, the order, is "line@look-act@drink". The second, for while the drink is made, is
/// "line@look-act" or empty.
/// </summary>
public static partial class OrderWords
{
    /// <summary>How much the drinks of an order differ, as the table of its descriptions has it.</summary>
    private const int Alike = 1, OneIngredientApart = 3, Different = 4;

    internal static readonly string[] SizeWords = ["", "小杯", "中杯", "大杯", "超大杯"];

    extension(CustomerManager manager)
    {
        /// <summary>The greetings that suit customer, keeper and drinks.</summary>
        public List<string> MakeHello(RoleEditorProperty customer, string zodiziCategory)
        {
            string keeper = Tables.UserData?.sex switch { 1 => "1", 0 => "2", _ => "0" };
            string[] drinks = zodiziCategory.Split(',');
            // All drinks add to one set, so a greeting fits if any drink suits it: with digit 2
            // being 1 in one drink and 0 in the other, both "1" and "3" are in.
            HashSet<string> ingredients = ["0"];
            foreach (string drink in drinks)
            {
                ingredients.Add(OrderCodes.Digit(drink, 2) == 1 ? "1" : "3");
                ingredients.Add(OrderCodes.Digit(drink, 1) == 1 ? "2" : "4");
            }

            // Only the first drink counts: leading digits up to 5 give "1", 6 gives "2" and 7
            // gives "3".
            string category = $"{Math.Max(OrderCodes.Digit(drinks[0], 0) - 4, 1)}";
            return [.. ThisFunction.SplitComma(customer.helloIds)
                .Select(id => Util.GetListDataById(id, Tables.SayHelloEditData!.datas)).OfType<SayHello>()
                .Where(row => (row.zodiziCategory == category || row.zodiziCategory == "0")
                    && (row.managerGender == keeper || row.managerGender == "0") && ingredients.Contains(row.ingredient))
                .Select(row => row.id)];
        }

        /// <summary>The texts of an order at the counter.</summary>
        /// <param name="AllString">The order's text. If it contains the earlier random numbers, the same words are chosen again.</param>
        /// <param name="randomNumOfOrderStr">The random numbers that have chosen the words.</param>
        public List<string> GetWord(string AllString, RoleEditorProperty customer, out string randomNumOfOrderStr, int day, int index)
        {
            string[] halves = AllString.Split('!');
            string[] order = halves[0].Split('#');
            string[] drinks = order[2].Split(',');
            // An order ending in '!' has no words yet and draws them; one ending in "!12#5,7"
            // repeats description 12 and wish texts 5 and 7.
            string[]? drawn = halves[1].Length > 0 ? halves[1].Split('#') : null;
            string difference = DifferenceOf(drinks);
            var description = DescriptionOf(order[1], difference, drawn?[0]);
            var wishes = WishesOf(order[4], customer, drawn?.ElementAtOrDefault(1));
            // Empty when the words are repeated, because GetOrder2 appends it to the order's text
            // without checking.
            randomNumOfOrderStr = drawn == null ? $"{description.id}#{string.Join(',', wishes.Select(wish => wish.id))}" : "";

            string first = OrderCodes.NameOf(drinks[0]), second = drinks.Length > 1 ? OrderCodes.NameOf(drinks[1]) : "";
            // Only the first two sentences are used; "X。" gives the drink's name and an empty
            // second one.
            string[] sentences = description.description.Replace("X", Marked(first), StringComparison.Ordinal)
                .Replace("Y", Marked(second), StringComparison.Ordinal).Replace("A", difference, StringComparison.Ordinal).Split('。');
            string highlighted = description.allSame switch { Alike or OneIngredientApart => first, Different => second, _ => "" };
            string transition = manager.GetGuideDayDate(day, index, manager.guideDayCustomerTransition);
            string whileMade = Util.GetListDataById(transition, Tables.NoDemandOfSayHelloEditData!.datas) is { description.Length: > 0 } row
                ? $"{row.description}@{row.look}-{row.act}"
                : manager.WishLine(sentences.ElementAtOrDefault(1) ?? "", order, difference, wishes);
            return [$"{Greeting(order[0], sentences[0])}@{highlighted}", manager.PutZodiziB(whileMade, drinks[0])];
        }

        // The second text of an order: the rest of the order, and the wishes with the cups that they are for.
        private string WishLine(string rest, string[] order, string difference, List<Demand> wishes)
        {
            string line = rest;
            if (order[4].Length > 0)
            {
                if (rest.Length > 0)
                    line += "，";

                // With a difference, 0 adds the word for all cups, 1 the word for the others or a
                // size, and other values nothing. Without one, cups are named only if there is a
                // rest to continue.
                int meant = manager.GetCupPointTo(order[1], order[3], out int size);
                if (difference.Length > 0)
                    line += meant switch { 0 => "都", 1 => order[3] == "1" ? "其它" : SizeWords[size], _ => "" };
                else if (rest.Length > 0)
                    line += meant == 0 ? "都" : SizeWords[size];
            }

            line += string.Join('，', wishes.Select(wish => wish.demandString));
            return line.Length > 0 ? line + "@7-1" : "";
        }
    }

    private static ResourceManager Tables => ResourceManager.Instance;

    private static string Marked(string name) => LevelWords.Highlight + name + LevelWords.HighlightEnd;

    private static string Greeting(string id, string order)
    {
        // For an unknown id the line is the order's sentence alone, since "(x)" is replaced by it.
        var row = Util.GetListDataById(id, Tables.SayHelloEditData!.datas) ?? new SayHello { description = "(x)" };
        string line = row.description.Replace("(x)", order, StringComparison.Ordinal);
        return $"{(line.Length > 0 ? line : LevelWords.NoLine)}@{row.look}-{row.act}";
    }

    private static List<Demand> WishesOf(string ids, RoleEditorProperty customer, string? drawn)
    {
        // Saved ids name the texts themselves, whereas the order's ids name wishes with several
        // texts each. They are looked up directly, without matching the customer again.
        if (drawn != null)
            return TextsOf(drawn);

        string[] natures = ThisFunction.SplitComma(customer.nature);
        // Each wish gives at most one text; a wish with no fitting text is left out before the
        // draw.
        return [.. ThisFunction.SplitComma(ids).Select(id => Util.GetListDataById(id, Tables.DemandCategoryEditData!.datas)?.demandID)
            .Select(texts => TextsOf(texts).FindAll(Fits)).Where(texts => texts.Count > 0).Select(OrderCodes.AnyButLast)];

        static List<Demand> TextsOf(string? ids) =>
            [.. ThisFunction.SplitComma(ids).Select(id => Util.GetListDataById(id, Tables.DemandEditData!.datas)).OfType<Demand>()];

        // Gender "0" fits anybody, and a shared nature fits whatever the gender. A text of gender
        // "2" and nature "0,3" fits customers of gender 2 and those with nature 3.
        bool Fits(Demand text)
        {
            string[] own = ThisFunction.SplitComma(text.nature);
            return text.gender == "0" || own.Intersect(natures).Any() || (own.Contains("0") && text.gender == $"{customer.gender}");
        }
    }

    /// <summary>The ingredient that only one of two drinks has.</summary>
    private static string DifferenceOf(string[] drinks)
    {
        if (drinks.Length < 2)
            return "";

        // Counting down lets the highest differing place win: if 2 and 4 differ, the word is that
        // of 4. Place 0 isn't compared, so drinks that differ only there count as alike.
        for (int place = 6; place > 0; place--)
        {
            if (OrderCodes.Digit(drinks[0], place) != OrderCodes.Digit(drinks[1], place))
                return OrderCodes.IngredientWords[place];
        }

        return "";
    }

    private static CupSizeDemandDescription DescriptionOf(string combination, string difference, string? drawn)
    {
        var rows = Tables.CupSizeDemandDescriptionEditData!.datas;
        if (drawn != null && Util.GetListDataById(drawn, rows) is { } known)
            return known;

        // A draw looks only for kinds 1 and 3; a row of kind 4 can come only from a saved id.
        int kind = difference.Length == 0 ? Alike : OneIngredientApart;
        var fitting = ThisFunction.SplitComma(Util.GetListDataById(combination, Tables.CupSizeDemandEditData!.datas)?.cupSizeDemandID)
            .Select(id => Util.GetListDataById(id, rows)).OfType<CupSizeDemandDescription>().Where(row => row.allSame == kind).ToList();
        return fitting.Count > 0 ? OrderCodes.AnyButLast(fitting) : new CupSizeDemandDescription { description = "X。", allSame = Alike };
    }
}
