namespace StallMatchScene;

public sealed partial class StallMatchPlayUIForm
{
    /// <summary>Does nothing: a tap anywhere already closes the fan of settings.</summary>
    [PublicAPI]
    public void ResetSettingButton() { }
}
