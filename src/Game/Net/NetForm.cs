using System.Net.Http.Headers;
using System.Text;

namespace KVX;

/// <summary>What a request posts: fields in the order in which they were added, and files.</summary>
public sealed class NetForm
{
    // With a longer value the server expects a multipart body.
    private const int LongestPlainValue = 256;

    private readonly List<KeyValuePair<string, string>> fields = [];
    private readonly List<(string Name, string FileName, byte[] Data)> files = [];

    public bool HasFiles => files.Count > 0;

    public void Add(string name, string value) => fields.Add(new(name, value));

    public void AddFile(string name, string fileName, byte[] data) => files.Add((name, fileName, data));

    /// <summary>The body of one request; null when there is nothing to post.</summary>
    public HttpContent? ToBody()
    {
        if (fields.Count == 0 && !HasFiles)
            return null;
        if (!HasFiles && fields.TrueForAll(field => field.Value.Length <= LongestPlainValue))
            return new FormUrlEncodedContent(fields);

        var parts = new MultipartFormDataContent();
        foreach (var (name, value) in fields)
            parts.Add(new StringContent(value, Encoding.UTF8), $"\"{name}\"");

        foreach (var (name, fileName, data) in files)
        {
            var file = new ByteArrayContent(data) { Headers = { ContentType = new MediaTypeHeaderValue("application/octet-stream") } };
            parts.Add(file, $"\"{name}\"", $"\"{fileName}\"");
        }

        return parts;
    }
}
