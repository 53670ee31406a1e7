using Engine;

namespace Review;

/// <summary>Asks for a text. Whoever opened it reads the text when the button is clicked, and closes the popup.</summary>
public sealed partial class InputPopupDialog : BasePopupDialog
{
    public InputField mInput { get; set; } = null!;
}
