/*
 * Asks the ledger for its faults at four shop levels and fails with all of them, one to a line, if
 * there are any.
 */
using Economy.Sources;

namespace Game.Tests.Content;

public class LedgerTests
{
    /// <summary>`tools/Economy sources` prints the whole ledger.</summary>
    [Theory]
    [InlineData(10)]
    [InlineData(20)]
    [InlineData(30)]
    [InlineData(50)]
    public void NothingSkipsTheGameAndAllCanBePaid(int shopLevel)
    {
        var faults = new Ledger(shopLevel).Faults().ToList();
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }
}
