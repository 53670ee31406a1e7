using QVFW;

namespace LevelScene;

public sealed class NoStepDataProxy() : BaseDataProxy(NAME, new NoStepData())
{
    public new const string NAME = nameof(NoStepDataProxy);

    public NoStepData NoStep_Data => (NoStepData)Data!;

    public void UpdateNoStepData(NoStepData data)
    {
        Data = data;
        SendNotification(ProConst.Notify.COMMAND_NoStep, data);
    }

    public void UpdateAddStepTimes(int times) => NoStep_Data.addStepTimes = times;
}
