using Engine;
using QVFW;

namespace Gloabal;

/// <summary>Tells the player what was done to damaged saves, again after each change of scene until it was read.</summary>
public sealed class RepairNotice : Component
{
    private Review.MessagePopupDialog? message;

    protected override void Tick()
    {
        if (SaveRepair.News != SaveRepairs.None && message.Alive() == null)
            Tell(SaveRepair.News);
    }

    private void Tell(SaveRepairs told)
    {
        message = PopupManager.Instance.PopupMessageDialog(TextOf(told), PopupManager.PopupMessageType.Ok);
        message.OnDismiss(() => SaveRepair.News &= ~told);
    }

    /// <summary>Speaks of what the player would notice first, as one cause often damages several saves.</summary>
    private static string TextOf(SaveRepairs done)
    {
        if (done.HasFlag(SaveRepairs.AllFromBackup))
            return "存档损坏或被改动过，全部进度已经回到最近的备份。";
        if (done.HasFlag(SaveRepairs.BegunAnew))
        {
            return SysConfig.NetOn
                ? "有存档损坏了，又没有备份。\n如果服务器上还有完整的存档，登录时可以换回来。"
                : "有存档损坏了，又没有备份，它记下的内容只能从头开始。";
        }

        if (done.HasFlag(SaveRepairs.BelongingsFromBackup))
            return "有存档损坏了，已经用最近的备份修好。\n钱和物品一起回到了备份时的数目。";
        if (done.HasFlag(SaveRepairs.SomeFromBackup))
            return "有存档损坏了，已经用最近的备份修好。\n它记下的最近一点进度可能要重做。";

        return "有存档损坏了，能用的部分都留下了。";
    }
}
