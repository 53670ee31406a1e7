using ClientDefine;
using Engine;
using ZodiziHouseScene;
using static GameTypeEnum;

namespace Game.Tests.Hall.Levels;

/// <summary>The ways from the house into the levels besides the days.</summary>
internal static class LevelDoor
{
    private static readonly Store.FriendMessage call = new() { id = "100001,1", friendId = "100001", timestamp = "1", level = 12 };

    /// <summary>Up to the choice of cats, if the level has one.</summary>
    /// <param name="twoCups">Whether the last visitor orders two, in a lesson or challenge.</param>
    public static void Enter(World world, GameTypeEnum type, bool twoCups = false)
    {
        Definition.Global.g_zodizi_match_level = 1;
        (int order, object what) = type switch
        {
            ChallengeLevel => (MainViewMediator.MSG_KEY_TO_SCENE_MASTER_LEVEL, (object)(twoCups ? "6" : "5")),
            CookingLevel => (MainViewMediator.MSG_KEY_TO_SCENE_TAKEOUT_LEVEL, true),
            GameMatchLevel => (MainViewMediator.MSG_KEY_TO_SCENE_MATCH_LEVEL, "3|3000"),
            UnlockZodiziLevel => (MainViewMediator.MSG_KEY_TO_SCENE_ZODIZI_LEVEL, GameRule.Business.GetZodiziIdByLevel(12)),
            _ => (MainViewMediator.MSG_KEY_TO_SCENE_FRIEND_HELP_LEVEL, call),
        };
        KVX.ResourceManager.Instance.GameCache!.DayVisit_Match!.barCats = "1,7";
        MainViewMediator.Send(order, what);
        world.Advance(6);
    }
}
