using Engine;

namespace Game.Tests.Hub;

/// <summary>What a player does in a list of offers.</summary>
internal static class OfferSteps
{
    /// <summary>Taps the button of the first offer with this title.</summary>
    public static void Take(this HubStage hub, string title) => hub.TapAt(hub.World.FindAll<Text>()
        .First(text => text.Object.Active && text.Text == title && text.Object.Parent!.Find("take") != null).Object.Parent!.Need("take"));

    /// <summary>Confirms the payment that is being offered, and closes its rewards.</summary>
    public static void PayAndClose(this HubStage hub)
    {
        ChannelIF.RequestManager.Get();
        hub.TapSeen("btn_pay", 3);
        hub.CloseRewards();
    }

    public static void CloseRewards(this HubStage hub)
    {
        hub.World.Advance(2);
        for (int i = 0; i < 8 && hub.Dialogs.Any(name => name.StartsWith("GetReward") || name.StartsWith("New")); i++)
        {
            hub.PressBack();
            hub.World.Advance(1);
        }
    }
}
