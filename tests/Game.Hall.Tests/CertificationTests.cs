/*
 * Takes one player through the identity form: a malformed number, a wait after several attempts,
 * then a request that is accepted. TimesAsked proves that only the last step reaches the server.
 */
using Engine;
using Review;

namespace Game.Tests.Hall;

public sealed class CertificationTests : OnlineStage
{
    private const string Ask = "yanzheng";

    [Fact]
    public void Papers_go_to_the_server_when_they_are_well_formed_and_once_a_minute_after_some_attempts()
    {
        bool isAccepted = false;
        var dialog = Open(Popups.ShowCertificationDialog());
        dialog.onVerifySuccess = () => isAccepted = true;
        Type("Name", "王小米");
        // The last place of such a number is a digit or X, so Y brings up the tip and no request.
        Type("ID", "11010519491231002Y");
        Tap(dialog, "btn_ok");
        Assert.True(dialog.Object.Need("Tip").ActiveSelf);
        Assert.Equal(0, TimesAsked(Ask));

        Type("ID", "11010519491231002X");
        // Four attempts with the stamp set to now start the wait; 61 seconds later it is over.
        Records.UserData!.certificationWaitCount = 4;
        Records.UserData.certificationWaitTimestamp = GameRule.Time.currentStamp;
        World.Advance(3);
        Tap(dialog, "btn_ok");
        World.Advance(0.5);
        Assert.Contains("操作频繁", World.ReadScreen());
        Tap(Shown<MessagePopupDialog>(), "btn_confirm");
        Pass(61);
        World.Advance(1);
        Tap(dialog, "btn_ok");
        World.Advance(1);
        Assert.True(isAccepted);
        Assert.Equal(1, TimesAsked(Ask));
        Assert.False(IsShown<CertificationDialog>());
        Assert.Contains("验证成功", World.ReadScreen());

        void Type(string field, string text) => dialog.Object.Need($"Content/{field}/InputField").Get<InputField>()!.Text = text;
    }
}
