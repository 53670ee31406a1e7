/*
 * Answers the calls of IHall by handing them to the hall's singletons and static tools, and keeps
 * no state of its own. Only ReturnToHouse does more, as it strings together the steps that bring
 * the player back.
 */
using ClientDefine;
using static ClientDefine.Store;

namespace Modules;

/// <summary>Makes the older game known to the rest: its house, board, yard and popups.</summary>
public sealed class HallModule : GameModule, IHall
{
    private static DialogManager Popups => DialogManager.Instance;
    private static AudioManager Audio => AudioManager.Instance;
    private static GameController Level => GameController.Instance;

    public IRobotFriends Robots => FriendRobot.Instance;

    /// <summary>
    /// True as long as the flag of AssistTool is set; ReturnToHouse clears it.
    /// </summary>
    public bool IsPlayerFromHouse => AssistTool.IsAwayFromHouse;

    public void MakeStatistics(AchievementType type, int count) => GameRule.Task.MakeStatistics(type, count);

    public void AddCatFood(PlayerCat4 record, int count) => ClientDefineFunction.AddFood(record, count);

    public void CheckTemporaryGoods() => TemporaryGoodsTimerTool.CheckTemporaryGoods();

    public void TakeCertification(bool isFirst) => CertificationTool.TakeCertification(isFirst);

    public void ShowExplainShitDialog() => Popups.ShowExplainShitDialog();

    public void ReturnToHouse()
    {
        // One name serves as the scene to load, the set of audio resources and the piece of music,
        // so all three must keep matching.
        const string House = "ZodiziHouseScene";
        AssistTool.IsAwayFromHouse = false;
        SharedAccount.TakeFromHub(KVX.ResourceManager.Instance.UserData!);
        KVX.VantorFunction.ReturnPreviousScene(additive: true, autoLoad: false);
        Popups.StartLoadProgress(House, loading => loading.SwitchScene(), 0.8f);
        // The music is started from the callback, since the load is asynchronous.
        Audio.LoadAudioResourceAsync(House, isClearOldResource: true, () => Audio.PlayMusic(House));
    }

    public void Quit() => GameManager.Quit();

    public void StartLevel(GameTypeEnum type, int number) => Level.StartPlayGame(type, number, -1);
}
