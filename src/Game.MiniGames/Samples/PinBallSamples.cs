using Engine;
using PinBallScene;
using QVFW;

namespace Gallery;

/// <summary>The pinball duel over a running hub. Call these a moment after <see cref="ArcadeSamples.Play"/> has opened it.</summary>
public static class PinBallSamples
{
    /// <summary>Begins a match on that map.</summary>
    public static void Map(int index)
    {
        Main.Instance.ExitGame();
        GameMgr.Instance.nMapIndex = index;
        GameMgr.Instance.StartGame();
    }

    /// <summary>Puts the display for trying maps in place of the form.</summary>
    public static void Standalone()
    {
        UIManager.GetInstance().CloseUI(ProConst.UIForm.PinBallForm, isDestroy: true);
        World.Current.Templates.Make("PinBallScene/Prefabs/StandaloneHud", World.Current.Find("QVFWCanvas"));
    }
}
