using System.Numerics;
using Engine;

namespace Editors;

/// <summary>Keeps the layer of the dialogs attached as long as the scene of the editors is open.</summary>
public sealed class ToolScripts : Component
{
    private Dialog? layer;

    protected override void Created()
    {
        layer = Dialog.Instance;
        layer.Attach("UICamera", new Vector2(1280, 800));
    }

    protected override void Destroyed() => layer.Alive()?.Detach();
}
