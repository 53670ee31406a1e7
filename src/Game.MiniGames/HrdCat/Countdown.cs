using Engine;
using SkiaSharp;

namespace HrdCatScene;

/// <summary>On the countdown's text: counts a level's seconds, and loses the level when they run out.</summary>
public sealed class Countdown : Component
{
    private const int Urgent = 5;

    private int cdTime;

    private Text cdText => Get<Text>()!;

    private CommonTimer Timer => Object.GetOrAdd<CommonTimer>();

    public void StartCd()
    {
        cdTime = ProConst.ConstValue.cdTime;
        Show();
        Timer.updateBySecond = UpdateTime;
    }

    public void Stop() => Timer.updateBySecond = null;

    private void UpdateTime()
    {
        var play = HrdCatDataProxy.Current;
        if (play.bPause || play.HrdCat_Data.isLevelFinish)
            return;

        play.HrdCat_Data.playTime++;
        Show();
        if (cdTime-- > 0)
            return;

        Stop();

        // The cat may stand at the door already, and only wait to be let go.
        Object.GetAbove<HrdCatGameUIForm>()?.onTouchesEnd();
        if (play.switchOpen)
            return;

        play.HrdCat_Data.isSucess = false;
        Facade.GetInstance().SendCommand(ProConst.Notify.COMMAND_ShowFinish);
    }

    private void Show()
    {
        bool isUrgent = cdTime <= Urgent;
        cdText.Text = TimeHelper.FormatTime(cdTime);
        cdText.Tint = isUrgent ? SKColors.Red : SKColors.White;

        // Red can't be read on the dark plate without a light edge.
        cdText.Outline = SKColors.White;
        cdText.OutlineWidth = isUrgent ? 5 : 0;
    }
}
