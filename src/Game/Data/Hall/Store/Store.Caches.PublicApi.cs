using KVX.Define;

namespace Definition;

public static partial class Store
{
    [PublicAPI]
    [Serializable]
    public class StrangeNewsStoryCache
    {
        public List<string> news = [];
    }

    [PublicAPI]
    [Serializable]
    public class CatCache
    {
        /// <summary>The places that are still to be drawn, the next one last. When it is empty, all come in again.</summary>
        public List<int> catRandomPlaces = [];
    }

    [PublicAPI]
    [Serializable]
    public class CatCache2
    {
        public List<KeyValue<string, string>> catTouchCounter = [];
    }

    [PublicAPI]
    [Serializable]
    public class GuideCache
    {
        public string yard_catFood = "";
        public string yard_catToy = "";
    }
}
