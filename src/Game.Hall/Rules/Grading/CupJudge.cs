using System.Globalization;
using System.Text;
using static GameTypeEnum;

/// <summary>Grades the cups of one order, one after the other.</summary>
/// <param name="ims">What the judge of a challenge pays attention to, or "".</param>
/// <param name="evalution">Filled with the faults, by the places in <see cref="Found"/>.</param>
/// <param name="dDD">Filled with what the letters in the texts stand for, see <c>GetEvaluation</c>.</param>
/// <param name="pointTips">The log of all deductions, for developers.</param>
internal sealed class CupJudge(
    CustomerManager manager, GameTypeEnum levelCategory, string ims, int[] evalution, string[] dDD, StringBuilder pointTips)
{
    private const int Perfect = 100, RightGuess = 120, WrongGuess = 70;
    private const int TablewareFee = 50, MaterialFee = 20, VolumeFee = 30;

    // How far a cup's volume may be from a full one without a fault.
    private const float MayLack = 0.3f, MayExceed = 0.7f;

    /// <summary>Whether the masked judge got a different drink from the one that they wanted.</summary>
    public bool IsGuessWrong { get; private set; }

    // The ingredient that the visitor speaks of. An earlier cup may have had too little of it, and the present one be right.
    private int IngredientAtFault =>
        evalution[Found.Missing] != 0 ? evalution[Found.Missing]
        : evalution[Found.Unwanted] != 0 ? evalution[Found.Unwanted]
        : evalution[Found.Amount];

    /// <summary>How a cup's volume is judged: below 0 for too little, above 0 for too much, 0 when it will do.</summary>
    internal static int CompareVolume(float volume)
    {
        float full = CustomerManager.Instance.aCupOfTime;
        return volume < full - MayLack ? -1
            : volume > full + MayExceed ? 1
            : 0;
    }

    public float Grade(CupDescription expected, CupDescription served)
    {
        float cup = Perfect;
        IsGuessWrong = false;
        if (ims == CupGrading.Masked)
            cup = Guess(ref expected, served);

        bool isLesson = levelCategory == UnlockZodiziLevel;
        if (!isLesson && served.Size < expected.Size)
        {
            evalution[Found.SmallerCup] = 1;
            pointTips.Append("杯子小0分");
            cup = 0;
        }

        dDD[0] = expected.Code.Length > 0 ? expected.Code[..1] : "";
        dDD[5] = expected.Code;
        dDD[2] = $"{(int)expected.Size}";
        dDD[3] = $"{(int)served.Size}";

        // Checked also when the codes are the same, as the order's code doesn't contain the customer's wishes.
        evalution[Found.Missing] = manager.GetEvaluationOfP(expected.Extras, served.Extras, expected.Code, pointTips);
        if (evalution[Found.Missing] > 0)
            cup = 0;
        if (!served.Extras.SequenceEqual(expected.Extras))
            cup = GradeMaking(cup, expected, served);

        dDD[1] = IngredientAtFault.ToString(CultureInfo.InvariantCulture);
        if (ims != CupGrading.Masked && !served.Tableware.SequenceEqual(expected.Tableware))
            cup = GradeTableware(cup, expected, served);

        cup = GradeVolume(cup, served.Volume);
        return isLesson ? cup : GradeMaterial(cup, expected.Material, served.Material);
    }

    // For the masked judge any drink of the menu will do, and is graded by its own recipe. With or without sugar it is the same drink.
    private float Guess(ref CupDescription expected, CupDescription served)
    {
        string[] guesses = [served.Code, manager.Tang(served.Code)];
        if (Array.Find(guesses, code => OrderCodes.RowOf(code) != null) is not { } guessed)
        {
            evalution[Found.Guess] = Found.NoDrink;
            pointTips.Append("做的不是咖啡0分");
            return 0;
        }

        string ordered = expected.Code;
        expected = expected with { Code = guessed, Extras = [.. guessed.Skip(1).Select(flag => flag == '1' ? "2" : "0")] };
        IsGuessWrong = ordered.Zip(guessed).Any(digits => digits.First != '0' && digits.Second == '0');
        evalution[Found.Guess] = IsGuessWrong ? Found.GuessedWrong : Found.GuessedRight;
        pointTips.Append(IsGuessWrong ? "猜错-30分" : "猜对+20分");
        return IsGuessWrong ? WrongGuess : RightGuess;
    }

    private float GradeMaking(float cup, CupDescription expected, CupDescription served)
    {
        manager.GetEvaluationOfT(expected.Extras, served.Extras, expected.Code, evalution, out _, out int rest, pointTips, ims);
        manager.GetPointsOfDischargingSequence(served.Contents, evalution, out int order, pointTips, ims);
        if (rest == 0 || order == 0)
            return 0;

        return cup - (Perfect - rest) - (Math.Max(10 - order, 0) * 10);
    }

    private float GradeTableware(float cup, CupDescription expected, CupDescription served)
    {
        evalution.Note(Found.Tableware, manager.GetEvaluationOfCanju(expected.Tableware, served.Tableware, pointTips));
        dDD[4] = string.Join(',', expected.Tableware);
        if (evalution[Found.Tableware] == 0)
            return cup;

        return levelCategory switch
        {
            ChallengeLevel => cup,
            CookingLevel => cup - TablewareFee,
            _ => Math.Min(cup, 0),
        };
    }

    private float GradeVolume(float cup, float volume)
    {
        float full = manager.aCupOfTime;
        if (volume == full)
            return cup;

        (int what, string tip, bool isSpoilt) = volume switch
        {
            0 => (Found.Empty, "空杯0分", true),
            _ when volume < full - 0.6f => (Found.FarTooLittle, "杯量极少0分", true),
            _ when volume > full + 1.0f => (Found.FarTooMuch, "杯量极多0分", true),
            _ when volume < full - MayLack => (Found.TooLittle, $"杯量少减{VolumeFee}分", false),
            _ when volume > full + MayExceed => (Found.TooMuch, $"杯量多减{VolumeFee}分", false),
            _ => (0, "", false),
        };
        if (what == 0)
            return cup;

        if (what == Found.Empty)
            evalution[Found.Volume] = what;
        else
            evalution.Note(Found.Volume, what);

        pointTips.Append(tip);
        return isSpoilt ? 0 : cup - VolumeFee;
    }

    private float GradeMaterial(float cup, int expected, int served)
    {
        const int Paper = CupDescriptions.Paper;
        if (served == expected || (served != Paper && expected != Paper))
            return cup;

        evalution[Found.Material] = served == Paper ? Found.PaperForCup : Found.CupForPaper;
        pointTips.Append(served == Paper ? "杯材质差-20分" : "杯材质好-20分");
        return cup - MaterialFee;
    }
}
