using Engine;

namespace QVFW;

/// <summary>Reads the tables that come with the game. A missing or damaged one is null, and is logged with its file and line.</summary>
public static class TableReader
{
    public static T? Read<T>(string path) where T : class
    {
        var content = World.Current.Content;
        if (content.Find(path, ContentKind.Text) is not { } file)
        {
            Tell(new ContentProblem(path.Replace('\\', '/') + ".json", 0, "The table is missing"));
            return null;
        }
        try
        {
            string text = File.ReadAllText(file);
            return string.IsNullOrWhiteSpace(text) ? null : Parse(content.Short(file), text, ObjectJson.Read<T>);
        }
        catch (IOException failure)
        {
            Tell(new ContentProblem(content.Short(file), 0, failure.Message));
            return null;
        }
    }

    /// <summary>Null for a text that doesn't fit.</summary>
    public static T? Parse<T>(string file, string text, Func<string, T?> parse) where T : class
    {
        try
        {
            return parse(text);
        }
        catch (JsonTextException fault)
        {
            Tell(new ContentProblem(file, fault.Line, fault.Message));
            return null;
        }
    }

    public static void Tell(ContentProblem problem)
    {
        Engine.Log.Error(problem.ToString());
        World.Current.Content.Tell(problem);
    }
}
