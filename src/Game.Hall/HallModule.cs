using ClientDefine;
using static ClientDefine.Store;

namespace Modules;

/// <summary>Makes the older game known to the rest: its house, board, yard and popups.</summary>
public sealed class HallModule : GameModule, IHall
{
    public IRobotFriends Robots => FriendRobot.Instance;

    public bool IsPlayerFromHouse => AssistTool.IsAwayFromHouse;

    public void MakeStatistics(AchievementType type, int count) => GameRule.Task.MakeStatistics(type, count);

    public void AddCatFood(PlayerCat4 record, int count) => ClientDefineFunction.AddFood(record, count);

    public void CheckTemporaryGoods() => TemporaryGoodsTimerTool.CheckTemporaryGoods();

    public void TakeCertification(bool isFirst) => CertificationTool.TakeCertification(isFirst);

    public void ShowExplainShitDialog() => DialogManager.Instance.ShowExplainShitDialog();

    public void ReturnToHouse()
    {
        const string House = "ZodiziHouseScene";
        AssistTool.IsAwayFromHouse = false;
        SharedAccount.TakeFromHub(KVX.ResourceManager.Instance.UserData!);
        KVX.VantorFunction.ReturnPreviousScene(additive: true, autoLoad: false);
        DialogManager.Instance.StartLoadProgress(House, loading => loading.SwitchScene(), 0.8f);
        AudioManager.Instance.LoadAudioResourceAsync(House, true, () => AudioManager.Instance.PlayMusic(House));
    }

    public void StartLevel(GameTypeEnum type, int number) => GameController.Instance.StartPlayGame(type, number, -1);
}
