using System.Xml.Linq;

namespace Engine;

/// <summary>Makes clips from recipes, the texts in which sounds and music are written.</summary>
public sealed class SoundRecipes(XElement? voices = null)
{
    private readonly VoiceBook voices = new(voices);

    /// <param name="recipe">A Sound or a Music element, read with its line numbers.</param>
    /// <exception cref="RecipeException">The recipe has a fault.</exception>
    public SoundClip Read(string name, XElement recipe)
    {
        var element = new RecipeElement(recipe);
        var volume = element.Number("volume", 1);
        var wet = element.Number("reverb");
        var room = element.Number("room", 1.2f);
        IRecipe content = recipe.Name == "Music" ? new ScoreRecipe(element, voices) : new EffectRecipe(element, voices);
        element.RejectUnknown();

        var tail = wet > 0 && !content.Loops ? room : 0;
        var frames = (int)((content.Length + tail) * SoundClip.Rate);
        return new SoundClip(name, frames, () =>
        {
            var tape = new Tape(frames, content.Loops);
            content.Lay(tape);
            Reverb.Apply(tape, wet, room);
            tape.Level(volume);
            return tape.Samples;
        });
    }
}
