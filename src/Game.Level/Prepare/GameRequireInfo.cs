using Gloabal;
using QVFW;

namespace LevelScene;

public class GameRequireInfo
{
    public RequireType requireType;
    public List<int> requireLabels = [];
    public int socre; // the amount of the first label

    public static GameRequireInfo Parse(string requirement, string amounts) => new()
    {
        requireType = LevelSourceDataProxy.GetRequireType(requirement),
        requireLabels = LevelSourceDataProxy.GetRequireLabels(requirement),
        socre = Cell.NumberAt(amounts.Split(','), 0),
    };
}
