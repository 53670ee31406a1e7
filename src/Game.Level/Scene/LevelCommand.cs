using Gloabal;
using QVFW;

namespace LevelScene;

/// <summary>A command of the level game. Each logs its name before it runs.</summary>
public abstract class LevelCommand : BaseCommand
{
    protected static UIManager Forms => UIManager.GetInstance();

    public sealed override void Execute(INotification notification)
    {
        LogInfo(GetType().Name);
        Run(notification);
    }

    protected abstract void Run(INotification notification);

    protected void LogInfo(string text) => QVFW.Log.ShowDebugLog(text, DebugLevel.Info, GetType());

    protected static void ShowTip(string text, LineEnum line = LineEnum.SingleLine, float seconds = 1) =>
        global::Facade.GetInstance().SendDisposableCommand<ShowTipCommand>(new TipData(text, BgColorEnum.Light, line, seconds));
}
