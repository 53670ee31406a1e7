/*
 * Shorter ways to attach the layer and to create dialogs: the reference resolution is used where
 * none is given, and a place counts in design pixels from the lower left corner.
 */
using Engine;

namespace Editors;

public sealed partial class Dialog
{
    [PublicAPI]
    public void Attach(string cameraName) => Attach(cameraName, REFERENCE_RESOLUTION);

    [PublicAPI]
    public void Attach(Camera? camera) => Attach(camera, REFERENCE_RESOLUTION);

    [PublicAPI]
    public T? CreateDialog<T>(string path, float x, float y) where T : CDialog, new()
    {
        // Goes round the other CreateDialog, which would centre the dialog first. A null from Add
        // is passed on.
        var dialog = Add<T>(path);
        dialog?.SetPosition(x, y);
        return dialog;
    }

    [PublicAPI]
    public T? CreateDialog<T>(string path, float x, float y, float width, float height) where T : CDialog, new()
    {
        var dialog = CreateDialog<T>(path, x, y);
        dialog?.SetSize(width, height);
        return dialog;
    }
}
