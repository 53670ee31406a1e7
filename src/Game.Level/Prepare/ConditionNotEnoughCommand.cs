namespace LevelScene;

public sealed class ConditionNotEnoughCommand : LevelCommand
{
    protected override void Run(INotification notification)
    {
        Forms.ShowUIForms(ProConst.UIForm.ConditionNotEnoughUIForm_FROMS);
        LevelProxies.Need<ConditionNotEnoughDataProxy>().UpdateConditionNotEnoughData((ConditionNotEnoughData)notification.Body!);
    }
}
