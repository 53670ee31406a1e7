using ClientDefine.Editor;
using KVX;
using QVFW;

/// <summary>The texts for orders in lessons, challenges and takeout, and how the names of drinks are put into them.</summary>
public static class LevelWords
{
    internal const string NoLine = "....";
    internal const string Highlight = "<color=#bb5d4d>";
    internal const string HighlightEnd = "</color>";

    private static ResourceManager Tables => ResourceManager.Instance;

    extension(CustomerManager manager)
    {
        /// <summary>The texts of a lesson, in which the player teaches a drink to the other keeper.</summary>
        public List<string> GetWord2(string AllString)
        {
            string drink = DrinkOf(AllString);
            return [$"{manager.GetWordOfZodiziUnlock(Tables.UserData?.sex ?? 0, 1, drink, 0, "")}@1-1@{OrderCodes.NameOf(drink)}", ""];
        }

        /// <summary>The texts of a judge's order. The masked judge doesn't name the drink.</summary>
        public List<string> GetWord3(string AllString, int wordNum, int day, string customersId)
        {
            var level = CustomersOfDay.ChallengeOf(day);
            string drink = DrinkOf(AllString);
            string name = customersId == "P06" ? "??" + CategoryWord(drink) : OrderCodes.NameOf(drink);
            int count = manager.GetCupSizeOCupComNum(Cell.Number(AllString.Split('#')[1])).Count;
            string ordered = $"{Highlight}{count switch { 1 => "一杯", 2 => "两杯", _ => "" }}{name}{HighlightEnd}";
            return
            [
                $"{Word(level?.master_beginWords, Tables.MasterBeginWordsData!)}@1-1@{name}",
                $"{Word(level?.master_middleWords, Tables.MasterMiddleWordsData!)}@7-2",
            ];

            string Word(string? ids, EditorData<MasterWordProperty> words)
            {
                string id = ThisFunction.SplitComma(ids).ElementAtOrDefault(wordNum) ?? "";
                string word = Util.GetListDataById(id, words.datas)?.word ?? NoLine;
                return manager.PutZodiziB(word.Replace("A", ordered, StringComparison.Ordinal), drink);
            }
        }

        /// <summary>The text of a delivery order, which may contain a number.</summary>
        /// <param name="sayBye">What the customer writes afterwards.</param>
        public List<string> GetWord5(string AllString, RoleEditorProperty customer, out string sayBye)
        {
            string drink = DrinkOf(AllString);
            sayBye = AnyHello(customer.byeIds);
            string text =
                manager.PutZodiziB(manager.PutZodiziA($"{AnyHello(customer.helloIds)}@1-1@{OrderCodes.NameOf(drink)}", drink), drink);
            if (text.Contains('S'))
            {
                var random = Engine.World.Current.Random;
                text = text.Replace("S", $"{(char)('A' + random.Next(26))}{random.Next(9999)}", StringComparison.Ordinal);
            }

            return [text, ""];
        }

        public string GetRandomCustomerName() =>
            OrderCodes.Any(manager.customerSurnames) + (Engine.World.Current.Random.Next(1, 3) == 2 ? "*" : "**");

        /// <summary>A line of a lesson.</summary>
        /// <param name="env">1 for the order, 2 while it is made, 3 for praise, 4 when it has to be made again.</param>
        /// <param name="MostImevalution2">What was wrong, or "".</param>
        public string GetWordOfZodiziUnlock(int managerSex, int env, string zodiziNameStr, int reasonsForErrors, string MostImevalution2)
        {
            string fault = MostImevalution2.Split('|')[0];
            Engine.Log.Debug(fault);
            var words = Tables.WordOfUnlockZodiziLevelEditData!.datas
                .FindAll(row => (row.managerGender == $"{managerSex}" || row.managerGender == "0")
                    && row.situation == $"{env}" && (row.reasonsForErrors == $"{reasonsForErrors}" || row.reasonsForErrors == "0")
                    && (fault.Length == 0 || row.evaluate == fault));
            return words.Count == 0
                ? NoLine
                : manager.PutZodiziB(manager.PutZodiziA(OrderCodes.Any(words).description, zodiziNameStr), zodiziNameStr);
        }

        /// <summary>Puts a drink's name into a text.</summary>
        public string PutZodiziA(string str, string zodiziId) => str.Replace("A", OrderCodes.NameOf(zodiziId), StringComparison.Ordinal);

        /// <summary>Puts the word for a drink's category into a text.</summary>
        public string PutZodiziB(string str, string zodiziId) => str.Replace("B", CategoryWord(zodiziId), StringComparison.Ordinal);
    }

    private static string DrinkOf(string order) => order.Split('#')[2].Split(',')[0];

    private static string CategoryWord(string drink) => drink.Length == 0 ? "" : drink[0] switch
    {
        '7' => "奶茶",
        '8' => "奶昔",
        '6' or '9' => "饮品",
        _ => "咖啡",
    };

    private static string AnyHello(string ids) => ThisFunction.SplitComma(ids) is { Length: > 0 } all
        ? Util.GetListDataById(OrderCodes.Any(all), Tables.SayHelloEditData!.datas)?.description ?? ""
        : "";
}
