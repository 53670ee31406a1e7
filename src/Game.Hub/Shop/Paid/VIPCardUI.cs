namespace Dialog3D;

/// <summary>The cards with their daily rewards, and on a second tab the play card with the hourly power.</summary>
public sealed class VIPCardUI : OfferDialog<VIPCardUIMediator>;
