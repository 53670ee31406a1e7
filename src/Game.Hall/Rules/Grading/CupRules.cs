using System.Globalization;
using System.Text;

/// <summary>The rules for one cup. Ingredients are sugar, ice, tea, chocolate, ice cream and caramel, ordered in fifths of a cup.</summary>
public static class CupRules
{
    private const int Wished = 10; // added to the number of an ingredient or tool
    private const int TooMany = 5;
    private const int Places = 40;

    internal static readonly string[] Ingredients = ["糖", "冰", "茶粉", "巧克力", "冰淇淋", "焦糖"];
    private static readonly string[] tools = ["搅拌棒", "勺子", "吸管"];

    extension(CustomerManager manager)
    {
        /// <summary>Finds the first missing ingredient: 1 to 6, with 10 added if it was a wish, or 0 for none.</summary>
        /// <param name="dsC">What was ordered.</param>
        /// <param name="dsD">What was served.</param>
        /// <param name="cof">The drink that was ordered.</param>
        public int GetEvaluationOfP(string[] dsC, string[] dsD, string cof, StringBuilder pointTips)
        {
            List<int> missing = [];
            for (int i = 0; i < Ingredients.Length; i++)
            {
                if (dsC[i] == "0" || dsD[i] != "0")
                    continue;

                bool isWish = OrderCodes.Digit(cof, i + 1) == 0;
                missing.Add(i + 1 + (isWish ? Wished : 0));
                pointTips.Append($"配料无{Ingredients[i]}0分{(isWish ? "(需求加配料)" : "")}");
            }

            return missing.Count == 0 ? 0 : OrderCodes.AnyButLast(missing);
        }

        /// <summary>Compares the amounts of all ingredients.</summary>
        /// <param name="s">The ingredient that the visitor will comment on, or 0.</param>
        /// <param name="pepoint">The points that are left of 100.</param>
        public void GetEvaluationOfT(
            string[] dsC, string[] dsD, string cof, int[] evalution, out int s, out int pepoint, StringBuilder pointTips, string im)
        {
            pepoint = 100;
            List<int> unwanted = [];
            bool[] amounts = new bool[Places];
            for (int i = 0; i < Ingredients.Length; i++)
            {
                float ordered = (i, im) switch { (0, CupGrading.SweetTooth) => 3, (0, CupGrading.NoSweetTooth) => 1, _ => Number(dsC[i]) };
                manager.GetPointOfP(i, ordered, Number(dsD[i]), cof, unwanted, amounts, ref pepoint, pointTips);
            }

            var unwished = unwanted.FindAll(code => code > Wished);
            int extra = unwanted.Count == 0 ? 0 : OrderCodes.Any(unwished.Count > 0 ? unwished : unwanted);
            int amount = Array.LastIndexOf(amounts, true) + 1;
            evalution.Note(Found.Unwanted, extra);
            evalution.Note(Found.Amount, amount);
            s = extra != 0 ? extra : amount;
            pepoint = Math.Max(pepoint, 0);
        }

        /// <summary>
        /// Compares the amount of one ingredient, with some tolerance. When the customer wanted more or less than usual, an amount that
        /// clearly goes that way is accepted too.
        /// </summary>
        /// <param name="pNum">The ingredient, from 0.</param>
        /// <param name="C1">What was ordered, in fifths of a cup.</param>
        /// <param name="D1">What was served.</param>
        /// <param name="unwanted">Ingredients that don't belong in the cup, with 10 added for those that the customer didn't want.</param>
        /// <param name="amounts">Ten places each for: too little, too little but as usual, too much, too much but as usual.</param>
        public void GetPointOfP(
            int pNum, float C1, float D1, string cof, List<int> unwanted, bool[] amounts, ref int pepoint, StringBuilder pointTips)
        {
            const float Pinch = 0.3f;

            // A drink that isn't on the menu has no usual amount.
            float usual = OrderCodes.RowOf(cof)?.formula is { Length: > 0 } formula ? OrderCodes.Digit(formula, pNum + 1) : C1;
            float wanted = C1 / 5 * manager.aCupOfTime, plain = usual / 5 * manager.aCupOfTime;

            if (C1 == 0 && D1 != 0)
            {
                bool isNoticed = D1 >= Pinch;
                bool isUnwished = usual > 0;
                pepoint = isNoticed ? 0 : pepoint - 10;
                if (isNoticed)
                    unwanted.Add(pNum + 1 + (isUnwished ? Wished : 0));

                string what = isUnwished ? "（需求无配料）" : "";
                pointTips.Append(isNoticed ? $"额外加配料{Ingredients[pNum]}0分{what}" : $"额外加配料少许{Ingredients[pNum]}-10分");
                return;
            }

            if (C1 <= 0 || D1 <= 0 || D1 == wanted)
                return;

            bool isMuch = D1 >= wanted - Pinch;
            bool isFine = isMuch
                ? D1 <= wanted + 0.5f || (usual < C1 && D1 > plain * 1.333f)
                : usual > C1 && D1 < plain * 0.666f;
            if (isFine)
                return;

            bool isAsUsual = usual != C1 && D1 < plain + Pinch && D1 > plain - Pinch;
            bool isFarOff = isMuch ? D1 > wanted + 0.8f : D1 < wanted - 0.6f;
            int fee = isFarOff && !isAsUsual ? 100 : 30;
            amounts[pNum + (isMuch ? 20 : 0) + (isAsUsual ? 10 : 0)] = true;
            pepoint -= fee;
            pointTips.Append($"配料{Ingredients[pNum]}{(isMuch ? "多减" : "少减")}{fee}分");
        }

        /// <summary>Grades the order in which the contents were put in.</summary>
        /// <param name="dsD">The contents, see <see cref="CupContents"/>.</param>
        /// <param name="orderPoints">10 when all was right, one less for each fault, 0 for a spoilt cup.</param>
        /// <param name="im">What the judge pays attention to. One judge counts faults twice.</param>
        public void GetPointsOfDischargingSequence(string? dsD, int[] evalution, out int orderPoints, StringBuilder pointTips, string im)
        {
            var pouring = new PouringOrder(evalution, pointTips);
            var contents = CupContents.Read(dsD);
            for (int i = 0; i < contents.Count; i++)
                pouring.Add(contents[i].Tool, contents[i].Amount, isLast: i == contents.Count - 1);

            pouring.Finish();
            int left = pouring.Points;
            if (im == CupGrading.Orderly)
                left = left == 10 ? 12 : (2 * left) - 10;

            orderPoints = Math.Max(left, 0);
        }

        /// <summary>
        /// Finds the missing tableware: 1 for a stick, 2 for a spoon, 3 for a straw, with 10 added if it was a wish; 5 for too many, or 0
        /// for no fault.
        /// </summary>
        public int GetEvaluationOfCanju(string[] dsC, string[] dsD, StringBuilder pointTips)
        {
            List<int> faults = [];
            foreach (int ordered in (int[])[1, CupMaking.Asked])
            {
                for (int i = 0; i < tools.Length; i++)
                {
                    if (dsC[i] != $"{ordered}" || Number(dsD[i]) >= ordered)
                        continue;

                    faults.Add(i + 1 + (ordered == CupMaking.Asked ? Wished : 0));
                    pointTips.Append($"少{tools[i]}0分");
                }
            }

            if (dsD.Sum(Number) > 2)
            {
                faults.Add(TooMany);
                pointTips.Append("餐具过多0分");
            }

            return faults.Count == 0 ? 0 : OrderCodes.AnyButLast(faults);
        }

        /// <summary>The code of the same drink with sugar if it has none, or without if it has some.</summary>
        public string Tang(string s) => $"{s[0]}{(s[1] == '0' ? '1' : '0')}{s[2..]}";
    }

    private static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
