/// <summary>Asks before power is spent on a level's help. The actions of both buttons have to close the popup.</summary>
public sealed class ReducePowerConfirmDialog : GameSceneBaseDialog
{
    private const string Cancel = "Bottom/btn_right";

    public void InitDialog(Action? okAction, Action? closeAction)
    {
        Bind(ButtonAt("Bottom/btn_left"), okAction, SoundAudioEnum.Dialog_OkSound);
        Bind(ButtonAt(Cancel), closeAction, SoundAudioEnum.Dialog_CancelSound);
    }

    /// <summary>Says that the help costs nothing this time.</summary>
    public void OfferForFree()
    {
        SetText("Panel/Price", "免费");
        SetText("Panel/Question", "这次不花体力，看看提示吗？");
    }

    public override void OnReturn() => ButtonAt(Cancel)?.Click();
}
