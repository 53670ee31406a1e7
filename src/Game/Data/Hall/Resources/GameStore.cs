using GameScene;
using KVX.Define;
using static Definition.Constant;
using static Definition.Store;

namespace KVX;

public partial class ResourceManager
{
    /// <summary>The caches of the hall's levels, and the grants into the player's bag.</summary>
    public partial class GameStore
    {
        private const string TimerFile = FILE_CACHE_TIMER2;
        private const string OldTimerFile = FILE_CACHE_TIMER;

        public TriggerStoryCache? TriggerStory { get; private set; }

        public YardTimerCache? YardTimer { get; private set; }

        public TimerCache? TimerCacheData { get; private set; }

        public CheatCache? Cheat { get; private set; }

        /// <summary>The number by which a chapter's files are named. Chapters that don't exist get 0.</summary>
        public static int CheckChapterNo(int pChapterNo) =>
            pChapterNo >= 0 && pChapterNo < ClientDefine.Constant.CHAPTER_DAYS.Length ? pChapterNo : 0;

        public void LoadTriggerStory() => TriggerStory = ReadPersistentFile<TriggerStoryCache>(GetGameTriggerStoryCache());

        public static string GetGameTriggerStoryCache() => ChapterPath(FILE_CACHE_TRIGGER_STORY_TITLE_PREFIX);

        /// <summary>Saves a story, once for each customer who triggered it, and the branch that the player chose.</summary>
        public void SaveTriggerStory(Story pStoryCache, string? pBranchId)
        {
            var held = TriggerStory ??= new TriggerStoryCache();
            int place = _SetGamingStoryCache(pStoryCache, held);
            if (!string.IsNullOrEmpty(pBranchId))
                _SetGamingBranchStoryCache(place.ToString(), pBranchId, held);

            WritePersistentFile(GetGameTriggerStoryCache(), held);
        }

        /// <returns>The story's place in the list.</returns>
        private static int _SetGamingStoryCache(Story story, TriggerStoryCache held)
        {
            int place = held.caches.FindLastIndex(one => one.storyId == story.storyId && one.trigerCustomer == story.trigerCustomer);
            if (place < 0)
            {
                place = held.caches.Count;
                held.caches.Add(story);
            }

            held.caches[place] = story;
            return place;
        }

        private static void _SetGamingBranchStoryCache(string place, string branch, TriggerStoryCache held)
        {
            if (Util.GetListDataByKey(place, held.branchPairs) is not { } pair)
                held.branchPairs.Add(pair = new KeyPair { key = place });

            pair.value = branch;
        }

        /// <summary>Empties the file but not the record in memory, like the other Clear methods of this class.</summary>
        public void ClearTriggerStoryCache() => WritePersistentFile(GetGameTriggerStoryCache(), new TriggerStoryCache());

        /// <summary>Reads the timers, from the file of older versions when the present one is empty.</summary>
        public void LoadTimerCache()
        {
            TimerCacheData = ReadPersistentFile<TimerCache>(TimerFile);
            if (string.IsNullOrEmpty(TimerCacheData.zodiziHouseTimestamp) && string.IsNullOrEmpty(TimerCacheData.offlineYardTimestamp))
            {
                TimerCacheData = ReadPersistentFile<TimerCache>(OldTimerFile);
                SaveTimerCache();
            }
        }

        public void SaveTimerCache() => WritePersistentFile(TimerFile, TimerCacheData);

        public void ClearTimerCache() => WritePersistentFile(TimerFile, new TimerCache());

        public static string GetYardTimerPathName() => FILE_CACHE_YARD_TIMER;

        public void SaveYardTimer() => WritePersistentFile(GetYardTimerPathName(), YardTimer);

        public void SaveYardTimer(YardTimerCache pCache) => WritePersistentFile(GetYardTimerPathName(), pCache);

        public void ClearYardTimer() => WritePersistentFile(GetYardTimerPathName(), new YardTimerCache());

        public void LoadCheat() => Cheat = ReadPersistentFile<CheatCache>(FILE_CACHE_CHEAT);

        public void SaveCheat() => WritePersistentFile(FILE_CACHE_CHEAT, Cheat);

        public void ClearCheat() => WritePersistentFile(FILE_CACHE_CHEAT, new CheatCache());

        /// <summary>A file of the current chapter; its number stands in the folder and in the name.</summary>
        internal static string ChapterPath(string title) => ChapterPath(title, Instance.PlayerData?.curChapterNo ?? 0);

        internal static string ChapterPath(string title, int chapterNo)
        {
            int chapter = CheckChapterNo(chapterNo);
            return $"GameData/{chapter}/{title}{chapter}.json";
        }
    }
}
