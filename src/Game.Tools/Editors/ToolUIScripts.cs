using Engine;
using Gloabal;

namespace Editors;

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
        if (isHome || World.Input.IsKeyPressed(Key.Escape))
            Facade.GetInstance().SendInstanceCommand<QuiteGameCommand>();
    }
}
