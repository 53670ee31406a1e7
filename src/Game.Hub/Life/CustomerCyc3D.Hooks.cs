using Davo3VScene;
using Engine;

/// <summary>Calls that other features may make at any time, and to which the cafe doesn't react.</summary>
public sealed partial class CustomerCyc3D
{
    /// <summary>The object that this component sits on.</summary>
    [PublicAPI]
    public SceneObject? GetStore() => MainView.sceneViewHolder.store;

    /// <summary>The number of chairs follows from <see cref="Layout"/>, so there is nothing to set.</summary>
    [PublicAPI]
    public void SetStoreInfo() { }

    /// <summary>Guests keep their own state; see <see cref="GetActionData"/>.</summary>
    [PublicAPI]
    public void SetActionData(List<CustomerStateionData> data) { }

    /// <summary>Sofas look the same with and without guests.</summary>
    [PublicAPI]
    public void SetSofaOnOrOff() { }

    /// <summary>Called when the player has used leaflets. They don't change how many guests come.</summary>
    public void UseFlyers() { }

    /// <summary>Unlike <see cref="HideCustomerAndCat"/> it leaves everybody where they are.</summary>
    [PublicAPI]
    public void HideCustomerAndCat2() { }
}

/// <param name="id">The guest's number.</param>
public sealed record CustomerStateionData(int id);
