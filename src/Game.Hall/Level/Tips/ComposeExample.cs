using System.Collections;
using Engine;
using QVFW;

namespace Review;

/// <summary>Plays one move on a small board, again and again. Cells are numbered from the lower left, five in a row.</summary>
public sealed class ComposeExample : Component
{
    private const float StarsArrive = 0.2f;

    private ExampleBoard? board;

    /// <summary>The materials at the beginning, each as "cell:kind:level".</summary>
    public string materials { get; set; } = "";

    /// <summary>The cells through which the first material moves.</summary>
    public string path { get; set; } = "";

    /// <summary>The cells whose materials are composed with the moved one; after a comma, those of a combo.</summary>
    public string composes { get; set; } = "";

    /// <summary>The stars that each composition sends to the cat.</summary>
    public string stars { get; set; } = "0 0";

    public int cycles { get; set; } = 99999;

    public bool playOnShow { get; set; }

    public SceneObject cellPrefab { get; set; } = null!;

    [NotASetting]
    public bool IsPlaying { get; private set; }

    [NotASetting]
    internal ExampleCat? Cat { get; set; }

    private SceneObject Finger => Object.Need("Finger");

    /// <summary>The sign that a tap plays the example.</summary>
    private SceneObject PlayMark => Object.Need("broadcastBtn");

    public void Play()
    {
        IsPlaying = true;
        PlayMark.ActiveSelf = false;
        Run(Cycles(board ??= CreatGrid()));
    }

    public void Stop()
    {
        if (!IsPlaying)
            return;

        IsPlaying = false;
        StopRoutines();
        StopView();
        if (Object.Active)
            Run(Begin());
    }

    protected override void Enabled() => Run(Begin());

    protected override void Disabled() => Stop();

    private static int[] Numbers(string text, char separator = ' ') =>
        Array.ConvertAll(ThisFunction.SplitTrim(text, separator), Cell.Number);

    private void StopView()
    {
        Finger.ActiveSelf = false;
        PlayMark.ActiveSelf = true;
        DelCat();
        board?.Remove();
        board = null;
    }

    private void DelCat() => Cat?.Show(0);

    /// <summary>Fills the cat's bar when the stars have reached it.</summary>
    private void CatGetStarsNumber(int energy) => After(StarsArrive, () => Cat?.Show(energy));

    private ExampleBoard CreatGrid() => new(Object.Need("Board"), cellPrefab, Cat);

    private void LayOut(ExampleBoard on)
    {
        foreach (int[] entry in ThisFunction.SplitTrim(materials, ' ').Select(entry => Numbers(entry, ':')))
            on.Put(entry[0], entry[1], entry[2]);
    }

    // The board can only be laid when all objects above it are shown.
    private IEnumerator Begin()
    {
        yield return null;
        if (playOnShow)
            Play();
        else if (board == null)
            LayOut(board = CreatGrid());
    }

    private IEnumerator Cycles(ExampleBoard on)
    {
        int[] way = Numbers(path);
        for (int cycle = 0; cycle < cycles; cycle++)
        {
            on.CellToZero();
            LayOut(on);
            yield return Wait.Seconds(1);
            yield return Point(way[0], way[^1]);
            yield return Wait.Seconds(on.MoveCell(way));
            on.Arrive(way);
            yield return Compose(on, way[^1]);
            DelCat();
        }

        Stop();
    }

    /// <summary>Shows a finger that taps the material, and then its target.</summary>
    private IEnumerator Point(int from, int to)
    {
        var finger = Finger;
        finger.LocalPosition = ExampleBoard.PlaceOf(from) with { Z = finger.LocalPosition.Z };
        finger.ActiveSelf = true;
        foreach (int cell in (int[])[from, to])
        {
            var place = ExampleBoard.PlaceOf(cell);
            finger.SlideLocalTo(new(place.X, place.Y), 0.6f).Ease(Ease.InOutSine);
            yield return Wait.Seconds(0.6f);
            finger.Get<Timeline>()!.Replay();
            yield return Wait.Seconds(0.9f);
            finger.Get<Timeline>()!.Stop();
        }

        finger.ActiveSelf = false;
    }

    private IEnumerator Compose(ExampleBoard on, int at)
    {
        string[] steps = ThisFunction.SplitComma(composes);
        int energy = 0;
        foreach (var (step, cells) in steps.Index())
        {
            int gained = Numbers(stars)[step];
            float seconds = on.ComCell(at, Numbers(cells), isCombo: step > 0, gained);
            energy += gained;
            if (gained > 0)
                CatGetStarsNumber(energy);

            yield return Wait.Seconds(seconds);
        }

        yield return Wait.Seconds(steps.Length > 1 ? 1.5f : 0.5f);
    }
}
