using QVFW;

namespace Gloabal;

[Serializable]
public class GuideArchiveData
{
    public List<GuideArchiveInfo> guides = [];
}

/// <summary>Which guides the player has gone through.</summary>
public class GuideArchiveProxy : FileDataProxy<GuideArchiveData>
{
    public const string FILE_PATH = "GameData//GuideArchiveData.json";

    public GuideArchiveProxy() : base(FILE_PATH) => KVX.Rule.PlayerChange.Follow(Load);

    public GuideState GetGuideState(GuideType guide) => data.guides.Find(known => known.guideType == guide)?.state ?? GuideState.Lock;

    public void UpdateGuideState(GuideType guide, GuideState state)
    {
        if (GetGuideState(guide) == state)
            return;

        if (data.guides.Find(known => known.guideType == guide) is { } found)
            found.state = state;
        else
            data.guides.Add(new GuideArchiveInfo { guideType = guide, state = state });

        Save();
    }
}
