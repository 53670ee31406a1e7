using BenchmarkDotNet.Configs;
using BenchmarkDotNet.Running;

// The whole game is built anew for the measurement. On a busy machine that takes longer than the two minutes it gets otherwise.
var config = ManualConfig.Create(DefaultConfig.Instance).WithBuildTimeout(TimeSpan.FromMinutes(10));
BenchmarkSwitcher.FromAssembly(typeof(Program).Assembly).Run(args, config);
