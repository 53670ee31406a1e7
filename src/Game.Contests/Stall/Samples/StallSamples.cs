using Gloabal;
using KVX.Rule;
using QVFW;
using StallMatchScene;

namespace Gallery;

/// <summary>Players and situations in which the screens of the stall match are looked at and tested.</summary>
public static class StallSamples
{
    /// <summary>Gives the player dishes and cats, and a stall on some floor that was left some hours ago.</summary>
    public static void Advance(int floor, int hoursAway)
    {
        LevelSamples.Advance(1, 0);
        Place(floor, hoursAway * 3600);
        var archive = StallMatchDataArchiveProxy.Instance;
        Facade.GetInstance().RegisterProxy(new StallMatchRewardSourceDataProxy(StallMatchRewardSourceDataProxy.NAME, null));
        for (int won = 2; won <= floor; won++) archive.UpdateMaxLevel(won);
    }

    /// <summary>Puts the player's stall on a floor that they left some seconds ago.</summary>
    public static void Place(int floor, int secondsAway)
    {
        var tower = PKScript.Saved;
        (tower.PK_floor, tower.PK_UserPath, tower.PK_score, tower.PK_nexttime) = (floor, 1, 900 + (floor * 40), -1);
        tower.PK_time = Time.current - secondsAway;
        Facade.GetInstance().InstanceProxy<CookingScene.CookingSaveProxy>().Save();
    }

    /// <summary>Lets the automatic player make the moves of the running duel.</summary>
    public static void PlayOn()
    {
        var board = PlayLevelCommand.Board!;
        var player = new MatchBoard.AutoPlayer(board.Rules, seed: 1);
        board.Object.Add<CommonTimer>().updateByFps = () => player.TryMove();
    }
}
