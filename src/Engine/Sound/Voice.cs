namespace Engine;

internal enum Wave
{
    Sine,
    Triangle,
    Saw,
    Square,
    Noise,

    /// <summary>A plucked string.</summary>
    String,

    /// <summary>A bar, a bell or a piano's string, under a mallet or hammer.</summary>
    Struck,

    /// <summary>A flute or a reed. Its partials are all multiples of the note, from the first on.</summary>
    Pipe,
}

/// <summary>How an instrument, a throat or a frying pan sounds, whatever note it is given.</summary>
internal sealed class Voice
{
    public Voice(RecipeElement recipe)
    {
        if (!Enum.TryParse<Wave>(recipe.Text("wave") ?? "sine", ignoreCase: true, out var wave))
            throw recipe.Fault("Unknown wave");

        Wave = wave;
        Partials = [.. (recipe.Curve("partials") ?? Contour.Parse("1@1")).Points];
        Attack = recipe.Number("attack", .004f);
        Ring = recipe.Number("ring");
        Release = recipe.Number("release", .03f);
        Damp = recipe.Number("damp");
        Breath = recipe.Number("breath");
        Bend = recipe.Curve("bend");
        Shape = recipe.Curve("shape");
        Low = recipe.Curve("low");
        High = recipe.Curve("high");
        Band = recipe.Curve("band");
        Resonance = recipe.Number("q", .7f);
        Vibrato = recipe.Numbers("vibrato", 2);
        Tremolo = recipe.Numbers("tremolo", 2);
        Fm = recipe.Numbers("fm", 3);
        Place = recipe.Number("place", .2f);
        Hardness = recipe.Number("hard", 3000);
        Stiffness = recipe.Number("stiff");
        Twin = recipe.Number("twin");
        Knock = recipe.Numbers("knock", 3);
        Body = new Soundboard(recipe.Curve("body"));
        Formants = [.. recipe.Children("Formant").Select(formant => new Formant(formant))];

        if (DiesByItself && Ring <= 0)
            throw recipe.Fault("A string or a struck thing needs a ring");
        if (Wave == Wave.Pipe && Partials.Index().Any(partial => partial.Item.Ratio != partial.Index + 1))
            throw recipe.Fault("The partials of a pipe are 1, 2, 3 and so on");
        if (Knock[0] > 0 && (Knock[1] <= 0 || Knock[2] <= 0))
            throw recipe.Fault("A knock needs its volume, seconds and frequency");
        if (Body.Resonances > Soundboard.MostResonances)
            throw recipe.Fault($"A body has at most {Soundboard.MostResonances} resonances");
    }

    public Wave Wave { get; }

    /// <summary>Volume and frequency (in times the note's) of each sine.</summary>
    public (float Volume, float Ratio)[] Partials { get; }

    public float Attack { get; }

    /// <summary>Seconds until a held note has died away; 0 for one that lasts.</summary>
    public float Ring { get; }

    public float Release { get; }

    /// <summary>How much sooner the upper partials die away.</summary>
    public float Damp { get; }

    /// <summary>How much noise is in the tone.</summary>
    public float Breath { get; }

    /// <summary>Half-tones away from the note.</summary>
    public Contour? Bend { get; }

    public Contour? Shape { get; }

    public Contour? Low { get; }

    public Contour? High { get; }

    public Contour? Band { get; }

    public float Resonance { get; }

    /// <summary>How often a second the pitch swings, and by how many half-tones.</summary>
    public float[] Vibrato { get; }

    /// <summary>How often a second the volume swings, and how deep, from 0 to 1.</summary>
    public float[] Tremolo { get; }

    /// <summary>Frequency modulation: ratio, strength, and seconds until the strength has died away.</summary>
    public float[] Fm { get; }

    /// <summary>Where along its length a string is plucked or struck. Near its end, at 0, it sounds thin and bright.</summary>
    public float Place { get; }

    /// <summary>The frequency above which finger or mallet are too soft to wake anything.</summary>
    public float Hardness { get; }

    /// <summary>How far the partials of a struck string lie above the multiples of its note. A bar has 0, and its own partials.</summary>
    public float Stiffness { get; }

    /// <summary>By how many hundredths of a half-tone a note's second string is out of tune. 0 is a single one.</summary>
    public float Twin { get; }

    /// <summary>The noise of hammer or finger: volume, seconds, frequency.</summary>
    public float[] Knock { get; }

    public Soundboard Body { get; }

    public Formant[] Formants { get; }

    /// <summary>Whether it stays on the note that it is given. Noise has none, and a voice that bends leaves it at once.</summary>
    public bool HoldsItsNote => Wave != Wave.Noise && Bend == null;

    /// <summary>Strings and struck things die away by themselves, each partial in its own time.</summary>
    public bool DiesByItself => Wave is Wave.String or Wave.Struck;

    /// <summary>High notes die away sooner.</summary>
    public float RingAt(float frequency) => Ring * MathF.Pow(Math.Min(1, 130 / frequency), .45f);

    /// <summary>A strong finger or hammer is a harder one.</summary>
    public float HardnessAt(float strength) => Hardness * MathF.Pow(strength, 1.4f);
}

/// <summary>A resonance of the throat; several side by side make a vowel.</summary>
internal sealed class Formant
{
    public Formant(RecipeElement recipe)
    {
        At = recipe.Curve("at") ?? throw recipe.Fault("at is missing");
        Resonance = recipe.Number("q", 6);
        Volume = recipe.Number("volume", 1);
        recipe.RejectUnknown();
    }

    public Contour At { get; }

    public float Resonance { get; }

    public float Volume { get; }
}
