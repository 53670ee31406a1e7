using static Definition.Constant;
using static Definition.Store;

namespace KVX;

public partial class ResourceManager
{
    public partial class GameStore
    {
        [PublicAPI]
        public static string GetGameStrangeNewsStoryPath() => ChapterPath(FILE_CACHE_STRANGE_NEWS_STORY_TITLE_PREFIX);

        [PublicAPI]
        public StrangeNewsStoryCache LoadStrangeNewsStoryCache() =>
            ReadPersistentFile<StrangeNewsStoryCache>(GetGameStrangeNewsStoryPath());

        [PublicAPI]
        public void SaveStrangeNewsStoryCache(StrangeNewsStoryCache pCache) => WritePersistentFile(GetGameStrangeNewsStoryPath(), pCache);

        [PublicAPI]
        public static string GetTimerPathName() => OldTimerFile;

        [PublicAPI]
        public static string GetTimerPathName2() => TimerFile;

        [PublicAPI]
        public void SaveTimerCache(TimerCache pCache) => WritePersistentFile(TimerFile, pCache);

        [PublicAPI]
        public void LoadYardTimer() => YardTimer = ReadPersistentFile<YardTimerCache>(GetYardTimerPathName());

        [PublicAPI]
        public static string GetCatCachePathName() => FILE_CACHE_CAT;

        [PublicAPI]
        public static CatCache ReadCatCache() => ReadPersistentFile<CatCache>(GetCatCachePathName());

        [PublicAPI]
        public static void SaveCatCache(CatCache pCache) => WritePersistentFile(GetCatCachePathName(), pCache);

        [PublicAPI]
        public static void ClearCatCache() => SaveCatCache(new CatCache());

        [PublicAPI]
        public static string GetCatCachePathName2() => FILE_CACHE_CAT2;

        [PublicAPI]
        public static CatCache2 ReadCatCache2() => ReadPersistentFileWithLit<CatCache2>(GetCatCachePathName2());

        [PublicAPI]
        public static void SaveCatCache2(CatCache2 pCache) => WritePersistentFileWithLit(GetCatCachePathName2(), pCache);

        [PublicAPI]
        public static void ClearCatCache2() => SaveCatCache2(new CatCache2());

        [PublicAPI]
        public static GuideCache ReadGuideCache() => ReadPersistentFile<GuideCache>(FILE_CACHE_GUIDE);

        [PublicAPI]
        public static void SaveGuideCache(GuideCache pCache) => WritePersistentFile(FILE_CACHE_GUIDE, pCache);

        [PublicAPI]
        public static void ClearGuideCache() => SaveGuideCache(new GuideCache());
    }
}
