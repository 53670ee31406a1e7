using QVFW;

/// <summary>Times in which the player's power has no end.</summary>
public static partial class GameRule
{
    public static partial class Common
    {
        /// <summary>Whether levels and their help cost no power now.</summary>
        internal static bool IsPowerEndless => HallPlayer.infinateBeginTimestamp.Length > 0;

        /// <summary>Starts a time of endless power, or extends the present one.</summary>
        public static void AddInifinatePowerTime(int seconds)
        {
            if (seconds < 1)
                return;

            var player = HallPlayer;
            bool isBegun = !string.IsNullOrEmpty(player.infinateBeginTimestamp);
            if (isBegun && Cell.Long(player.infinateBeginTimestamp) + player.infinateTimeLength < Time.current)
                PowerTimerTool.SettleEndlessTime();

            if (string.IsNullOrEmpty(player.infinateBeginTimestamp))
            {
                player.infinateBeginTimestamp = Time.currentStamp;
                player.infinateTimeLength = 0;
                player.infinateBeforePower = player.power;
            }

            player.infinateTimeLength += seconds;
            ClientDefineFunction.Save(player);
        }
    }
}
