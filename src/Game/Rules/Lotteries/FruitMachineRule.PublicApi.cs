namespace KVX.Rule;

public static partial class FruitMachineRule
{
    /// <inheritdoc cref="NetSyncCount"/>
    [PublicAPI]
    public static void NetAddCount(int count) => NetSyncCount(count);
}
