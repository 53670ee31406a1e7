using Dialog3D;
using Engine;
using Gloabal;

namespace KVX.Rule;

/// <summary>Messages whose card grows with their text.</summary>
public partial class Base
{
    /// <summary>Shows a title and a text that can be long.</summary>
    public static void PopupHelpMessage(string title, string msg) =>
        ProxyCollection.GetFacade()
            .SendInstanceCommand<ShowDialogCommand>("HelpMessageDialog", new HelpMessageData { title = title, msg = msg });

    /// <summary>Shows a message with a title and two buttons.</summary>
    public static MessageData PopupAdaptMessage(string title, string msg, string leftText, string rightText,
        Action? leftCallback, Action? rightCallback, TextAlign alignment = TextAlign.TopLeft,
        LossButton loss = LossButton.None) => Open(new MessageData
        {
            title = title,
            msg = msg,
            leftTxt = leftText,
            rightTxt = rightText,
            leftNotify = leftCallback,
            rightNotify = rightCallback,
            alignment = alignment,
            showMode = PopupMsgMode.LeftRightButton,
            Loss = loss,
        });

    /// <summary>Asks the player who closes the window over something that would be lost. A second press has answered.</summary>
    /// <returns>Whether the window stays open for the answer.</returns>
    public static bool AskBeforeClosing(string loss, string stay)
    {
        if (QVFW.UIManager.GetInstance().HasUI(Dialog3D.Define.UIName.MessageAdapt))
            return false;

        PopupAdaptMessage(
            "提示", loss, "退出", stay, () => ProxyCollection.GetFacade().SendInstanceCommand<QuiteGameCommand>(), null, TextAlign.Top,
            LossButton.Left);
        return true;
    }

    /// <summary>Takes the question back once nothing would be lost any more.</summary>
    public static void EndQuestionBeforeClosing()
    {
        if (QVFW.UIManager.GetInstance().HasUI(Dialog3D.Define.UIName.MessageAdapt))
            ProxyCollection.GetFacade().SendInstanceCommand<CloseDialogCommand>(Dialog3D.Define.UIName.MessageAdapt);
    }

    /// <summary>What a player hears who leaves while saves can't be written; null when all is written.</summary>
    public static string? UnsavedWarning => QVFW.ZRK_Files.Trouble == null ? null : "最近的进度还没有存下来，\n现在退出，可能就没有了。";

    /// <summary>Asks whether to leave the game, and warns whoever would lose something by it.</summary>
    public static void PopupQuitMessage()
    {
        const string Question = "是否退出游戏？";
        PopupAdaptMessage(
            "提示", UnsavedWarning is { } warning ? $"{Question}\n\n{warning}" : Question, "否", "是",
            null, () => ProxyCollection.GetFacade().SendInstanceCommand<QuiteGameCommand>(), TextAlign.Top);
    }

    private static MessageData Open(MessageData data)
    {
        ProxyCollection.GetFacade().SendInstanceCommand<ShowDialogCommand>("MessageAdaptDialog", data);
        return data;
    }
}
