using Engine;

namespace Review;

internal static class Sharing
{
    /// <summary>Lets a button copy the title and text of a popup to the clipboard, for the player to paste anywhere.</summary>
    public static void ShareBy(this Zodizi.BaseDialog popup, string button) => popup.Object.Need<Button>(button).AddClickMethod(() =>
    {
        var middle = popup.Object.Need("Middle");
        popup.World.Platform.Clipboard.Text = $"《{middle.Need<Text>("title").Text}》{middle.Need<Text>("content").Text}";
        ToastAnimTool2.ShowTip(popup.Object, "已复制，去贴给朋友看吧", useDarkBg: true);
    });
}
