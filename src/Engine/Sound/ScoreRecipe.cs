namespace Engine;

/// <summary>A piece of music: chords, and instruments that play on them.</summary>
internal sealed class ScoreRecipe : IRecipe
{
    private readonly int meter;
    private readonly float beat;
    private readonly float swing;
    private readonly Player[] players;

    public ScoreRecipe(RecipeElement recipe, VoiceBook voices)
    {
        meter = (int)recipe.Number("meter", 4);
        beat = 60 / recipe.Number("tempo", 100);
        swing = recipe.Number("swing");
        var steps = (int)recipe.Number("steps", 2);
        var harmony = ReadHarmony(recipe);
        Length = harmony.Bars * meter * beat;
        players = [.. recipe.Xml.Elements().Select(element => new Player(voices.Based(element), harmony, meter, steps))];
    }

    public float Length { get; }

    public bool Loops => true;

    public void Lay(Tape tape)
    {
        foreach (var player in players)
            Lay(player, tape);
    }

    private static Harmony ReadHarmony(RecipeElement recipe)
    {
        try
        {
            return new Harmony(recipe.Text("chords") ?? "C");
        }
        catch (FormatException fault)
        {
            throw recipe.Fault(fault.Message);
        }
    }

    private void Lay(Player player, Tape tape)
    {
        var played = new Dictionary<(int, float), float[]>();
        var chance = new Random(17);
        foreach (var (pitch, at, length, strength) in player.Notes)
        {
            var start = Seconds(at);
            var held = (float)Math.Round((Seconds(at + length) - start) * player.Held, 2);
            if (!played.TryGetValue((pitch, held), out var note))
                played[(pitch, held)] = note = NoteRenderer.Render(player.Voice, Pitch.Frequency(pitch), held, (uint)pitch);

            // Small differences in time and volume sound less mechanical.
            var late = .008f * chance.NextSingle();
            tape.Add(note, start + late, player.Volume * strength * (.88f + .24f * chance.NextSingle()), player.Pan);
        }
    }

    /// <summary>Where a place in the piece lies in time. Swing makes the first half of each beat longer than the second.</summary>
    private float Seconds(double bar)
    {
        var beats = bar * meter;
        var whole = Math.Floor(beats + 1e-6);
        var part = Math.Max(0, beats - whole);
        var middle = .5 + swing / 2;
        var swung = part < .5 ? part * 2 * middle : middle + (part - .5) * 2 * (1 - middle);
        return (float)((whole + swung) * beat);
    }

    private sealed class Player
    {
        public Player(RecipeElement part, Harmony harmony, int meter, int steps)
        {
            Voice = new Voice(part);
            Volume = part.Number("volume", 1);
            Pan = part.Number("pan");
            Held = part.Number("held", 1);
            Notes = [.. new ScorePart(part, harmony, meter, steps).Notes()];
            part.RejectUnknown();
        }

        public Voice Voice { get; }

        public float Volume { get; }

        public float Pan { get; }

        public float Held { get; }

        public (int Pitch, double At, double Length, float Volume)[] Notes { get; }
    }
}
