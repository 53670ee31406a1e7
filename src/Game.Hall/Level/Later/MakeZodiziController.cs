using System.Numerics;
using KVX;

namespace GameScene;

/// <summary>The coffee machine beside the board. It takes no materials: whoever asks it for them gets none.</summary>
public sealed class MakeZodiziController : SingletonMonoScene<MakeZodiziController>
{
    /// <summary>False while the next visitor is on their way.</summary>
    [Engine.NotASetting]
    public bool mReady { get; private set; } = true;

    /// <summary>A tap sends the present visitor away.</summary>
    [Engine.NotASetting]
    public bool mSkip { get; set; }

    public void SetZodiziReady(bool isReady) => mReady = isReady;

    public bool IsZodiziReady() => mReady;

    public void ShowSkip(bool isShown) => mSkip = isShown;

    public bool IsCanSkip() => mSkip;

    public void InitMakeZodiziPanel(int[] kinds, int level) => Engine.Log.Info("InitMakeZodiziPanel");

    public void SetMakeZodiziInfoByArchiving(string info) { }

    public void SetZodiziType(int type) { }

    public void SetQuality(int quality) { }

    public void DeleteZodizi() { }

    public void PlayChangeSceneFlayFood(Vector3 position, int index) { }

    public bool PutSource2Cup(HexCell cell) => false;

    public List<int> GetFoodTypes(bool isIncludeExist) => [];

    public string GetMakeZodiziArchiving() => "";

    public int[]? GetLeftNeedMaterial() => null;

    public bool IsNeedMaterial(int type, int level, bool isIncludeExist) => false;
}
