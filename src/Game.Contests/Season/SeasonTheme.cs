using Gloabal;
using QVFW;

namespace ShopCompetitionScene;

/// <summary>
/// What the week's theme asks for in another grade than the player's: a second thing in the second grade, and both from the third on.
/// </summary>
internal static class SeasonTheme
{
    private static readonly (RequireType Kind, string Name)[] kinds =
        [(RequireType.Zodizi, "饮品"), (RequireType.Food, "甜点"), (RequireType.Cat, "猫咪")];

    /// <summary>The tags that count in a grade; none above the highest.</summary>
    public static int[] TagsIn(int grade, RequireType kind) => SeasonProxies.Season.LabelsIn(grade, kind) ?? [];

    /// <summary>The names of the tags that count in a grade and not in the one before.</summary>
    public static string NewIn(int grade, RequireType kind) =>
        string.Join("、", NewTagsIn(grade, kind).Select(tag => LevelScene.Rule.GetLabelString(kind, tag)));

    /// <summary>
    /// What the player should know before training a piece for this grade alone; empty where the next one asks for the same.
    /// </summary>
    public static string TellNext(int grade, OwnedInfo piece)
    {
        var kind = piece.requireType;
        string tags = NewIn(grade + 1, kind);
        if (tags.Length == 0)
            return "";

        bool suits = piece.ownedRequireInfoList.Exists(tag => tag.experience > 0 && NewTagsIn(grade + 1, kind).Contains(tag.label));
        return $"\n升到{SeasonRows.NameOf(grade + 1)}后，{VerbIn(grade + 1, kind)}{tags}{(suits ? "" : "，它没有")}。";
    }

    /// <summary>What the theme asks for since the player has come to a grade; empty where it is the same as before.</summary>
    public static string TellChange(int grade)
    {
        string changes = string.Join("，", kinds.Select(entry => (entry.Name, Tags: NewIn(grade, entry.Kind)))
            .Where(entry => entry.Tags.Length > 0).Select(entry => $"{entry.Name}{entry.Tags}"));
        return changes.Length > 0 ? $"本周主题{VerbIn(grade, RequireType.Cat)}：{changes}" : "";
    }

    private static IEnumerable<int> NewTagsIn(int grade, RequireType kind) => TagsIn(grade, kind).Except(TagsIn(grade - 1, kind));

    private static string VerbIn(int grade, RequireType kind) =>
        TagsIn(grade - 1, kind).Except(TagsIn(grade, kind)).Any() ? "改看" : "还看";
}
