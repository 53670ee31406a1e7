using Dialog3D;
using Engine;
using Gloabal;
using KVX.Rule;
using QVFW;

namespace LevelScene;

/// <summary>
/// A level during which the game is closed. The player is asked before, and gets back what the play has cost when the cafe is opened again.
/// </summary>
internal static class CutPlay
{
    private const float TipSeconds = 3;

    private static bool HasBegun =>
        PlayLevelCommand.Board is { gameover: false } && LevelProxies.Find<PlayLevelDataProxy>()?.PlayLevel_Data is { hadMoved: true };

    /// <summary>Returns whether the window stays open for an answer. Whoever closes the game again meanwhile has answered.</summary>
    public static bool HoldsWindow()
    {
        if (!HasBegun || UIManager.GetInstance().HasUI(Define.UIName.MessageAdapt))
            return false;

        var stake = LevelProxies.MapArchive.MapLevel_DataArchive.stake;
        string comfort = stake.IsNothing ? "" : $"\n{Name(stake)}会还给你。";
        Base.PopupAdaptMessage("提示", $"这一关还没打完，\n现在退出游戏，下次要从头开始。{comfort}", "退出", "接着玩",
            () => Facade.GetInstance().SendInstanceCommand<QuiteGameCommand>(), null, TextAlign.Top, LossButton.Left);
        return true;
    }

    public static void ReturnStake()
    {
        var stake = LevelProxies.MapArchive.TakeStake();
        if (stake.IsNothing)
            return;

        if (stake.power > 0)
            ProxyCollection.playerProxy.UpdatePower(PowerTimerTool.CountPower() + stake.power);
        if (stake.diamonds > 0)
            ProxyCollection.bagProxy.UpdateMoney(MoneyType.Diamond, stake.diamonds);
        if (stake.startBonus)
            LevelProxies.MapArchive.UpdateStartBonus(true);

        Facade.GetInstance().SendDisposableCommand<ShowTipCommand>(
            new TipData($"上一局没打完，{Name(stake)}还给你了", BgColorEnum.Light, LineEnum.SingleLine, TipSeconds));
    }

    private static string Name(PlayStake stake) => string.Join('、', new[]
    {
        stake.power > 0 ? $"{stake.power}点体力" : "",
        stake.diamonds > 0 ? $"{stake.diamonds}喵星石" : "",
        stake.startBonus ? "开局道具" : "",
    }.Where(part => part.Length > 0));
}
