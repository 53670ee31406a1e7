using KVX.Define;

namespace Gloabal;

/// <summary>How often one address was asked; the id is the address.</summary>
[Serializable]
public class ServerAddressCount : BaseProperty
{
    /// <summary>What was sent with the first request.</summary>
    public string param = "";

    public int count;
}
