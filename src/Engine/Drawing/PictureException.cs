/*
 * Pairs an exception message with a ContentProblem; At takes the line from the XML node, 0 when
 * that holds no line information.
 */
using System.Xml;
using System.Xml.Linq;

namespace Engine;

/// <summary>A fault in a picture of the content.</summary>
internal sealed class PictureException(string file, int line, string message, Exception? inner = null) : Exception(message, inner)
{
    public ContentProblem Problem { get; } = new(file, line, message);

    public static PictureException At(string file, XObject place, string message) => new(file, ((IXmlLineInfo)place).LineNumber, message);
}
