using QVFW;

namespace LevelScene;

public sealed class ConditionNotEnoughDataProxy() : BaseDataProxy(NAME, new ConditionNotEnoughData())
{
    public new const string NAME = nameof(ConditionNotEnoughDataProxy);

    public ConditionNotEnoughData? ConditionNotEnough_Data => Data as ConditionNotEnoughData;

    public void UpdateConditionNotEnoughData(ConditionNotEnoughData data)
    {
        Data = data;
        SendNotification(ProConst.Notify.COMMAND_ConditionNotEnough, data);
    }
}
