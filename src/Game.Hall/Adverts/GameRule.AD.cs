public static partial class GameRule
{
    public static class AD
    {
        /// <summary>The switch that lets offers show their buttons for skipping. It is off for everybody.</summary>
        public static bool isVip => false;
    }
}
