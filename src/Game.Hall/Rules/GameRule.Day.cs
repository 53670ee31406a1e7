using static Definition.Store;
using GameState = ClientDefine.GameState;

/// <summary>How far the player has come in the hall, by days.</summary>
public static partial class GameRule
{
    public static partial class Common
    {
        /// <summary>The day that the player has reached in the hall, and how the last level of each kind ended.</summary>
        public static partial class Day
        {
            /// <summary>Whether a level was started whose result wasn't handled yet.</summary>
            public static bool InGame
            {
                set
                {
                    HallPlayer.inGame = value;
                    ClientDefineFunction.Save(HallPlayer);
                }
            }

            public static bool Daylight
            {
                set
                {
                    HallPlayer.dayLight = value;
                    ClientDefineFunction.Save(HallPlayer);
                }
            }

            public static bool IsInGame => HallPlayer.inGame;

            public static bool IsDaylight => HallPlayer.dayLight;

            /// <summary>The day that is being played; between levels, the last one that was played.</summary>
            public static int GetCurrentDay() => HallPlayer.day_progress - (IsInGame ? 0 : 1);

            /// <summary>
            /// The day that is planned next. After a won level whose result wasn't handled yet, the player's record is still a day behind.
            /// </summary>
            public static int GetNextDay() => GetNextDay(CheckDayProgressState());

            public static int GetNextDay(GameState state) => HallPlayer.day_progress + (state == GameState.Success && IsInGame ? 1 : 0);

            public static GameState CheckDayProgressState()
            {
                var result = LevelCaches.DayResult!;
                if (result.day < 0)
                    result.day_Display = HallPlayer.day_progress_display;

                return StateOrNew(result, HallPlayer.day_progress, LevelCaches.SaveDayResult);
            }

            public static GameState CheckGameState_Zodizi() =>
                StateOrNew(LevelCaches.DayResult_Zodizi!, 0, LevelCaches.SaveZodiziDayResult);

            public static GameState CheckGameState_Master() =>
                StateOrNew(LevelCaches.DayResult_Master!, 0, LevelCaches.SaveMasterDayResult);

            public static GameState CheckGameState_Help() => StateOrNew(LevelCaches.DayResult_Help!, 0, LevelCaches.SaveHelpDayResult);

            public static GameState CheckGameState_Takeout() => Told(nameof(CheckGameState_Takeout), LevelCaches.DayResult_Takeout!);

            public static GameState CheckGameState_Advanced() => Told(nameof(CheckGameState_Advanced), LevelCaches.DayResult_Advanced!);

            public static GameState CheckGameState_Match() => Told(nameof(CheckGameState_Match), LevelCaches.DayResult_Match!);

            /// <param name="outcome">
            /// The outcome as it is stored in a level's result: -2 when too few points were reached, -1 for a loss, 0 while it isn't
            /// decided, 1 or 2 for a win.
            /// </param>
            public static GameState GetGamePlayState(int outcome) => outcome switch
            {
                -2 => GameState.SpecialFailure,
                -1 => GameState.Failure,
                1 or 2 => GameState.Success,
                _ => GameState.Normal,
            };

            private static GameState Told(string check, DayCache result)
            {
                var state = GetGamePlayState(result.gameover_state);
                Engine.Log.Info($"{check} result:{state}");
                return state;
            }

            private static GameState StateOrNew(DayCache result, int firstDay, Action save)
            {
                if (result.day >= 0)
                    return GetGamePlayState(result.gameover_state);

                result.day = firstDay;
                save();
                return GameState.New;
            }
        }
    }
}
