using Davo3VScene;
using static CustomerState;

public sealed partial class BarCustomer3D
{
    /// <inheritdoc cref="CustomerCyc3D.CustTimeData"/>
    public IReadOnlyDictionary<CustomerState, float> CustomerStateionTimeData => Cafe.CustTimeData;

    /// <summary>Walks to a place and stays there. The confectioner, who is brought in this way, waves.</summary>
    [PublicAPI]
    public void SetWalkToPosition(Spot spot)
    {
        m_state = WalkTo;
        MoveCustomer(spot);
    }
}
