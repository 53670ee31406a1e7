using ClientDefine;
using Davo3VScene;
using KVX;
using static KVX.Function;
using static KVX.ResourceManager;

namespace Review;

/// <summary>A programme of the yard's television. Each can be watched once a day, and has its own kind of reward.</summary>
internal sealed class TvProgramme(int index, string message, Func<(string Id, int Count)> draw)
{
    private const int MiddleBottlePercent = 10, JackpotPercent = 5;

    public static readonly TvProgramme[] All =
    [
        new(0, "观看健身节目可以获得一定数额的体力瓶", () => (IsInRate(MiddleBottlePercent) ? "16" : "15", GetRandomNum(1, 3))),
        new(1, "观看农业节目可以获得一定数额的作物", () => Draw(Instance.VegetableEditData!.datas, 5, 10)),
        new(2, "观看动物世界可以获得一定数额的鱼饵", () => Draw(Instance.FishFoodEditData!.datas[..^1], 5, 10)),
        new(3, "观看烹饪节目可以获得一定数额的零食", () => Draw(Instance.CatSnacksEditData!.datas, 4, 8)),
    ];

    public string Message => message;

    public bool IsWatched => (Record.adTVProgramWatched & (1 << index)) != 0;

    private static Store.PlayerCat4 Record => Instance.PlayerCatData4!;

    /// <summary>Makes all programmes available again, when the first one was watched on an earlier day.</summary>
    public static void Renew()
    {
        if (Record.adPlayTimestamp.Length == 0 || !GameRule.Time.IsNewDay(Record.adPlayTimestamp))
            return;

        Record.adTVProgramWatched = 0;
        Record.adPlayTimestamp = "";
        Instance.SavePlayerCat4Data();
    }

    /// <summary>Marks the programme as watched and gives its reward, which is returned as "kind_id_count".</summary>
    public string Pay()
    {
        // Midnight may have passed while the player chose.
        Renew();
        Record.adTVProgramWatched |= 1 << index;
        Record.isFirstWatchTV = false;
        if (Record.adPlayTimestamp.Length == 0)
            Record.adPlayTimestamp = GameRule.Time.currentStamp;

        Instance.SavePlayerCat4Data();
        var (id, count) = draw();
        string reward = $"{index + 1}_{id}_{count}";
        Reward.OfAdvert(reward).Give();
        GameRule.Task.MakeStatistics(AchievementType.Count_Yard_Watch_TV, 1);
        MessageCenter.SendMessage<YardMediator>(YardMediator.MsgKey.Update_TV);
        return reward;
    }

    private static (string, int) Draw<T>(List<T> rows, int leastJackpot, int mostJackpot) where T : KVX.Define.BaseProperty =>
        (AnyOf(rows).id, IsInRate(JackpotPercent) ? GetRandomNum(leastJackpot, mostJackpot) : GetRandomNum(1, 4));
}
