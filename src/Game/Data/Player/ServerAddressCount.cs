using KVX.Define;

namespace Gloabal;

[Serializable]
public class ServerAddressCount : BaseProperty
{
    public string param = "";
    public int count;
}
