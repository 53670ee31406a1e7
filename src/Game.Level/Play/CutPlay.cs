using Dialog3D;
using Engine;
using Gloabal;
using KVX.Rule;
using QVFW;
using static LevelScene.ProConst.Notify;
using static LevelScene.ProConst.NotifyType;

namespace LevelScene;

/// <summary>
/// A level or duel during which the game is closed. The player is asked before, and once a day gets back what the play has cost when the
/// cafe is opened again.
/// </summary>
public static class CutPlay
{
    private const float TipSeconds = 3;

    /// <summary>Returns whether the window stays open for an answer. Whoever closes the game again meanwhile has answered.</summary>
    /// <param name="hasBegun">Whether there is a move that would be lost.</param>
    public static bool HoldsWindow(bool hasBegun)
    {
        if (!hasBegun)
            return false;

        var stake = LevelProxies.MapArchive.MapLevel_DataArchive.stake;
        string price = stake.IsNothing ? "" : $"\n{Base.PromiseOf(Name(stake), LevelProxies.MapArchive.ReturnsStake)}。";
        return Base.AskBeforeClosing($"这一局还没打完，\n现在退出游戏，下次要从头开始。{price}", "接着玩");
    }

    /// <summary>Takes the power that a play costs, at its first move. Only what the player really had can come back.</summary>
    /// <param name="startBonus">Whether the play uses up the bonus that an advert has brought.</param>
    public static void PayPower(int price, bool startBonus = false)
    {
        LevelProxies.MapArchive.Stake(Math.Min(price, LevelProxies.Player.power), startBonus: startBonus);
        Facade.GetInstance().SendCommand(COMMAND_UpdatePower, price, COMMAND_CostPower);
    }

    /// <summary>
    /// Closes the questions about giving the play up and about closing the game. While they were read, the last pieces may have decided the
    /// play or used up its steps.
    /// </summary>
    public static void EndQuestions()
    {
        UIManager.GetInstance().CloseUIForms(ProConst.UIForm.PlayReturn_FROMS);
        Base.EndQuestionBeforeClosing();
    }

    public static void ReturnStake()
    {
        var stake = LevelProxies.MapArchive.ReturnStake();
        if (stake.IsNothing)
            return;

        if (stake.power > 0)
            ProxyCollection.playerProxy.UpdatePower(PowerTimerTool.CountPower() + stake.power);
        if (stake.diamonds > 0)
            ProxyCollection.bagProxy.UpdateMoney(MoneyType.Diamond, stake.diamonds);
        if (stake.cards > 0)
            ProxyCollection.bagProxy.BuyGoods(GoodsType.AD_Tickect, stake.cards);
        if (stake.startBonus)
            LevelProxies.MapArchive.UpdateStartBonus(true);

        Facade.GetInstance().SendDisposableCommand<ShowTipCommand>(
            new TipData($"上一局没打完，{Name(stake)}还给你了", BgColorEnum.Light, LineEnum.SingleLine, TipSeconds));
    }

    private static string Name(PlayStake stake) => string.Join('、', new[]
    {
        stake.power > 0 ? $"{stake.power}点体力" : "",
        stake.diamonds > 0 ? $"{stake.diamonds}喵星石" : "",
        stake.cards > 0 ? $"{stake.cards}张免广告卡" : "",
        stake.startBonus ? "开局道具" : "",
    }.Where(part => part.Length > 0));
}
