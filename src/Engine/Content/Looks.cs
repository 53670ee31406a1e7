/*
 * Finds looks by name. The first Find reads the templates in the looks folder into a dictionary,
 * and later calls answer from it without reading again.
 */
using System.Xml.Linq;

namespace Engine;

/// <summary>Defined looks: attributes and decoration that content files use by name, so that all dialogs match.</summary>
public sealed class Looks(World world)
{
    private const string Folder = "Looks";

    private Dictionary<string, (XElement Element, string File)>? looks;

    internal (XElement Element, string File)? Find(string name)
    {
        // Looks added to the content after this first read are not seen by this instance.
        looks ??= Read();
        return looks.TryGetValue(name, out var found) ? found : null;
    }

    private Dictionary<string, (XElement, string)> Read()
    {
        var result = new Dictionary<string, (XElement, string)>();
        foreach (string path in world.Content.List(Folder, ContentKind.Template))
        {
            string file = world.Content.Find(path, ContentKind.Template)!;
            string shortName = world.Content.Short(file);
            // A later look replaces an earlier one of the same name, and a file without readable
            // XML adds nothing.
            foreach (var look in world.Content.ReadXml(file)?.Elements() ?? [])
                result[(string?)look.Attribute("name") ?? ""] = (look, shortName);
        }

        return result;
    }
}
