using System.Collections;
using Engine;
using QVFW;

namespace Review;

/// <summary>Shows one move on a small board, again and again. Its cells count from the lower left, five in a row.</summary>
public sealed class ComposeExample : Component
{
    private const int Universal = 1000;

    private ExampleBoard? board;

    /// <summary>What lies there at first, each as "cell:kind:level".</summary>
    public string materials { get; set; } = "";

    /// <summary>The cells through which the first of them moves.</summary>
    public string path { get; set; } = "";

    /// <summary>The cells that join it where it arrives; after a comma those of a combo.</summary>
    public string composes { get; set; } = "";

    /// <summary>The stars that each compose sends to the cat.</summary>
    public string stars { get; set; } = "";

    public ExampleCat? cat { get; set; }

    public int cycles { get; set; } = int.MaxValue;

    public bool playOnShow { get; set; }

    public bool IsPlaying => board != null;

    private SceneObject Finger => Object.Need("Finger");

    public void Play()
    {
        Object.Need("broadcastBtn").ActiveSelf = false;
        Object.Need("Still").ActiveSelf = false;
        board = new ExampleBoard(Object.Need("Board"));
        Run(Cycles(board));
    }

    public void Stop()
    {
        if (board == null) return;
        StopRoutines();
        board.Remove();
        board = null;
        cat.Alive()?.Empty();
        Finger.ActiveSelf = false;
        Object.Need("broadcastBtn").ActiveSelf = Object.Need("Still").ActiveSelf = true;
    }

    protected override void Started()
    {
        if (!playOnShow) LayOut(new ExampleBoard(Object.Need("Still")));
    }

    protected override void Enabled()
    {
        if (playOnShow) Play();
    }

    protected override void Disabled() => Stop();

    private static int[] Numbers(string text, char separator = ' ') => Array.ConvertAll(ThisFunction.SplitTrim(text, separator), Cell.Number);

    private void LayOut(ExampleBoard on)
    {
        foreach (int[] entry in ThisFunction.SplitTrim(materials, ' ').Select(entry => Numbers(entry, ':')))
        {
            on.Put(entry[0], entry[1], entry[1] == Universal ? 0 : entry[2]);
        }
    }

    private IEnumerator Cycles(ExampleBoard on)
    {
        int[] way = Numbers(path);
        for (int cycle = 0; cycle < cycles; cycle++)
        {
            LayOut(on);
            yield return Wait.Seconds(1);
            yield return Point(way[0], way[^1]);
            yield return Wait.Seconds(on.MoveCell(way));
            yield return Compose(on, way[^1]);
            on.CellToZero();
            cat?.Empty();
        }
        Stop();
    }

    /// <summary>The finger does what the player would: it taps the material, then where it shall go.</summary>
    private IEnumerator Point(int from, int to)
    {
        var finger = Finger;
        finger.LocalPosition = ExampleBoard.PlaceOf(from);
        finger.ActiveSelf = true;
        foreach (int cell in (int[])[from, to])
        {
            finger.MoveLocalTo(ExampleBoard.PlaceOf(cell), 0.6f).Ease(Ease.InOutSine);
            finger.ScaleTo(0.8f, 0.15f).From(1).After(0.7f).Loop(2, LoopMode.PingPong);
            yield return Wait.Seconds(1.5f);
        }
        finger.ActiveSelf = false;
    }

    private IEnumerator Compose(ExampleBoard on, int at)
    {
        string[] steps = ThisFunction.SplitComma(composes);
        foreach (var (step, cells) in steps.Index())
        {
            float seconds = on.ComCell(at, Numbers(cells), isCombo: step > 0);
            cat?.Gain(Numbers(stars)[step], on.PositionOf(at));
            yield return Wait.Seconds(seconds);
        }
        yield return Wait.Seconds(steps.Length > 1 ? 1.5f : 0.5f);
    }
}
