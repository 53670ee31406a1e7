using QVFW;

namespace Gloabal;

/// <summary>Reads the steps of guides.</summary>
public class GuideDataProxy : BaseProxy
{
    public List<GuideStep> StepsOf(GuideType guide) => ReadTable<GuideStep>(GuideConfig.StepsOf(guide));
}
