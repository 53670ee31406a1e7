/*
 * Checks the game's own sounds and the reader of sound recipes. Most tests locate the real
 * content, look clips up through a SoundLibrary or read the recipe files as XML, and test rules
 * that the content has to keep: loudness, clean ends, lengths and names that exist. They can
 * therefore fail by a change of content alone. The last test needs no content and feeds broken
 * recipes to SoundRecipes.
 */
using System.Collections.Concurrent;
using System.Text.Json;

namespace Engine.Tests;

public sealed class SoundContentTests
{
    [Fact]
    public void EverySoundOfTheGameIsHeardWithoutAClick()
    {
        var content = ContentIndex.Locate();
        var library = new SoundLibrary(content);
        // Clips that share a take would give the same samples, so one of them is enough. ToArray
        // runs the lookups here, before the problems they may have noted are read.
        var clips = library.Paths.Select(library.Find).OfType<SoundClip>().DistinctBy(clip => clip.Take).ToArray();
        Assert.NotEmpty(clips);
        Assert.DoesNotContain(content.Problems, problem => problem.File.Contains(".sound.", StringComparison.Ordinal));

        // Filled from several threads at once. Collecting the faults instead of asserting in the
        // loop names all bad clips in one run.
        var faults = new ConcurrentQueue<string>();

        // Music takes long to render, and is made of the same voices.
        Parallel.ForEach(clips.Where(clip => clip.Length < 10), clip =>
        {
            // This pool works on the calling thread, so the samples are there when Prepare
            // returns.
            clip.Prepare(new WorkerPool(run => run()));
            short[] samples = clip.Samples!;
            // Widened to int first because Math.Abs throws for the lowest short.
            float peak = samples.Max(sample => Math.Abs((int)sample)) / SoundClip.FullScale;
            if (peak is < .05f or > .9f)
                faults.Enqueue($"{clip.Name} peaks at {peak}");
            // The last sample and samples[1] are both of the right channel. An end that isn't
            // silent is fine if it runs into the start, as in a loop: .30 to .28 passes, .30 to 0
            // is a click.
            if (Math.Abs(samples[^1]) > .02f * SoundClip.FullScale && Math.Abs(samples[^1] - samples[1]) > .05f * SoundClip.FullScale)
                faults.Enqueue($"{clip.Name} ends with a click");
        });
        Assert.Empty(faults);
    }

    /// <summary>What goes on as long as a finger is down or a pan is hot would be the same second again and again. Ticks may be.</summary>
    [Fact]
    public void WhatGoesOnRepeatsOnlyAfterFiveSeconds()
    {
        // Both bounds are themselves allowed: loops of .5 and of 5 seconds pass, one of .6 is
        // reported. A sound without the attribute gives null, which matches neither bound.
        const float tick = .5f, shortest = 5;
        var content = ContentIndex.Locate();
        var loops = content.All(ContentKind.Sound)
            .SelectMany(path => content.ReadXml(content.Find(path, ContentKind.Sound)!)!.Elements("Sound"))
            .Where(sound => (float?)sound.Attribute("loop") is > tick and < shortest)
            .Select(sound => sound.Attribute("name")!.Value);
        Assert.Empty(loops);
    }

    [Fact]
    public void NoTuneBeginsAgainWithinAMinuteAndAHalf()
    {
        var library = new SoundLibrary(ContentIndex.Locate());
        var tunes = library.List("Audio/Music/System").Select(name => library.Find(name)!).ToArray();
        // Assert.All passes on an empty list, so a folder that was moved would otherwise go
        // unnoticed.
        Assert.NotEmpty(tunes);
        Assert.All(tunes, tune => Assert.True(tune.Length >= 90, $"{tune} lasts {tune.Length} seconds"));
    }

    [Fact]
    public void EverySoundThatASceneNamesExists()
    {
        var content = ContentIndex.Locate();
        var library = new SoundLibrary(content);
        string[] tables =
            content.All(ContentKind.Text).Where(path => path.EndsWith("/AudioConfigInfo", StringComparison.OrdinalIgnoreCase)).ToArray();
        Assert.NotEmpty(tables);

        foreach (string path in tables)
        {
            using var table = JsonDocument.Parse(content.ReadText(path)!);
            // Evaluated only when it is asked for, below, while the table is still open.
            var missing = table.RootElement.GetProperty("ConfigInfo").EnumerateArray()
                .Select(row => row.GetProperty("Value").GetString()!).Where(name => library.Find(name) == null);
            Assert.True(!missing.Any(), $"{path} names {string.Join(", ", missing)}");
        }
    }

    [Fact]
    public void AFaultyRecipeIsToldWithItsLine()
    {
        var recipes = new SoundRecipes();
        foreach (var (recipe, line) in new[]
        {
            ("<Sound><Tone/>\n<Tone volum='1'/></Sound>", 2),
            ("<Sound>\n<Tone notes='H4'/></Sound>", 2),
            ("<Sound><Tone voice='Nobody'/></Sound>", 1),
            ("<Sound>\n<Tone wave='string'/></Sound>", 2),
            ("<Sound>\n<Tone wave='pipe' partials='1@1 .5@3'/></Sound>", 2),
            ("<Sound>\n<Tone knock='.5 .1'/></Sound>", 2),
            ("<Sound>\n<Tone body='1@1 1@2 1@3 1@4 1@5 1@6 1@7 1@8 1@9'/></Sound>", 2),
            ("<Music chords='Cmaj5'/>", 1),
            ("<Music>\n\n<Part>C4 D4 E4 F4 G4 A4 B4</Part></Music>", 3),
            ("<Music chords='C'>\n<Part rounds='x x'>x x x x x x x x</Part></Music>", 2),
            ("<Music chords='C'><Part rounds='x----------'>x x x x x x x x</Part><Part rounds='x------------'/></Music>", 1),
        })
        {
            // Without SetLineInfo the parser drops the line numbers, and the exception would have
            // none to tell.
            var xml = System.Xml.Linq.XElement.Parse(recipe, System.Xml.Linq.LoadOptions.SetLineInfo);
            Assert.Equal(line, Assert.Throws<RecipeException>(() => recipes.Read("broken", xml)).Line);
        }
    }
}
