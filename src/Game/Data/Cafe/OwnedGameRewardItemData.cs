/*
 * Serves as the element of OwnedGameData.gameList and has no logic of its own.
 */
namespace Davo3VScene;

[Serializable]
public class OwnedGameRewardItemData : KVX.Define.Property<string>
{
    public string gameId = "";
    public int level;
    public string rewards = "";
}
