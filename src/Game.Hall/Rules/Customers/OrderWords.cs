using ClientDefine.Editor;
using KVX;
using QVFW;

/// <summary>
/// What customers say. The first text is "line@look-act@drink", the second, while the drink is made, "line@look-act" or empty.
/// </summary>
public static class OrderWords
{
    private const string NoLine = "....";
    private const string Highlight = "<color=#bb5d4d>";
    private const string HighlightEnd = "</color>";

    private static readonly string[] SizeWords = ["", "小杯", "中杯", "大杯", "超大杯"];

    // "两杯" for an order of two sizes.
    private static readonly int[] CupCounts = [1, 1, 1, 2, 1, 1, 2, 1, 3, 1, 1, 1, 2, 1, 2, 1, 1, 1, 3, 1];

    private static ResourceManager Tables => ResourceManager.Instance;

    extension(CustomerManager manager)
    {
        /// <summary>The greetings that suit customer, keeper and drinks.</summary>
        public List<string> MakeHello(RoleEditorProperty customer, string zodiziCategory)
        {
            string keeper = Tables.UserData?.sex switch { 1 => "1", 0 => "2", _ => "0" };
            string[] drinks = zodiziCategory.Split(',');
            HashSet<string> ingredients = ["0"];
            foreach (string drink in drinks)
            {
                ingredients.Add(OrderCodes.Digit(drink, 2) == 1 ? "1" : "3");
                ingredients.Add(OrderCodes.Digit(drink, 1) == 1 ? "2" : "4");
            }
            string category = $"{Math.Max(OrderCodes.Digit(drinks[0], 0) - 4, 1)}";
            return [.. ThisFunction.SplitComma(customer.helloIds)
                .Select(id => Util.GetListDataById(id, Tables.SayHelloEditData!.datas)).OfType<SayHello>()
                .Where(row => (row.zodiziCategory == category || row.zodiziCategory == "0")
                    && (row.managerGender == keeper || row.managerGender == "0") && ingredients.Contains(row.ingredient))
                .Select(row => row.id)];
        }

        /// <summary>The texts of an order at the counter.</summary>
        /// <param name="AllString">With what was drawn for it before, the texts are the same again.</param>
        /// <param name="randomNumOfOrderStr">What was drawn now.</param>
        public List<string> GetWord(string AllString, RoleEditorProperty customer, out string randomNumOfOrderStr, int day, int index)
        {
            string[] halves = AllString.Split('!'), order = halves[0].Split('#');
            string[]? drawn = halves[1].Length > 0 ? halves[1].Split('#') : null;
            string[] drinks = order[2].Split(',');
            string first = NameOf(drinks[0]), second = drinks.Length > 1 ? NameOf(drinks[1]) : "", difference = DifferenceOf(drinks);

            var description = DescriptionOf(order[1], difference, drawn?[0]);
            string[] sentences = description.description.Replace("X", Marked(first), StringComparison.Ordinal)
                .Replace("Y", Marked(second), StringComparison.Ordinal).Replace("A", difference, StringComparison.Ordinal).Split('。');
            var hello = Util.GetListDataById(order[0], Tables.SayHelloEditData!.datas) ?? new SayHello { description = "(x)" };
            string greeting = hello.description.Replace("(x)", sentences[0], StringComparison.Ordinal);
            string highlighted = description.allSame switch { 1 or 3 => first, 4 => second, _ => "" };
            string order1 = $"{(greeting.Length > 0 ? greeting : NoLine)}@{hello.look}-{hello.act}@{highlighted}";

            string wishes = sentences.ElementAtOrDefault(1) ?? "";
            string[] ids = ThisFunction.SplitComma(order[4]);
            var texts = manager.WishTexts(ids, customer, drawn?.ElementAtOrDefault(1));
            if (ids.Length > 0)
            {
                if (wishes.Length > 0) wishes += "，";
                wishes += manager.MeantCups(order[1], order[3], difference, wishes.Length > 0);
            }
            wishes += string.Join('，', texts.Select(text => text.demandString));
            string order2 = wishes.Length > 0 ? wishes + "@7-1" : "";
            string transition = manager.GetGuideDayDate(day, index, manager.guideDayCustomerTransition);
            if (Util.GetListDataById(transition, Tables.NoDemandOfSayHelloEditData!.datas) is { description.Length: > 0 } row)
            {
                order2 = $"{row.description}@{row.look}-{row.act}";
            }
            randomNumOfOrderStr = drawn == null ? $"{description.id}#{string.Join(',', texts.Select(text => text.id))}" : "";
            return [order1, manager.PutZodiziB(order2, drinks[0])];
        }

        /// <summary>The texts of a lesson, in which the other keeper learns a drink.</summary>
        public List<string> GetWord2(string AllString)
        {
            string drink = DrinkOf(AllString);
            return [$"{manager.GetWordOfZodiziUnlock(Tables.UserData?.sex ?? 0, 1, drink, 0, "")}@1-1@{NameOf(drink)}", ""];
        }

        /// <summary>The texts of a judge. The masked one doesn't say what the drink is called.</summary>
        public List<string> GetWord3(string AllString, int wordNum, int day, string customersId)
        {
            var level = CustomersOfDay.ChallengeOf(day);
            string drink = DrinkOf(AllString), name = customersId == "P06" ? "??" + CategoryWord(drink) : NameOf(drink);
            int count = CupCounts[Cell.Number(AllString.Split('#')[1]) - 1];
            string ordered = $"{Highlight}{count switch { 1 => "一杯", 2 => "两杯", _ => "" }}{name}{HighlightEnd}";
            return [$"{Word(level?.master_beginWords, Tables.MasterBeginWordsData!)}@1-1@{name}", $"{Word(level?.master_middleWords, Tables.MasterMiddleWordsData!)}@7-2"];

            string Word(string? ids, EditorData<MasterWordProperty> words)
            {
                string id = ThisFunction.SplitComma(ids).ElementAtOrDefault(wordNum) ?? "";
                string word = Util.GetListDataById(id, words.datas)?.word ?? NoLine;
                return manager.PutZodiziB(word.Replace("A", ordered, StringComparison.Ordinal), drink);
            }
        }

        /// <summary>The text of an order to be delivered, which may name a number.</summary>
        /// <param name="sayBye">What the customer writes afterwards.</param>
        public List<string> GetWord5(string AllString, RoleEditorProperty customer, out string sayBye)
        {
            string drink = DrinkOf(AllString);
            sayBye = AnyHello(customer.byeIds);
            string text = manager.PutZodiziB(manager.PutZodiziA($"{AnyHello(customer.helloIds)}@1-1@{NameOf(drink)}", drink), drink);
            if (text.Contains('S'))
            {
                var random = Engine.World.Current.Random;
                text = text.Replace("S", $"{(char)('A' + random.Next(26))}{random.Next(9999)}", StringComparison.Ordinal);
            }
            return [text, ""];
        }

        public string GetRandomCustomerName() => OrderCodes.Any(manager.customerSurnames) + (Engine.World.Current.Random.Next(1, 3) == 2 ? "*" : "**");

        /// <summary>What a customer may say who orders nothing.</summary>
        public List<string> MakeHello2(RoleEditorProperty customer)
        {
            string[] natures = ThisFunction.SplitComma(customer.nature);
            return [.. Tables.NoDemandOfSayHelloEditData!.datas
                .Where(row => (row.gender == $"{customer.gender}" || row.gender == "0") && (row.identity == customer.identity || row.identity == "0")
                    && ThisFunction.SplitComma(row.nature).Any(nature => natures.Any(own => own == nature || (nature == "0" && own != "10"))))
                .Select(row => row.id)];
        }

        /// <summary>A line of a lesson.</summary>
        /// <param name="env">1 the order, 2 while it is made, 3 well done, 4 to be done again.</param>
        /// <param name="MostImevalution2">What was wrong, or "".</param>
        public string GetWordOfZodiziUnlock(int managerSex, int env, string zodiziNameStr, int reasonsForErrors, string MostImevalution2)
        {
            string fault = MostImevalution2.Split('|')[0];
            Engine.Log.Debug(fault);
            var words = Tables.WordOfUnlockZodiziLevelEditData!.datas.FindAll(row => (row.managerGender == $"{managerSex}" || row.managerGender == "0")
                && row.situation == $"{env}" && (row.reasonsForErrors == $"{reasonsForErrors}" || row.reasonsForErrors == "0")
                && (fault.Length == 0 || row.evaluate == fault));
            return words.Count == 0 ? NoLine : manager.PutZodiziB(manager.PutZodiziA(OrderCodes.Any(words).description, zodiziNameStr), zodiziNameStr);
        }

        /// <summary>Puts a drink's name into a text.</summary>
        public string PutZodiziA(string str, string zodiziId) => str.Replace("A", NameOf(zodiziId), StringComparison.Ordinal);

        /// <summary>Puts the word for a drink's category into a text.</summary>
        public string PutZodiziB(string str, string zodiziId) => str.Replace("B", CategoryWord(zodiziId), StringComparison.Ordinal);

        private List<Demand> WishTexts(string[] ids, RoleEditorProperty customer, string? drawn)
        {
            if (drawn != null) return [.. ThisFunction.SplitComma(drawn).Select(id => Util.GetListDataById(id, Tables.DemandEditData!.datas)).OfType<Demand>()];
            string[] natures = ThisFunction.SplitComma(customer.nature);
            return [.. ids.Select(id => Util.GetListDataById(id, Tables.DemandCategoryEditData!.datas)?.demandID)
                .Select(texts => ThisFunction.SplitComma(texts).Select(id => Util.GetListDataById(id, Tables.DemandEditData!.datas)).OfType<Demand>().Where(Fits).ToList())
                .Where(texts => texts.Count > 0).Select(AnyButLast)];

            bool Fits(Demand text)
            {
                string[] own = ThisFunction.SplitComma(text.nature);
                return text.gender == "0" || own.Intersect(natures).Any() || (own.Contains("0") && text.gender == $"{customer.gender}");
            }
        }

        // For which cups the wishes are.
        private string MeantCups(string combination, string type, string difference, bool follows)
        {
            int meant = manager.GetCupPointTo(combination, type, out int size);
            if (difference.Length > 0)
            {
                string other = type == "1" ? "其它" : Cell.Number(type) > 2 ? SizeWords[size] : "";
                return meant switch { 0 => "都", 1 => other, _ => "" };
            }
            return !follows ? "" : meant == 0 ? "都" : SizeWords[size];
        }
    }

    private static string NameOf(string drink) => OrderCodes.RowOf(drink)?.name ?? "";

    private static string DrinkOf(string order) => order.Split('#')[2].Split(',')[0];

    private static string Marked(string name) => Highlight + name + HighlightEnd;

    private static string CategoryWord(string drink) => drink.Length == 0 ? "" : drink[0] switch { '7' => "奶茶", '8' => "奶昔", '6' or '9' => "饮品", _ => "咖啡" };

    private static string AnyHello(string ids) => ThisFunction.SplitComma(ids) is { Length: > 0 } all
        ? Util.GetListDataById(OrderCodes.Any(all), Tables.SayHelloEditData!.datas)?.description ?? ""
        : "";

    /// <summary>The ingredient that only one of two drinks has.</summary>
    private static string DifferenceOf(string[] drinks)
    {
        if (drinks.Length < 2) return "";
        for (int place = 6; place > 0; place--)
        {
            if (OrderCodes.Digit(drinks[0], place) != OrderCodes.Digit(drinks[1], place)) return OrderCodes.IngredientWords[place];
        }
        return "";
    }

    private static CupSizeDemandDescription DescriptionOf(string combination, string difference, string? drawn)
    {
        var rows = Tables.CupSizeDemandDescriptionEditData!.datas;
        if (drawn != null && Util.GetListDataById(drawn, rows) is { } known) return known;
        int kind = difference.Length == 0 ? 1 : 3;
        var fitting = ThisFunction.SplitComma(Util.GetListDataById(combination, Tables.CupSizeDemandEditData!.datas)?.cupSizeDemandID)
            .Select(id => Util.GetListDataById(id, rows)).OfType<CupSizeDemandDescription>().Where(row => row.allSame == kind).ToList();
        return fitting.Count > 0 ? AnyButLast(fitting) : new CupSizeDemandDescription { description = "X。", allSame = 1 };
    }

    private static T AnyButLast<T>(List<T> from) => from[Engine.World.Current.Random.Next(Math.Max(from.Count - 1, 1))];
}
