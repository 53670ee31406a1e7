/// <summary>The turning circle that all requests share.</summary>
internal static class RequestWaiting
{
    private const string Name = "WaitingDialog";

    public static void Show() => Facade.GetInstance().SendCommand("Dialog3D.ShowDialogCommand", type: Name);

    public static void Close() => Facade.GetInstance().SendCommand("Dialog3D.CloseDialogCommand", type: Name);
}
