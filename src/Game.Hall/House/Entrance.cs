/*
 * Sets up the house's UI and its audio, then writes the greeting, either at once or after a dialog
 * has closed.
 */
using Engine;
using KVX;

namespace ZodiziHouseScene;

/// <summary>Greets whoever comes into the house, and tells the way they came.</summary>
public sealed class Entrance : Component
{
    public Text way { get; set; } = null!;

    protected override void Started()
    {
        QVFW.UIManager.GetInstance().InitUIManager(LoginLoading.House);
        var audio = AudioManager.Instance;
        audio.LoadAudioResourceAsync(LoginLoading.House, isClearOldResource: true, () => audio.PlayMusic(LoginLoading.House));
        // A negative sex brings the choice of a master first, and Greet waits until that dialog is
        // dismissed. Without user data the pattern doesn't match, so Greet runs at once and falls
        // back to day 1.
        if (ResourceManager.Instance.UserData is { sex: < 0 }) DialogManager.Instance.ShowSelectMasterDialog().OnDismiss(Greet);
        else Greet();
    }

    private void Greet()
    {
        var user = ResourceManager.Instance.UserData;
        string from = GameManager.Instance.OldSceneName switch
        {
            GameManager.LevelSceneName => "吧台",
            "Davo3V" => "小馆",
            _ => "花园",
        };
        way.Text = $"欢迎回到老房子！\n你从{from}进来，今天是第{user?.day_progress ?? 1}天。";
    }
}
