using System.Net.Http.Headers;
using System.Text;
using System.Web;

namespace LocalServer;

/// <summary>The fields of a form, in either way that it can be sent.</summary>
internal static class Form
{
    public static Dictionary<string, string> Read(HttpContent? content)
    {
        if (content == null) return [];
        using var bytes = new MemoryStream();
        content.CopyTo(bytes, null, default);
        string text = Encoding.UTF8.GetString(bytes.GetBuffer(), 0, (int)bytes.Length);
        var kind = content.Headers.ContentType;
        return kind?.MediaType == "multipart/form-data" ? ReadParts(text, kind) : ReadPairs(text);
    }

    private static Dictionary<string, string> ReadPairs(string text)
    {
        var pairs = HttpUtility.ParseQueryString(text);
        return pairs.AllKeys.OfType<string>().ToDictionary(name => name, name => pairs[name]!);
    }

    private static Dictionary<string, string> ReadParts(string text, MediaTypeHeaderValue kind)
    {
        var fields = new Dictionary<string, string>();
        string boundary = kind.Parameters.First(parameter => parameter.Name == "boundary").Value!.Trim('"');
        foreach (string part in text.Split("--" + boundary))
        {
            int head = part.IndexOf("\r\n\r\n", StringComparison.Ordinal);
            if (head < 0) continue;
            string name = part[..head].Split("name=\"")[1].Split('"')[0];
            fields[name] = part[(head + 4)..^2];
        }
        return fields;
    }
}
