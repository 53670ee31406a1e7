public static partial class GameRule
{
    public static partial class Task
    {
        /// <summary>
        /// The record carries only a name and waits behind earlier unlock notices.
        /// </summary>
        [PublicAPI]
        public static void ShowUnlockReachDialog(string description) => unlocked.Value.Add(new() { name = description });
    }
}
