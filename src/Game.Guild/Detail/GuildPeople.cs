namespace Dialog3D;

/// <summary>Shows members of guilds, whose names and pictures come from others.</summary>
public static class GuildPeople
{
    public const int LongestName = 12;

    public static string NameOf(string? coded) =>
        ServerTexts.OneLine(RankItem.Readable(coded), LongestName) is { Length: > 0 } name ? name : "无名店长";
}
