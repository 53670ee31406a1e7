using System.Globalization;

namespace LocalServer;

/// <summary>
/// The answers of one feature of the game. Each subclass is found by itself: a new feature is a new file here, and its tables a new
/// file in the content's Server folder.
/// </summary>
internal abstract class Feature(Back back)
{
    public const int Day = 86400;

    private readonly AnswerBook answers = new();

    protected Back Back => back;

    /// <summary>Makes a feature, which reads its tables and records, and returns its answers.</summary>
    public static AnswerBook Make(Type feature, Back back) => ((Feature)Activator.CreateInstance(feature, back)!).answers;

    public static string Text(long number) => number.ToString(CultureInfo.InvariantCulture);

    /// <summary>Proves that an answer is the server's own, and an answer to what was asked.</summary>
    protected static string Prove(string[] words, string asked) => Common.Md5Sum($"{words[0]}+{asked}+{words[1]}");

    /// <summary>
    /// Answers a path with a record, or with a text that is sent as it is. Null is an empty record. Lists have to be lists, not queries.
    /// Paths are written exactly as the game asks for them, some with two slashes in a row.
    /// </summary>
    protected void On(string path, Func<Ask, object?> answer) => answers.Signed.Add(path, answer);

    /// <summary>Answers an unsigned form with a plain text. Null refuses it.</summary>
    protected void OnForm(string path, Func<Form, string?> answer) => answers.Forms.Add(path, answer);

    /// <summary>Gives out files below "uploads/". Null leaves the path to others.</summary>
    protected void OnUpload(Func<string, byte[]?> find) => OnFile(path =>
        path.StartsWith(AnswerBook.UploadFolder, StringComparison.Ordinal) ? find(path[AnswerBook.UploadFolder.Length..]) : null);

    /// <summary>The same for a path from the host's root on, such as "img/1.jpg".</summary>
    protected void OnFile(Func<string, byte[]?> find) => answers.Files.Add(find);

    /// <summary>Answers with what belongs into the member "STE", as most requests want it.</summary>
    protected void OnState(string path, Func<Ask, object?> answer) =>
        On(path, ask => new { STE = answer(ask) is var state && state is IEnumerable<object> rows ? rows.ToList() : state });

    /// <summary>For reports, whose answer isn't read.</summary>
    protected void Accept(params ReadOnlySpan<string> paths)
    {
        foreach (string path in paths)
        {
            On(path, _ => new { STE = "OK" });
        }
    }
}

/// <summary>What features answer, by path.</summary>
internal sealed class AnswerBook
{
    public const string UploadFolder = "uploads/";

    public Dictionary<string, Func<Ask, object?>> Signed { get; } = [];

    public Dictionary<string, Func<Form, string?>> Forms { get; } = [];

    public List<Func<string, byte[]?>> Files { get; } = [];

    public void Add(AnswerBook others)
    {
        foreach (var (path, answer) in others.Signed)
            Signed.Add(path, answer);
        foreach (var (path, answer) in others.Forms)
            Forms.Add(path, answer);

        Files.AddRange(others.Files);
    }
}
