/*
 * Lets the guide confirm a duel's result in the player's place: the mediator's handler runs first,
 * then the page is closed.
 */
namespace StallMatchScene;

public sealed partial class StallMatch4GuideCommand
{
    [PublicAPI]
    public void FinishLevel4Guide()
    {
        (Facade.RetrieveMediator(StallMatchFinishUIFormMediator.NAME) as StallMatchFinishUIFormMediator)?.FinishOKButtonActionHandle();
        Forms.CloseUIForms(ProConst.UIForm.StallMatchFinish_FROMS);
    }

    [PublicAPI]
    public void StartQuickLevel4Guide() { }

    [PublicAPI]
    public void EndGuide() { }
}
