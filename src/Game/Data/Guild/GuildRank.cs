namespace Dialog3D;

/// <summary>A member's rank, as <see cref="GuildDetailPeoples.zhiwei"/> writes it.</summary>
public static class GuildRank
{
    public const int Member = 0;
    public const int Manager = 1;
    public const int President = 2;

    public static string NameOf(string? rank) => rank switch
    {
        "2" => "会长",
        "1" => "管理员",
        _ => "成员",
    };
}
