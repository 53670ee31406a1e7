using Engine;
using QVFW;
using static LevelScene.ProConst.NotifyType;

namespace LevelScene;

/// <summary>A screen of the level game.</summary>
public abstract class LevelForm : PageForm;

/// <summary>A screen that shows the player's power.</summary>
public abstract class PowerForm : LevelForm
{
    public PowerComponent powerComponent => Part("PowerButton").Get<PowerComponent>()!;

    public void UpdatePowerCount(int power) => powerComponent.SetCount(power);

    /// <param name="seconds">Until the next point.</param>
    public void UpdatePowerTime(int seconds) => powerComponent.SetTime(seconds);

    /// <summary>Shows what an "UpdatePower" notification says.</summary>
    public void FollowPower(INotification note)
    {
        if (note.Type is COMMAND_UpdatePowerCount or COMMAND_UpdatePowerCount4Buy) UpdatePowerCount((int)note.Body!);
        else if (note.Type == COMMAND_UpdatePowerTime) UpdatePowerTime((int)note.Body!);
    }
}

/// <summary>The mediator of such a screen, registered under its class name.</summary>
public abstract class LevelMediator<TForm>(string name, TForm form) : BaseMediator(name, form) where TForm : LevelForm
{
    protected TForm Form => form;
}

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
            cell.Init(true, SoundAudio3DEnum.System_ClickSound);
        }
        return cell;
    }
}
