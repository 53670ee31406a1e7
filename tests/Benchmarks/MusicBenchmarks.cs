using BenchmarkDotNet.Attributes;
using Engine;

namespace Benchmarks;

/// <summary>
/// Half a minute of a tune. Music is rendered while it is heard, so thirty seconds of it are to take no more than two hundredths of them.
/// </summary>
[MemoryDiagnoser]
public class MusicBenchmarks
{
    private readonly SoundLibrary library = new(ContentIndex.Locate());
    private readonly WorkerPool atOnce = new(run => run());

    [Params("Davo3V", "cooking_zodizi", "LevelScene", "ShelterScene")]
    public string Tune { get; set; } = "";

    [Benchmark]
    public float HalfAMinute()
    {
        library.Forget(Tune);
        var clip = library.Find(Tune)!;

        // Three pages of ten seconds: the one that is asked for, and two ahead.
        clip.Prepare(atOnce);
        return clip.Length;
    }
}
