/*
 * Reads a comma-separated word list once, then answers each request with its text, listed words
 * starred out.
 */
namespace LocalServer.Answers;

/// <summary>Covers bad words in names and messages.</summary>
internal sealed class Words : Feature
{
    private readonly string[] bad;

    public Words(Back back) : base(back)
    {
        // Blank entries must go, as Replace throws on an empty word.
        bad = back.ReadText("Dialog/Config/dirtyword").Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        On("zodizi/Gamedata/SensitiveWords.html", ask => new { STE = 0, MSG = Cover(ask.Text("text")) });
    }

    /// <summary>
    /// Keeps the length: with "bad" listed, "Bad egg" becomes "*** egg".
    /// </summary>
    private string Cover(string text) =>
        bad.Aggregate(text, (covered, word) => covered.Replace(word, new string('*', word.Length), StringComparison.OrdinalIgnoreCase));
}
