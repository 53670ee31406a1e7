using Engine;
using QVFW;

namespace Gloabal;

/// <summary>
/// Shows a message while saves can't be written, again after each change of scene until it was closed. It goes once a write succeeds.
/// </summary>
public sealed class SavingTrouble : Component
{
    private Review.MessagePopupDialog? message;
    private bool isRead;

    protected override void Tick()
    {
        if (ZRK_Files.Trouble is not { } trouble)
        {
            message.Alive()?.Dismiss();
            isRead = false;
            return;
        }

        if (!isRead && message.Alive() == null)
            Tell(trouble);
    }

    private void Tell(PlayerFilesException trouble)
    {
        message = PopupManager.Instance.PopupMessageDialog(TextOf(trouble), PopupManager.PopupMessageType.Ok);
        message.OnDismiss(() => Dismissed(trouble.Problem));
    }

    private void Dismissed(PlayerFilesProblem problem)
    {
        isRead = true;
        if (problem != PlayerFilesProblem.FolderGone)
            return;

        // Perhaps it was put back. Without it all that is read anew would be missing, so there is nothing to go on with.
        ZRK_Files.Flush();
        if (ZRK_Files.Trouble != null)
            World.Quit();
    }

    private string TextOf(PlayerFilesException trouble) => trouble.Problem switch
    {
        PlayerFilesProblem.DiskFull => "磁盘已满，进度暂时存不下来。\n腾出一些空间，就会自动补存。",
        PlayerFilesProblem.ReadOnly => $"存档文件夹不能写入：\n{World.Platform.Files.Root}\n改好它的权限，就会自动补存。",
        PlayerFilesProblem.FolderGone => $"存档文件夹不见了，或被换掉了：\n{World.Platform.Files.Root}\n"
            + "把原来的放回去再按确定，就能接着玩。\n否则游戏会关闭。\n没有存档的话，下次是新店。",
        _ => $"进度暂时存不下来。\n这个文件可能正被别的程序占用：\n{trouble.File}\n关掉那个程序，就会自动补存。",
    };
}
