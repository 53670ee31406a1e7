using Dialog3D;
using Engine;
using Task = KVX.Rule.Task;

namespace Economy.Sources;

/// <summary>Rewards that the server hands out, by the tables that it reads itself.</summary>
internal static class ServerTable
{
    public static List<List<BigRewardOutput>> RewardsOf(string table) =>
        World.Current.Content.ReadJson<Rows>("Server/" + table).datas.ConvertAll(row => Task.ParseRewards(row.Rewards.Replace('|', '#')));

    private sealed class Rows
    {
        public List<Row> datas { get; set; } = [];
    }

    private sealed class Row
    {
        public string Rewards { get; set; } = "";
    }
}
