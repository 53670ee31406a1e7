using System.Text;
using ClientDefine.Editor;
using GameScene;
using KVX;
using static CustomerManager;
using static GameTypeEnum;

/// <summary>Compares the served cups with the order, and grades them.</summary>
public static class CupGrading
{
    internal const string SweetTooth = "sugarMore", NoSweetTooth = "sugarLess", Orderly = "order", Masked = "mystery";

    private const float Passed = 70;
    private const int GuestsOfGuideDay = 5;

    // What each judge of a challenge pays attention to.
    private static readonly Dictionary<string, string> judges = new()
    {
        ["P01"] = SweetTooth,
        ["P02"] = "speed",
        ["P03"] = NoSweetTooth,
        ["P04"] = "zodiziQuantity",
        ["P05"] = Orderly,
        ["P06"] = Masked,
        ["P07"] = "ordinary",
    };

    extension(CustomerManager manager)
    {
        /// <summary>Grades the cups that a visitor was served.</summary>
        /// <param name="playerFoodInfo">The cups, sorted as the order has them.</param>
        /// <param name="quality">Is not used.</param>
        /// <param name="evaluations">What the visitor says about them, "line@look-act", or "".</param>
        /// <param name="points">100 for perfect cups, 0 as soon as one can't
        /// be drunk; the masked judge gives more for a right guess.</param>
        public void CupToEvaluation(
            OrderOfZodizi order, ReceiveFoodInfo playerFoodInfo, int quality, out string evaluations, out float points,
            GameTypeEnum levelCategory)
        {
            evaluations = "";
            points = 100;
            Engine.Log.Debug("getEvaluation");
            bool isUsual = levelCategory is NormalLevel or HelpLevel;
            if (!isUsual && levelCategory is not (UnlockZodiziLevel or ChallengeLevel or CookingLevel))
                return;

            if (isUsual)
                evaluations = manager.LaidDownEvaluation(order.customerID);

            if (evaluations.Length == 0)
            {
                string judge = levelCategory == ChallengeLevel ? judges.GetValueOrDefault(order.customerID, "") : "";
                var expected = manager.OrderToCorrcetZodizi(order);
                var served = manager.Arrange(playerFoodInfo, order);
                int[] found = manager.GetEvaluation(expected, served, out points, out string[] words, levelCategory, judge);
                manager.SortOfEva(found, out string good, out string bad, isUsual ? NormalLevel : levelCategory);
                evaluations = levelCategory switch
                {
                    UnlockZodiziLevel => manager.VerdictOfLesson(order.zodiziCup1.zodiziName!, found, bad, points),
                    ChallengeLevel => manager.GetWordOfMasterChallenge(words, good, bad, order.customerID, points),
                    CookingLevel => manager.GetEvaluationStringOfTakeOut(words, good, bad, order.customerID, points, levelCategory),
                    _ => manager.GetEvaluationString(words, good, bad, order.customerID, points),
                };
            }

            Engine.Log.Debug(evaluations);
        }

        /// <summary>Applies all rules to each cup.</summary>
        /// <param name="dDD">
        /// What the letters in the texts stand for, from the last cup: the category of the ordered drink, the ingredient at fault (which
        /// may be an earlier cup's), the ordered and the served size, the ordered tableware as in "1,0,0", and the drink's code.
        /// </param>
        /// <param name="ims">What the judge pays attention to, or "".</param>
        /// <returns>What was wrong, by the places in <see cref="Found"/>.</returns>
        public int[] GetEvaluation(
            CupsDescription expected, CupsDescription served, out float points, out string[] dDD, GameTypeEnum levelCategory, string ims)
        {
            int[] evalution = new int[Found.Places];
            points = 0;
            dDD = ["", "", "", "", "", ""];

            if (served.Count != expected.Count)
            {
                if (served.Count < expected.Count)
                    evalution[Found.FewerCups] = 1;

                return evalution;
            }

            var pointTips = new StringBuilder("<color=#bb5d4d>pointTips</color>");
            var judge = new CupJudge(manager, levelCategory, ims, evalution, dDD, pointTips);
            for (int i = 0; i < served.Count; i++)
            {
                pointTips.Append($"第{i + 1}杯：");
                float cup = judge.Grade(expected.Cups[i], served.Cups[i]);
                if (cup < 1)
                {
                    points = 0;
                    break;
                }

                // These are the points of the cups before, so the first cup never brings this bonus. It is meant so: the cup itself has
                // more points for a right guess.
                if (ims == Masked && !judge.IsGuessWrong && points > 50)
                    points += 20;

                pointTips.Append($"{cup}");
                points += cup;
            }

            if (points > 0)
                points /= served.Count;

            Engine.Log.Debug(pointTips.ToString());
            return evalution;
        }

        /// <summary>Whether a customer of the first days praises any cup, whatever is in it.</summary>
        internal bool PraisesAnything(string customer) => manager.LaidDownEvaluation(customer).Length > 0;

        // The prescribed comment of a customer on one of the first days, whatever the cup was like; otherwise "".
        private string LaidDownEvaluation(string customer)
        {
            int day = GameRule.Common.Day.GetNextDay();
            if (!manager.guideDay.Contains(day))
                return "";

            int place = Enumerable.Range(0, GuestsOfGuideDay)
                .FirstOrDefault(i => manager.GetGuideDayDate(day, i, manager.guideDayCustomer) == customer, -1);
            string id = manager.GetGuideDayDate(day, place, manager.guideDayCustomerEvalution);
            var row = Util.GetListDataById(id, ResourceManager.Instance.EvaluationEditData?.datas);
            return row is { evaluationString.Length: > 0 } ? row.Spoken : "";
        }

        private string VerdictOfLesson(string drink, int[] found, string bad, float points)
        {
            int keeper = ResourceManager.Instance.UserData?.sex ?? 0;
            string fault = manager.ScreenOflevelCategory2(bad);
            Engine.Log.Debug(fault);
            if (points >= Passed)
                return manager.GetWordOfZodiziUnlock(keeper, 3, drink, 0, "") + "@2-2";

            bool isMadeWrong = found.Index().Any(one => one.Item != 0
                && one.Index is (>= Found.Missing and <= Found.Amount) or (>= Found.IceOnTop and <= Found.TeaBesideLiquid));
            return manager.GetWordOfZodiziUnlock(keeper, 4, drink, isMadeWrong ? 1 : 0, fault) + (isMadeWrong ? "@4-3" : "@7-1");
        }
    }

    extension(Evaluation row)
    {
        /// <summary>The line with the look and the gesture that go with it.</summary>
        internal string Spoken => $"{row.evaluationString}@{row.look}-{row.act}";
    }
}
