namespace Review;

public abstract partial class BasePopupDialog
{
    [PublicAPI]
    public void SetButton(string leftText, string rightText, string leftSound, string rightSound) =>
        SetButton(leftText, rightText, "", "", leftSound, rightSound);

    /// <summary>The same for a popup that asks for a text, whose only button confirms it.</summary>
    [PublicAPI]
    public void OnInputConfirmClick(CallInputConfirmClick callback) => confirm = callback.Invoke;
}
