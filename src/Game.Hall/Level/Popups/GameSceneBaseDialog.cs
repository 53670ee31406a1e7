using Engine;
using GameScene;

/// <summary>
/// The base of all popups inside a level. It sits on the popup's root object and receives the back key while the popup is shown. Whoever
/// opens a popup adds its name to the stack of <see cref="GameCanvasController"/>, and whoever closes it removes the name.
/// </summary>
public abstract class GameSceneBaseDialog : Component, INeedsRect
{
    /// <summary>The frame around the popup. It has the popup's name.</summary>
    public ModalFrame Frame => Object.GetAbove<ModalFrame>()!;

    /// <summary>Called when the back key was pressed.</summary>
    public virtual void OnReturn() { }

    /// <summary>Removes only this component; its object stays.</summary>
    public virtual void Close() => Destroy();

    /// <summary>Closes a popup and gives the back key back to the level.</summary>
    internal static void ClosePopup(string name)
    {
        DialogManager.Instance.CloseDialog(name);
        GameCanvasController.Instance.RemoveDialog(name);
    }

    /// <summary>Shows a picture from the level's folders, or nothing when there is none with this name.</summary>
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

    /// <summary>Sets what one of the popup's buttons does. When the frame closes on any button, it does so after the action.</summary>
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
        if (Object.GetAbove<ModalFrame>() is { IsClosing: false })
            OnReturn();
    }
}
