using KVX;

public static partial class GameRule
{
    public static partial class Business
    {
        /// <summary>The levels won in a row, or below 0 those lost in a row.</summary>
        public static int GetFailureTimes() => ResourceManager.Instance.ChapterData?.failureCount ?? 0;
    }
}
