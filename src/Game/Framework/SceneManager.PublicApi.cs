namespace QVFW;

public sealed partial class SceneManager
{
    /// <inheritdoc cref="LoadScene(string, Action?, bool, float)"/>
    [PublicAPI]
    public static bool LoadScene(string strLevelName, bool showLoading) => LoadScene(strLevelName, null, showLoading);
}
