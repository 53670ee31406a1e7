using Engine;
using GameScene;

/// <summary>
/// Stands on the root of every popup inside a level, and hears the back key while it is shown. Who opens one puts its name on the
/// stack of <see cref="GameCanvasController"/>, and whatever closes it takes the name off.
/// </summary>
public abstract class GameSceneBaseDialog : Component, INeedsRect
{
    /// <summary>The frame around the popup, which bears its name.</summary>
    public ModalFrame Frame => Object.GetAbove<ModalFrame>()!;

    /// <summary>Called when the back key was pressed.</summary>
    public virtual void OnReturn() { }

    /// <summary>Takes only this component away; what it stood on stays.</summary>
    public virtual void Close() => Destroy();

    /// <summary>Closes a popup and gives the back key back to the level.</summary>
    internal static void ClosePopup(string name)
    {
        DialogManager.Instance.CloseDialog(name);
        GameCanvasController.Instance.RemoveDialog(name);
    }

    /// <summary>Shows a picture of the level, or nothing where there is none of that name.</summary>
    protected static void SetPicture(SceneObject place, string folder, string name)
    {
        var image = place.Get<Image>()!;
        image.Picture = PlayGameFactory.GetAssetFactory().LoadSpriteResource(folder, name);
        image.IsOn = image.Picture != null;
    }

    protected override void Enabled() => GameManager.OnReturnEventHandler += OnReturnEvent;

    protected override void Disabled() => GameManager.OnReturnEventHandler -= OnReturnEvent;

    protected Button? ButtonAt(string path) => Object.Find(path)?.Get<Button>();

    protected void SetText(string path, string text) => Object.Find(path)?.Get<Text>()?.Text = text;

    /// <summary>Makes a button one of the popup's answers. A frame that closes on any button does so after the action.</summary>
    protected void Bind(Button? button, Action? action, string sound = SoundAudioEnum.System_ClickSound)
    {
        var frame = Frame;
        button.AddClickMethod(() =>
        {
            action?.Invoke();
            frame.ButtonDone();
        }, system: false, sound);
    }

    private void OnReturnEvent()
    {
        if (Object.GetAbove<ModalFrame>() is { IsClosing: false }) OnReturn();
    }
}
