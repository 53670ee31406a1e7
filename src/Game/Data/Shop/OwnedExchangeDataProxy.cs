/*
 * Ties OwnedExchangeData to its JSON path and hands updates to the inherited Replace.
 */
namespace Davo3VScene;

public class OwnedExchangeDataProxy() : OwnedDataProxy<OwnedExchangeData>(FILE_PATH)
{
    public const string FILE_PATH = "data/ownedExchangeData.json";

    public void UpdateOwnedExchangeData(OwnedExchangeData record) => Replace(record);
}
