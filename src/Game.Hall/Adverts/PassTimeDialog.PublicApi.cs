namespace Review;

public sealed partial class PassTimeDialog
{
    [PublicAPI]
    public void SetCallDismissFather(CallDismissFather callback) => gone = callback;
}
