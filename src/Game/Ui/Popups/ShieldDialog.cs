using Zodizi;

namespace Review;

/// <summary>Keeps all touches away until it is dismissed.</summary>
public sealed class ShieldDialog : BaseDialog
{
    /// <summary>Shows nothing: a shield is not seen.</summary>
    public void InitData(string message) { }

    protected override void OnDialogAwake() => DisableEsc();
}
