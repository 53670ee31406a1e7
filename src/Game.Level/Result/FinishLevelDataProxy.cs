/*
 * Holds the result screen's data; replacing it sends COMMAND_FinishLevel with the new data, on
 * which the mediator has the form draw itself.
 */
using QVFW;

namespace LevelScene;

/// <summary>What the page shows that ends a level.</summary>
public sealed partial class FinishLevelDataProxy() : BaseDataProxy(NAME, new FinishLevelData())
{
    public new const string NAME = nameof(FinishLevelDataProxy);

    public FinishLevelData FinishLevel_Data => (FinishLevelData)Data!;

    public void UpdateFinishLevelData(FinishLevelData data)
    {
        Data = data;
        SendNotification(ProConst.Notify.COMMAND_FinishLevel, data);
    }
}
