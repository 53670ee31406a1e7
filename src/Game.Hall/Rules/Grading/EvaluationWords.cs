using ClientDefine.Editor;
using KVX;
using QVFW;

/// <summary>
/// What visitors say about their cups, as "line@look-act". Capital letters in the tables are replaced by the drink, its size and so on.
/// </summary>
public static partial class EvaluationWords
{
    private const int Praise = 1, Remark = 4, Complaint = 5; // the tones of the texts

    /// <summary>Points from which on a customer is delighted, and above which they are content.</summary>
    private const float Delighted = 90, Contented = 50;

    private const string Unspoken = "此用户未评价";
    private const string Fallback = "003001";

    private static readonly string[] categoryOfDrinks = ["咖啡", "咖啡", "咖啡", "咖啡", "咖啡", "咖啡", "饮品", "奶茶", "奶昔", "牛奶"];
    private static readonly string[] tools = ["搅拌棒", "勺", "吸管"];

    private static ResourceManager Tables => ResourceManager.Instance;

    private static Random Random => Engine.World.Current.Random;

    extension(CustomerManager manager)
    {
        /// <summary>The comment of a customer at the counter.</summary>
        public string GetEvaluationString(
            string[] dDD, string evalutionCateIDOfGood, string evalutionCateIDOfBad, string customerID, float points)
        {
            (string Code, int Tone)[] wanted = points switch
            {
                >= Delighted => [(evalutionCateIDOfGood, Praise)],
                > Contented when Random.Next(10) < 7 =>
                    [(evalutionCateIDOfBad, Remark), (evalutionCateIDOfGood, Remark), (evalutionCateIDOfGood, Praise)],
                > Contented => [(evalutionCateIDOfGood, Remark), (evalutionCateIDOfGood, Praise)],
                > 0 => [(evalutionCateIDOfBad, Remark), (evalutionCateIDOfBad, Complaint)],
                0 => [(evalutionCateIDOfBad, Complaint)],
                _ => [],
            };
            var row = manager.AnyOf(wanted, customerID, GameTypeEnum.NormalLevel);
            return Filled((row is { evaluationString.Length: > 0 } ? row : FallbackRow).Spoken, dDD);
        }

        /// <summary>A customer's review of a delivery. Half of the satisfied customers write none.</summary>
        public string GetEvaluationStringOfTakeOut(
            string[] dDD, string evalutionCateIDOfGood, string evalutionCateIDOfBad, string customerID, float points,
            GameTypeEnum levelCategory)
        {
            Engine.Log.Debug($"{evalutionCateIDOfGood} {evalutionCateIDOfBad}");
            (string Code, int Tone)[] wanted = points switch
            {
                >= Delighted => Random.Next(10) > 4 ? [] : [(evalutionCateIDOfGood, Praise)],
                > Contented => [(evalutionCateIDOfBad, Remark), (evalutionCateIDOfGood, Remark), (evalutionCateIDOfGood, Praise)],
                > 0 => [(evalutionCateIDOfBad, Remark), (evalutionCateIDOfBad, Complaint)],
                0 => [(evalutionCateIDOfBad, Complaint), (evalutionCateIDOfBad, Remark)],
                _ => [],
            };
            var row = manager.AnyOf(wanted, customerID, levelCategory) ?? new Evaluation();
            return Filled(row.evaluationString.Length > 0 ? row.Spoken : Unspoken + row.Spoken, dDD);
        }

        /// <summary>The comment of a judge.</summary>
        public string GetWordOfMasterChallenge(
            string[] dDD, string evalutionCateIDOfGood, string evalutionCateIDOfBad, string customerID, float points)
        {
            Engine.Log.Debug($"{evalutionCateIDOfGood} {evalutionCateIDOfBad} {points}");
            string text = points switch
            {
                > 119 => manager.GetEvaluationOfD("00", customerID, 1),
                > 90 => manager.GetEvaluationOfD("00", customerID, 2),
                >= 0 => manager.GetEvaluationOfD(evalutionCateIDOfBad, customerID, 2),
                _ => "",
            };
            if (text.Length == 0 && points >= 0)
                text = manager.GetEvaluationOfD("01", customerID, 2);

            return Filled(text.Length > 0 ? text : "...@1-1", dDD);
        }

        /// <summary>The texts that suit a customer. Those for a whole category come first, then those for its ingredient or tool.</summary>
        /// <param name="des">The category, see <see cref="EvaluationCodes"/>.</param>
        public List<Evaluation> GetEvaluationOfC(string des, string customerID, int goodOrBad, GameTypeEnum levelCategory)
        {
            if (Util.GetListDataById(customerID, Tables.RoleEditData!.datas) is not { } role)
                return [];

            var (categories, texts) = levelCategory == GameTypeEnum.CookingLevel
                ? (Tables.EvaluationCategoryOfTakeOutEditData!, Tables.EvaluationOfTakeOutEditData!)
                : (Tables.EvaluationCategoryEditData!, Tables.EvaluationEditData!);
            string[] code = des.Split('|');
            string[] natures = ThisFunction.SplitComma(role.nature);
            string[] ids = [$"{code[0]}{goodOrBad}0", .. code[1] == "0" ? (string[])[] : [$"{code[0]}{goodOrBad}{code[1]}"]];
            return [.. ids.SelectMany(id => ThisFunction.SplitComma(Util.GetListDataById(id, categories.datas)?.evaluationID))
                .Select(id => Util.GetListDataById(id, texts.datas)).OfType<Evaluation>()
                .Where(row => ThisFunction.SplitComma(row.nature).Any(nature => nature == "0" || natures.Contains(nature))
                    && (row.gender == "0" || row.gender == $"{role.gender}") && row.goodOrBad == goodOrBad)];
        }

        /// <summary>A judge's line for a category: their own if they have one, else another judge's, else one for anybody.</summary>
        /// <param name="goodOrBad">1 after a right guess, else 2.</param>
        public string GetEvaluationOfD(string evaluate, string customerID, int goodOrBad)
        {
            var rows = Tables.EvaluationOfMasterChallengeEditData!.datas
                .FindAll(row => row.evaluate == evaluate && row.situation == $"{goodOrBad}");
            var own = rows.FindAll(row => row.judgesID == customerID);
            var others = rows.FindAll(row => row.judgesID != customerID && row.judgesID.Length > 0);
            var lines = own.Count > 0 ? own
                : others.Count > 0 ? others
                : rows;
            if (lines.Count == 0)
                return FallbackRow.Spoken;

            var line = OrderCodes.Any(lines);
            return $"{line.description}@{line.look}-{line.act}";
        }

        private Evaluation? AnyOf((string Code, int Tone)[] wanted, string customer, GameTypeEnum levelCategory)
        {
            var texts = wanted.Select(text => manager.GetEvaluationOfC(text.Code, customer, text.Tone, levelCategory));
            return texts.FirstOrDefault(rows => rows.Count > 0) is { } fitting ? OrderCodes.Any(fitting) : null;
        }
    }

    private static Evaluation FallbackRow => Util.GetListDataById(Fallback, Tables.EvaluationEditData!.datas) ?? new Evaluation();

    // The letters are replaced in this order, as a word may itself contain a later letter.
    private static string Filled(string text, string[] words)
    {
        (string Letter, Func<string> Word)[] places =
        [
            ("Z", () => Cell.Number(words[1]) is var code
                ? CupRules.Ingredients.ElementAtOrDefault((code > 10 ? code - 10 : code) - 1) ?? ""
                : ""),
            ("B", () => words[0].Length > 0 ? categoryOfDrinks[Cell.Number(words[0])] : ""),
            ("A", () => OrderCodes.NameOf(words[5])),
            ("C", () => SizeWord(words[2])),
            ("D", () => SizeWord(words[3])),
            ("E", () => ToolWord(words[4])),
        ];
        foreach (var (letter, word) in places)
        {
            if (text.Contains(letter, StringComparison.Ordinal))
                text = text.Replace(letter, word(), StringComparison.Ordinal);
        }

        Engine.Log.Debug(text);
        return text;
    }

    private static string SizeWord(string size) => OrderWords.SizeWords.ElementAtOrDefault(Cell.Number(size)) ?? "";

    // A tool has the number 1 when the drink needs it. One that was only wished for has 2, and is called by the general word.
    private static string ToolWord(string tableware) =>
        tools.Zip(tableware.Split(',')).LastOrDefault(tool => tool.Second == "1").First ?? "餐具";
}
