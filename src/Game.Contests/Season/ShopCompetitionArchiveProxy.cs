using KVX.Rule;
using QVFW;

namespace ShopCompetitionScene;

/// <summary>The save with the player's grade and place. The hub asks for it by its type, the season's scene by its name.</summary>
public sealed partial class ShopCompetitionArchiveProxy : BaseDataProxy
{
    public new const string NAME = nameof(ShopCompetitionArchiveProxy);
    public const string PATH = "GameData//ShopCompetition//Level.json";

    public ShopCompetitionArchiveProxy() => PlayerChange.Follow(Init);

    public ShopCompetitionArchiveProxy(string name, ShopCompetitionArchive data) : base(name, data) => Init();

    public ShopCompetitionArchive? ShopCompetition_Archive => Data as ShopCompetitionArchive;

    public void Save() => SerializeData(false);

    private void Init()
    {
        SetSerializePath(PATH);
        SetDeserializePath(PATH);
        DeserializeData<ShopCompetitionArchive>(false);
    }
}
