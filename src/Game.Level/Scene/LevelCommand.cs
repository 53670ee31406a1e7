using Gloabal;
using QVFW;

namespace LevelScene;

/// <summary>A command of the level game.</summary>
public abstract class LevelCommand : FormCommand
{
    protected void LogInfo(string text) => QVFW.Log.ShowDebugLog(text, DebugLevel.Info, GetType());

    protected static void ShowTip(string text, LineEnum line = LineEnum.SingleLine, float seconds = 1) =>
        global::Facade.GetInstance().SendDisposableCommand<ShowTipCommand>(new TipData(text, BgColorEnum.Light, line, seconds));
}
