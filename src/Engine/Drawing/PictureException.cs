using System.Xml;
using System.Xml.Linq;

namespace Engine;

/// <summary>A fault in a picture of the content, told with its place.</summary>
public sealed class PictureException(string file, int line, string message, Exception? inner = null)
    : Exception($"{file}:{line}: {message}", inner)
{
    internal static PictureException At(string file, XObject place, string message) =>
        new(file, ((IXmlLineInfo)place).LineNumber, message);
}
