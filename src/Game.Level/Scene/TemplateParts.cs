using Engine;
using QVFW;

namespace LevelScene;

/// <summary>Fills the parts of a template, which are found by name or path at any depth.</summary>
public static class TemplateParts
{
    public static SceneObject Part(this SceneObject root, string path) =>
        root.FindDeep(path) ?? throw new InvalidOperationException($"\"{root.FullPath}\" has no \"{path}\"");

    public static void Write(this SceneObject root, string path, string text) => root.Part(path).Get<TextVisual>()!.Text = text;

    public static void Paint(this SceneObject root, string path, Picture? picture) =>
        root.Part(path).Get<PictureVisual>()!.Picture = picture;

    public static void Show(this SceneObject root, string path, bool isShown) => root.Part(path).ActiveSelf = isShown;

    /// <summary>The card of a list's row, which answers clicks from its first use on.</summary>
    public static T Cell<T>(this ListRow row) where T : GridListViewChildItem
    {
        var cell = row.Get<T>()!;
        if (row.IsNew)
        {
            cell.Init(regClickEvent: true, SoundAudio3DEnum.System_ClickSound);
        }

        return cell;
    }
}
