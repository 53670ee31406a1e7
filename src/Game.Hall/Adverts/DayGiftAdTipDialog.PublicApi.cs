namespace Review;

public sealed partial class DayGiftAdTipDialog
{
    [PublicAPI]
    public void OnConfirmClick(BasePopupDialog.CallConfirmButtonClick callback) => confirmed = callback;
}
