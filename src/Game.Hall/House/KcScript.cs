using Engine;
using KVX;

namespace ZodiziHouseScene;

/// <summary>
/// Plays the opening story. When it ends or is skipped, the new game begins. The story hides the house, so the back key skips it too.
/// </summary>
public sealed class KcScript : BaseMonoBehaviour
{
    private bool isOver;

    private static ResourceManager Records => ResourceManager.Instance;

    public Timeline kcAnimator { get; set; } = null!;

    public Button btnSkip { get; set; } = null!;

    protected override void OnViewStart()
    {
        btnSkip.AddClickMethod(Close);
        kcAnimator.Ended += Close;
    }

    protected override bool OnSystemAction(int action, object? obj)
    {
        if (action != (int)Broadcast.Action.Input_Escape)
            return false;

        Close();
        return true;
    }

    private void Close()
    {
        if (isOver)
            return;

        isOver = true;
        MainViewMediator.Send(MainViewMediator.MSG_KEY_KC_END);
        Records.UserData!.showKcAnimator = false;
        Records.SaveUserData();
        AudioManager.Instance.UnPauseMusic();
        Object.Destroy();
    }
}
