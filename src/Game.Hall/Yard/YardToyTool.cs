namespace Davo3VScene;

/// <summary>Special toys have a table of their own, so on the yard's ground their ids stand behind "s-".</summary>
public static class YardToyTool
{
    public static bool IsSpecialToy(string? id) => id?.Contains('s') == true;

    public static string ParseSpecialToyId(string id) => id.Split('-').ElementAtOrDefault(1) ?? "";
}
