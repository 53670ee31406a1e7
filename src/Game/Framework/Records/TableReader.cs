using Engine;

namespace QVFW;

/// <summary>Reads the tables that come with the game. One that is missing or damaged is logged, and the game goes on without it.</summary>
public static class TableReader
{
    public static T? Read<T>(string path) where T : class
    {
        var content = World.Current.Content;
        if (content.Find(path, ContentKind.Text) is not { } file)
        {
            Report(new ContentProblem(path.Replace('\\', '/') + ".json", 0, "The table is missing"));
            return null;
        }

        try
        {
            string text = File.ReadAllText(file);
            if (!string.IsNullOrWhiteSpace(text))
                return Parse(content.Short(file), text, ObjectJson.Read<T>);

            // A disk that lost its power leaves such files.
            Report(new ContentProblem(content.Short(file), 0, "The table is empty"));
            return null;
        }
        catch (IOException failure)
        {
            Report(new ContentProblem(content.Short(file), 0, failure.Message));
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
            Report(new ContentProblem(file, fault.Line, fault.Message));
            return null;
        }
    }

    /// <summary>Logs a fault in the content and shows it to the developer.</summary>
    public static void Report(ContentProblem problem)
    {
        Engine.Log.Error(problem.ToString());
        World.Current.Content.Tell(problem);
    }
}
