/*
 * Finds a module's slider or text by its path below the content object.
 */
using Engine;

namespace Editors;

public abstract partial class BaseEditorDialog<T>
{
    [PublicAPI]
    protected Slider GetSliderCtrl(string module) => content.Need<Slider>(module + "/Slider");

    [PublicAPI]
    protected Text GetTextCtrl(string module) => content.Need<Text>(module + "/Text");
}
