using Engine;

namespace Dialog3D;

/// <summary>
/// What the leaderboards show of the design contest and the season. The contests' module fills it in; until then the player stands
/// where everybody begins.
/// </summary>
public sealed class ContestStanding
{
    public const double LowestDesignerScore = 3;
    public const int Unranked = 1001;

    private static readonly PerWorld<ContestStanding> current = new(() => new ContestStanding());

    public static ContestStanding Current => current.Value;

    public static IReadOnlyDictionary<int, string> DIC_DUANWEI_TAG_NAME { get; } =
        new Dictionary<int, string> { [1] = "青铜", [2] = "白银", [3] = "黄金", [4] = "钻石", [5] = "超凡大师" };

    public Func<double> GetDesignerScore { get; set; } = () => 0;

    /// <summary>The player's grade in the season, and the place within it.</summary>
    public Func<(int duanwei, int rangNum)> GetGrade { get; set; } = () => (1, Unranked);

    /// <summary>Fetches the season's ranking.</summary>
    public Action<Action<List<RankItem>>> GetSyncRank { get; set; } = deliver => deliver([]);

    public static string GetDesignerNick(double score) => score switch
    {
        // As floats, the two upper limits lie a trace above 4.8 and 4.4. A score of exactly 4.8 has the lower title.
        >= 4.8f => "王牌设计师",
        >= 4.4f => "特级设计师",
        >= 4 => "高级设计师",
        >= 3.5 => "中级设计师",
        _ => "初级设计师",
    };

    public static Picture? LoadDuanWeiIcon(string grade) =>
        QVFW.GameFactory.GetAssetFactory().LoadSpriteResource(@"ShopCompetitionScene\Textures\level\", grade);
}
