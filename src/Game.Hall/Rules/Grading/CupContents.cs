using System.Globalization;
using GameScene;

/// <summary>
/// What went into a cup, in this order: "18,6#1.5,0.3" is coffee and a little sugar. Each code is a <see cref="CookingToolEnum"/>;
/// amounts are measured like <see cref="CustomerManager.aCupOfTime"/>, spoons and straws are counted.
/// </summary>
public static class CupContents
{
    /// <summary>The contents after something more was put in.</summary>
    /// <param name="cupInfo">What was in before, or nothing.</param>
    public static string Add(string? cupInfo, CookingToolEnum tool, float amount)
    {
        string code = ((int)tool).ToString(CultureInfo.InvariantCulture), much = amount.ToString(CultureInfo.InvariantCulture);
        return cupInfo?.Split('#') is [{ Length: > 0 } codes, var amounts, ..] ? $"{codes},{code}#{amounts},{much}" : $"{code}#{much}";
    }

    public static List<(string Code, float Amount)> Read(string? cupInfo)
    {
        if (cupInfo?.Split('#') is not [{ Length: > 0 } codes, var amounts, ..]) return [];
        string[] much = amounts.Split(',');
        return [.. codes.Split(',').Select((code, i) => (code, Number(much.ElementAtOrDefault(i))))];
    }

    private static float Number(string? text) => float.TryParse(text, CultureInfo.InvariantCulture, out float number) ? number : 0;
}
