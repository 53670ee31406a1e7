using Engine;
using QVFW;

namespace LevelScene;

/// <summary>Each city has a tune, which is heard on its map and at its boards.</summary>
internal static class CityTune
{
    /// <summary>Changes to the tune of a city. A level that is played over the hub leaves the hub's.</summary>
    public static void Choose(int map)
    {
        if (StartGame.IsOverHub || World.Current.Sounds.Find(LevelProxies.Maps.GetMapInfo(map)?.tune ?? "") is not { } tune)
            return;

        GlobalAudioManager.Instance.ChangeTune(tune);
    }
}
