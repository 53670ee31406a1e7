using System.Xml.Linq;

namespace Engine;

/// <summary>The voices that recipes share, by name. A voice may be based on one that stands before it.</summary>
internal sealed class VoiceBook
{
    private readonly Dictionary<string, RecipeElement> voices = [];

    public VoiceBook(XElement? book)
    {
        foreach (var element in book?.Elements() ?? [])
            voices[element.Attribute("name")?.Value ?? ""] = Based(element);
    }

    /// <summary>The element, filled up from the voice it names.</summary>
    public RecipeElement Based(XElement element)
    {
        if (element.Attribute("voice")?.Value is not { } name)
            return new RecipeElement(element);

        return voices.TryGetValue(name, out var voice)
            ? new RecipeElement(element, voice)
            : throw new RecipeElement(element).Fault($"No such voice: {name}");
    }
}
