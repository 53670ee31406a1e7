namespace GameScene;

public static partial class Rule
{
    private const int CatVoices = 5;

    public static string GetCatComeSound(int catId) => $"Cat_Come{VoiceOf(catId)}";

    public static string GetCatHappySound(int catId) => $"Cat_Happy{VoiceOf(catId)}";

    private static int VoiceOf(int catId) => catId % CatVoices is var voice and not 0 ? Math.Max(voice, 1) : CatVoices;
}
