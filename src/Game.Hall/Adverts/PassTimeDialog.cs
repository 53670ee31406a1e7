using System.Collections;
using Davo3VScene;
using Engine;
using KVX;
using Zodizi;

namespace Review;

/// <summary>Covers the yard while the clock of the yard is moved forward.</summary>
public sealed partial class PassTimeDialog : BaseDialog
{
    private const float Stay = 2, Fade = 2;

    private CallDismissFather? gone;

    public delegate void CallDismissFather();

    public void Play() => Run(PassTime());

    protected override void OnDialogDestroy() => gone?.Invoke();

    private IEnumerator PassTime()
    {
        var title = Object.Need("txt_title");
        title.ActiveSelf = true;
        MessageCenter.SendMessage<YardMediator>(YardMediator.MsgKey.Update_TV);
        MessageCenter.SendMessage<YardMediator>(YardMediator.MsgKey.TimeElapse);
        yield return Wait.Seconds(Stay);
        title.FadeTo(0, Fade);
        yield return Wait.Seconds(Fade);
        Dismiss();
    }
}
