using Dialog3D;
using Engine;

namespace ShopCompetitionScene;

/// <summary>Texts and pictures of players and grades, as all screens of the season show them.</summary>
internal static class SeasonRows
{
    private const int LastNumber = 999;
    private const int LastAward = 100;
    private const int PlainPlace = 4;

    public static string NameOf(int grade) => ProConst.DIC_DUANWEI_TAG_NAME.GetValueOrDefault(grade, "");

    /// <summary>The grade with the place in it.</summary>
    public static string GradeText(int grade, int place) => $"{NameOf(grade)}({(place <= LastNumber ? $"{place}" : "1000+")})";

    public static string PlaceText(int place) => place <= LastAward ? $"{place}" : "100+";

    public static Picture? MedalOf(int place) => Gloabal.ProConst.LoadRankNumIcon(Math.Clamp(place, 1, PlainPlace));

    public static string Name(string? sent) => ServerTexts.Name(RankItem.Readable(sent));
}
