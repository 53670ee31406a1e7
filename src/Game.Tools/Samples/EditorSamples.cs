using System.Collections;
using Editors;
using Engine;
using KVX;

namespace Gallery;

/// <summary>Opens an editor as soon as the scene of the editors stands.</summary>
public static class EditorSamples
{
    public static void Role() => Open(menu => menu.OnClick_Role());

    /// <summary>A story that branches.</summary>
    public static void Story() => Open(menu =>
    {
        ResourceManager.Instance.LoadStories();
        StoryEditorDialog.curGroupDropIndex = Util.GetListIndexById("B0705", ResourceManager.Instance.StoryEditData!.datas);
        menu.OnClick_Story();
    });

    private static void Open(Action<ToolUIScripts> open)
    {
        World.Current.Routines.Run(WhenReady());

        IEnumerator WhenReady()
        {
            yield return Wait.Until(() => World.Current.FindAny<ToolUIScripts>() != null);
            open(World.Current.FindAny<ToolUIScripts>()!);
        }
    }
}
