/*
 * Looks for dialogs that keep showing an outdated amount of money. The tour opens a form only to
 * learn the name and data of the popup in front; that popup is then closed, the money set, and the
 * popup shown anew by command, so that it starts with the first amount. After the money has
 * changed, its active texts are searched for the old amount. Faults are gathered over the whole
 * tour and reported together.
 */
using Dialog3D;
using Engine;
using Gloabal;
using QVFW;

namespace Game.Tests.Content;

public sealed class StaleMoneyTests
{
    private const long Before = 1_234_567, After = 7_654_321;

    private static UIManager Forms => UIManager.GetInstance();

    /// <summary>Each dialog may have another one above it, in which the player earns, buys or spends.</summary>
    [Fact]
    public void No_dialog_goes_on_showing_money_that_the_player_had_before()
    {
        using var log = Engine.Log.Capture();
        using var stage = new FormStage(GameContent.Index);
        var faults = new List<string>();
        foreach (var (form, sample) in FormTour.Begin(stage.World))
        {
            FormTour.Open(stage.World, form, sample);
            stage.World.Advance(0.1);
            if (Forms.FrontPopup is not UIContext { uiDefineName: { } name, initData: var data })
                continue;

            Forms.CloseUI(name);
            PlayerProgress.SetAllMoney(Before);
            Facade.GetInstance().SendInstanceCommand<ShowDialogCommand>(name, data);
            stage.World.Advance(1.5);
            PlayerProgress.SetAllMoney(After);
            // The shop is not opened here; only the message of its closing is sent, after the
            // money has changed.
            KVX.Broadcast.Send(DialogBroadcast.DialogClosed, Define.UIName.RMBShop);
            stage.World.Advance(1.5);
            // A dialog that is no longer open gives null, which counts as no faults.
            faults.AddRange(Forms.GetForm(name)?.Object.GetAllBelow<Text>().Where(text => text.Object.Active && IsOld(text.Text))
                .Select(text => $"{sample}: {text.Object.FullPath} \"{text.Text}\"") ?? []);
        }

        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// <summary>
    /// Matches 1234567 in plain digits as well as the form in which MoneyCostOutput writes it.
    /// </summary>
    private static bool IsOld(string text) =>
        text.Contains($"{Before}", StringComparison.Ordinal) || text.Contains(MoneyCostOutput.ToText(Before), StringComparison.Ordinal);
}
