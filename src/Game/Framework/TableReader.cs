using Engine;

namespace QVFW;

/// <summary>Reads the tables that come with the game. One that is missing or damaged is told, and the game goes on without it.</summary>
internal static class TableReader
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
            return string.IsNullOrWhiteSpace(text) ? null : ObjectJson.Read<T>(text);
        }
        catch (JsonTextException fault)
        {
            Tell(new ContentProblem(content.Short(file), fault.Line, fault.Message));
        }
        catch (IOException failure)
        {
            Tell(new ContentProblem(content.Short(file), 0, failure.Message));
        }
        return null;

        void Tell(ContentProblem problem)
        {
            Engine.Log.Error(problem.ToString());
            content.Tell(problem);
        }
    }
}
