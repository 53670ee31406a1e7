using Gloabal;
using QVFW;

namespace LevelScene;

/// <summary>The label that no item of the player carries.</summary>
public class ConditionNotEnoughData
{
    public RequireType requireType;
    public int label;
}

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

public sealed class ConditionNotEnoughCommand : LevelCommand
{
    protected override void Run(INotification notification)
    {
        Forms.ShowUIForms(ProConst.UIForm.ConditionNotEnoughUIForm_FROMS);
        LevelProxies.Need<ConditionNotEnoughDataProxy>().UpdateConditionNotEnoughData((ConditionNotEnoughData)notification.Body!);
    }
}
