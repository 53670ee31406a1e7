using Engine;
using QVFW;
using SkiaSharp;
using static LevelScene.TemplateParts;

namespace ShopCompetitionScene;

/// <summary>One match: against whom, how it went, and how long ago it was.</summary>
public sealed class RecordItem : GridListViewChildItem
{
    private const string Won = "1";

    private static readonly (string Type, bool IsWon, string Icon, string Text, SKColor? Outline)[] outcomes =
    [
        ("1", true, "rankicon0", "<color=#fc7242>挑战胜利</color>", new SKColor(209, 136, 97, 128)),
        ("1", false, "rankicon3", "<color=#21a7d3>挑战失败</color>", null),
        ("2", true, "rankicon2", "<color=#fc7242>防守胜利</color>", null),
        ("2", false, "rankicon1", "<color=#21a7d3>防守失败</color>", new SKColor(26, 155, 197, 128)),
    ];

    /// <summary>The distance between two moments, whichever comes first.</summary>
    public static string DiffTime(long times, long now)
    {
        var passed = TimeSpan.FromSeconds(Math.Abs((double)now - times));
        return passed switch
        {
            { Days: > 0 } => $"{passed.Days}天前",
            { Hours: > 0 } => $"{passed.Hours} 小时前",
            { Minutes: > 0 } => $"{passed.Minutes} 分钟前",
            _ => "刚刚",
        };
    }

    public void SetItemData(MatchRecordItem record)
    {
        Object.Write("player/nick", SeasonRows.Name(record.nick2));
        Object.Paint("player/icon", Gloabal.Rule.LoadPlayerHead(record.headid2));
        Object.Write("time", DiffTime(record.times, KVX.Rule.Time.current));
        var outcome = Array.Find(outcomes, known => known.Type == record.types1 && known.IsWon == (record.types == Won));
        foreach (var known in outcomes)
            Object.Show(known.Icon, known.Icon == outcome.Icon);

        Object.Write("result", outcome.Text ?? "");
        Object.Write("rank", outcome.Outline == null ? "" : $"{Math.Abs((long)Cell.Number(record.nums))}");
        if (outcome.Outline is { } colour)
            Object.Part("rank").Get<Text>()!.Outline = colour;
    }
}
