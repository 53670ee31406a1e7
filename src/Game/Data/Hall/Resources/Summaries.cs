using ClientDefine.Editor;
using static ClientDefine.Store;

namespace Definition;

public static partial class Store
{
    /// <summary>The visits of cats that were collected while the player was away.</summary>
    public class PickupDropProduct
    {
        public List<ClientDefine.Store.CatPointInfo> products = [];
    }

    /// <summary>One story of a role's line, whether the player has seen it or not.</summary>
    public sealed record StoryLinkInfo(
        string storyId, string storyTitle, string preStoryId, List<StoryBranch> branches, bool isTriggered, TriggeredStory story);
}
