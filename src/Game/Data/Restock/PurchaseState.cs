namespace PurchaseScene;

public enum PurchaseState
{
    None = 0,
    Wait = 1,
    Transport = 2,
    Finish = 3,

    /// <summary>The lorry is being unloaded. Only shown, never saved.</summary>
    Finish2Wait = 4,
}
