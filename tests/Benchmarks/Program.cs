using BenchmarkDotNet.Configs;
using BenchmarkDotNet.Jobs;
using BenchmarkDotNet.Running;
using BenchmarkDotNet.Toolchains.InProcess.Emit;
using Benchmarks;

// The whole game is built anew for the measurement. On a busy machine that takes longer than the two minutes it gets otherwise.
var config = ManualConfig.Create(DefaultConfig.Instance).WithBuildTimeout(TimeSpan.FromMinutes(10));

const string Work = "--work";
if (args.Contains(Work))
{
    var here = new InProcessEmitToolchain(TimeSpan.FromMinutes(10), logOutput: true);
    config.AddJob(Job.ShortRun.WithToolchain(here).WithClock(new WorkClock()));
}

BenchmarkSwitcher.FromAssembly(typeof(Program).Assembly).Run([.. args.Where(arg => arg != Work)], config);
