namespace Review;

public sealed partial class RechargePromptDialog
{
    /// <summary>Sets what runs when the prompt has closed, whatever the player chose.</summary>
    [PublicAPI]
    public void SetCallClose(CallClose methodContent) => closed = methodContent;
}
