using Engine;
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
            catId = cat,
            catName = Rule.GetCatName(cat),
        };
        if (cat != "0" && session.LevelRow is { } row)
            Advise(info, row);

        return info;
    }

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
