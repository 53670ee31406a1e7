using System.Numerics;
using Engine;
using Gloabal;
using QVFW;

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

/// <summary>Opens the editors.</summary>
public sealed class ToolUIScripts : Component
{
    private const string Folder = "Prefabs/";

    public void OnClick_Role() => Dialog.Instance.CreateDialog<RoleEditorDialog>(Folder + "Dialog_Role_Editor");

    public void OnClick_Story() => Dialog.Instance.CreateDialog<StoryEditorDialog>(Folder + "Dialog_Story_Editor");

    protected override void Started()
    {
        Object.Need<Button>("card/btn_role").Clicked.Add(OnClick_Role);
        Object.Need<Button>("card/btn_story").Clicked.Add(OnClick_Story);
    }

    protected override void Tick()
    {
        // In a text, the key moves to its beginning.
        bool isHome = World.Input.IsKeyPressed(Key.Home) && World.Input.Typing == null;
        if (isHome || World.Input.IsKeyPressed(Key.Escape)) Facade.GetInstance().SendInstanceCommand<QuiteGameCommand>();
    }
}
