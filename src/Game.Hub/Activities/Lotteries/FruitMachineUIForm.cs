using Engine;

namespace Davo3VScene;

/// <summary>The lucky wheel: a ring of prizes with a light that runs round it.</summary>
public sealed class FruitMachineUIForm : LotteryDialog<FruitMachineUIFormMediator>
{
    public FruitMachine FruitMachine { get; set; } = null!;

    public Text diamond { get; set; } = null!;

    public Text ticket { get; set; } = null!;

    public Text luckyValue { get; set; } = null!;

    public Button RefreshButton { get; set; } = null!;

    public Button ExchangeButton { get; set; } = null!;

    public SceneObject clover { get; set; } = null!;

    /// <summary>The layout without adverts, which stands in place of the usual panel.</summary>
    public SceneObject bottomPanelA { get; set; } = null!;
}
