namespace Review;

public sealed partial class MatchDialog
{
    [PublicAPI]
    public void SetInfinatePowerTimerText(string text) => power.SetInfinatePowerTimerText(text);

    [PublicAPI]
    public void ShowInfinatePowerView(bool show) => power.ShowInfinatePowerView(show);

    /// <summary>Does nothing: a match costs power, and no tickets.</summary>
    [PublicAPI]
    public void ShowTicketNumber() { }

    /// <summary>Does nothing: the house has checked the conditions already.</summary>
    [PublicAPI]
    public void CheckCondition() { }
}
