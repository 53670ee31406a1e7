/*
 * Finds the table classes by reflection and creates one of each, in a fresh process per launch so
 * that nothing is warm. The world is made with the benchmark object, before ReadAll and outside
 * its time.
 */
using BenchmarkDotNet.Attributes;
using BenchmarkDotNet.Engines;
using Engine;
using QVFW;

namespace Benchmarks;

/// <summary>All design tables, as a program that just started reads them: in less than 300 ms together.</summary>
[SimpleJob(RunStrategy.ColdStart, launchCount: 5, warmupCount: 0, iterationCount: 1)]
public class TableBenchmarks
{
    private readonly World world = new(ContentIndex.Locate());

    [Benchmark]
    public int ReadAll()
    {
        Type[] kinds = [typeof(TableProxy<>), typeof(RowTableProxy<>), typeof(RecordTableProxy<>), typeof(SceneTableProxy<>)];
        var tables = typeof(BaseProxy).Assembly.GetTypes()
            .Where(type => type.BaseType is { IsGenericType: true } parent && kinds.Contains(parent.GetGenericTypeDefinition()));
        // Classes without a public parameterless constructor get their own name and null. Counting
        // runs the lazy query and so creates the tables.
        return tables.Count(type => Activator.CreateInstance(type, type.GetConstructor([]) == null ? [type.Name, null] : []) != null);
    }
}
