using System.Globalization;

namespace Gallery;

internal enum Deed { Wait, Tap, Hold, Press, Do, Shot, Stroke, Pull, Release, Back, Call }

/// <summary>What the gallery is asked for.</summary>
internal sealed class Arguments
{
    public const string Usage = """
        Gallery NAME OUT.png    opens a scene or template by its content path and saves its picture
          --seconds S           plays so long before
          --tap OBJECT          taps an object; several in order, also with all down to --series
          --hold OBJECT         presses it for two seconds
          --press OBJECT        presses it and doesn't let go
          --stroke "X Y X Y ..."         presses, moves along these points of the 1080 x 1920 screen and lets go; one point taps
          --pull "X Y X Y ..."  the same without letting go; goes on from there if the pointer is down
          --release, --back     lets the pointer go; presses the back key
          --call CLASS.METHOD   calls a static method of a sample class
          --wait S              lets the game go on for so long
          --do CLASS:METHOD     carries out an action as the step of a guide does; without a class, a step of the cafe's director
          --shot FILE.png       saves a picture on the way
          --series "N S"        saves N pictures, S seconds apart, as OUT-01.png ...
          --prepare CLASS.METHOD         calls a static method of a sample class before the scene opens
          --drag WAY            drags the picture sideways by so many design pixels, before all taps
          --sample NAME         the sample that a form or scene shows, from NAME.samples.json; the first one unless told
          --show OBJECT, --hide OBJECT
          --view "X Y Z PITCH OPENING"   places the first camera that has depth
          --furnish N           in the cafe: puts the Nth series on every place
          --level N             plays with a shop of that level
          --shop N              after --level: the shop that is open, 2 for the ice cream shop
          --guide NAME          begins a guide for new players: Welcome, BeginGame ...
          --crowd               in the cafe: the player has all guests, and staff for each job
          --floors              draws floors, what blocks them, furniture places and waypoints over the picture
          --window "W H"        the window's size
          --fine                draws models as a GPU does, also where the processor draws
          --log                 prints what the game logs
          --speed               measures how long a picture takes, and the longest ones of each --wait
          --scroll WAY          with --speed: the longest pictures while the longest list moves by so many design pixels a picture
        Gallery NAME --play     opens it in a window to be played, on a save that is thrown away; takes the same options.
                                The key F5 prints what lies under the pointer: its template with the line, classes and picture
        Gallery --list          tells what there is
        """;

    public const double AfterTap = 0.7;

    private readonly List<string> words = [];

    public string Name => words[0];

    public string File => words.ElementAtOrDefault(1) ?? "Gallery.png";

    public bool Play { get; private set; }

    public List<string> Preparations { get; } = [];

    public bool List { get; private set; }

    public double Seconds { get; private set; } = 1;

    /// <summary>What happens, in order.</summary>
    public List<(Deed Kind, string What, double After)> Deeds { get; } = [];

    public float Drag { get; private set; }

    public string Sample { get; private set; } = "";

    public List<(string Name, bool Shown)> Switches { get; } = [];

    public float[]? View { get; private set; }

    public int Furnish { get; private set; }

    /// <summary>The level of the player's shop; 0 for a new player.</summary>
    public int Level { get; private set; }

    public int Shop { get; private set; }

    public string Guide { get; private set; } = "";

    public bool Crowd { get; private set; }

    public bool Floors { get; private set; }

    public bool Fine { get; private set; }

    public bool Log { get; private set; }

    public bool Speed { get; private set; }

    public float Scroll { get; private set; }

    public (int Width, int Height) Window { get; private set; } = (720, 1280);

    public static Arguments? Read(string[] args)
    {
        var result = new Arguments();
        var rest = new Queue<string>(args);
        try
        {
            while (rest.TryDequeue(out string? word))
                result.Take(word, rest);
        }
        catch (Exception fault) when (fault is FormatException or InvalidOperationException)
        {
            return null;
        }

        return result.List || result.words.Count == (result.Play ? 1 : 2) ? result : null;
    }

    public static float[] ReadNumbers(string text) =>
        [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(n => float.Parse(n, CultureInfo.InvariantCulture))];

    private void Take(string word, Queue<string> rest)
    {
        switch (word)
        {
            case "--list":
                List = true;
                break;
            case "--play":
                Play = true;
                break;
            case "--prepare":
                Preparations.Add(rest.Dequeue());
                break;
            case "--stroke":
                Deeds.Add((Deed.Stroke, rest.Dequeue(), 0));
                break;
            case "--pull":
                Deeds.Add((Deed.Pull, rest.Dequeue(), 0));
                break;
            case "--release":
                Deeds.Add((Deed.Release, "", 0));
                break;
            case "--back":
                Deeds.Add((Deed.Back, "", AfterTap));
                break;
            case "--call":
                Deeds.Add((Deed.Call, rest.Dequeue(), 0));
                break;
            case "--series":
                AddSeries(ReadNumbers(rest.Dequeue(), 2));
                break;
            case "--crowd":
                Crowd = true;
                break;
            case "--floors":
                Floors = true;
                break;
            case "--fine":
                Fine = true;
                break;
            case "--log":
                Log = true;
                break;
            case "--speed":
                Speed = true;
                break;
            case "--scroll":
                Scroll = float.Parse(rest.Dequeue(), CultureInfo.InvariantCulture);
                break;
            case "--tap":
                Deeds.Add((Deed.Tap, rest.Dequeue(), AfterTap));
                break;
            case "--hold":
                Deeds.Add((Deed.Hold, rest.Dequeue(), AfterTap));
                break;
            case "--press":
                Deeds.Add((Deed.Press, rest.Dequeue(), 0));
                break;
            case "--do":
                Deeds.Add((Deed.Do, rest.Dequeue(), 0));
                break;
            case "--shot":
                Deeds.Add((Deed.Shot, rest.Dequeue(), 0));
                break;
            case "--wait":
                Deeds.Add((Deed.Wait, "", double.Parse(rest.Dequeue(), CultureInfo.InvariantCulture)));
                break;
            case "--level":
                Level = int.Parse(rest.Dequeue(), CultureInfo.InvariantCulture);
                break;
            case "--shop":
                Shop = int.Parse(rest.Dequeue(), CultureInfo.InvariantCulture);
                break;
            case "--drag":
                Drag = float.Parse(rest.Dequeue(), CultureInfo.InvariantCulture);
                break;
            case "--guide":
                Guide = rest.Dequeue();
                break;
            case "--sample":
                Sample = rest.Dequeue();
                break;
            case "--show":
                Switches.Add((rest.Dequeue(), true));
                break;
            case "--hide":
                Switches.Add((rest.Dequeue(), false));
                break;
            case "--seconds":
                Seconds = double.Parse(rest.Dequeue(), CultureInfo.InvariantCulture);
                break;
            case "--furnish":
                Furnish = int.Parse(rest.Dequeue(), CultureInfo.InvariantCulture);
                break;
            case "--view":
                View = ReadNumbers(rest.Dequeue(), 5);
                break;
            case "--window":
                Window = ReadNumbers(rest.Dequeue(), 2) is [var width, var height] ? ((int)width, (int)height) : default;
                break;
            case var _ when word.StartsWith("--", StringComparison.Ordinal):
                throw new FormatException();
            default:
                words.Add(word);
                break;
        }
    }

    /// <summary>A picture without a name is numbered.</summary>
    private void AddSeries(float[] countAndGap) =>
        Deeds.AddRange(Enumerable.Repeat((Deed.Shot, "", (double)countAndGap[1]), (int)countAndGap[0]));

    private static float[] ReadNumbers(string text, int count) =>
        ReadNumbers(text) is var numbers && numbers.Length == count ? numbers : throw new FormatException();
}
