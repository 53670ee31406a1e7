using System.Xml;
using System.Xml.Linq;

namespace Engine;

/// <summary>A fault in a content file, with the place where it is.</summary>
internal sealed class ContentException(string file, int line, string message, Exception? inner = null)
    : Exception($"{file}:{line}: {message}", inner)
{
    public ContentProblem Problem { get; } = new(file, line, message);

    public static ContentException At(string file, XObject place, string message) => new(file, ((IXmlLineInfo)place).LineNumber, message);
}
