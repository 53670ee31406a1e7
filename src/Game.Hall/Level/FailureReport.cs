using static PlayGameResourceAsset;

namespace GameScene;

/// <summary>Advice for the next try.</summary>
[Serializable]
public class SuggestWords
{
    public string id = "";
    public string suggest = "";
}

[Serializable]
public class SuggestWordsList
{
    public List<SuggestWords> datas = [];
}

/// <summary>Puts together the report that the player reads after losing a level.</summary>
internal static class FailureReport
{
    private static readonly string[] causes = ["", "空间不足", "步数耗尽", "调配失败"];

    public static FailedInformation Of(GameController session, int cause)
    {
        string cat = CatsController.Instance.GetCurrentSkillCatId();
        var info = new FailedInformation
        {
            day = session.GetLevel(),
            time = TimeHelper.GetTime(session.PlayGameTime),
            failedCause = causes.ElementAtOrDefault(cause) ?? "",
            visitors = GameCanvasController.Instance.GetVisitorInfomationIfFailed(),
            missing = MissingAt(cause),
            hint = HintOf(session, cause),
            catId = cat,
            catName = Rule.GetCatName(cat),
        };
        if (cat != "0" && session.LevelRow is { } row)
            Advise(info, row);

        return info;
    }

    private static List<Rule.GameVisitorZodiziInfo> LackingAt(int cause) => cause is GameController.NoSpace or GameController.NoSteps
        ? MakeZodiziController.Instance.Progress.FindAll(material => material.had == 0)
        : [];

    /// <summary>What the guest still lacked. A material that can't be made any more is named alone, as that was the cause.</summary>
    private static string MissingAt(int cause)
    {
        var lacking = LackingAt(cause);
        if (lacking.Count == 0)
            return "";

        string? gone = HexGrid.Instance.Supply.Lacking;
        var impossible = lacking.FindAll(material => Rule.MaterialEnumName(material.type) == gone);
        return impossible.Count > 0 ? $"客人还差{ListOf(impossible)}，剩下的不够合了" : $"客人还差{ListOf(lacking)}";
    }

    private static string ListOf(List<Rule.GameVisitorZodiziInfo> lacking) =>
        string.Join('、', lacking.CountBy(NameOf).Select(material => $"{material.Value}份{material.Key}"));

    /// <summary>
    /// The day's idea is what wins it, so the player reads how to go about it, or at least the idea again. Where there is none, they learn
    /// how a missing material is made in the fewest moves: four alike bring two levels.
    /// </summary>
    private static string HintOf(GameController session, int cause)
    {
        if (session.Idea is { Length: > 0 } idea)
            return DayIdeaSign.AdviceFor(idea) is { Length: > 0 } advice ? $"下次试试：{advice}" : $"窍门：{idea}";

        return LackingAt(cause).Find(material => material.level > 1) switch
        {
            { level: 2 } missing => $"三份{NameOf(missing, 1)}连在一起，就是{NameOf(missing)}",
            { } missing => $"四份{NameOf(missing, missing.level - 2)}连在一起，一口气就是{NameOf(missing)}",
            _ => "",
        };
    }

    private static string NameOf(Rule.GameVisitorZodiziInfo material) => NameOf(material, material.level);

    private static string NameOf(Rule.GameVisitorZodiziInfo material, int level) => $"{level}级{Rule.MaterialEnumName(material.type)}";

    // Advises a better cat, or with a suitable one, better moves.
    private static void Advise(FailedInformation info, ClientDefine.Editor.LevelProperty row)
    {
        string[] recommended = row.recommendSkillCat.Split(',', StringSplitOptions.RemoveEmptyEntries);
        info.isShowSuggest = recommended.Length > 0 && !recommended.Contains(info.catId);
        info.suggest = info.isShowSuggest
            ? "建议更换推荐猫咪：" + string.Join('、', recommended.Select(Rule.GetCatName))
            : AdviceOf(row.suggest);
    }

    private static string AdviceOf(int id) =>
        LevelTable.Read<SuggestWordsList>(ConfigLevel_SuggestWords_File).datas.Find(row => row.id == $"{id}")?.suggest ?? "";
}
