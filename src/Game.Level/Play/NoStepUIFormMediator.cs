using Gloabal;
using static LevelScene.ProConst.NotifyType;

namespace LevelScene;

/// <summary>Offers more moves when a level has run out of them, for an advert or for diamonds.</summary>
public sealed class NoStepUIFormMediator(NoStepUIForm form) : LevelMediator<NoStepUIForm>(NAME, form)
{
    public new const string NAME = nameof(NoStepUIFormMediator);

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [ProConst.Notify.COMMAND_NoStep] = note => Form.ShowView((NoStepData)note.Body!),
        [Gloabal.ProConst.Notify.Notify_UpdateMoney] = _ => Form.ShowDiamonds(ProxyCollection.bagProxy.GetMoney(MoneyType.Diamond)),
    };

    public override void OnRegister()
    {
        Form.BuyButtonADAction = () => Answer(COMMAND_BuyStepAD);
        Form.BuyButtonDiamondAction = () => Answer(COMMAND_BuyStepDiamond);
        Form.CloseButtonAction = () => Answer(COMMAND_BuyStepSkip);
    }

    public override void OnRemove()
    {
        Form.BuyButtonADAction = Form.BuyButtonDiamondAction = Form.CloseButtonAction = null;
    }

    private void Answer(string type) => SendCommand(ProConst.Notify.COMMAND_NoStep, null, type);
}
