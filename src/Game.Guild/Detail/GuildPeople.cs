namespace Dialog3D;

/// <summary>Shows members of guilds, whose names and pictures come from others.</summary>
public static class GuildPeople
{
    public static string NameOf(string? coded) =>
        ServerTexts.Nick(RankItem.Readable(coded)) is { Length: > 0 } name ? name : "无名店长";
}
