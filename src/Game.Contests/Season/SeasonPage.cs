using Dialog3D;
using Engine;
using Gloabal;
using QVFW;

namespace ShopCompetitionScene;

/// <summary>A screen of the season that stands on the stack of popups.</summary>
public abstract class SeasonPage : PageForm
{
    protected void Close() => CloseUIForm();
}

/// <summary>The mediator of a season's screen, registered under its class name.</summary>
public abstract class SeasonMediator<TForm>(string name, TForm form) : BaseMediator(name, form) where TForm : BaseUIForm
{
    protected TForm Form => form;

    protected static ShopCompetitionDataProxy Season => SeasonProxies.Season;
}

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

    public static string Name(string? sent) => ServerTexts.Name(RankItem.Readable(sent), 12);
}
