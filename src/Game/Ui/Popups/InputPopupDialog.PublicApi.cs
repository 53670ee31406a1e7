/*
 * Hands the popup's opener the field's text as it stands when called.
 */
namespace Review;

public sealed partial class InputPopupDialog
{
    [PublicAPI]
    public string GetInputContent() => mInput.Text;
}
