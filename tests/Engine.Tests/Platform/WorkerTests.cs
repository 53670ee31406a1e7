/*
 * Tests a main thread queue, a worker pool and the opening of web pages under the test's own
 * control. Time is handed to Pump as a number, and the pool's runs wait in a queue until the test
 * calls them. The captured log shows that a thrown error is logged once.
 */
namespace Engine.Tests;

public sealed class WorkerTests
{
    [Fact]
    public void ImmediateWorkRunsBeforeDueDelayedWorkAndAFailureStopsNeither()
    {
        using var log = Log.Capture();
        var queue = new MainThreadQueue();
        var ran = new List<string>();
        // Sets the queue's time to 10 before anything is posted. The delay of 2 then falls due at
        // 12, so the pump at 11.9 leaves it and the one at 12 runs it.
        queue.Pump(10);
        queue.Post(() => ran.Add("late"), 2);
        queue.Post(() => ran.Add("at once, after the others"), -1);
        queue.Post(() => throw new InvalidOperationException("broken"));
        queue.Post(() =>
        {
            ran.Add("first");
            queue.Post(() => ran.Add("next pump"));
        });

        queue.Pump(10);
        Assert.Equal(["first", "at once, after the others"], ran);
        Assert.Single(log.Errors);
        queue.Pump(11.9);
        Assert.Equal("next pump", ran[^1]);
        queue.Pump(12);
        Assert.Equal("late", ran[^1]);
        Assert.Equal(4, ran.Count);
    }

    [Fact]
    public void NeverMoreThanEightRunsAndAFailedOneFreesItsPlace()
    {
        using var log = Log.Capture();
        var started = new Queue<Action>();
        var pool = new WorkerPool(started.Enqueue);
        int done = 0;
        pool.Run(() => throw new InvalidOperationException("broken"));
        for (int i = 0; i < 11; i++)
            pool.Run(() => done++);

        Assert.Equal(pool.MaxRuns, started.Count);

        // The pool must hand over a waiting run whenever one ends, the failed first one included,
        // or the loop dries up before all eleven are done.
        while (started.TryDequeue(out var run))
        {
            run();
            Assert.True(started.Count <= pool.MaxRuns);
        }

        Assert.Equal(11, done);
        Assert.Single(log.Errors);
    }

    [Fact]
    public void OnlyWebPagesAreOpened()
    {
        using var log = Log.Capture();
        var pages = new MemoryWebPages();
        Assert.True(pages.Open("https://example.com/a?b=1"));
        foreach (string refused in new[] { "file:///etc/passwd", "javascript:alert(1)", "/bin/sh", "" })
            Assert.False(pages.Open(refused));

        Assert.Equal(["https://example.com/a?b=1"], pages.Opened);
    }
}
