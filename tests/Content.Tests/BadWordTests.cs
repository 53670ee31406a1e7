namespace Game.Tests.Content;

/// <summary>
/// Names and messages may not hold certain words. Each is found wherever its characters meet, also across the words of a plain sentence.
/// </summary>
public class BadWordTests
{
    /// <summary>What players write who mean no harm: of a mother's cake, big trouble, a menu for Valentine's day.</summary>
    private static readonly string[] plain =
    [
        "妈妈的蛋糕", "真是大麻烦", "特色情人节套餐", "生日你来吗", "体操你会吗", "窗外挂着风铃", "圆滚滚蛋糕", "看看隐私服务", "管理员在吗",
        "时代充满希望", "现代练习生", "先去死皮",
        "找死党一起玩", "今晚狼人杀人够吗", "口味复杂种类多", "文博彩陶展", "倒垃圾人不在",
    ];

    private readonly TableSet tables = new();

    [Fact]
    public void PlainTextsHoldNoBadWord()
    {
        string[] bad = File.ReadAllText(Path.Combine(tables.Folder, "Dialog/Config/dirtyword.txt")).Trim().Split(',');
        Assert.NotEmpty(bad);
        var texts = Directory.EnumerateFiles(tables.Folder, "*.json", SearchOption.AllDirectories)
            .Select(path => (Name: Path.GetFileName(path), Text: File.ReadAllText(path)))
            .Concat(plain.Select(text => (text, text)));
        foreach (var (name, text) in texts)
            foreach (string word in bad.Where(text.Contains))
                tables.Expect(false, name, $"{word} would be covered");

        tables.Report();
    }
}
