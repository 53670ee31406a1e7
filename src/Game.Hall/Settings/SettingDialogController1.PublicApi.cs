public sealed partial class SettingDialogController1
{
    /// <summary>Does nothing: there is no third service.</summary>
    [PublicAPI]
    public void OnClickButton3() { }
}
