using QVFW;

namespace Davo3VScene;

/// <summary>A save that is read when it is first asked for, and for each player to come.</summary>
public abstract class OwnedDataProxy<T> : BaseFileDataProxy<T> where T : class, new()
{
    protected OwnedDataProxy(string path, string? proxyName = null) : base(path, proxyName) => KVX.Rule.PlayerChange.Follow(Load);

    /// <summary>Puts a new record in place of the old one.</summary>
    protected void Replace(T record)
    {
        data = record;
        Save();
    }
}

public class OwnedFruitMachineDataProxy() : OwnedDataProxy<OwnedFruitMachineData>("data/ownedFruitMachine.json");

public class OwnedLuckyBoxDataProxy() : OwnedDataProxy<OwnedLuckyBoxData>("data/ownedLuckyBox.json");

public class OwnedTreviFountainDataProxy() : OwnedDataProxy<OwnedTreviFountainData>("data/ownedTreviFountain.json");

public class OwnedWheelDataProxy() : OwnedDataProxy<OwnedWheelData>("data/ownedWheel.json");

public class OwnedCatTreasureDataProxy() : OwnedDataProxy<OwnedCatTreasureData>("data/ownedCatTreasure.json");
