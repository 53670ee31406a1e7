/*
 * Turns the body of a posted request into fields and files that are looked up by name. Read copies
 * the whole body into memory and splits it by content type: multipart bodies go part by part, all
 * others as UTF-8 name=value pairs. A missing body gives an empty form.
 */
using System.Net.Http.Headers;
using System.Text;
using System.Web;

namespace LocalServer;

/// <summary>A form that was posted, in either way that it can be sent.</summary>
internal sealed class Form
{
    private const string FileMark = "filename=\"";

    private readonly Dictionary<string, string> fields = [];
    private readonly Dictionary<string, byte[]> files = [];

    private Form()
    {
    }

    public string? this[string name] => fields.GetValueOrDefault(name);

    public byte[] File(string name) => files.GetValueOrDefault(name, []);

    public static Form Read(HttpContent? content)
    {
        var form = new Form();
        if (content == null)
            return form;

        using var body = new MemoryStream();
        content.CopyTo(body, null, default);
        // The buffer can be longer than what was written, so it is cut to the body's length.
        var bytes = body.GetBuffer().AsSpan(0, (int)body.Length);
        var kind = content.Headers.ContentType;
        if (kind?.MediaType == "multipart/form-data")
            form.ReadParts(bytes, kind);
        else
            form.ReadPairs(Encoding.UTF8.GetString(bytes));

        return form;
    }

    private void ReadPairs(string text)
    {
        var pairs = HttpUtility.ParseQueryString(text);
        // Text without "=" has a null name and is skipped; values of a repeated name come joined
        // by commas.
        foreach (string name in pairs.AllKeys.OfType<string>())
            fields[name] = pairs[name]!;
    }

    private void ReadParts(ReadOnlySpan<byte> body, MediaTypeHeaderValue kind)
    {
        string boundary = kind.Parameters.First(parameter => parameter.Name == "boundary").Value!.Trim('"');
        byte[] border = Encoding.ASCII.GetBytes("--" + boundary);
        for (int start = body.IndexOf(border); start >= 0;)
        {
            // Only what lies between two borders is a part, so the text before the first and after
            // the last is dropped.
            body = body[(start + border.Length)..];
            start = body.IndexOf(border);
            if (start >= 0)
                ReadPart(body[..start]);
        }
    }

    private void ReadPart(ReadOnlySpan<byte> part)
    {
        int headEnd = part.IndexOf("\r\n\r\n"u8);
        if (headEnd < 0)
            return;

        string head = Encoding.UTF8.GetString(part[..headEnd]);
        // Skips the four bytes of the blank line and drops the line break before the next border.
        var value = part[(headEnd + 4)..^2];
        // The leading space keeps "filename=" from matching.
        string name = head.Split(" name=\"")[1].Split('"')[0];
        if (head.Contains(FileMark, StringComparison.Ordinal))
            files[name] = value.ToArray();
        else
            fields[name] = Encoding.UTF8.GetString(value);
    }
}
