using Engine;
using KVX;

namespace GameScene;

/// <summary>The counter with its tools, cups and cash register. As it stands here, it is empty and takes no money.</summary>
public sealed partial class CookingController : SingletonMonoScene<CookingController>
{
    public void InitAccount(string currentIncome, string currentCost, string totalIncome, string totalCost, int cupSize) { }

    public void StartCooking(bool isArchving, string food, int zodiziLevel, int foodPrice, CookingTipInfo info, CookingData cookingData) { }

    /// <summary>A new cup of a <see cref="CookingToolEnum"/>.</summary>
    public SceneObject? CreateCup(int type) => null;

    public CookingData? GetCookingDataArhiving() => null;

    public void EndCooking() { }

    public void ShowUnLockZodizi(UnLockZodiziInfo zodiziInfo, float delayTime) { }

    public void AddInCome(float price) { }

    public void AddCost(float price, bool isExtern) { }

    public float GetCurrentIncome() => 0;

    public float GetCurrentCost() => 0;

    public float GetTotalInCome() => 0;

    public float GetTotalCost() => 0;

    /// <summary>Collects the money on the counter. Answers 0 when there was none.</summary>
    /// <param name="isLeave">Sends the visitor away who has paid.</param>
    public int GetMoney(bool isLeave) => 0;

    /// <param name="type">1 for the price, 2 for the tip.</param>
    public void ShowMoney(float price, int type, float delayTime) { }

    public void UpdateMoney(int price, bool isTip) { }
}
