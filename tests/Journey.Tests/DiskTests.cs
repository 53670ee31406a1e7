using Engine;

namespace Game.Tests;

/// <summary>
/// Another program holds a file, or the disk is full. Each outing is repeated while a call fails for good that it can't do without, and
/// while some others do that are drawn. `--disk` asks the same of every call.
/// </summary>
public sealed class DiskTests
{
    private const int Drawn = 1;

    private static readonly Lazy<MemoryPlayerFiles> save = new(Outing.MakeSave);

    public static TheoryData<string> Outings => [.. Outing.All.Select(outing => outing.Name)];

    [Theory]
    [MemberData(nameof(Outings))]
    public void A_call_to_the_disk_that_fails_costs_nothing_and_locks_nobody_out(string name)
    {
        var outing = Outing.All.Single(outing => outing.Name == name);
        using var trial = new DiskTrial(outing, save.Value);
        Assert.True(trial.FaultOfMoments == null, trial.FaultOfMoments);

        var all = trial.ListFaults().ToArray();
        var needed = outing.Needs.CountBy(call => call).SelectMany(need => all
            .Where(fault => fault.Kind == DiskFault.InUse && $"{trial.Calls[fault.Number]}".StartsWith(need.Key, StringComparison.Ordinal))
            .Take(need.Value));
        var drawn = new Random(name.Length).GetItems(all, Drawn);
        foreach (var (number, kind) in needed.Concat(drawn))
        {
            string? fault = trial.Fail(number, kind);
            Assert.True(fault == null, $"{trial.Calls[number]}, call {number}, {kind}: {fault}");
        }
    }
}
