/*
 * Reads a small set of clips once from XML and checks the values that their tracks give at chosen
 * times, and the order of their events. The rows cover looping, easing, mirrored joints and a clip
 * that builds on another.
 */
using System.Numerics;

namespace Engine.Tests;

public class ClipTests
{
    private const string Moves = """
        <clips>
          <Clip name="nod" length="2" loop="yes">
            <Turn joint="L Ear" keys="0: 0; 1: 0 0 90" ease="linear" mirror="0.5"/>
            <Move joint="Head" keys="0: 0; 1: 0 4 0; 2: 0 4 0"/>
            <Event at="1.5" name="over" value="3"/>
            <Event at="0.5" name="start"/>
          </Clip>
          <Clip name="once" from="nod" length="2"><Move joint="Head" keys="0.5: 1 0 0; 1: 3 0 0" ease="step"/></Clip>
        </clips>
        """;

    private static readonly Dictionary<string, Clip> clips = ClipReader.Read("Moves", Moves);

    /// <summary>
    /// A loop runs from the last key back to the first: L Ear has 90 at 1 and 0 at 2, so 45 at 1.5.
    /// R Ear has the sign turned and lags by 0.5.
    /// </summary>
    [Theory]
    [InlineData("nod", "Head", .5, 0, 2, 0)]
    [InlineData("nod", "Head", 1.7, 0, 4, 0)]
    [InlineData("nod", "Head", 4.5, 0, 2, 0)]
    [InlineData("nod", "L Ear", .5, 0, 0, 45)]
    [InlineData("nod", "L Ear", 1.5, 0, 0, 45)]
    [InlineData("nod", "R Ear", 1, 0, 0, -45)]
    [InlineData("nod", "R Ear", 1.5, 0, 0, -90)]
    [InlineData("once", "Head", .1, 1, 0, 0)]
    [InlineData("once", "Head", .9, 1, 0, 0)]
    [InlineData("once", "Head", 9, 3, 0, 0)]
    [InlineData("once", "R Ear", 1.5, 0, 0, -90)]
    public void TracksPassThroughTheirKeys(string clip, string joint, float time, float x, float y, float z)
    {
        // Single also proves that the Head track of "once" replaces the inherited one.
        var value = clips[clip].Tracks.Single(track => track.Joint == joint).At(time, clips[clip]);
        Assert.True((value - new Vector3(x, y, z)).Length() < 1e-4f, $"{value}");
    }

    [Fact]
    public void EventsComeInOrderOfTime() =>
        Assert.Equal([new ClipEvent(.5f, "start", 0), new ClipEvent(1.5f, "over", 3)], clips["nod"].Events);
}
