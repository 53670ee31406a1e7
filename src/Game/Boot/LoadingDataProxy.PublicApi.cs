/*
 * Destroys the scene object held by the loading data, if there is one.
 */
namespace LoadingScene;

public sealed partial class LoadingDataProxy
{
    [PublicAPI]
    public void DeleteLoadingData() => Loading_Data?.spriteGameObject?.DestroyNow();
}
