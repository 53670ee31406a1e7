/*
 * Checks that ReadAhead keeps its unfinished work over a change of scene, by comparing the steps
 * needed with and without a start before the change.
 */
using Engine;
using Modules;

namespace Desktop.Tests;

public sealed class ReadAheadTests
{
    [Fact]
    public void WhatWasStillWaitingIsReadInTheNextScene() => Assert.Equal(CountSteps(switchAfter: 0), CountSteps(switchAfter: 3));

    private static int CountSteps(int switchAfter)
    {
        GameModule.LoadAll();
        using var world = new World(ContentIndex.Locate(), new ManualClock());
        world.Scenes.LoadNow("CafeCorner");
        var ahead = new ReadAhead(world);
        int steps = 0;
        for (; steps < switchAfter; steps++)
            ahead.Step();

        world.Scenes.LoadNow("LoadingScene");
        while (ahead.Step())
            steps++;

        // The reading has to end before the world is disposed on return.
        ahead.Reading.Wait();
        return steps;
    }
}
