namespace KVX.Rule;

public sealed partial class Dialog
{
    /// <summary>Does nothing, as the forms that give gifts show them themselves.</summary>
    [PublicAPI]
    public static void ShowGiftTip(string formName, object? initData, QVFW.UIFormType formType) { }
}
