using Engine;

namespace Game.Tests;

/// <summary>
/// Lets every call to the disk fail that the outings make, one at a time and for good, and prints what is wrong then: [OUTING...]. With the
/// number of a call it is only that one, and the log's errors stand before what is wrong.
/// </summary>
internal static class DiskPlay
{
    public static void Run(string[] names)
    {
        int? only = int.TryParse(names.LastOrDefault(), out int number) ? number : null;
        if (only != null)
        {
            names = names[..^1];
            Log.AddSink((level, message) =>
            {
                if (level == LogLevel.Error)
                    Console.WriteLine(message);
            });
        }

        var save = Outing.MakeSave();
        foreach (var outing in Outing.All.Where(outing => names.Length == 0 || names.Contains(outing.Name)))
        {
            using var trial = new DiskTrial(outing, save);
            int tries = 0;
            var faults = new Dictionary<string, List<string>>();
            if (only == null)
                Note(trial.FaultOfMoments, "each call for a moment");
            foreach (var (call, kind) in trial.ListFaults().Where(fault => only == null || fault.Number == only))
                Note(trial.Fail(call, kind), $"{trial.Calls[call]} (call {call}, {kind})");

            int bad = faults.Values.Sum(calls => calls.Count);
            Console.WriteLine($"{outing.Name}: {trial.Calls.Length} calls, {tries} tries, {bad} with faults");
            foreach (var (fault, calls) in faults.Where(fault => fault.Value.Count > 1))
                Console.WriteLine($"{fault}\n  {string.Join("\n  ", calls)}");

            void Note(string? fault, string what)
            {
                tries++;
                if (fault == null)
                    return;

                string kind = fault.Split('\n')[0];
                if (faults.TryAdd(kind, []))
                    Console.WriteLine($"### {outing.Name}, {what}\n{fault}\n");

                faults[kind].Add(what);
            }
        }
    }
}
