using Engine;

namespace Dialog3D;

/// <summary>A dialog whose content changes with the clock and with what is bought in dialogs above it.</summary>
public abstract class LiveDialog<T> : BaseDialog<T> where T : class, IMediator, new()
{
    public Button btn_close { get; set; } = null!;
}
