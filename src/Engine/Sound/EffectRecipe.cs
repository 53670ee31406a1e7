namespace Engine;

/// <summary>A sound of a few tones and noises, each with its own start, or strewn about like drops and sparks.</summary>
internal sealed class EffectRecipe
{
    private readonly Tone[] tones;

    public EffectRecipe(RecipeElement recipe, VoiceBook voices)
    {
        float loop = recipe.Number("loop");
        tones = [.. recipe.Xml.Elements().Select(element => new Tone(voices.Based(element)))];
        if (tones.Length == 0)
            throw recipe.Fault("A sound needs a tone");

        Loops = loop > 0;
        Length = Loops ? loop : tones.Max(tone => tone.End);
        Notes = Loops ? [] : [.. tones.SelectMany(tone => tone.Ringing())];
    }

    /// <summary>In seconds.</summary>
    public float Length { get; }

    public bool Loops { get; }

    /// <summary>What rings long enough to be heard as notes, and when each begins. A loop has none, as it outlasts the chord.</summary>
    public IReadOnlyList<(float Pitch, float At)> Notes { get; }

    public void Lay(Tape tape)
    {
        for (int i = 0; i < tones.Length; i++)
            tones[i].Lay(tape, (uint)(i + 1) * 7919);
    }

    private sealed class Tone
    {
        /// <summary>What is shorter is a knock, and what strays by so many half-tones has no note that could be wrong.</summary>
        private const float ShortestNote = .2f, MostStray = 1;

        private readonly Voice voice;
        private readonly float[] notes;
        private readonly float at, step, length, volume, pan, every, stray, spread;
        private readonly int repeat;

        public Tone(RecipeElement recipe)
        {
            voice = new Voice(recipe);
            notes = Notes(recipe);
            at = recipe.Number("at");
            step = recipe.Number("step", .1f);
            length = recipe.Number("length", .1f);
            volume = recipe.Number("volume", 1);
            pan = recipe.Number("pan");
            repeat = (int)recipe.Number("repeat", 1);
            every = recipe.Number("every", .1f);
            stray = recipe.Number("stray");
            spread = recipe.Number("spread");
            recipe.RejectUnknown();
        }

        public float End => at + (repeat - 1 + stray) * every + (notes.Length - 1) * step + NoteRenderer.Seconds(voice, length);

        public IEnumerable<(float Pitch, float At)> Ringing() =>
            voice.HoldsItsNote && spread < MostStray && NoteRenderer.Seconds(voice, length) >= ShortestNote
                ? Enumerable.Range(0, repeat).SelectMany(i => notes.Select((note, n) => (note, at + i * every + n * step)))
                : [];

        public void Lay(Tape tape, uint seed)
        {
            var chance = new Random((int)seed);
            float[] paper = [];
            for (int i = 0; i < repeat; i++)
            {
                for (int n = 0; n < notes.Length; n++)
                {
                    // Strewn tones differ in pitch, moment, side and loudness.
                    float pitch = notes[n] + spread * (chance.NextSingle() * 2 - 1);
                    float time = at + i * every + n * step + stray * every * chance.NextSingle();
                    float side = Math.Clamp(pan + stray * (chance.NextSingle() - .5f), -1, 1);
                    float strength = volume * (1 - .7f * stray * chance.NextSingle());
                    var note = NoteRenderer.Render(voice, Pitch.Frequency(pitch), length, new Stroke(seed + (uint)i), ref paper);
                    tape.Add(note, time, strength, side);
                }
            }
        }

        private static float[] Notes(RecipeElement recipe)
        {
            try
            {
                string[] notes = (recipe.Text("notes") ?? "A4").Split(' ', StringSplitOptions.RemoveEmptyEntries);
                return [.. notes.Select(note => (float)Pitch.Note(note))];
            }
            catch (FormatException fault)
            {
                throw recipe.Fault(fault.Message);
            }
        }
    }
}
