/*
 * Shows and flips the two audio switches, whose state lives in AudioManager and not here. The
 * InitDialog with actions is called by whoever opens the popup and binds the close and restart
 * buttons; the one without parameters runs from Started, binds the switches and draws them. Each
 * click changes the state first and then redraws both pictures from it.
 */
using Engine;

/// <summary>The settings of a paused level: music and sounds, and buttons to go on or restart.</summary>
public sealed class SettingDialogController : GameSceneBaseDialog
{
    private static AudioManager Audio => AudioManager.Instance;

    public Button? musicButton { get; set; }

    public Button? soundButton { get; set; }

    public Button? closeButton { get; set; }

    public Button? replayButton { get; set; }

    public string musicImage { get; set; } = "";

    public string noMusicImage { get; set; } = "";

    public string soundImage { get; set; } = "";

    public string noSoundImage { get; set; } = "";

    public void InitDialog(Action? closeAction, Action? replayAction)
    {
        Bind(closeButton, closeAction);
        Bind(replayButton, replayAction);
        // Bind accepts a null action, so without a restart the button is only hidden.
        replayButton?.Object.ActiveSelf = replayAction != null;
    }

    public void OnClickMusicButton()
    {
        Audio.MusicOn ^= true;
        ShowSwitches();
    }

    public void OnClickSoundButton()
    {
        Audio.SoundOn ^= true;
        ShowSwitches();
    }

    /// <summary>
    /// Clicking the button, instead of closing directly, makes the back key run closeAction too.
    /// </summary>
    public override void OnReturn() => closeButton?.Click();

    /// <summary>Sets up the switches for music and sounds.</summary>
    public void InitDialog()
    {
        musicButton.AddClickMethod(OnClickMusicButton);
        soundButton.AddClickMethod(OnClickSoundButton);
        ShowSwitches();
    }

    protected override void Started() => InitDialog();

    private void ShowSwitches()
    {
        musicButton?.Get<Image>()!.Source = Audio.MusicOn ? musicImage : noMusicImage;
        soundButton?.Get<Image>()!.Source = Audio.SoundOn ? soundImage : noSoundImage;
    }
}
