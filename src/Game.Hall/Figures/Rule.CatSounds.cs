namespace GameScene;

public static partial class Rule
{
    private const int CatVoices = 5;

    public static string GetCatComeSound(int catId) => $"Cat_Come{VoiceOf(catId)}";

    public static string GetCatHappySound(int catId) => $"Cat_Happy{VoiceOf(catId)}";

    // The cats take turns with the voices, which count from 1.
    private static int VoiceOf(int catId)
    {
        int voice = catId % CatVoices;
        return voice == 0 ? CatVoices : Math.Max(voice, 1);
    }
}
