namespace Dialog3D;

/// <summary>What the channel knows of the player.</summary>
[Serializable]
public class PersonalSetting
{
    public string? third_party_nickname;
    public string? mobile;

    /// <summary>The name and number of the identity card, as far as the channel shows them.</summary>
    public string? identify_name;
    public string? identify_code;

    public string? app_name;
    public string? app_version;
}
