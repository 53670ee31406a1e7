namespace PurchaseScene;

/// <summary>What the lorry of a route is doing.</summary>
public enum PurchaseState
{
    None = 0,

    /// <summary>It stands ready, and a ticket can send it off.</summary>
    Wait = 1,

    Transport = 2,

    /// <summary>It is back, and its goods wait to be unloaded.</summary>
    Finish = 3,

    /// <summary>The lorry is being unloaded. Only shown, never saved.</summary>
    Finish2Wait = 4,
}
