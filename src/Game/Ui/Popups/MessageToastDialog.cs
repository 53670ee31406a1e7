using System.Collections;
using Engine;
using Zodizi;

namespace Review;

/// <summary>A message that fades away by itself.</summary>
public sealed class MessageToastDialog : BaseDialog
{
    /// <summary>The seconds until it fades.</summary>
    public float waitTime { get; set; } = 1;

    /// <summary>The seconds that it takes to fade.</summary>
    public float delayTime { get; set; } = 1;

    public void InitData(string text)
    {
        var words = Object.Need<Text>("bg/text");
        words.Text = text;
        words.MakeRoomOn(Object.Need("bg").Rect!);
    }

    protected override void OnDialogStart() => Run(Steps());

    private IEnumerator Steps()
    {
        yield return Wait.Seconds(waitTime);
        Object.FadeTo(0, delayTime).Ease(Ease.Linear);
        yield return Wait.Seconds(delayTime);
        Dismiss();
    }
}
