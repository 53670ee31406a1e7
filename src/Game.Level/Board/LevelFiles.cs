using Engine;

namespace MatchBoard;

/// <summary>Reads the boards from the content.</summary>
public static class LevelFiles
{
    /// <summary>Null, with the reason, when the file is missing or can't be played.</summary>
    public static LevelPlan? Read(ContentIndex content, int level, out string fault)
    {
        try
        {
            fault = "";
            string text = content.ReadText($"MatchLevel/{level}") ?? throw new FormatException("there is no such file");
            return new LevelPlan(ObjectJson.Read<MatchLevelData>(text) ?? throw new FormatException("the file is empty"));
        }
        catch (Exception failure) when (failure is FormatException or JsonTextException or IOException)
        {
            fault = failure.Message;
            return null;
        }
    }
}
