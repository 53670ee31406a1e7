using ClientDefine;
using Gloabal;

namespace Davo3VScene;

/// <summary>The words, rules and numbers in which the pond differs from the flower box.</summary>
public sealed class HarvestKind
{
    public static readonly HarvestKind Pond = new()
    {
        Type = 0,
        Name = "鱼塘",
        Title = "鱼塘收获",
        Unit = "条鱼",
        GainUnit = "条鱼",
        WaitLabel = "距可捕捞尚有",
        WaitNote = "注：鱼塘最低1小时才可捕捞一次",
        Picture = "Yard/Scene/pond",
        Entrance = UnlockEntranceType.FishPool,
        Bonus = WaiterTag.Add_Fish_Output,
        Described = YardMediator.MsgKey.Show_Dialog_Discription_Fishing,
        Harvested = YardMediator.MsgKey.OnClick_Fishing_Harvest,
        Statistic = TaskType.Count_Harvest_Fishing,
        HistoryKey = KVX.Rule.Task.PondHistory,
        Guide = GuideType.Fish,
        DoubleAdvert = AdPlace.Fishing,
        OneHourAdvert = AdPlace.FishingNew,
    };

    public static readonly HarvestKind FlowerBox = new()
    {
        Type = 1,
        Name = "花箱",
        Title = "花箱收获",
        Unit = "个作物",
        GainUnit = "个蔬菜",
        WaitLabel = "距可采摘尚有",
        WaitNote = "注：花箱最低1小时才可采摘一次",
        Picture = "Yard/Scene/flowerbox",
        Entrance = UnlockEntranceType.Flower,
        Bonus = WaiterTag.Add_Plant_Output,
        Described = YardMediator.MsgKey.Show_Dialog_Discription_Plant,
        Harvested = YardMediator.MsgKey.OnClick_PlantBox_Harvest,
        Statistic = TaskType.Count_Harvest_Fruit,
        HistoryKey = "1",
        Guide = GuideType.Plant,
        DoubleAdvert = AdPlace.Plant,
        OneHourAdvert = AdPlace.PlantNew,
    };

    /// <summary>The number of the kind, as in <see cref="GetFishAndPlantInputData.type"/>.</summary>
    public required int Type { get; init; }

    public required string Name { get; init; }

    public required string Title { get; init; }

    public required string Unit { get; init; }

    public required string GainUnit { get; init; }

    public required string WaitLabel { get; init; }

    public required string WaitNote { get; init; }

    public required string Picture { get; init; }

    public required UnlockEntranceType Entrance { get; init; }

    public required WaiterTag Bonus { get; init; }

    public required YardMediator.MsgKey Described { get; init; }

    public required YardMediator.MsgKey Harvested { get; init; }

    public required TaskType Statistic { get; init; }

    public required string HistoryKey { get; init; }

    public required GuideType Guide { get; init; }

    public required AdPlace DoubleAdvert { get; init; }

    public required AdPlace OneHourAdvert { get; init; }

    /// <summary>The pond or flower box in the open hub; null while no hub is open.</summary>
    public YardHarvestTool? Tool => this == Pond ? YardGroundTool.Current?.Fishing : YardGroundTool.Current?.Plant;

    /// <summary>Items an hour that come of a building's plain output while the staff helps.</summary>
    public int HourlyOf(int output) => (int)MathF.Round(((KVX.Rule.Calculate.GetOutputAddPercent(Bonus) / 100f) + 1) * output);

    public static HarvestKind Of(int type) => type == Pond.Type ? Pond : FlowerBox;
}
