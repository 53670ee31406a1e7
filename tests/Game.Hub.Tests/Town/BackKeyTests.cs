/*
 * Checks whom the back key reaches when dialogs lie above each other: it passes by a banner and
 * closes the dialog below, but a waiting dialog takes it and nothing closes.
 */
using Davo3VScene;
using Gloabal;

namespace Game.Tests.Hub;

public sealed class BackKeyTests
{
    [Fact]
    public void A_banner_leaves_the_back_key_to_the_dialog_below()
    {
        using var hub = new HubStage();
        hub.Open("SettingDialog");
        hub.Open(ProConst.UIForm.IncomeChange_Form, new OwnedIncomeRecordData { oldValue = 1, newValue = 2, type = 1 });
        Assert.Contains(ProConst.UIForm.IncomeChange_Form, hub.Dialogs);
        hub.PressBack();
        Assert.DoesNotContain("SettingDialog", hub.Dialogs);
    }

    [Fact]
    public void A_dialog_that_refuses_to_close_still_keeps_the_key_from_those_below()
    {
        using var hub = new HubStage();
        hub.Open("SettingDialog");
        hub.Open(Dialog3D.Define.UIName.Waiting);
        hub.PressBack();
        hub.PressBack();
        // Sorted, so only which dialogs are open counts, not their order.
        Assert.Equal(["SettingDialog", Dialog3D.Define.UIName.Waiting], hub.Dialogs.Order());
    }
}
