/// <summary>The names of the hall's music.</summary>
public static class MusicAudioEnum
{
    public const string GameSceneMusic = "GameScene";
    public const string ZodiziHouseSceneMusic = "ZodiziHouseScene";
    public const string StorySceneMusic = "StoryScene";
    public const string YardSceneMusic = "YardScene";
}
