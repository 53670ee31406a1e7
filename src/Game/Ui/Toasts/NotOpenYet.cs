using QVFW;

/// <summary>Shows a toast where the player taps something that has no screen yet.</summary>
public static class NotOpenYet
{
    public static void Tell()
    {
        var layer = UIManager.GetInstance().UICanvas.Object.FindDeep(nameof(UIFormType.Tip))!;
        ToastAnimTool2.ShowTip(layer, "猫咪们还在布置这里，敬请期待", useDarkBg: true);
    }
}
