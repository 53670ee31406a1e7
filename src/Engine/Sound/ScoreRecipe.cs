namespace Engine;

/// <summary>
/// A piece of music: chords, and instruments that play on them. The piece goes through its chords in rounds, and a part may leave some
/// rounds out. It only starts over when all parts have come to the start of their own rounds.
/// </summary>
internal sealed class ScoreRecipe
{
    /// <summary>An hour or two. Parts whose rounds hardly ever meet again are a mistake.</summary>
    private const int MostRounds = 100;

    /// <summary>In how many bars players slow down before a round ends.</summary>
    private const int SlowBars = 2;

    private readonly int meter;
    private readonly float beat;
    private readonly float swing;
    private readonly float slowing;
    private readonly Harmony harmony;
    private readonly int bars;
    private readonly double roundLength;
    private readonly int rounds;
    private readonly Player[] players;

    public ScoreRecipe(RecipeElement recipe, VoiceBook voices)
    {
        meter = (int)recipe.Number("meter", 4);
        beat = 60 / recipe.Number("tempo", 100);
        swing = recipe.Number("swing");
        slowing = recipe.Number("slowing");
        int steps = (int)recipe.Number("steps", 2);
        harmony = ReadHarmony(recipe);
        bars = harmony.Bars;
        roundLength = bars * meter * (double)beat + slowing;

        string line = "";
        players =
        [
            .. recipe.Xml.Elements().Select(element =>
            {
                line = string.IsNullOrWhiteSpace(element.Value) ? line : element.Value;
                return new Player(voices.Based(element), line, harmony, meter, steps);
            })
        ];

        rounds = players.Aggregate(1, (all, player) => CommonMultiple(all, player.Rounds.Length));
        if (rounds > MostRounds)
            throw recipe.Fault($"The parts meet again only after {rounds} rounds");
    }

    /// <summary>Seconds until the piece starts over.</summary>
    public double Length => rounds * roundLength;

    /// <summary>What the piece sounds like after so many seconds. Its last bar goes on while the players slow down.</summary>
    public Sounding At(double seconds) =>
        harmony.Sounding(Math.Min(seconds % roundLength / (meter * (double)beat), bars - .01));

    /// <summary>Lays all that sounds while the tape runs. Before the start of the piece its end is heard.</summary>
    public void Lay(Tape tape)
    {
        int first = (int)Math.Floor(tape.Start / roundLength) - 1;
        float[] paper = [];
        foreach (var player in players)
        {
            for (int round = first; round * roundLength < tape.End; round++)
            {
                if (player.Rounds[(round + rounds) % player.Rounds.Length])
                    Lay(player, round, ref paper, tape);
            }
        }
    }

    private static int CommonMultiple(int a, int b)
    {
        int common = a;
        while (common % b != 0)
            common += a;

        return common;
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

    private void Lay(Player player, int round, ref float[] paper, Tape tape)
    {
        // Each round draws the same small differences again, on whichever tape it is laid.
        var chance = new Random(17 + (round + rounds) % rounds);
        bool isLeftOut = false;
        double before = -1.0;
        foreach (var (pitch, at, length, strength) in player.Notes)
        {
            float late = .008f * chance.NextSingle();
            var stroke = Stroke.ByHand(strength * Swell(at), chance);

            // The notes of a chord are played or left out together.
            if (at != before)
                isLeftOut = chance.NextSingle() < player.Loose;

            before = at;
            if (isLeftOut && strength < 1)
                continue;

            float start = Seconds(at);
            float held = (Seconds(at + length) - start) * player.Held;
            double heard = round * roundLength + start + late;
            if (heard >= tape.End || heard + NoteRenderer.Seconds(player.Voice, held) + .01 < tape.Start)
                continue;

            var note = NoteRenderer.Render(player.Voice, Pitch.Frequency(pitch), held, stroke, ref paper);
            tape.Add(note, heard, player.Volume * stroke.Strength, player.PanOf(pitch));
        }
    }

    /// <summary>Players feel phrases of four bars: each grows until its third bar, and lets go.</summary>
    private static float Swell(double bar) => 1 - .08f * MathF.Cos(MathF.Tau / 4 * (float)bar);

    /// <summary>Where a place in the piece lies in time. Swing makes the first half of each beat longer than the second.</summary>
    private float Seconds(double bar)
    {
        double beats = bar * meter;
        double whole = Math.Floor(beats + 1e-6);
        double part = Math.Max(0, beats - whole);
        double middle = .5 + swing / 2;
        double swung = part < .5 ? part * 2 * middle : middle + (part - .5) * 2 * (1 - middle);
        return (float)((whole + swung) * beat + Slowed(bar));
    }

    /// <summary>By how many seconds the end of a round comes later, as its last bars get slower and slower.</summary>
    private double Slowed(double bar)
    {
        double share = Math.Clamp((bar - bars + SlowBars) / SlowBars, 0, 1);
        return slowing * share * share;
    }

    private sealed class Player
    {
        private readonly float pan;
        private readonly float width;

        public Player(RecipeElement part, string line, Harmony harmony, int meter, int steps)
        {
            Voice = new Voice(part);
            Volume = part.Number("volume", 1);
            pan = part.Number("pan");
            width = part.Number("width");
            Held = part.Number("held", 1);
            Loose = part.Number("loose");
            Rounds = ReadRounds(part);
            Notes = [.. new ScorePart(part, line, harmony, meter, steps).Notes()];
            part.RejectUnknown();
        }

        public Voice Voice { get; }

        public float Volume { get; }

        public float Held { get; }

        /// <summary>Which share of its soft notes it leaves out, other ones in each round.</summary>
        public float Loose { get; }

        /// <summary>In which rounds it plays. They start over as often as there is room.</summary>
        public bool[] Rounds { get; }

        public (int Pitch, double At, double Length, float Volume)[] Notes { get; }

        /// <summary>Who sits before a wide instrument has its low notes on the left and its high ones on the right.</summary>
        public float PanOf(int pitch) => Math.Clamp(pan + width * (pitch - 67) / 24f, -1, 1);

        private static bool[] ReadRounds(RecipeElement part)
        {
            string rounds = part.Text("rounds") ?? "x";
            if (rounds.Length == 0 || rounds.Any(round => round is not ('x' or '-')))
                throw part.Fault($"rounds cannot be \"{rounds}\"");

            return [.. rounds.Select(round => round == 'x')];
        }
    }
}
