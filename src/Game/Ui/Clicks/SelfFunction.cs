using Engine;
using QVFW;

/// <summary>What screens and lists use to listen to taps.</summary>
public static partial class SelfFunction
{
    /// <summary>Makes an action the only one of a button, as the rows of a list are filled again and again.</summary>
    public static void AddClickListener(Button? button, Action action, string sound = "")
    {
        if (button == null)
            return;

        button.Clicked.Clear();
        button.AddClickMethod(action, system: false, sound.Length == 0 ? SoundAudio3DEnum.Dialog_Open : sound);
    }
}
