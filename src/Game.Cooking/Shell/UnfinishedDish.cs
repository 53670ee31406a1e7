using System.Collections;
using Engine;
using Gloabal;
using KVX.Rule;
using QVFW;

namespace CookingScene;

/// <summary>Asks before a dish is thrown away that the player has begun and not finished.</summary>
internal sealed class UnfinishedDish(CookingGame game)
{
    private const string Dialog = Dialog3D.Define.UIName.MessageAdapt;

    /// <summary>Whether the question is being looked at.</summary>
    private static bool IsAsked => UIManager.GetInstance().HasUI(Dialog);

    public void Leave() => AskBefore(CookingRun.Quit, "这份餐品还没做完，\n现在离开，下次要从头做起。", "离开");

    /// <summary>Nobody misses a burnt dish, so that one is thrown away at once.</summary>
    public void StartOver()
    {
        if (game.IsBeyondSaving)
            game.reload();
        else
            AskBefore(game.reload, "要倒掉这份餐品，从头再做吗？", "重做");
    }

    /// <summary>Returns whether the window stays open for an answer. Whoever closes the game again meanwhile has answered.</summary>
    public bool HoldsWindow()
    {
        if (!game.HasUnfinishedDish || IsAsked)
            return false;

        AskBefore(
            () => Facade.GetInstance().SendInstanceCommand<QuiteGameCommand>(), "这份餐品还没做完，\n现在退出游戏，下次要从头做起。", "退出");
        return true;
    }

    private void AskBefore(Action act, string question, string yes)
    {
        if (!game.HasUnfinishedDish)
        {
            act();
            return;
        }

        Base.PopupAdaptMessage("提示", question, yes, "接着做", act, null, TextAlign.Top, LossButton.Left);
        if (game.Heat is { IsPlaying: true } heat)
            game.Run(Hold(heat));
    }

    /// <summary>Nothing burns while the player reads.</summary>
    private static IEnumerator Hold(Timeline heat)
    {
        heat.Pause();
        yield return Wait.While(() => IsAsked);
        heat.Play();
    }
}
