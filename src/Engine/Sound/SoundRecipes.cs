using System.Xml.Linq;

namespace Engine;

/// <summary>Makes clips from recipes, the texts in which sounds and music are written.</summary>
public sealed class SoundRecipes(XElement? voices = null)
{
    /// <summary>Music is rendered in pages of so many seconds, so that its first note needn't wait for the last.</summary>
    private const int PageSeconds = 10;

    private readonly VoiceBook voices = new(voices);

    /// <param name="recipe">A Sound or a Music element, read with its line numbers.</param>
    /// <exception cref="RecipeException">The recipe has a fault.</exception>
    public SoundClip Read(string name, XElement recipe)
    {
        var element = new RecipeElement(recipe);
        float volume = element.Number("volume", 1);
        float wet = element.Number("reverb");
        float room = element.Number("room", 1.2f);
        var clip = recipe.Name == "Music"
            ? Tune(name, new ScoreRecipe(element, voices), volume, wet, room)
            : Effect(name, new EffectRecipe(element, voices), volume, wet, room, element.Number("leads"));
        element.RejectUnknown();
        return clip;
    }

    private static SoundClip Effect(string name, EffectRecipe effect, float volume, float wet, float room, float leads)
    {
        float tail = effect.Loops ? 0 : Reverb.Tail(wet, room);
        int frames = (int)((effect.Length + tail) * SoundClip.Rate);
        return new SoundClip(name, frames, Render)
        {
            Leads = leads,
            Notes = effect.Notes,
            IsNoise = !effect.Loops && effect.Notes.Count == 0,
        };

        float[] Render()
        {
            var tape = new Tape(frames, effect.Loops);
            effect.Lay(tape);
            Reverb.Apply(tape, wet, room);
            tape.Amplify(volume * Loudness.Scale(tape.Samples, effect.Loops));
            return tape.Samples;
        }
    }

    private static SoundClip Tune(string name, ScoreRecipe score, float volume, float wet, float room)
    {
        const int pageFrames = PageSeconds * SoundClip.Rate;
        int frames = (int)(score.Length * SoundClip.Rate);

        // Each page begins with what still rings in the room, so that no seam is heard.
        int before = wet > 0 ? (int)(room * SoundClip.Rate) : 0;
        var gate = new Lock();
        float? scale = null;
        return new SoundClip(name, frames, pageFrames, page =>
        {
            int first = page * pageFrames;
            var tape = new Tape(before + Math.Min(pageFrames, frames - first), loops: false, first - before);
            score.Lay(tape);
            Reverb.Apply(tape, wet, room);

            // The page that is heard first sets the loudness of all.
            lock (gate)
                scale ??= volume * Loudness.ScaleOfTune(tape.Samples);

            tape.Amplify(scale.Value);
            return tape.Samples[(before * 2)..];
        })
        {
            Harmony = score.At,
        };
    }
}
