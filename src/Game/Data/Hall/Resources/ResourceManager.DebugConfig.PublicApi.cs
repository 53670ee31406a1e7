using Engine;

namespace KVX;

// Switches for those who test the game: a file of the player's folder, or else one of the game.
public partial class ResourceManager
{
    [PublicAPI]
    public void LoadConfigFile()
    {
        string own = FileUtil.GetFullPath(FileConstant.DebugConfig.FILE_NAME);
        string? text = FileUtil.IsExists(own)
            ? FileUtil.ReadText(own)
            : World.Current.Content.ReadText(FileConstant.DebugConfig.GAME_FILE_NAME);
        if (!string.IsNullOrEmpty(text))
            ParseIniData(text);
    }

    /// <summary>A switch that the text doesn't name stays as it is.</summary>
    [PublicAPI]
    public void ParseIniData(string ini)
    {
        if (ReadIni(ini, FileConstant.INI.SECTION_Common, FileConstant.INI.KEY_Clear_Failure_Counter) is { } value)
            DebugConfigData.clear_failure_counter = int.TryParse(value, out int number) && number == 1;
    }

    [PublicAPI]
    private static string? ReadIni(string ini, string section, string key)
    {
        string current = "";
        foreach (string line in ini.Split('\n', StringSplitOptions.TrimEntries))
        {
            if (line is ['[', .. var name, ']'])
                current = name.Trim();
            else if (current == section && line.Split('=', 2, StringSplitOptions.TrimEntries) is [var found, var value] && found == key)
                return value;
        }

        return null;
    }
}
